#pragma once

#include "tree/model/SkillModel.h"

namespace Zorvan::Game {

class BattleRoleBranch;
class CommonBuffBranch;
class CommonBulletBranch;
class FDungeonDamage;
class HeroAttackerLeaf;

/// Interface for ammo that is notified when one of its hits hurts or kills a role. Bullets and buffs then play their
/// hooks for hits and kills.
class IAttackedNotifier {
public:
    virtual ~IAttackedNotifier() = default;
    virtual void Attacked(HeroAttackerLeaf* attacker) = 0;
    virtual void Killed(HeroAttackerLeaf* attacker) = 0;
};

/// Describes one hit or heal: which ammo touched which role, where, and how much health the role lost or gained. A
/// bullet reuses its context for each contact. To keep a context, store a clone.
class FAmmoTargetProbeContext : public FCollisionProbeContext {
    ZORVAN_CLASS(FAmmoTargetProbeContext, FCollisionProbeContext)
public:
    FAmmoTargetProbeContext();

    /// Sets the ammo that hits the role. If it is a bullet or a buff, it will be notified of the effect of the hit.
    void SetObject(ObjectBase* value) override;
    /// Copies the ammo, the role, the place of the impact and the damage record.
    Ref<FProbe> Clone() const override;
    void NotifyAttacked(HeroAttackerLeaf* attacker) const;
    void NotifyKilled(HeroAttackerLeaf* attacker) const;

    /// Returns the bullet that hits the role, or null if the ammo is not a bullet.
    CommonBulletBranch* GetBullet() const;
    /// Returns the buff that hits the role, or null if the ammo is not a buff.
    CommonBuffBranch* GetBuff() const;
    BattleRoleBranch* GetTargetRole() const { return targetRoleBranch; }
    /// Sets the role that is hit, also in the damage record if there is one.
    void SetTargetRole(BattleRoleBranch* value);
    /// Returns the damage record of the hit, or null. The context does not keep the record alive. The code that has
    /// created the record must hold a Ref.
    FDungeonDamage* GetDamage() const;
    void SetDamage(FDungeonDamage* value);

private:
    IAttackedNotifier* attackedNotifier = nullptr;
    Ptr<BattleRoleBranch> targetRoleBranch;
    Weak<FDungeonDamage> damageLeaf;
};

} // namespace Zorvan::Game
