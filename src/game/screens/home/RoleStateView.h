#pragma once

#include <cstdint>

#include "framework/widgets/Widget.h"
#include "game/screens/home/CultivationStanding.h"

namespace Zorvan {
class AnyLabel;
class Image;
class Slider;
class Sprite;
} // namespace Zorvan

namespace Zorvan::Game {

class PercentBar;
class RoleCultivateWindow;
class RolePropertyView;
class RoleView;

/// The corner of the home window: the active hero, his level and the three currencies.
class RoleStatePanel : public Runtime::Widget {
    ZORVAN_CLASS(RoleStatePanel, Runtime::Widget)
public:
    void RefreshRoot();
    void Refresh() override { RefreshRoot(); }
    /// The same for the panel of the present scene, if it has one.
    static void RefreshAtHome();

protected:
    Ptr<Image> _rolePicture;
    Ptr<AnyLabel> _levelName, _divinePercent, _expText, _wisdomText, _fateText;
    Ptr<Slider> _divineBar;

    void ShowHero(Sprite* picture, const CultivationStanding& standing);
    void ShowCurrencies(std::int64_t exp, const Runtime::PercentInt& wisdom, std::int64_t fate);
};

/// The first page of the hero screen: name, level, progress and attributes of the selected hero.
class RoleStateView : public Runtime::Widget {
    ZORVAN_CLASS(RoleStateView, Runtime::Widget)
public:
    virtual void Init(RoleView* view);
    void RefreshRoot();
    void Refresh() override { RefreshRoot(); }
    /// The progress; in every frame.
    void UpdateStateRoot();

protected:
    /// Hidden with its parent at the last level.
    Ptr<PercentBar> _divineBar;
    Ptr<AnyLabel> _divineValue, _divinePercent, _roleName, _levelName;
    Ptr<Node> _selectedIcon;
    Ptr<RolePropertyView> _rolePropertyView;

    Ptr<RoleCultivateWindow> _cultivateWindow;

    void ShowName(const std::string& name, bool isPlayed);
    void ShowProgress(const CultivationStanding& standing);
};

} // namespace Zorvan::Game
