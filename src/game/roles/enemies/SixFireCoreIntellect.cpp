/*
 * Runs a boss with two cooldown timers in place of a state machine. Start arms both timers, Update
 * walks, aims and launches whichever attack is due, and Finished cancels everything. The patrol
 * state is borrowed for walking only, so this class must construct, initialize, update and clear
 * it itself.
 */
#include "game/roles/enemies/SixFireCoreIntellect.h"

#include "engine/animation/AnimationClip.h"
#include "engine/core/Describe.h"
#include "game/roles/enemies/Enemy.h"

namespace Zorvan::Game {

ZORVAN_RECORD(FSixFireCoreIntellectData, moveSpeed, moveSpeedHigh, furyHealthCent, furyClip);
ZORVAN_FIELDS(SixFireCoreIntellectSourceBranch, intellect, patrol);

void SixFireCoreIntellectLeaf::Construct() {
    BossIntellectLeaf::Construct();
    // The index must be set before the lookup of the wands below, because it makes this context
    // select the burst.
    burstContext->SetIndex(1);
    const EnemyFightBehaviorLeaf* fight = GetEnemy()->GetEnemyFight();
    attackTimer.periodValue = GetCooldownOf(fight->GetWand(attackContext));
    burstTimer.periodValue = GetCooldownOf(fight->GetWand(burstContext));
    ConstructLeaf(patrolState);
}

void SixFireCoreIntellectLeaf::Init(FProbe* probe) {
    BossIntellectLeaf::Init(probe);
    patrolState->Init(probe);
    // Fetching the normal clip here also replaces a fury clip that was left from an earlier life.
    attackerAnimation = GetEnemy()->GetBodyModel()->GetAnimator()->GetAnimation(attackAnimationName);
}

void SixFireCoreIntellectLeaf::Start(FProbe* probe) {
    BossIntellectLeaf::Start(probe);
    attackTimer.Reset();
    burstTimer.Reset();
}

void SixFireCoreIntellectLeaf::Update(float deltaTime, FProbe* probe) {
    BossIntellectLeaf::Update(deltaTime, probe);
    // The timer is invalid before Start and after Finished, so the boss neither walks nor attacks
    // then.
    if (!attackTimer.IsValid()) return;
    CheckFury();

    // The aim follows the hero during a basic attack, but does not change during a burst.
    EnemyBranch* boss = GetEnemy();
    FightBehaviorLeaf* fight = boss->GetFight();
    if (fight->IsAttacking(burstContext)) return;
    FightIntellectState::UpdateAim(boss);
    // Both cooldowns stand still during an attack, so a cooldown of 3 seconds counts from the
    // attack's end.
    if (fight->IsAttacking(attackContext)) return;

    patrolState->Update(deltaTime, probe);
    // Idle is what advances the patrol's turn timer, so it is needed in addition to Update.
    patrolState->Idle(deltaTime, probe);
    FightIntellectState::UpdateAim(boss); // picking a new destination has changed the aim
    attackTimer.Update(deltaTime);
    burstTimer.Update(deltaTime);
    // If both timers are over in the same frame, the burst wins and the basic attack waits for a
    // whole new cooldown.
    if (burstTimer.IsStopped()) {
        burstTimer.Reset();
        attackTimer.Reset();
        fight->StartAttack(burstContext);
    } else if (attackTimer.IsStopped()) {
        attackTimer.Reset();
        // The clip is set before each basic attack, so fury that begins during an attack shows
        // from the next one on.
        boss->GetBodyModel()->GetAnimator()->SetAnimation(attackAnimationName, attackerAnimation);
        fight->StartAttack(attackContext);
    }
}

void SixFireCoreIntellectLeaf::CheckFury() {
    if (furyFlag || GetEnemy()->GetEnemyState()->GetHealthCent() >= intellectData->furyHealthCent) return;
    furyFlag = true;
    if (intellectData->furyClip) attackerAnimation = intellectData->furyClip;
}

void SixFireCoreIntellectLeaf::Finished(FProbe* probe) {
    BossIntellectLeaf::Finished(probe);
    GetEnemy()->GetFight()->StopAttack(nullptr); // null stops all attacks; an index in `probe` would stop only one
    furyFlag = false;
    attackTimer.Clear();
    burstTimer.Clear();
    patrolState->Clear(probe);
}

IntellectLeaf* SixFireCoreIntellectSourceBranch::CreateIntellectLeaf(SkillLeaf* leaf, FProbe*) {
    auto* mind = NewFor<SixFireCoreIntellectLeaf>(leaf);
    // The mind keeps pointers to the settings in this source, so the source must outlive it.
    mind->intellectData = &intellect;
    mind->SetPatrolData(&patrol);
    return mind;
}

} // namespace Zorvan::Game
