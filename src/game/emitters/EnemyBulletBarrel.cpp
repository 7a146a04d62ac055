/*
 * Builds hostile bullets and settles the damage of their hits. Attack first lets CalculateDamage
 * fill the barrel's single FDungeonDamage and attach it to the target, and then has the role that
 * was hit take it through Hurt.
 */
#include "game/emitters/EnemyBulletBarrel.h"

#include "game/ammo/CommonBullet.h"
#include "game/damage/DamageBuilder.h"
#include "game/damage/DungeonDamage.h"
#include "game/dungeon/directors/EnemyDirector.h"
#include "game/roles/BattleRole.h"

namespace Zorvan::Game {

EnemyBulletBarrelLeaf::EnemyBulletBarrelLeaf()
    : damageBuilderLeaf(New<EnemyDamageBuilderLeaf>()), damageProcedure(MakeRef<FDungeonDamage>()) {}
// Defined here because the header only declares FDungeonDamage, while its full type is known in
// this file.
EnemyBulletBarrelLeaf::~EnemyBulletBarrelLeaf() = default;

void EnemyBulletBarrelLeaf::Construct() {
    BattleBulletBarrelLeaf::Construct();
    ConstructLeaf(damageBuilderLeaf);
}

void EnemyBulletBarrelLeaf::ConstructEffectPlayer() {
    // Without a director, no effect player is set here.
    if (const EnemyDirectorLeaf* director = EnemyDirectorLeaf::Get()) SetEffectPlayer(director->GetSkillEffectPlayer());
}

void EnemyBulletBarrelLeaf::BuildEntity(SkillBranch* component, FProbe* probe) {
    BattleBulletBarrelLeaf::BuildEntity(component, probe);
    if (auto* bullet = Cast<CommonBulletBranch>(component)) bullet->GetLeaf()->teamCategory = ETeamCategory::Hostile;
}

void EnemyBulletBarrelLeaf::CalculateDamage(FAmmoTargetProbeContext* target) {
    damageProcedure->Init(target);
    // The role is set between Init and Build, so that the builder works on a damage object that
    // already knows its target.
    damageProcedure->targetRoleBranch = target->GetTargetRole();
    damageBuilderLeaf->Build(damageProcedure);
    target->SetDamage(damageProcedure);
}

void EnemyBulletBarrelLeaf::Attack(FAmmoTargetProbeContext* target) {
    CalculateDamage(target);
    target->GetTargetRole()->GetBattleSurvive()->Hurt(target);
}

} // namespace Zorvan::Game
