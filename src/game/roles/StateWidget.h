#pragma once

#include "game/roles/RoleBehavior.h"

namespace Zorvan::Game {

class BuffBagView;
class PercentBar;

/// The node with a role's health bar, and the component that shows the icons of its buffs.
struct FRoleStateWidgetDefine {
    Ptr<Node> _healthBarSlot;
    Ptr<BuffBagView> _buffBagView;

    static void Describe(RecordBuilder<FRoleStateWidgetDefine>& record);
};

/// Shows the small health bar over a role. It is visible while the role lives and is wounded or has a debuff.
class StateWidgetRoleBehaviorLeaf : public CommonRoleBehaviorLeaf {
    ZORVAN_CLASS(StateWidgetRoleBehaviorLeaf, CommonRoleBehaviorLeaf)
public:
    const FRoleStateWidgetDefine* widgetData = nullptr;

    void Construct() override;
    void Update(float deltaTime, FProbe* probe) override;
    void UpdateHealthBar();

private:
    Ptr<PercentBar> healthBar;
    Ptr<BuffBagView> buffBagView;
};

} // namespace Zorvan::Game
