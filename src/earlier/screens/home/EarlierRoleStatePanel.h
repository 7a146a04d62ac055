#pragma once

#include "earlier/Forward.h"
#include "game/screens/home/RoleStateView.h"

namespace Zorvan::Game::Earlier {

/// A panel of the home window. Shows the level of the role that is being played, and how much the player has of the
/// three currencies.
class EarlierRoleStatePanel : public RoleStatePanel {
    ZORVAN_CLASS(EarlierRoleStatePanel, RoleStatePanel)
public:
    /// Sets the role that the panel shows, and redraws the panel.
    void SetRole(Role* value);
    void Refresh() override;
    /// Redraws the EarlierRoleStatePanel in the home window. Does nothing if the player isn't at home.
    static void RefreshAtHome();

private:
    Ptr<Role> _role;
};

} // namespace Zorvan::Game::Earlier
