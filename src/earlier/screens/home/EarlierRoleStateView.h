#pragma once

#include "game/screens/home/RoleStateView.h"

namespace Zorvan::Game::Earlier {

/// Shows name, level, progress and attributes of the role that is looked at. It is the first page of the hero screen.
class EarlierRoleStateView : public RoleStateView {
    ZORVAN_CLASS(EarlierRoleStateView, RoleStateView)
public:
    void Init(RoleView* view) override;
    void Refresh() override;
    /// Redraws the progress alone.
    void UpdateState();

private:
    Ptr<RoleView> roleView;
};

} // namespace Zorvan::Game::Earlier
