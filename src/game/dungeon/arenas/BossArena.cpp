/*
 * Runs a boss fight from the spawning of the bosses to the teleport to the reward. RoomVisibled
 * creates the bosses before Start begins the hero's fight. A boss's death leads to Finished, which
 * announces the victory, and the removal of its body leads through EnemyRuined to Stopped. The
 * flag isOver links these steps, so that the end of the fight is handled once even if several
 * bosses die.
 */
#include "game/dungeon/arenas/BossArena.h"

#include "engine/core/Describe.h"
#include "game/dungeon/arenas/RewardArena.h"
#include "game/dungeon/directors/ArenaDirector.h"
#include "game/dungeon/directors/EnemyDirector.h"
#include "game/dungeon/rooms/Room.h"
#include "game/dungeon/stages/DungeonStage.h"
#include "game/dungeon/stages/StageSource.h"
#include "game/dungeon/stages/StageTable.h"
#include "game/roles/Teleport.h"
#include "game/roles/enemies/Enemy.h"
#include "game/roles/heroes/Hero.h"
#include "game/roles/heroes/HeroFightBehavior.h"

namespace Zorvan::Game {

ZORVAN_RECORD(FBossArenaData, bosses, final);
ZORVAN_FIELDS(BossArenaSourceBranch, boss, startEffectSource);
ZORVAN_RECORD(FBossArenaMiscData, stageClearAchievedMessage);
ZORVAN_FIELDS(BossArenaMiscAsset, boss);
ZORVAN_DESCRIBE(FinalBossArenaMiscAsset) { ZORVAN_REQUIRED(boss); }

void BossArenaLeaf::Construct() {
    FightArenaLeaf::Construct();
    ConstructStartEffect(true);
}

void BossArenaLeaf::RoomVisibled(FProbe* probe) {
    EnemyDirectorLeaf& enemies = *EnemyDirectorLeaf::Get();
    const float rank = DungeonStageTableAsset::Get()->GetEnemyGeneration(*stagePtr).enemyRank;
    // Without this reset, a leaf whose earlier fight is over would ignore Finished and Stopped in
    // the new one.
    isOver = false;
    enemies.SetFieldSlot(GetRoomData().spawnFieldSlot);
    // Each pass overwrites bossPawnChunk: with three bosses, the third is the one that Finish acts
    // on.
    for (const FEnemyGradeData& boss : bossArenaDataPtr->bosses)
        bossPawnChunk = enemies.SpawnEnemy(this, &boss, GetStageId(), rank, probe);
    PlayMusic(nullptr);
}

void BossArenaLeaf::GenerateNext(FProbe* probe) {
    FightArenaLeaf::GenerateNext(probe);
    // The record can still contain the prize of an earlier fight. The reward arena would restore this prize.
    GetCurrentRecord().reward.clear();
    GetCurrentRecord().elite.clear();
    arenaArchiveData.isExcellent = false;
    // Comes after the resets, so that the archive gets the cleared values, and before the reward
    // arena is generated.
    SerializeArchive(probe);
    if (RewardArenaLeaf* reward = ArenaDirectorLeaf::Get()->GenerateReward(stagePtr, probe))
        nextArenaList.push_back(reward);
}

void BossArenaLeaf::Start(FProbe* probe) {
    FightArenaLeaf::Start(probe);
    if (const HeroBranch* hero = HeroBranch::Get()) hero->GetHeroFight()->StartFight(probe);
}

void BossArenaLeaf::Started(FProbe* probe) {
    FightArenaLeaf::Started(probe);
    PlayMusic(stagePtr->stageDataPointer->music.middleBoss);
}

void BossArenaLeaf::Finish(FProbe* probe) {
    // A live boss is told to finish, and the fight then ends through EnemyRuined. Without one, no
    // such call would come, so the fight is stopped directly.
    if (IsLive(bossPawnChunk))
        bossPawnChunk->GetEnemy()->Finish(probe);
    else
        Stopped(probe);
}

void BossArenaLeaf::Finished(FProbe* probe) {
    // Deaths that follow the end of the fight must not show the victory message again.
    if (isOver) return;
    if (const HeroBranch* hero = HeroBranch::Get()) {
        hero->GetTeleport()->SetIncollidable(probe);
        hero->GetHeroFight()->StopFight(probe);
    }
    // The final boss's rules wrap a plain asset, which holds the message. With any other kind of
    // rules, no message is shown.
    const auto* finalMisc = Cast<FinalBossArenaMiscAsset>(GetMisc());
    if (const auto* misc = finalMisc ? finalMisc->boss.Get() : Cast<BossArenaMiscAsset>(GetMisc()))
        GetWidgetStream()->AnnotateArenaClear(misc->boss.stageClearAchievedMessage.GetText(), probe);
    PlayMusic(nullptr);
}

void BossArenaLeaf::EnemyRuined(EnemyPawnChunk*, FProbe* probe) {
    bossPawnChunk = nullptr;
    Stopped(probe);
}

void BossArenaLeaf::Suspend(FProbe* probe) {
    // Set before the enemies are removed, so that their deaths lead neither to the victory message
    // nor to the teleport.
    isOver = true;
    EnemyDirectorLeaf::Get()->Finish(probe);
    EnemyDirectorLeaf::Get()->Stopped(probe);
}

void BossArenaLeaf::Stopped(FProbe* probe) {
    // The flag changes before the director clears the enemies. If that removes another boss,
    // EnemyRuined calls this method again, and the call returns here.
    if (std::exchange(isOver, true)) return;
    FightArenaLeaf::Stopped(probe);
    EnemyDirectorLeaf::Get()->Stopped(probe);
    TeleportToReward(probe);
}

Vec3 BossArenaLeaf::GetCameraPosition() const {
    const Node* begin = GetRoomData().cameraShiftBegin;
    return begin ? begin->GetPosition() : FightArenaLeaf::GetCameraPosition();
}

void BossArenaSourceBranch::DataLoaded() {
    FightArenaSourceBranch::DataLoaded();
    for (FEnemyGradeData& grade : boss.bosses) grade.Load();
}

DungeonArenaLeaf* BossArenaSourceBranch::NewArena() { return New<BossArenaLeaf>(); }

void BossArenaSourceBranch::Assign(DungeonArenaLeaf& leaf) {
    FightArenaSourceBranch::Assign(leaf);
    // The arena keeps a pointer into this source, not a copy, so the source must outlive it. The
    // cast relies on the leaf being of the type that NewArena creates.
    static_cast<BossArenaLeaf&>(leaf).bossArenaDataPtr = &boss;
}

DungeonArenaMiscAsset* BossArenaSourceBranch::GetMisc() const {
    const FDungeonStageCommonData& common = DungeonStageTableAsset::GetCommon();
    if (boss.final) return common.finalBossArenaDefine;
    return common.bossArenaMiscAsset;
}

} // namespace Zorvan::Game
