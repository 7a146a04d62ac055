#pragma once

#include <cstdint>

#include "framework/basics/PercentInt.h"
#include "framework/widgets/Widget.h"

namespace Zorvan {
class AnyLabel;
class Image;
class Slider;
class Sprite;
} // namespace Zorvan

namespace Zorvan::Game {

class CultivationLadder;
class PercentBar;
class RoleCultivateWindow;
class RolePropertyView;
class RoleView;

/// The panel in the home window that shows the active hero, his level and the three currencies.
class RoleStatePanel : public Runtime::Widget {
    ZORVAN_CLASS(RoleStatePanel, Runtime::Widget)
public:
    void RefreshRoot();
    void Refresh() override { RefreshRoot(); }
    /// Refreshes the panel in the home window. Does nothing in scenes without this window.
    static void RefreshAtHome();

protected:
    Ptr<Image> _rolePicture;
    Ptr<AnyLabel> _levelName, _divinePercent, _expText, _wisdomText, _fateText;
    Ptr<Slider> _divineBar;

    void ShowHero(Sprite* picture, const CultivationLadder& ladder);
    void ShowCurrencies(std::int64_t exp, const Runtime::PercentInt& wisdom, std::int64_t fate);
};

/// The first page of the hero screen. Shows the name, level, progress and attributes of the selected hero.
class RoleStateView : public Runtime::Widget {
    ZORVAN_CLASS(RoleStateView, Runtime::Widget)
public:
    virtual void Init(RoleView* view);
    void RefreshRoot();
    void Refresh() override { RefreshRoot(); }
    /// Refreshes the hero's level and the progress towards the next level. Called by the hero screen every frame.
    void UpdateStateRoot();

protected:
    Ptr<PercentBar> _divineBar; ///< At the last level, the bar is hidden together with its parent node.
    Ptr<AnyLabel> _divineValue, _divinePercent, _roleName, _levelName;
    Ptr<Node> _selectedIcon;
    Ptr<RolePropertyView> _rolePropertyView;

    Ptr<RoleCultivateWindow> _cultivateWindow;

    void ShowName(const std::string& name, bool isPlayed);
    void ShowProgress(const CultivationLadder& ladder);
};

} // namespace Zorvan::Game
