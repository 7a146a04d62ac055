/*
 * Runs the waves of a fight with a ticker whose callback asks the legion for enemies and then
 * chooses the next period. The shared state is enemySupplyValue: a spawn raises it, a death lowers
 * it, and it decides when the ticker pauses and resumes and how fast it runs. Play computes the
 * limits from the current stage and arena, so both must exist by then. Finish stops the ticker but
 * leaves the living enemies alone, and Stopped deals with those.
 */
#include "game/dungeon/directors/EnemyDirector.h"

#include <algorithm>
#include <cmath>

#include "engine/core/Describe.h"
#include "engine/core/Log.h"
#include "game/dungeon/arenas/DungeonArena.h"
#include "game/dungeon/directors/StageDirector.h"
#include "game/dungeon/legions/EnemyLegion.h"
#include "game/dungeon/stages/DungeonStage.h"
#include "game/dungeon/stages/StageTable.h"
#include "game/effects/FlipbookEffect.h"
#include "game/emitters/CommonSummoner.h"
#include "game/emitters/SpawnFieldMuzzle.h"
#include "game/roles/enemies/Enemy.h"
#include "game/roles/enemies/EnemyGrade.h"
#include "game/roles/enemies/EnemySource.h"
#include "game/roles/enemies/EnemyState.h"
#include "game/roles/heroes/Hero.h"
#include "game/roles/heroes/HeroFightBehavior.h"
#include "game/shell/DungeonGameMode.h"
#include "game/stats/RoleStatistic.h"
#include "tree/ticker/PeriodTicker.h"

