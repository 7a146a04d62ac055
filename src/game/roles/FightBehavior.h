#pragma once

#include "game/roles/RoleBehavior.h"

namespace Zorvan::Game {

/// The base of the behaviours that attack. The probe is an FIndexProbeContext with the index of the button or of the
/// skill.
class FightBehaviorLeaf : public RoleBehaviorLeaf {
    ZORVAN_CLASS(FightBehaviorLeaf, RoleBehaviorLeaf)
public:
    virtual void StartAttack(FProbe* probe) {}
    virtual void StopAttack(FProbe* probe) {}
    virtual bool IsAttacking(FProbe* probe) { return false; }
};

} // namespace Zorvan::Game
