#pragma once

#include "game/roles/RoleBehavior.h"

namespace Zorvan::Game {

/// Base class for behaviours that attack. An FIndexProbeContext tells each function which button or which skill is
/// meant.
class FightBehaviorLeaf : public RoleBehaviorLeaf {
    ZORVAN_CLASS(FightBehaviorLeaf, RoleBehaviorLeaf)
public:
    virtual void StartAttack(FProbe* probe) {}
    virtual void StopAttack(FProbe* probe) {}
    virtual bool IsAttacking(FProbe* probe) { return false; }
};

} // namespace Zorvan::Game
