/*
 * Finds the health bar once during construction, then refreshes the bar and the buff icons on
 * every update. If there is no bar, the buff icons are not refreshed either.
 */
#include "game/roles/StateWidget.h"

#include "engine/core/Describe.h"
#include "game/roles/BattleRole.h"
#include "game/screens/BuffBagView.h"
#include "game/screens/PercentBar.h"

namespace Zorvan::Game {

ZORVAN_RECORD(FRoleStateWidgetDefine, _healthBarSlot, _buffBagView);

void StateWidgetRoleBehaviorLeaf::Construct() {
    CommonRoleBehaviorLeaf::Construct();
    if (!widgetData || !widgetData->_healthBarSlot) return;
    healthBar = widgetData->_healthBarSlot->Get<PercentBar>();
    buffBagView = widgetData->_buffBagView;
}

void StateWidgetRoleBehaviorLeaf::Update(float deltaTime, FProbe* probe) {
    CommonRoleBehaviorLeaf::Update(deltaTime, probe);
    if (healthBar) UpdateHealthBar();
}

void StateWidgetRoleBehaviorLeaf::UpdateHealthBar() {
    auto* role = Cast<BattleRoleBranch>(GetObject());
    const BattleRoleStateLeaf* state = role->GetRoleState();
    // A role at full health without debuffs shows no bar; one debuff is enough to show it, and
    // death hides it in either case.
    const bool isShown = role->IsAlive() && (!state->IsHealthFull() || !role->GetBuffBoard()->GetDebuffs().empty());
    healthBar->GetNode().SetActive(isShown);
    healthBar->SetHealth(state->GetHealth(), state->GetHealthMax());
    if (!buffBagView) return;
    buffBagView->roleObject = role;
    buffBagView->Refresh();
}

} // namespace Zorvan::Game
