#pragma once

#include "game/screens/home/RoleStateView.h"

namespace Zorvan::Game::Earlier {

/// The first page of the hero screen. Shows the name, the level, the progress and the attributes of the role that is
/// selected there.
class EarlierRoleStateView : public RoleStateView {
    ZORVAN_CLASS(EarlierRoleStateView, RoleStateView)
public:
    void Init(RoleView* view) override;
    void Refresh() override;
    /// Redraws only the role's level, and the progress to the next level.
    void UpdateState();

private:
    Ptr<RoleView> roleView;
};

} // namespace Zorvan::Game::Earlier
