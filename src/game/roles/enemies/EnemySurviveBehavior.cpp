#include "game/roles/enemies/EnemySurviveBehavior.h"

#include "game/ammo/AmmoTarget.h"
#include "game/damage/DungeonDamage.h"
#include "game/dungeon/directors/StageDirector.h"
#include "game/effects/KnockBack.h"
#include "game/player/DungeonPlayerController.h"
#include "game/roles/enemies/Enemy.h"
#include "game/roles/enemies/EnemyIntellect.h"
#include "game/spells/DamageHitListener.h"

namespace Zorvan::Game {

EnemySurviveBehaviorLeaf::EnemySurviveBehaviorLeaf() : knockBackLeaf(New<BattleKnockBackLeaf>()) {}

void EnemySurviveBehaviorLeaf::Construct() {
    BattleSurviveBehaviorLeaf::Construct();
    ConstructLeaf(knockBackLeaf);
}

void EnemySurviveBehaviorLeaf::Hurt(FAmmoTargetProbeContext* context) {
    EnemyBranch& enemy = *Cast<EnemyBranch>(GetObject());
    // Also checks the stage. While the listeners to the enemy's death are called, aliveFlag is still true, and a
    // listener may hit the enemy again.
    if (!aliveFlag || enemy.GetRole()->GetStage() != ERoleStage::Started) return;

    // Reads all values first, because the calls below can cause further hits that use the same context and damage
    // record.
    FDungeonDamage* damage = context->GetDamage();
    const float value = damage->valueData, knockBack = damage->knockBackDistanceValue;
    const bool isImmediate = damage->IsImmediate(), breaksPoise = JudgePoiseBreak(damage);
    const bool isByListener = context->GetContentAs<DamageHitListenerLeaf>() != nullptr;

    BattleSurviveBehaviorLeaf::Hurt(context);
    if (breaksPoise) BreakPoise(enemy, knockBack, context);
    if (isImmediate) enemy.GetBodyModel()->PlayFlashEffect(context);

    enemy.GetEnemyState()->AddHealth(-value);
    damage->resultValue = value;
    if (StageDirectorLeaf* stage = StageDirectorLeaf::Get()) stage->arenaDamageAnalyst += value;
    DungeonPlayerControllerBranch* controller = DungeonPlayerControllerBranch::Get();
    controller->PlayDamageNumber(damage);

    if (enemy.GetEnemyState()->GetHealth() < 0.01f) {
        knockBackLeaf->Stop(context);
        enemy.Finish(context);
    }
    if (!isByListener) controller->GetEnemyHurtNotify()->Broadcast(&enemy, context);
}

void EnemySurviveBehaviorLeaf::BreakPoise(EnemyBranch& enemy, float knockBack, FProbe* probe) {
    enemy.GetRole()->GetBodyBehavior()->SetHurtState();
    if (hurtTransitLeaf) hurtTransitLeaf->Transit(probe);
    enemy.GetEnemyBehavior()->GetIntellect()->Hurt(probe);
    if (knockBack <= 0.01f) return;
    knockBackLeaf->SetDistance(knockBack);
    knockBackLeaf->Play(probe);
}

} // namespace Zorvan::Game
