#pragma once

#include <optional>
#include <vector>

#include "earlier/Forward.h"
#include "earlier/wares/EquipWare.h"
#include "framework/timers/CoroutineTask.h"
#include "game/screens/AnimateWindow.h"
#include "game/screens/Annotation.h"

namespace Zorvan {
class AnyLabel;
class AudioClip;
class Button;
class Font;
class Image;
class Slider;
} // namespace Zorvan

namespace Zorvan::Game {
class AnimationEffect;
class PercentBar;
class WareLevelNameDefinition;
class WareQualityColorDefinition;
class WareUpgradeNodeWidgetBase;
} // namespace Zorvan::Game

namespace Zorvan::Game::Earlier {

class EarlierBagView;
class EarlierWarePropertyView;
class WareUpgradeResultView;

/// The window in which the player upgrades a weapon or a piece of armor. A click pays for the upgrade, makes it and
/// saves it at once. An animation follows, and then the window shows the result.
class EquipWareUpgradeWindow : public AnimateWindow {
    ZORVAN_CLASS(EquipWareUpgradeWindow, AnimateWindow)
public:
    /// Constructs the window, and connects its buttons.
    void Init();
    /// Opens the window to upgrade the ware that parentView shows. Does nothing if this ware isn't equipment.
    void Show(EarlierWarePropertyView& parentView);
    void Refresh() override;
    /// Closes the window. Does nothing while the animation of an upgrade is playing.
    void Close() override;
    void OnDisable() override;

    /// Upgrades the ware by one step. Called if this step doesn't complete a level.
    void StartUpgradeSub();
    /// Upgrades the ware by the step that completes its level.
    void UpgradeMain();

private:
    Ptr<EarlierWarePropertyView> _propertyView, _stuffWarePropertyView;
    Ptr<WareUpgradeResultView> _upgradeResultView;
    Ptr<AnyLabel> _levelText;
    Ptr<Node> _maxLevelLayout;
    Ptr<Slider> _subLevelBar;
    std::vector<Ptr<WareUpgradeNodeWidgetBase>> _subLevelNodes;
    Ptr<PercentBar> _potentialBar;
    Ptr<EarlierBagView> _stuffBag;
    Ptr<Button> _upgradeMainButton, _upgradeSubButton;
    Ptr<AnimationEffect> _upgradeMainLevelEffect;
    Ptr<Image> _inputBlockImage; ///< An image that blocks all clicks while the animation of an upgrade is playing.
    Ptr<WareLevelNameDefinition> _levelNameDefinition;
    Ptr<WareQualityColorDefinition> _qualityTextColorDefinition;
    AnnotationCreater _insufficientStuffAnnotation, _insufficientPotentialAnnotation;
    AnnotationCreater _thriftStuffAnnotation, _thriftPotentialAnnotation;
    Ptr<Font> _infoTextInvalidFont, originInfoTextFont;
    Ptr<AudioClip> _upgradeMainSound, _upgradeSubSound;

    Ptr<EquipWare> _equip;
    Ptr<EarlierWarePropertyView> _parentPropertyView;
    /// What the last upgrade has changed. Empty unless the animation of this upgrade is playing.
    std::optional<EquipWareUpgradeResult> pendingResult;
    CoroutineTask _upgradeTask{*this};

    void SetSubLevelNode(int subLevel);
    void RefreshPotential();
    /// Pays for one upgrade step, and upgrades the ware. If the player can't pay, shows a message and returns false.
    bool PrepareUpgrade(bool isSubLevel);
    Routine UpgradeJob(int potentialBefore);
    void FinishUpgrade();
};

} // namespace Zorvan::Game::Earlier
