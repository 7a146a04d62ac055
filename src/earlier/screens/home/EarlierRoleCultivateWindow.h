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

/// Returns the role that is selected in the hero screen, or null. `view` is the part of that screen that shows the
/// role, and may be null.
Role* GetWatchedRole(const RoleView* view);

/// A button that selects a role in the hero screen. It also marks the selected role, and the role that is being played.
class EarlierSelectRoleButton : public SelectRoleButton {
    ZORVAN_CLASS(EarlierSelectRoleButton, SelectRoleButton)
public:
    Ptr<Role> role;

    void RefreshRole();
    void SelectRole() override;
};

/// The list of the player's roles in the hero screen.
class EarlierRoleSelectView : public RoleSelectView {
    ZORVAN_CLASS(EarlierRoleSelectView, RoleSelectView)
public:
    /// Creates a button for each role that the player can use.
    void Show(const PlayerController& controller);
    void Refresh() override;
};

/// Shows an animated picture of the role that is selected in the hero screen, and four pages about the role.
class EarlierRoleView : public RoleView {
    ZORVAN_CLASS(EarlierRoleView, RoleView)
public:
    void OnFrame() override;
    void Refresh() override;
};

/// The picture that the hero screen shows behind all roles of one class.
struct RoleClassBackgroundIcon {
    Ptr<ClassSkillTree> skillTree;
    Ptr<Sprite> icon;

    static void Describe(RecordBuilder<RoleClassBackgroundIcon>& record);
};

/// The hero screen, where the player improves roles and gives them equipment. The watched role is the one that is
/// selected in this window. The playing role is the one with which the player walks and fights.
class EarlierRoleCultivateWindow : public RoleCultivateWindow {
    ZORVAN_CLASS(EarlierRoleCultivateWindow, RoleCultivateWindow)
public:
    Ptr<Role> watchingRole; ///< The role that is selected in this window. Null until the window has been opened.

    /// Constructs the window, and connects its buttons.
    void Init();
    void Open() override;
    void Refresh() override;
    /// Replaces the buttons for the roles by new ones.
    void RefreshRoles();
    /// Redraws everything that the window shows about the selected role. A role must be selected.
    void RefreshWatchingRole();
    /// Redraws the attributes of the role that is selected in this window. Open panels stay open.
    void RefreshAttributes();
    /// Lets the player control the role that is selected in this window, and closes the window at once.
    void ActivateHeroClass() override;

private:
    std::vector<RoleClassBackgroundIcon> _roleClassBackgroundIcons;
    std::vector<Ptr<Button>> _instructionButtons;

    void ShowInstruction();
};

} // namespace Zorvan::Game::Earlier
