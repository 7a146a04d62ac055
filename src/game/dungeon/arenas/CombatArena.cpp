/*
 * Runs a timed fight from the choice of its prize and rune to the teleport to the reward. Start
 * hands a legion to the enemy director, then starts the timer and the scoreboard. When the time is
 * over, the timer calls Finished, which fires the clearing spell, and the end of that spell calls
 * Stopped. Meanwhile, enemy deaths feed the scoreboard, whose hook marks the reward arena as
 * excellent. The rules come from a plain or an elite asset, and RefreshMisc must have picked them
 * before they are used.
 */
#include "game/dungeon/arenas/CombatArena.h"

#include "engine/core/Log.h"
#include "framework/basics/CollectionExtention.h"
#include "game/dungeon/arenas/CombatArenaSource.h"
#include "game/dungeon/arenas/RewardArena.h"
#include "game/dungeon/chests/RewardAffix.h"
#include "game/dungeon/directors/ArenaDirector.h"
#include "game/dungeon/directors/StageDirector.h"
#include "game/dungeon/legions/LegionRune.h"
#include "game/dungeon/rooms/Room.h"
#include "game/dungeon/stages/DungeonStage.h"
#include "game/player/CommonPlayerController.h"
#include "game/roles/enemies/Enemy.h"

namespace Zorvan::Game {

void CombatArenaLeaf::SetUp() {
    FightArenaLeaf::SetUp();
    combatClearSpellLeaf = New<CombatClearSpellLeaf>();
}

void CombatArenaLeaf::Construct() {
    FightArenaLeaf::Construct();
    // Sets combatMiscData, from which the clearing spell takes its data below.
    RefreshMisc();
    battleTimerLeaf->SetArena(this);
    battleTimerLeaf->Construct();
    battleScoreboardLeaf->SetArena(this);
    battleScoreboardLeaf->OnExcellentAchieved()->NativeData().Add({this, &CombatArenaLeaf::ExcellentAchieved});
    battleScoreboardLeaf->Construct();
    combatClearSpellLeaf->SetArena(this);
    combatClearSpellLeaf->SetData(&combatMiscData->enemyClear);
    combatClearSpellLeaf->Construct();
}

void CombatArenaLeaf::Init(FProbe* probe) {
    FightArenaLeaf::Init(probe);
    battleScoreboardLeaf->Init(probe);
    combatClearSpellLeaf->Init(probe);
}

void CombatArenaLeaf::Build(DungeonArenaMiscAsset* misc, FProbe* probe) {
    FightArenaLeaf::Build(misc, probe);
    miscData = misc;
    // GetMisc now returns the new asset, so the pointers into the former rules must be replaced.
    RefreshMisc();
}

void CombatArenaLeaf::RefreshMisc() {
    // An elite asset takes its timer, score and spawn rules from the plain combat that it wraps,
    // but has prizes and runes of its own. A null combatEliteData marks a plain combat, for which
    // GenerateEliteAffixSource picks no rune.
    if (auto* plain = Cast<CombatArenaMiscAsset>(GetMisc())) {
        combatMiscData = &plain->combat;
        combatRewardData = &plain->rewardAffix;
        combatEliteData = nullptr;
    } else if (auto* elite = Cast<EliteCombatArenaMiscAsset>(GetMisc())) {
        combatMiscData = &elite->combat->combat;
        combatRewardData = &elite->rewardAffix;
        combatEliteData = &elite->eliteAffix;
    }
}

void CombatArenaLeaf::Clear(FProbe* probe) {
    // The choices of one fight must not carry over: a leftover rune class would turn the next
    // fight into an elite combat.
    currentEliteAffixClass = nullptr;
    legionRunePtr = nullptr;
    enemyLegionLeaf = nullptr;
    currentRewardAffixSource = nullptr;
    battleScoreboardLeaf->Clear(probe);
    FightArenaLeaf::Clear(probe);
}

void CombatArenaLeaf::Update(float deltaTime, FProbe* probe) {
    FightArenaLeaf::Update(deltaTime, probe);
    if (enemyLegionLeaf) enemyLegionLeaf->Update(deltaTime, probe);
}

void CombatArenaLeaf::RoomVisibled(FProbe* probe) {
    // Without a chosen rune this is a plain combat, and legionRunePtr stays null for the later
    // steps.
    if (!currentEliteAffixClass) return;
    legionRunePtr = currentEliteAffixClass->runeSource->GetAffix<LegionRuneLeaf>(this, probe);
    legionRunePtr->Prepare(this, probe);
}

void CombatArenaLeaf::GenerateNext(FProbe* probe) {
    FightArenaLeaf::GenerateNext(probe);
    rewardArenaPointer = ArenaDirectorLeaf::Get()->GenerateReward(stagePtr, probe);
    if (!rewardArenaPointer) return;
    // Assigned even without a prize, so that the reward arena doesn't keep the affix of an earlier
    // fight.
    rewardArenaPointer->rewardAffixPointer =
        currentRewardAffixSource ? currentRewardAffixSource->GetAffix<RewardAffixLeaf>(this, probe) : nullptr;
    nextArenaList.push_back(rewardArenaPointer);
}

void CombatArenaLeaf::Start(FProbe* probe) {
    FightArenaLeaf::Start(probe);
    // GetLegion picks at random, so it is called once and its result kept. Without a legion the
    // fight still runs, and the director gets a null pointer.
    if (EnemyLegionSourceAsset* legion = GetLegion())
        enemyLegionLeaf = legion->CreateLegion(this, probe);
    else
        Log::Warning(GetData()->sourceBranch->mazeName, " has no legion for ", stagePtr->GetArenaTitle());
    // The rune affects the arena before the director starts. Enemies get its effect one by one in
    // EnemyBorned.
    if (legionRunePtr) legionRunePtr->Affect(this, probe);

    EnemyDirectorLeaf& enemies = *EnemyDirectorLeaf::Get();
    enemies.legionPointer = enemyLegionLeaf;
    enemies.spawnControlData = combatMiscData->enemySpawn;
    enemies.SetFieldSlot(GetRoomData().spawnFieldSlot);
    enemies.Play(probe);

    // The data must be set before Play, which computes the duration from it.
    battleTimerLeaf->thisData = &combatMiscData->timer;
    battleTimerLeaf->Play(probe);
    battleScoreboardLeaf->thisData = &combatMiscData->scoreboard;
    battleScoreboardLeaf->Play(probe);
    PlayBackgroundMusic();
}

void CombatArenaLeaf::Started(FProbe* probe) {
    if (rewardArenaPointer) {
        // Stores the reward arena as not excellent at the start of the fight. ExcellentAchieved
        // sets the flag later if the score is reached.
        rewardArenaPointer->SetExcellentAchieved(false);
        rewardArenaPointer->SerializeArchive(probe);
    }
    FightArenaLeaf::Started(probe);
}

void CombatArenaLeaf::Finish(FProbe* probe) {
    // Doesn't call Finished itself, because BattleTimerLeaf::Stopped does so.
    if (battleTimerLeaf->IsPlaying()) battleTimerLeaf->Stop(probe);
}

void CombatArenaLeaf::Finished(FProbe* probe) {
    EnemyDirectorLeaf::Get()->Finish(probe);
    const Node* view = CommonPlayerControllerBranch::Get()->GetViewTarget();
    // The spell starts below the view target, at height zero: a target at (300, 200, 80) gives
    // (300, 200, 0). Without a target, it starts at the origin.
    transformProbeContext->SetWorldPosition(Vec3(view ? Vec2(view->GetPosition()) : Vec2(0), 0));
    // Set again because Build may have changed the rules since Construct.
    combatClearSpellLeaf->SetData(&combatMiscData->enemyClear);
    combatClearSpellLeaf->Play(transformProbeContext);
    if (legionRunePtr) legionRunePtr->Defect(this, probe);
}

void CombatArenaLeaf::Suspend(FProbe* probe) {
    // Suspends the timer instead of stopping it, because its Stopped would call Finished and fire
    // the clearing spell.
    battleTimerLeaf->Suspend(probe);
    if (legionRunePtr) legionRunePtr->Defect(this, probe);
    EnemyDirectorLeaf::Get()->Finish(probe);
    EnemyDirectorLeaf::Get()->Stopped(nullptr);
}

void CombatArenaLeaf::Stopped(FProbe* probe) {
    FightArenaLeaf::Stopped(probe);
    EnemyDirectorLeaf::Get()->Stopped(nullptr); // with a null probe, the enemies give neither stones nor score
    TeleportToReward(probe);
}

void CombatArenaLeaf::EnemyBorned(EnemyPawnChunk* enemyPawn, FProbe* probe) {
    if (legionRunePtr) legionRunePtr->Affect(enemyPawn, probe);
}

void CombatArenaLeaf::EnemyFinished(EnemyPawnChunk* enemyPawn, FProbe* probe) {
    // Enemies that the director removes with a null probe, or that the clearing bullet kills, give
    // neither loot nor score. Otherwise the end of the time could make a fight excellent.
    if (!probe || combatClearSpellLeaf->IsCauseOf(probe)) return;
    enemyPawn->GetEnemy()->DropPrecious(probe);
    battleScoreboardLeaf->AddEnemyScore(enemyPawn, probe);
}

void CombatArenaLeaf::EnemyRuined(EnemyPawnChunk* enemyPawn, FProbe*) {
    if (enemyLegionLeaf) enemyLegionLeaf->Remove(enemyPawn->GetEnemy()->gradeData);
}

void CombatArenaLeaf::ExcellentAchieved(FProbe* probe) {
    GetWidgetStream()->AnnotateArenaClear(combatMiscData->excellentAchievedMessage.GetText(), probe);
    // The flag is set before the archive is written, so that the saved state can include it.
    if (rewardArenaPointer) rewardArenaPointer->SetExcellentAchieved(true);
    StageDirectorLeaf::Get()->SerializeArchive(probe);
}

void CombatArenaLeaf::GenerateRewardAffixSource(bool major) {
    const int level = StageDirectorLeaf::GetDungeonMainLevel();
    const auto& affixes = major ? combatRewardData->GetMajorAffixes(level) : combatRewardData->GetMinorAffixes(level);
    // An empty list leaves the current prize as it was.
    if (!affixes.empty()) currentRewardAffixSource = CollectionExtention::RandomElement(affixes);
}

void CombatArenaLeaf::GenerateEliteAffixSource(bool hard) {
    if (!combatEliteData) return;
    const int level = StageDirectorLeaf::GetDungeonMainLevel();
    // A copy, because the arena's own runes are appended to it. With a reference, the shared list
    // would grow with each call.
    FCombatEliteAffixData::Runes candidates = combatEliteData->GetRunes(level, hard);
    if (const FCombatEliteAffixData* own = combatData->GetEliteAffix()) {
        const auto& runes = own->GetRunes(level, hard);
        // Three shared runes and two of the arena's own give five candidates. A rune that is in
        // both lists is a candidate twice.
        candidates.insert(candidates.end(), runes.begin(), runes.end());
    }
    if (candidates.empty()) return;
    currentEliteAffixClass =
        CollectionExtention::RandomElement(candidates, [](const auto& rune) { return rune->GetRune().prior; });
}

void CombatArenaLeaf::GenerateAffixSources(bool major, bool hard) {
    GenerateRewardAffixSource(major);
    GenerateEliteAffixSource(hard);
}

EnemyLegionSourceAsset* CombatArenaLeaf::GetLegion() const {
    const FEnemyOrderData* order = combatData->GetEnemyLegion(*stagePtr);
    return order ? order->RandLegion() : nullptr;
}

DungeonArenaMiscAsset* CombatArenaLeaf::GetMisc() const {
    // An asset given to Build takes precedence over the default of the arena's source.
    return miscData ? miscData.Get() : FightArenaLeaf::GetMisc();
}
float CombatArenaLeaf::GetSpawnFieldSize() const { return combatData->spawnFieldSize; }

} // namespace Zorvan::Game
