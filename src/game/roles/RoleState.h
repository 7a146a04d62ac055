#pragma once

#include "tree/base/Probe.h"
#include "tree/pawn/Role.h"

namespace Zorvan::Game {

class BattleRoleBranch;
class FSurviveStatisticDefine;

/// The health and the poise of a role that fights.
class BattleRoleStateLeaf : public RoleStateLeaf {
    ZORVAN_CLASS(BattleRoleStateLeaf, RoleStateLeaf)
public:
    /// The role has been spawned.
    virtual void Born(FProbe* probe) {}
    /// Sets the present values from their maxima.
    virtual void Fill() {}
    /// Health stays between 0 and its maximum; gives the change that was really made.
    virtual float AddHealth(float value) { return 0; }

    virtual float GetHealth() const { return 0; }
    virtual float GetHealthMax() const { return 0; }
    virtual bool IsHealthFull() const { return false; }
    /// A hit with more poise damage than this interrupts the role. Below 0 nothing does.
    virtual float GetPoiseHealth() const { return -1; }
    virtual float GetPoiseHealthMax() const { return -1; }
    /// 1 when full.
    float GetHealthCent() const { return GetHealth() / GetHealthMax(); }

    BattleRoleBranch* GetBattleRole() const;
    const FSurviveStatisticDefine* surviveStatisticData = nullptr;
    /// A maximum that is raised with this probe leaves the present value as it is.
    FProbeContext* GetSkipRefreshContext() const { return skipRefreshProbeContext; }

private:
    Ref<FProbeContext> skipRefreshProbeContext = MakeRef<FProbeContext>();
};

} // namespace Zorvan::Game
