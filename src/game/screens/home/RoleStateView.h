#pragma once

#include <cstdint>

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

/// Shows the active hero in a corner of the home window, with his level and the three currencies.
class RoleStatePanel : public Runtime::Widget {
    ZORVAN_CLASS(RoleStatePanel, Runtime::Widget)
public:
    void RefreshRoot();
    void Refresh() override { RefreshRoot(); }
    /// Redraws the panel of the home window, if the scene has one.
    static void RefreshAtHome();

protected:
    Ptr<Image> _rolePicture;
    Ptr<AnyLabel> _levelName, _divinePercent, _expText, _wisdomText, _fateText;
    Ptr<Slider> _divineBar;

    void ShowHero(Sprite* picture, const CultivationLadder& ladder);
    void ShowCurrencies(std::int64_t exp, const Runtime::PercentInt& wisdom, std::int64_t fate);
};

/// Shows name, level, progress and attributes of the selected hero. It is the first page of the hero screen.
class RoleStateView : public Runtime::Widget {
    ZORVAN_CLASS(RoleStateView, Runtime::Widget)
public:
    virtual void Init(RoleView* view);
    void RefreshRoot();
    void Refresh() override { RefreshRoot(); }
    /// Redraws the progress. The hero screen calls it every frame.
    void UpdateStateRoot();

protected:
    Ptr<PercentBar> _divineBar; ///< Hidden together with its parent at the last level.
    Ptr<AnyLabel> _divineValue, _divinePercent, _roleName, _levelName;
    Ptr<Node> _selectedIcon;
    Ptr<RolePropertyView> _rolePropertyView;

    Ptr<RoleCultivateWindow> _cultivateWindow;

    void ShowName(const std::string& name, bool isPlayed);
    void ShowProgress(const CultivationLadder& ladder);
};

} // namespace Zorvan::Game
