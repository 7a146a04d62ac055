#pragma once

#include "framework/widgets/Widget.h"
#include "game/screens/OlderLayer.h"

namespace Zorvan {
class AnyLabel;
class Image;
class Slider;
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

private:
    Ptr<Image> _rolePicture;
    Ptr<AnyLabel> _levelName, _divinePercent, _expText, _wisdomText, _fateText;
    Ptr<Slider> _divineBar;

public:
    // The older layer of the game defines these.
    void SetRole(Role* value);
    Ptr<Role> _role;
};

/// The first page of the hero screen: name, level, progress and attributes of the selected hero.
class RoleStateView : public Runtime::Widget {
    ZORVAN_CLASS(RoleStateView, Runtime::Widget)
public:
    void Init(RoleView* view);
    void RefreshRoot();
    /// The progress; in every frame.
    void UpdateStateRoot();
    RolePropertyView* GetRolePropertyView() const { return _rolePropertyView; }

private:
    /// Hidden with its parent at the last level.
    Ptr<PercentBar> _divineBar;
    Ptr<AnyLabel> _divineValue, _divinePercent, _roleName, _levelName;
    Ptr<Node> _selectedIcon;
    Ptr<RolePropertyView> _rolePropertyView;

    Ptr<RoleCultivateWindow> _cultivateWindow;

public:
    // The older layer of the game defines these.
    void UpdateState();
};

} // namespace Zorvan::Game
