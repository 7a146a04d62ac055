#pragma once

#include "tree/model/SkillModel.h"

namespace Zorvan::Game {

class BattleRoleBranch;
class CommonBuffBranch;
class CommonBulletBranch;
class FDungeonDamage;
class HeroAttackerLeaf;

/// An ammo that is told what its hits have done. Bullets and buffs play their hooks for hits and kills when they hear
/// of it.
class IAttackedNotifier {
public:
    virtual ~IAttackedNotifier() = default;
    virtual void Attacked(HeroAttackerLeaf* attacker) = 0;
    virtual void Killed(HeroAttackerLeaf* attacker) = 0;
};

/// Describes one hit or one heal: which ammo touched which role, where, and how much it did. Every change to a role's
/// health comes with such a context. A bullet reuses its own for each contact, so whoever needs one later takes a
/// clone.
class FAmmoTargetProbeContext : public FCollisionProbeContext {
    ZORVAN_CLASS(FAmmoTargetProbeContext, FCollisionProbeContext)
public:
    FAmmoTargetProbeContext();

    /// Sets the ammo that touches. A bullet or a buff is then also notified of what the hit does.
    void SetObject(ObjectBase* value) override;
    /// Copies the ammo, the role, the place of the impact and the damage record.
    Ref<FProbe> Clone() const override;
    void NotifyAttacked(HeroAttackerLeaf* attacker) const;
    void NotifyKilled(HeroAttackerLeaf* attacker) const;

    /// Returns null if the hit does not come from a bullet.
    CommonBulletBranch* GetBullet() const;
    /// Returns null if the hit does not come from a buff.
    CommonBuffBranch* GetBuff() const;
    BattleRoleBranch* GetTargetRole() const { return targetRoleBranch; }
    /// Sets the role that is hit, also in the damage record if there is one.
    void SetTargetRole(BattleRoleBranch* value);
    /// Returns the damage record of the hit, or null. The context does not own the record, since the record has the
    /// context as its parent: whoever has made the record keeps it alive.
    FDungeonDamage* GetDamage() const;
    void SetDamage(FDungeonDamage* value);

private:
    IAttackedNotifier* attackedNotifier = nullptr;
    Ptr<BattleRoleBranch> targetRoleBranch;
    Weak<FDungeonDamage> damageLeaf;
};

} // namespace Zorvan::Game
