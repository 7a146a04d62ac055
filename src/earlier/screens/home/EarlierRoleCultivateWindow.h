#pragma once

#include <vector>

#include "earlier/Forward.h"
#include "game/screens/home/RoleCultivateWindow.h"

namespace Zorvan {
class Button;
class Sprite;
} // namespace Zorvan

namespace Zorvan::Game::Earlier {

class ClassSkillTree;

/// Returns the role that the hero screen of a view looks at, or null. The view may be null.
Role* GetWatchedRole(const RoleView* view);

/// Selects a role in the hero screen. It shows which role is looked at, and which one is played.
class EarlierSelectRoleButton : public SelectRoleButton {
    ZORVAN_CLASS(EarlierSelectRoleButton, SelectRoleButton)
public:
    Ptr<Role> role;

    void RefreshRole();
    void SelectRole() override;
};

/// Lists the roles that the player holds.
class EarlierRoleSelectView : public RoleSelectView {
    ZORVAN_CLASS(EarlierRoleSelectView, RoleSelectView)
public:
    /// Makes the buttons anew.
    void Show(const PlayerController& controller);
    void Refresh() override;
};

/// Shows an animated picture of the role that is looked at, and four pages about it.
class EarlierRoleView : public RoleView {
    ZORVAN_CLASS(EarlierRoleView, RoleView)
public:
    void OnFrame() override;
    void Refresh() override;
};

/// Names the picture behind the roles of one class.
struct RoleClassBackgroundIcon {
    Ptr<ClassSkillTree> skillTree;
    Ptr<Sprite> icon;

    static void Describe(RecordBuilder<RoleClassBackgroundIcon>& record);
};

/// Roles grow and get their equipment in this window, the hero screen. The watched role is the one that the player
/// looks at, and the playing role the one that he plays. All parts of the window must be of the earlier classes.
class EarlierRoleCultivateWindow : public RoleCultivateWindow {
    ZORVAN_CLASS(EarlierRoleCultivateWindow, RoleCultivateWindow)
public:
    Ptr<Role> watchingRole; ///< Null until it has been opened.

    /// Constructs the window.
    void Init();
    void Open() override;
    void Refresh() override;
    /// Lists the roles anew.
    void RefreshRoles();
    /// Redraws all that shows the watched role, which must not be null.
    void RefreshWatchingRole();
    /// Redraws the two sheets of attributes, and leaves open what is open.
    void RefreshAttributes();
    /// Makes the watched role the playing one, and hides the window at once.
    void ActivateHeroClass() override;

private:
    std::vector<RoleClassBackgroundIcon> _roleClassBackgroundIcons;
    std::vector<Ptr<Button>> _instructionButtons;

    void ShowInstruction();
};

} // namespace Zorvan::Game::Earlier
