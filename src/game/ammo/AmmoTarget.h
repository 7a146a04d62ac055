#pragma once

#include "tree/model/SkillModel.h"

namespace Zorvan::Game {

class BattleRoleBranch;
class CommonBuffBranch;
class CommonBulletBranch;
class FDungeonDamage;
class HeroAttackerLeaf;

/// Ammo that is told what became of the hits that it caused.
class IAttackedNotifier {
public:
    virtual ~IAttackedNotifier() = default;
    virtual void Attacked(HeroAttackerLeaf* attacker) = 0;
    virtual void Killed(HeroAttackerLeaf* attacker) = 0;
};

/// One hit: its object is the ammo that touches, its world transform the impact. Every hurt and heal of a role comes
/// with one. A bullet uses its own again for each contact, so whoever needs it later takes a clone.
class FAmmoTargetProbeContext : public FCollisionProbeContext {
    ZORVAN_CLASS(FAmmoTargetProbeContext, FCollisionProbeContext)
public:
    FAmmoTargetProbeContext();

    /// A bullet or a buff also becomes the one that is notified.
    void SetObject(ObjectBase* value) override;
    /// With the same object, role, impact and damage record.
    Ref<FProbe> Clone() const override;
    void NotifyAttacked(HeroAttackerLeaf* attacker) const;
    void NotifyKilled(HeroAttackerLeaf* attacker) const;

    CommonBulletBranch* GetBullet() const;
    CommonBuffBranch* GetBuff() const;
    BattleRoleBranch* GetTargetRole() const { return targetRoleBranch; }
    /// Also tells the damage record, if there is one.
    void SetTargetRole(BattleRoleBranch* value);
    /// Not owned, since the record has this context as its parent: whoever made the record keeps it.
    FDungeonDamage* GetDamage() const;
    void SetDamage(FDungeonDamage* value);

private:
    IAttackedNotifier* attackedNotifier = nullptr;
    Ptr<BattleRoleBranch> targetRoleBranch;
    Weak<FDungeonDamage> damageLeaf;
};

} // namespace Zorvan::Game
