#pragma once

#include "game/roles/RoleBehavior.h"

namespace Zorvan::Game {

class BuffBagView;
class PercentBar;

/// Where a role carries its health bar and its row of buffs.
struct FRoleStateWidgetDefine {
    Ptr<Node> _healthBarSlot;
    Ptr<BuffBagView> _buffBagView;

    static void Describe(RecordBuilder<FRoleStateWidgetDefine>& record);
};

/// Shows the small health bar over a role, as long as it lives and is wounded or suffers from something.
class StateWidgetRoleBehaviorLeaf : public CommonRoleBehaviorLeaf {
    ZORVAN_CLASS(StateWidgetRoleBehaviorLeaf, CommonRoleBehaviorLeaf)
public:
    void Construct() override;
    void Update(float deltaTime, FProbe* probe) override;
    void UpdateHealthBar();

    const FRoleStateWidgetDefine* widgetData = nullptr;

private:
    Ptr<PercentBar> healthBar;
    Ptr<BuffBagView> buffBagView;
};

} // namespace Zorvan::Game
