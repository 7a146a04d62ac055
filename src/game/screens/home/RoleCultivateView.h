#pragma once

#include <cstdint>
#include <optional>
#include <string>
#include <vector>

#include "framework/widgets/Widget.h"
#include "game/screens/Annotation.h"
#include "game/screens/home/CultivationStanding.h"

namespace Zorvan {
class AnyLabel;
class Button;
class Font;
class Slider;
} // namespace Zorvan

namespace Zorvan::Game {

class AnimationEffect;
class DivineStateLeaf;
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

    void ShortCultivate() { Try(CultivationStep::Short); }
    void LongCultivate() { Try(CultivationStep::Long); }
    void SubLevelUp() { Try(CultivationStep::SubLevelUp); }
    void MainLevelUp() { Try(CultivationStep::MainLevelUp); }

protected:
    Ptr<RoleView> roleView;

    /// Returns nothing while no hero is selected.
    virtual std::optional<CultivationStanding> GetStanding() const;
    virtual std::int64_t GetExp() const;
    /// Takes a step whose price the experience covers.
    virtual void Take(CultivationStep step);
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

    DivineStateLeaf& GetState() const;
    void RefreshDivine(const CultivationStanding& standing);
    void RefreshButtons(const CultivationStanding& standing);
    void RefreshBar(const CultivationStanding& standing);
    void Try(CultivationStep step);
    /// Takes a step that raises a level, and notes what it changes.
    void Rise(CultivationStep step);
    void PlayUpgradeEffect();
    void EndUpgradeEffect();
};

} // namespace Zorvan::Game
