#pragma once

#include <cstdint>
#include <optional>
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

/// A bead on a bar of levels; it is lit from its level on.
class WareUpgradeNodeWidgetBase : public Runtime::Widget {
    ZORVAN_CLASS(WareUpgradeNodeWidgetBase, Runtime::Widget)
public:
    void SetActive(bool value);
    void Refresh() override;

private:
    Ptr<Node> _activeWidget;
    bool activeState = false;
};

/// The page on which experience is turned into levels of the selected hero.
class RoleCultivateView : public Runtime::Widget {
    ZORVAN_CLASS(RoleCultivateView, Runtime::Widget)
public:
    void Init(RoleView* view);
    void RefreshRoot();
    void Refresh() override { RefreshRoot(); }
    void OnDisable() override;

    // Each shows a toast instead when the experience does not pay for it.

    void ShortCultivateRoot() { Try(CultivationStep::Short); }
    void LongCultivateRoot() { Try(CultivationStep::Long); }
    void SubLevelUpRoot() { Try(CultivationStep::SubLevelUp); }
    void MainLevelUpRoot() { Try(CultivationStep::MainLevelUp); }

    // What the four buttons call.

    void ShortCultivate() { ShortCultivateRoot(); }
    void LongCultivate() { LongCultivateRoot(); }
    void SubLevelUp() { SubLevelUpRoot(); }
    void MainLevelUp() { MainLevelUpRoot(); }

protected:
    Ptr<RoleView> roleView;

    /// Returns nothing while no hero is looked at.
    virtual std::optional<CultivationStanding> GetStanding() const;
    virtual std::int64_t GetExp() const;
    /// Takes a step that the experience pays for.
    virtual void Take(CultivationStep step);
    /// Redraws the hero's corner of the home window.
    virtual void RefreshStatePanel();

private:
    Ptr<AnyLabel> _levelName;
    Ptr<Slider> _subLevelBar;
    std::vector<Ptr<WareUpgradeNodeWidgetBase>> _subLevelNodes;
    Ptr<AnimationEffect> _upgradeEffect;
    /// The first two are hidden with their parents, as are the two buttons that raise a level.
    Ptr<AnyLabel> _divineValue, _subDivineRequire, _mainDivineValid, _expText, _mainLevelFull;
    Ptr<Node> _cultivateButtonLayout, _upButtonLayout;
    Ptr<Button> _shortCultivateButton, _longCultivateButton, _mainLevelUpButton, _subLevelUpButton;
    Ptr<AnyLabel> _shortExpCostText, _longExpCostText, _mainLevelUpExpCostText, _subLevelUpExpCostText;
    Ptr<Font> _expCostTextInvalidFont;
    AnnotationCreater _invalidExpAnnotation;
    /// Takes all clicks while the effect plays.
    Ptr<Node> _clickGuard;

    Ptr<Font> expOriginCostTextFont;

    DivineStateLeaf& GetState() const;
    void RefreshDivine(const CultivationStanding& standing);
    void RefreshButtons(const CultivationStanding& standing);
    void RefreshBar(const CultivationStanding& standing);
    void Try(CultivationStep step);
    void PlayUpgradeEffect();
    void EndUpgradeEffect();
};

} // namespace Zorvan::Game
