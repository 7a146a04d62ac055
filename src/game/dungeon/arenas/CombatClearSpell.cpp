/*
 * Kills the enemies that are left after a combat with a bullet, and tells the arena when this is
 * done. Play starts a spell on the hero and fires the barrel, and BuildEntity hooks into the
 * bullet that results. Each role that the bullet enters is finished, and the end of its affector
 * leads to Stopped, which resumes the arena's ending.
 */
#include "game/dungeon/arenas/CombatClearSpell.h"

#include "engine/core/Describe.h"
#include "game/ammo/AmmoTarget.h"
#include "game/ammo/CommonBullet.h"
#include "game/dungeon/arenas/DungeonArena.h"
#include "game/roles/heroes/Hero.h"
#include "game/spells/IncollidableSpell.h"

namespace Zorvan::Game {

ZORVAN_RECORD(FClearEnemyData, barrel);

void CombatClearSpellLeaf::SetArena(DungeonArenaLeaf* value) {
    thisArena = value;
    SetObject(value->GetObject());
}

void CombatClearSpellLeaf::SetData(FClearEnemyData* value) {
    thisData = value;
    SetDefine(value->barrel);
}

void CombatClearSpellLeaf::Construct() {
    CommonBulletBarrelLeaf::Construct();
    invincibleSpellLeaf = NewLeaf<InvincibleSpellLeaf>();
}

void CombatClearSpellLeaf::ConstructEffectPlayer() {
    CommonBulletBarrelLeaf::ConstructEffectPlayer();
    if (!GetEffectPlayer()) ConstructOwnEffectPlayer();
}

void CombatClearSpellLeaf::Play(FProbe* probe) {
    // While a bullet is still live, a second call must not start another sweep.
    if (IsLive(ammoAbility)) return;
    ammoAbility = nullptr;
    invincibleSpellLeaf->SetObject(HeroBranch::Get());
    invincibleSpellLeaf->Play(probe);
    // Set before the bullet is built, because Stopped ignores calls while the flag is false.
    isSweeping = true;
    CommonBulletBarrelLeaf::Play(probe);
    if (!ammoAbility) Stopped(probe); // ends the fight even if there is no bullet
}

void CombatClearSpellLeaf::BuildEntity(SkillBranch* entity, FProbe* probe) {
    CommonBulletBarrelLeaf::BuildEntity(entity, probe);
    const auto* branch = Cast<CommonBulletBranch>(entity);
    // Ignores a bullet without an affector, because it would never end.
    if (!branch || !branch->GetLeaf()->GetAffector()) return;
    ammoAbility = branch->GetOwner();
    CommonBulletLeaf& bullet = *branch->GetLeaf();
    bullet.OnEnter()->Native().Add({this, &CombatClearSpellLeaf::Entered});
    bullet.GetAffector()->onStop->Native().Add({this, &CombatClearSpellLeaf::Stopped});
    bullet.teamCategory = ETeamCategory::Friendly;
}

void CombatClearSpellLeaf::Entered(FProbe* probe) {
    const auto* hit = FindProbe<FAmmoTargetProbeContext>(probe);
    if (RoleBranch* target = hit ? hit->GetTargetRole() : nullptr) target->Finish(probe);
}

void CombatClearSpellLeaf::Stopped(FProbe* probe) {
    // Lets one call per sweep through, so that the arena isn't stopped twice.
    if (!std::exchange(isSweeping, false)) return;
    ammoAbility = nullptr; // the pool may give the bullet to another arena
    thisArena->Stopped(probe);
    invincibleSpellLeaf->Stop(probe);
}

bool CombatClearSpellLeaf::IsCauseOf(FProbe* probe) const {
    const auto* bullet = probe ? Cast<CommonBulletBranch>(probe->GetObject()) : nullptr;
    // Compares owners, so another bullet doesn't count. A null probe or an object of another type
    // gives false.
    return bullet && bullet->GetOwner() == ammoAbility.Get();
}

} // namespace Zorvan::Game
