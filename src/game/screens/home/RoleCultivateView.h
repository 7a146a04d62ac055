#pragma once

#include <cstdint>
#include <string>
#include <vector>

#include "framework/widgets/Widget.h"
#include "game/screens/Annotation.h"

namespace Zorvan {
class AnyLabel;
class Button;
class Font;
class Slider;
} // namespace Zorvan

namespace Zorvan::Game {

class AnimationEffect;
class CultivationLadder;
class RoleView;

/// Marks a level on a bar, and is lit once the hero has reached that.
class WareUpgradeNodeWidgetBase : public Runtime::Widget {
    ZORVAN_CLASS(WareUpgradeNodeWidgetBase, Runtime::Widget)
public:
    void SetActive(bool value);
    void Refresh() override;

private:
    Ptr<Node> _activeWidget;
    bool activeState = false;
};

/// Turns experience into levels of the selected hero. It is one of the pages of the hero screen.
class RoleCultivateView : public Runtime::Widget {
    ZORVAN_CLASS(RoleCultivateView, Runtime::Widget)
public:
    void Init(RoleView* view);
    void RefreshRoot();
    void Refresh() override { RefreshRoot(); }
    void OnDisable() override;

    // The four buttons call these. Each takes a step, or shows a toast if the experience does not suffice.

    void ShortCultivate();
    void LongCultivate();
    void SubLevelUp();
    void MainLevelUp();

protected:
    Ptr<RoleView> roleView;

    /// Returns the levels of the selected hero, or null while none is selected.
    virtual CultivationLadder* GetLadder() const;
    virtual std::int64_t GetExp() const;
    /// Redraws the hero's state in the home window.
    virtual void RefreshStatePanel();

private:
    Ptr<AnyLabel> _levelName;
    Ptr<Slider> _subLevelBar;
    std::vector<Ptr<WareUpgradeNodeWidgetBase>> _subLevelNodes;
    Ptr<AnimationEffect> _upgradeEffect;
    /// The first two are shown and hidden together with their parents, and so are the two buttons that raise a level.
    Ptr<AnyLabel> _divineValue, _subDivineRequire, _mainDivineValid, _expText, _mainLevelFull;
    Ptr<Node> _cultivateButtonLayout, _upButtonLayout;
    Ptr<Button> _shortCultivateButton, _longCultivateButton, _mainLevelUpButton, _subLevelUpButton;
    Ptr<AnyLabel> _shortExpCostText, _longExpCostText, _mainLevelUpExpCostText, _subLevelUpExpCostText;
    Ptr<Font> _expCostTextInvalidFont;
    AnnotationCreater _invalidExpAnnotation;
    Ptr<Node> _clickGuard; ///< Takes all clicks while the effect plays.

    Ptr<Font> expOriginCostTextFont;
    /// Lines such as "Strength 10 → 17", which appear below the new level's name when the effect ends.
    std::string gains;

    void RefreshDivine(const CultivationLadder& ladder);
    void RefreshButtons(const CultivationLadder& ladder);
    void RefreshBar(const CultivationLadder& ladder);
    /// Returns whether the experience covers a cost. If not, shows a toast.
    bool CanPay(int cost);
    /// Takes a step that raises a level, and keeps what it changes for the end of the effect.
    void Rise(CultivationLadder& ladder, void (CultivationLadder::*step)());
    void PlayUpgradeEffect();
    void EndUpgradeEffect();
};

} // namespace Zorvan::Game
