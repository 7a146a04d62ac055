#pragma once

#include "tree/base/Probe.h"
#include "tree/pawn/Role.h"

namespace Zorvan::Game {

class BattleRoleBranch;
class FSurviveStatisticDefine;

/// The base of the states of roles that fight: their health, and their poise, which is how heavy a hit must be to
/// interrupt them.
class BattleRoleStateLeaf : public RoleStateLeaf {
    ZORVAN_CLASS(BattleRoleStateLeaf, RoleStateLeaf)
public:
    const FSurviveStatisticDefine* surviveStatisticData = nullptr;

    /// Called when the role has been spawned.
    virtual void Born(FProbe* probe) {}
    /// Sets health and the like to their maxima.
    virtual void Fill() {}
    /// Adds to the health, which stays between 0 and its maximum. Returns the change that was really made.
    virtual float AddHealth(float value) { return 0; }

    virtual float GetHealth() const { return 0; }
    virtual float GetHealthMax() const { return 0; }
    virtual bool IsHealthFull() const { return false; }
    /// Returns the poise damage that the role can still take without being interrupted. Below 0 nothing interrupts it.
    virtual float GetPoiseHealth() const { return -1; }
    virtual float GetPoiseHealthMax() const { return -1; }
    /// Returns the health as a fraction of its maximum.
    float GetHealthCent() const { return GetHealth() / GetHealthMax(); }

    BattleRoleBranch* GetBattleRole() const;
    /// Returns the probe to raise a maximum with when the present value is to stay as it is.
    FProbeContext* GetSkipRefreshContext() const { return skipRefreshProbeContext; }

private:
    Ref<FProbeContext> skipRefreshProbeContext = MakeRef<FProbeContext>();
};

} // namespace Zorvan::Game
