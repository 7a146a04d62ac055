/*
 * Carries the data of one hit between the ammo, the role and the damage record, and passes hits
 * and kills back to the ammo. SetObject finds out whom to notify, and NotifyAttacked and
 * NotifyKilled use that result.
 */
#include "game/ammo/AmmoTarget.h"

#include "game/ammo/CommonBuff.h"
#include "game/ammo/CommonBullet.h"
#include "game/damage/DungeonDamage.h"

namespace Zorvan::Game {

FAmmoTargetProbeContext::FAmmoTargetProbeContext() = default;

void FAmmoTargetProbeContext::SetObject(ObjectBase* value) {
    // Must come first, because GetBullet and GetBuff cast the object stored here. For other
    // objects attackedNotifier stays null and both notifications do nothing.
    FCollisionProbeContext::SetObject(value);
    attackedNotifier = GetBullet();
    if (!attackedNotifier) attackedNotifier = GetBuff();
}

Ref<FProbe> FAmmoTargetProbeContext::Clone() const {
    const Ref<FAmmoTargetProbeContext> copy = MakeRef<FAmmoTargetProbeContext>();
    // Going through SetObject also sets the copy's attackedNotifier.
    copy->SetObject(GetObject());
    copy->SetWorldTransform(GetWorldTransform());
    copy->targetRoleBranch = targetRoleBranch;
    copy->damageLeaf = damageLeaf;
    return copy;
}

// attackedNotifier is a plain pointer to the object of this context. NotifyAttacked and NotifyKilled use it only if
// GetObject shows that the object still exists.

void FAmmoTargetProbeContext::NotifyAttacked(HeroAttackerLeaf* attacker) const {
    if (attackedNotifier && GetObject()) attackedNotifier->Attacked(attacker);
}
void FAmmoTargetProbeContext::NotifyKilled(HeroAttackerLeaf* attacker) const {
    if (attackedNotifier && GetObject()) attackedNotifier->Killed(attacker);
}

CommonBulletBranch* FAmmoTargetProbeContext::GetBullet() const { return Cast<CommonBulletBranch>(GetObject()); }
CommonBuffBranch* FAmmoTargetProbeContext::GetBuff() const { return Cast<CommonBuffBranch>(GetObject()); }

void FAmmoTargetProbeContext::SetTargetRole(BattleRoleBranch* value) {
    targetRoleBranch = value;
    // A clone shares the record, so this changes the role there too. SetDamage does not copy the
    // role into a record that is attached later.
    if (FDungeonDamage* damage = GetDamage()) damage->targetRoleBranch = value;
}

FDungeonDamage* FAmmoTargetProbeContext::GetDamage() const { return damageLeaf; }
void FAmmoTargetProbeContext::SetDamage(FDungeonDamage* value) { damageLeaf = value; }

} // namespace Zorvan::Game
