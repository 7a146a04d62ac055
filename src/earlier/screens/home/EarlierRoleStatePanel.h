#pragma once

#include "earlier/Forward.h"
#include "game/screens/home/RoleStateView.h"

namespace Zorvan::Game::Earlier {

/// Shows the playing role in a corner of the home window, with its level and the three currencies.
class EarlierRoleStatePanel : public RoleStatePanel {
    ZORVAN_CLASS(EarlierRoleStatePanel, RoleStatePanel)
public:
    /// Sets the role that the panel shows, and redraws it.
    void SetRole(Role* value);
    void Refresh() override;
    /// Redraws the panel of the present scene, if it has one.
    static void RefreshAtHome();

private:
    Ptr<Role> _role;
};

} // namespace Zorvan::Game::Earlier
