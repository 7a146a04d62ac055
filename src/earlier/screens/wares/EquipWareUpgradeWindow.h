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

/// Raises a weapon or a piece of armor by one step, for materials and potential. A step is paid, taken and saved at
/// once; the window shows it when its animation has ended.
class EquipWareUpgradeWindow : public AnimateWindow {
    ZORVAN_CLASS(EquipWareUpgradeWindow, AnimateWindow)
public:
    /// Constructs the window.
    void Init();
    /// Opens it for the ware of some details, if that is equipment.
    void Show(EarlierWarePropertyView& parentView);
    void Refresh() override;
    /// Does nothing while an upgrade plays.
    void Close() override;
    void OnDisable() override;

    void StartUpgradeSub();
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
    Ptr<Image> _inputBlockImage; ///< Takes all clicks while an upgrade plays.
    Ptr<WareLevelNameDefinition> _levelNameDefinition;
    Ptr<WareQualityColorDefinition> _qualityTextColorDefinition;
    AnnotationCreater _insufficientStuffAnnotation, _insufficientPotentialAnnotation;
    AnnotationCreater _thriftStuffAnnotation, _thriftPotentialAnnotation;
    Ptr<Font> _infoTextInvalidFont, originInfoTextFont;
    Ptr<AudioClip> _upgradeMainSound, _upgradeSubSound;

    Ptr<EquipWare> _equip;
    Ptr<EarlierWarePropertyView> _parentPropertyView;
    std::optional<EquipWareUpgradeResult> pendingResult; ///< Set while an upgrade plays.
    CoroutineTask _upgradeTask{*this};

    void SetSubLevelNode(int subLevel);
    void RefreshPotential();
    /// Pays for a step and takes it. Returns false, and says why, when the player cannot pay.
    bool PrepareUpgrade(bool isSubLevel);
    Routine UpgradeJob(int potentialBefore);
    void FinishUpgrade();
};

} // namespace Zorvan::Game::Earlier
