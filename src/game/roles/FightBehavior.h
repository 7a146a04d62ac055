#pragma once

#include "game/roles/RoleBehavior.h"

namespace Zorvan::Game {

/// Base class for behaviours that attack. The functions find the index of the button or skill in `probe`, which is an
/// FIndexProbeContext.
class FightBehaviorLeaf : public RoleBehaviorLeaf {
    ZORVAN_CLASS(FightBehaviorLeaf, RoleBehaviorLeaf)
public:
    virtual void StartAttack(FProbe* probe) {}
    virtual void StopAttack(FProbe* probe) {}
    virtual bool IsAttacking(FProbe* probe) { return false; }
};

} // namespace Zorvan::Game
