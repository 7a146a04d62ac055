#pragma once

#include "game/effects/Dash.h"

namespace Zorvan::Game {

class FloatAttributeLeaf;

/// Pushes a role away from what has hit it. The role is stunned for as long as it is pushed.
class BattleKnockBackLeaf : public DashLeaf {
    ZORVAN_CLASS(BattleKnockBackLeaf, DashLeaf)
public:
    BattleKnockBackLeaf();
    void StartTransport(BattleRoleBranch& role, FProbe* probe) override;
    void FinishTransport(BattleRoleBranch& role, FProbe* probe) override;
    BattleRoleBranch* GetDashRole(FProbe* probe) const override;
    Vec2 GetDashTarget(BattleRoleBranch& role, FProbe* probe) const override;
    void Stop(FProbe* probe) { BreakOff(probe); }

    /// Returns how far the role is pushed, in units.
    float GetDistance() const { return GetDashDefine()->_distance; }
    void SetDistance(float value) { GetDashDefine()->_distance = value; }

private:
    FloatAttributeLeaf* stunStateLeaf;
};

/// Creates the knock-back of a hit.
class BattleKnockBackSourceBranch : public TransportSourceBranch {
    ZORVAN_CLASS(BattleKnockBackSourceBranch, TransportSourceBranch)
public:
    SpellLeaf* CreateSpell(SkillLeaf* leaf, FProbe* probe) override;

private:
    FDashDefine* knockBack = New<FDashDefine>();
};

} // namespace Zorvan::Game
