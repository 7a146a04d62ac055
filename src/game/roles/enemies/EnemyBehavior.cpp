#include "game/roles/enemies/EnemyBehavior.h"

#include "game/ammo/AmmoTarget.h"
#include "game/damage/DungeonDamage.h"
#include "game/dungeon/directors/StageDirector.h"
#include "game/effects/KnockBack.h"
#include "game/player/DungeonPlayerController.h"
#include "game/roles/enemies/Enemy.h"
#include "game/roles/enemies/EnemyIntellect.h"
#include "game/roles/enemies/EnemySource.h"
#include "game/roles/heroes/Hero.h"
#include "game/spells/Listeners.h"

namespace Zorvan::Game {

void EnemyBehaviorLeaf::Construct() {
    BattleRoleBehaviorLeaf::Construct();
    if (EnemyIntellectSourceBranch* source = GetEnemyBranch()->GetEnemySource()->_intellect)
        intellectPointer = Cast<EnemyIntellectLeaf>(source->CreateIntellectLeaf(this, nullptr));
    if (!intellectPointer) intellectPointer = NewFor<EnemyIntellectLeaf>(this);
    ConstructLeaf(intellectPointer);
}

void EnemyBehaviorLeaf::Init(FProbe* probe) {
    BattleRoleBehaviorLeaf::Init(probe);
    intellectPointer->Init(probe);
}

void EnemyBehaviorLeaf::Update(float deltaTime, FProbe* probe) {
    BattleRoleBehaviorLeaf::Update(deltaTime, probe);
    intellectPointer->Update(deltaTime, probe);
}

void EnemyBehaviorLeaf::Started(FProbe* probe) {
    BattleRoleBehaviorLeaf::Started(probe);
    Resume(probe);
    intellectPointer->Start(probe);
}

void EnemyBehaviorLeaf::Finished(FProbe* probe) {
    intellectPointer->Finished(probe);
    BattleRoleBehaviorLeaf::Finished(probe);
    intellectPointer->Clear(probe);
}

EnemyBranch* EnemyBehaviorLeaf::GetEnemyBranch() const { return Cast<EnemyBranch>(GetObject()); }
EnemyLeaf* EnemyBehaviorLeaf::GetEnemy() const { return GetEnemyBranch()->GetEnemy(); }

EnemySurviveBehaviorLeaf::EnemySurviveBehaviorLeaf() : knockBackLeaf(New<BattleKnockBackLeaf>()) {}

void EnemySurviveBehaviorLeaf::Construct() {
    BattleSurviveBehaviorLeaf::Construct();
    ConstructLeaf(knockBackLeaf);
}

void EnemySurviveBehaviorLeaf::Hurt(FAmmoTargetProbeContext* context) {
    EnemyBranch& enemy = *Cast<EnemyBranch>(GetObject());
    // Listeners that hear of the enemy's death may hit it once more, while it still counts as alive.
    if (!aliveFlag || enemy.GetRole()->GetStage() != ERoleStage::Started) return;

    // The calls below may lead to further hits, with the same context and the same record.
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

EnemyFightBehaviorLeaf::EnemyFightBehaviorLeaf() : attackerLeaf(New<EnemyWandLeaf>()) {}

void EnemyFightBehaviorLeaf::Construct() {
    FightBehaviorLeaf::Construct();
    const EnemySourceChunk* source = GetEnemy()->GetEnemySource();
    ConstructWand(attackerLeaf, source->attacker, GetObject(), GetRole());
    for (EnemyWandSourceBranch* skill : source->skills)
        if (skill)
            ConstructWand(skillWandList.emplace_back(NewFor<EnemyWandLeaf>(this)), skill->GetWand(), GetObject(),
                          GetRole());
}

void EnemyFightBehaviorLeaf::ConstructWand(EnemyWandLeaf* wand, FEnemyWandData* data, ObjectBase* owner,
                                           RoleBranch* role) {
    wand->SetRoleObject(role);
    wand->SetWandData(data);
    owner->ConstructLeaf(wand);
    wand->Mounted(nullptr);
}

void EnemyFightBehaviorLeaf::InitAbilities(FProbe* probe) {
    attackerLeaf->Init(probe);
    for (EnemyWandLeaf* skill : skillWandList) skill->Init(probe);
}

void EnemyFightBehaviorLeaf::Clear(FProbe* probe) {
    attackerLeaf->Clear(probe);
    for (EnemyWandLeaf* skill : skillWandList) skill->Clear(probe);
    FightBehaviorLeaf::Clear(probe);
}

void EnemyFightBehaviorLeaf::StartAttack(FProbe* probe) {
    if (EnemyWandLeaf* wand = GetWand(probe)) wand->Use(probe);
}

void EnemyFightBehaviorLeaf::StopAttack(FProbe* probe) {
    FProbe* stop = PoseCacheBehaviorLeaf::GetStopProcedure();
    if (EnemyWandLeaf* wand = GetWand(probe)) return wand->Cancel(stop);
    attackerLeaf->Cancel(stop);
    for (EnemyWandLeaf* skill : skillWandList) skill->Cancel(stop);
}

bool EnemyFightBehaviorLeaf::IsAttacking(FProbe* probe) {
    const EnemyWandLeaf* wand = GetWand(probe);
    return wand && !wand->IsCleared();
}

EnemyWandLeaf* EnemyFightBehaviorLeaf::GetWand(FProbe* probe) const {
    const auto* number = Cast<FIndexProbeContext>(probe);
    if (!number) return nullptr;
    return number->GetIndex() == 0 ? attackerLeaf : CollectionExtention::Get(skillWandList, number->GetIndex() - 1);
}

EnemyBranch* EnemyFightBehaviorLeaf::GetEnemy() const { return Cast<EnemyBranch>(GetObject()); }

void EnemyAimBehaviorLeaf::Update(float deltaTime, FProbe* probe) {
    PreUpdateAim();
    AimBehaviorLeaf::Update(deltaTime, probe);
}

void EnemyAimBehaviorLeaf::PreUpdateAim() {
    const EnemyBranch& enemy = *Cast<EnemyBranch>(GetObject());
    HeroBranch* hero = HeroBranch::Get();
    aimHeroTargetBranch = hero;
    targetInSight =
        hero && hero->IsAlive() &&
        enemy.GetEnemySource()->_sight.Sees(aimDirectionVector, hero->GetPivotPosition() - enemy.GetPivotPosition());
}

CommonRoleBranch* EnemyAimBehaviorLeaf::GetTarget() const { return aimHeroTargetBranch.Get(); }

} // namespace Zorvan::Game
