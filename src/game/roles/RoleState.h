#pragma once

#include "tree/base/Probe.h"
#include "tree/pawn/Role.h"

namespace Zorvan::Game {

class BattleRoleBranch;
class FSurviveStatisticDefine;

/// Base class for the states of roles that fight. The state contains health and poise. Poise is how much poise damage a
/// hit needs to interrupt the role.
class BattleRoleStateLeaf : public RoleStateLeaf {
    ZORVAN_CLASS(BattleRoleStateLeaf, RoleStateLeaf)
public:
    const FSurviveStatisticDefine* surviveStatisticData = nullptr;

    /// Called when the role has been spawned.
    virtual void Born(FProbe* probe) {}
    /// Sets health and all other values to their maximum.
    virtual void Fill() {}
    /// Adds to the health, but keeps it between 0 and its maximum. Returns the change that was made.
    virtual float AddHealth(float value) { return 0; }

    virtual float GetHealth() const { return 0; }
    virtual float GetHealthMax() const { return 0; }
    virtual bool IsHealthFull() const { return false; }
    /// Returns how much poise damage the role can take without being interrupted. If the result is negative, no hit
    /// interrupts the role.
    virtual float GetPoiseHealth() const { return -1; }
    virtual float GetPoiseHealthMax() const { return -1; }
    /// Returns the health as a fraction of its maximum.
    float GetHealthCent() const { return GetHealth() / GetHealthMax(); }

    BattleRoleBranch* GetBattleRole() const;
    /// Returns a probe for calls that increase the maximum health or mana, but must not increase the current value.
    FProbeContext* GetSkipRefreshContext() const { return skipRefreshProbeContext; }

private:
    Ref<FProbeContext> skipRefreshProbeContext = MakeRef<FProbeContext>();
};

} // namespace Zorvan::Game