namespace Zorvan::Game {

ZORVAN_RECORD(FEnemySpawnControlData, period, lowCount, lowCountPeriod, highCount, highCountPeriod);

float EnemyDirectorLeaf::GetSupply(const EnemyPawnChunk& enemyPawn) {
    return enemyPawn.GetEnemy()->GetEnemyState()->enemyStatisticData->supply;
}

void EnemyDirectorLeaf::Construct() {
    RoleDirectorLeaf::Construct();
    tickerLocalData = NewOwned<FPeriodTickerData>(this);
    FProcedure* tick = NewOwned<FProcedure>(this);
    tick->NativeData().Add([this](FProbe* probe) { SpawnEnemy(probe); });
    spawnMachineLeaf = NewOwned<PeriodTickerLeaf>(this);
    // The ticker and this director share one data object, which is how the periods written by Play
    // and SpawnEnemy reach the ticker.
    spawnMachineLeaf->tickerData = tickerLocalData;
    spawnMachineLeaf->onTick = tick;
    ConstructLeaf(spawnMachineLeaf);

    spawnFieldMuzzleLeaf = NewLeaf<SpawnFieldMuzzleLeaf>();
    summonerLeaf = NewOwned<EnemySummonerLeaf>(this);
    summonerLeaf->worldMuzzlePointer = spawnFieldMuzzleLeaf;
    ConstructLeaf(summonerLeaf);
    skillEffectPlayerLeaf = NewLeaf<FFlipbookEffectPlayerLeaf>();
    bornEffectPlayerLeaf = NewLeaf<FFlipbookEffectPlayerLeaf>();
    deadEffectPlayerLeaf = NewLeaf<FFlipbookEffectPlayerLeaf>();
}

void EnemyDirectorLeaf::Init(FProbe* probe) {
    RoleDirectorLeaf::Init(probe);
    spawnMachineLeaf->onTick->Init(probe);
    skillEffectPlayerLeaf->Init(probe);
}

void EnemyDirectorLeaf::Play(FProbe* probe) {
    tickerLocalData->period = spawnControlData.period;
    enemySupplyValue = 0;
    // The budget is the value for 100, and the two thresholds are scaled by the same factors, so
    // they stay percentages of it. With a combined factor of 1.5 and the default settings, the
    // limits are 150, 60 and 120.
    enemySupplyMax = static_cast<float>(CalculateEnemyCountMax(100));
    enemyLowSupplyMax = static_cast<float>(CalculateEnemyCountMax(static_cast<float>(spawnControlData.lowCount)));
    enemyHighSupplyMax = static_cast<float>(CalculateEnemyCountMax(static_cast<float>(spawnControlData.highCount)));
    if (legionPointer) legionPointer->Init(probe);
    spawnMachineLeaf->Play(probe);
    if (const HeroBranch* hero = HeroBranch::Get()) hero->GetHeroFight()->StartFight(probe);
}

void EnemyDirectorLeaf::Finish(FProbe* probe) {
    spawnMachineLeaf->Stop(probe);
    spawnMachineLeaf->pauseFlagValue = false; // otherwise the next death of an enemy would resume the waves
    if (const HeroBranch* hero = HeroBranch::Get()) hero->GetHeroFight()->StopFight(probe);
}

void EnemyDirectorLeaf::Stopped(FProbe* probe) {
    // Iterates over a copy, because an enemy without a death effect is removed from the list at once.
    for (const std::vector<Ptr<EnemyPawnChunk>> enemies = enemyPawnList; const EnemyPawnChunk* enemy : enemies)
        if (IsLive(enemy)) enemy->GetRoleRoot()->Finish(probe);
    // Enemies may stay in the list until their bodies vanish, but they must not use up the budget
    // of the next fight.
    enemySupplyValue = 0;
}

void EnemyDirectorLeaf::SpawnEnemy(FProbe* probe) {
    if (enemySupplyValue >= enemySupplyMax)
        spawnMachineLeaf->Pause(probe);
    else if (spawnMachineLeaf->pauseFlagValue)
        spawnMachineLeaf->Play(probe);
    if (legionPointer) legionPointer->Generate(StageDirectorLeaf::Get()->GetCurrentStage(), probe);
    // Chosen after the legion has run, so that the supply of an enemy it has just spawned already
    // counts.
    tickerLocalData->period = ChoosePeriod();
}

// Both comparisons are strict, so a supply exactly on a threshold gets the normal period. With
// limits of 40 and 80 and the default settings, a supply of 30 gives 0.05 seconds, 40 to 80 gives
// 0.2, and 90 gives 0.5.
float EnemyDirectorLeaf::ChoosePeriod() const {
    if (enemySupplyValue < enemyLowSupplyMax) return spawnControlData.lowCountPeriod;
    return enemySupplyValue > enemyHighSupplyMax ? spawnControlData.highCountPeriod : spawnControlData.period;
}

EnemyPawnChunk* EnemyDirectorLeaf::SpawnEnemy(DungeonArenaLeaf* arena, const FEnemyGradeData* gradeData, int grade,
                                              float rank, FProbe* probe) {
    EnemyPawnChunk* pawnClass = gradeData->enemyClass;
    if (!pawnClass) return nullptr;
    if (!gradeData->CanSummon(grade)) {
        Log::Error(pawnClass->GetNode().GetPath(), ": an enemy needs a source for grade ", grade, "; it stays away");
        return nullptr;
    }
    summonerLeaf->rankValue = rank;
    // The source is set on the shared template, not on the new enemy, so it must be in place
    // before the summoner plays. SpawnEnemyInternal resets it afterwards.
    pawnClass->SetEnemySource(gradeData->GetSource(grade));
    return SpawnEnemyInternal(arena, pawnClass, probe);
}

EnemyPawnChunk* EnemyDirectorLeaf::SpawnEnemyInternal(DungeonArenaLeaf* arena, EnemyPawnChunk* pawnClass,
                                                      FProbe* probe) {
    summonerLeaf->SetClass(pawnClass);
    summonerLeaf->attachSlotNode = arena ? arena->GetRoomRootSlot() : nullptr;
    summonerLeaf->Play(probe);
    // Done before the checks below, so that the template is also reset when no enemy was created.
    pawnClass->ResetSource();

    const RoleBranch* role = summonerLeaf->GetEntity();
    auto* enemy = role ? Cast<EnemyPawnChunk>(role->GetRolePawn()) : nullptr;
    if (!enemy) return nullptr;
    // The list and the supply are updated before the arena is told, so that it sees totals which
    // include the new enemy.
    enemyPawnList.push_back(enemy);
    enemySupplyValue += GetSupply(*enemy);
    if (arena) arena->EnemyBorned(enemy, probe);
    return enemy;
}

void EnemyDirectorLeaf::EnemyFinished(EnemyPawnChunk* enemyPawn, FProbe* probe) {
    // Play and Stopped set the supply to 0 without emptying the list, so an enemy counted earlier
    // can still die later. Without the lower limit, a supply of 5 would then take the total to -5
    // and enlarge the budget.
    enemySupplyValue = std::max(enemySupplyValue - GetSupply(*enemyPawn), 0.0f);
    if (enemySupplyMax > enemySupplyValue && spawnMachineLeaf->pauseFlagValue) spawnMachineLeaf->Play(probe);
    if (DungeonArenaLeaf* arena = StageDirectorLeaf::Get()->GetCurrentArena()) arena->EnemyFinished(enemyPawn, probe);
}

void EnemyDirectorLeaf::RemoveEnemy(EnemyPawnChunk* enemyPawn, FProbe* probe) {
    // The supply stays as it is, because EnemyFinished has the task of subtracting it at death.
    // Subtracting here as well would count the enemy twice.
    std::erase(enemyPawnList, enemyPawn);
    if (DungeonArenaLeaf* arena = StageDirectorLeaf::Get()->GetCurrentArena()) arena->EnemyRuined(enemyPawn, probe);
}

void EnemyDirectorLeaf::ForgetRuinedEnemies() {
    std::erase_if(enemyPawnList, [](const EnemyPawnChunk* enemy) { return !IsLive(enemy); });
}

int EnemyDirectorLeaf::CalculateEnemyCountMax(float defaultSupply) const {
    const DungeonStageLeaf& stage = *StageDirectorLeaf::Get()->GetCurrentStage();
    const float scale = DungeonStageTableAsset::Get()->GetEnemyGeneration(stage).spawnCountScale;
    // With the default rounding mode, nearbyint rounds halves to the even number, so 62.5 becomes
    // 62 and 63.5 becomes 64.
    return static_cast<int>(std::nearbyint(scale * stage.GetCurrentArena()->GetSpawnFieldSize() * defaultSupply));
}

Node* EnemyDirectorLeaf::GetFieldSlot() const { return spawnFieldMuzzleLeaf->GetFieldSlot(); }
void EnemyDirectorLeaf::SetFieldSlot(Node* value) { spawnFieldMuzzleLeaf->SetFieldSlot(value); }

EnemyDirectorLeaf* EnemyDirectorLeaf::Get() {
    const DungeonGameModeBranch* mode = DungeonGameModeBranch::Get();
    return mode ? mode->GetEnemyDirector() : nullptr;
}

} // namespace Zorvan::Game
