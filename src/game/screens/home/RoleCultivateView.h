#pragma once

#include <cstdint>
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

/// A mark on the bar of a hero's progress. Each mark stands for one sub-level, and lights up when the hero reaches it.
class WareUpgradeNodeWidgetBase : public Runtime::Widget {
    ZORVAN_CLASS(WareUpgradeNodeWidgetBase, Runtime::Widget)
public:
    void SetActive(bool value);
    void Refresh() override;

private:
    Ptr<Node> _activeWidget;
    bool activeState = false;
};

/// The page of the hero screen where the player exchanges experience for levels of the selected hero.
class RoleCultivateView : public Runtime::Widget {
    ZORVAN_CLASS(RoleCultivateView, Runtime::Widget)
public:
    void Init(RoleView* view);
    void RefreshRoot();
    void Refresh() override { RefreshRoot(); }
    void OnDisable() override;

    // Called by the four buttons. If the player has too little experience, only a toast is shown.

    void ShortCultivate();
    void LongCultivate();
    void SubLevelUp();
    void MainLevelUp();

protected:
    Ptr<RoleView> roleView;

    /// Returns the levels of the selected hero, or null if no hero is selected.
    virtual CultivationLadder* GetLadder() const;
    virtual std::int64_t GetExp() const;
    /// Refreshes the panel in the home window that shows the hero and his level.
    virtual void RefreshStatePanel();

private:
    Ptr<AnyLabel> _levelName;
    Ptr<Slider> _subLevelBar;
    std::vector<Ptr<WareUpgradeNodeWidgetBase>> _subLevelNodes;
    Ptr<AnimationEffect> _upgradeEffect;
    /// The page hides some widgets by hiding their parent nodes: _divineValue, _subDivineRequire, _mainLevelUpButton
    /// and _subLevelUpButton.
    Ptr<AnyLabel> _divineValue, _subDivineRequire, _mainDivineValid, _expText, _mainLevelFull;
    Ptr<Node> _cultivateButtonLayout, _upButtonLayout;
    Ptr<Button> _shortCultivateButton, _longCultivateButton, _mainLevelUpButton, _subLevelUpButton;
    Ptr<AnyLabel> _shortExpCostText, _longExpCostText, _mainLevelUpExpCostText, _subLevelUpExpCostText;
    Ptr<Font> _expCostTextInvalidFont;
    AnnotationCreater _invalidExpAnnotation;
    Ptr<Node> _clickGuard; ///< Blocks all clicks while _upgradeEffect plays.

    Ptr<Font> expOriginCostTextFont;

    void RefreshDivine(const CultivationLadder& ladder);
    void RefreshButtons(const CultivationLadder& ladder);
    void RefreshBar(const CultivationLadder& ladder);
    /// Returns true if the player has enough experience for the given cost. Otherwise shows a toast.
    bool CanPay(int cost);
    void PlayUpgradeEffect();
    void EndUpgradeEffect();
};

} // namespace Zorvan::Game
