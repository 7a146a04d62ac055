/*
 * Runs an arena that offers rounds of chests and then gates to the arenas that can follow. Started
 * chooses between a round and the gates, and LootFinished moves on to the next cluster or to
 * ArenaFinished. The arenas behind the gates are rebuilt from the save if possible and otherwise
 * chosen by the order table, and arenaArchiveData keeps their records. Where a run begins or is
 * resumed, RoomLoaded leads to FirstStart, which creates the hero.
 */
#include "game/dungeon/arenas/LootArena.h"

#include "engine/core/Log.h"
#include "framework/basics/RandRange.h"
#include "framework/timers/ComponentExtension.h"
#include "game/analytics/TelemetrixClient.h"
#include "game/dungeon/arenas/BossArena.h"
#include "game/dungeon/arenas/CombatArena.h"
#include "game/dungeon/arenas/CombatArenaSource.h"
#include "game/dungeon/arenas/LobbyArena.h"
#include "game/dungeon/arenas/RewardArena.h"
#include "game/dungeon/chests/ChestConsume.h"
#include "game/dungeon/directors/ArenaDirector.h"
#include "game/dungeon/directors/ChestDirector.h"
#include "game/dungeon/directors/EnemyDirector.h"
#include "game/dungeon/directors/GateDirector.h"
#include "game/dungeon/directors/HeroDirector.h"
#include "game/dungeon/directors/StageDirector.h"
#include "game/dungeon/rooms/Room.h"
#include "game/dungeon/stages/DungeonStage.h"
#include "game/dungeon/stages/StageSource.h"
#include "game/dungeon/stages/StageTable.h"
#include "game/roles/heroes/Hero.h"
#include "game/screens/GameHUD.h"
#include "game/shell/DungeonGameMode.h"
#include "game/shell/DungeonGameState.h"

namespace Zorvan::Game {

void LootArenaLeaf::Clear(FProbe* probe) {
    clusterIterator = nullptr;
    if (rerollConsumePointer) rerollConsumePointer->Clear(probe);
    if (regenConsumePointer) regenConsumePointer->Clear(probe);
    // A reused arena must not keep the gates of its previous use, because InitNext would rebuild
    // them from here.
    arenaArchiveData = {};
    clusterExcludeProbeContext->chests.clear();
    DungeonArenaLeaf::Clear(probe);
}

void LootArenaLeaf::RoomLoaded() {
    constexpr float secondsOfFullBar = 0.2f;
    // Rooms of other arenas are loaded too, but only the current one may start the run. If a hero
    // exists, the run has already begun.
    if (StageDirectorLeaf::Get()->GetCurrentArena() != this || HeroBranch::Get()) return;
    // If the player is leaving the dungeon, the loading window is already in use for that.
    if (DungeonGameModeBranch::Get()->IsLeaving()) return;
    if (GameHUDLeaf* hud = GameHUDLeaf::Get()) hud->OpenLoadingWindow(0.99f, 1, 0);
    // The loading window stays open during this delay, and FirstStart closes it.
    ComponentExtension::Invoke(
        *GetObject(), [this] { FirstStart(); }, secondsOfFullBar);
}

void LootArenaLeaf::FirstStart() {
    if (GameHUDLeaf* hud = GameHUDLeaf::Get()) hud->CloseLoadingWindow();
    // Must come first, because GetRoomData needs the spawned room. The player start is then set
    // before the hero is generated.
    ShowRoom();
    HeroDirectorLeaf::Get()->SetPlayerStart(GetRoomData().playerStart);
    DungeonGameModeBranch::Get()->GenerateHero();
    if (GetStartEffect()) {
        // The title belongs to a fresh arena. A run that is resumed in loot round 1 or later does
        // not show it.
        startEffectProbeContext->isShowTitle = ChestDirectorLeaf::Get()->GetLootRound() == 0;
        PlayStartEffect({this, &LootArenaLeaf::BornHero}, startEffectProbeContext);
    }
    PlayBackgroundMusic();
}

void LootArenaLeaf::BornHero(FProbe* probe) {
    if (HeroBranch* hero = HeroBranch::Get()) hero->Spawned(probe);
}

void LootArenaLeaf::Start(FProbe* probe) {
    DungeonArenaLeaf::Start(probe);
    EnemyDirectorLeaf::Get()->SetFieldSlot(nullptr);
}

void LootArenaLeaf::Started(FProbe* probe) {
    StageDirectorLeaf& director = *StageDirectorLeaf::Get();
    // At a first start the hero does not come from another arena. There is no cleared arena to
    // report, and the recorded states are left as they are.
    if (!Cast<FArenaFirstStartProbeContext>(probe)) {
        if (TelemetrixClientLeaf* analytics = TelemetrixClientLeaf::Get()) analytics->SendArenaClear(ClearType::Clear);
        director.arenaDamageAnalyst = 0;
        director.RecordSequencer();
        director.SerializeArchive(probe);
        HeroDirectorLeaf::Get()->RecordState();
        HeroDirectorLeaf::Get()->SerializeArchive(probe);
    }
    DungeonGameStateLeaf::Get()->SaveArchive(probe);

    const EChestClusterCategory category = GetClusterCategory();
    const RewardArenaMiscAsset* misc = GetRewardMisc();
    const ChestClusterOrderTableAsset* order =
        misc ? misc->GetOrder(category, StageDirectorLeaf::GetDungeonMainLevel()) : nullptr;
    // With an order of two clusters, rounds 0 and 1 generate chests and round 2 goes to the gates.
    // A run that is resumed from a fight gets its gate at once.
    if (!director.IsFighting() && ChestDirectorLeaf::Get()->GetLootRound() < GetLootCount(category, order))
        GenerateChests(probe);
    else
        ArenaFinished(probe);
}

void LootArenaLeaf::Finish(FProbe* probe) {
    EnemyDirectorLeaf::Get()->Stopped(probe);
    ChestDirectorLeaf::Get()->Regenerate(probe);
    GateDirectorLeaf::Get()->CloseAll(probe);
    clusterExcludeProbeContext->chests.clear();
}

// The category depends on the arena's position in the stage, not on its source.
EChestClusterCategory LootArenaLeaf::GetClusterCategory() const {
    const FDungeonArenaOrderData* position = DungeonStageTableAsset::Get()->GetArenaOrder(*stagePtr);
    return ChestClusterCategoryAsset::ValueOf(position ? position->chest.Get() : nullptr);
}

int LootArenaLeaf::GetLootCount(EChestClusterCategory clusterCategory, const ChestClusterOrderTableAsset* order) const {
    // This category has one round even without an order. Any other category without an order has
    // none, so its gates appear immediately.
    if (clusterCategory == EChestClusterCategory::Complete) return 1;
    return order ? order->GetClusterCount() : 0;
}

void LootArenaLeaf::GenerateChests(FProbe* probe) {
    // Only a first start has to bring back the excluded chests from the chest director. At other
    // starts the list is used as it stands.
    if (Cast<FArenaFirstStartProbeContext>(probe))
        ChestDirectorLeaf::Get()->RetrieveExcludeChests(clusterExcludeProbeContext->chests);
}

bool LootArenaLeaf::MoveNextCluster() {
    // keeps the iterator alive, because MoveNext can replace clusterIterator
    const Ref<ChestClusterIterator> iterator = clusterIterator;
    // A missing iterator counts as one that has reached its end.
    return iterator && iterator->MoveNext();
}

// Moves the iterator once more than the number of the loot round: one step for round 0, three
// steps for round 2. The iterator must therefore be new. Returns false if the clusters run out on
// the way.
bool LootArenaLeaf::IterateClusterRound() {
    for (int round = 0; round <= ChestDirectorLeaf::Get()->GetLootRound(); ++round)
        if (!MoveNextCluster()) return false;
    return true;
}

void LootArenaLeaf::GenerateCluster(FProbe* probe) {
    // Valid only after MoveNextCluster has returned true, because the iterator is not tested here.
    ChestDirectorLeaf::Get()->Generate(clusterIterator->GetCurrent(), 3, probe);
}

// Finds the cluster by counting from the start, which a run resumed in a later round needs.
// LootFinished moves only one step from the current cluster.
void LootArenaLeaf::GenerateDueRound(FProbe* probe) {
    if (IterateClusterRound())
        GenerateCluster(probe);
    else
        ArenaFinished(probe);
}

void LootArenaLeaf::RecordExcludes(FProbe*) {
    ChestDirectorLeaf::Get()->RecordExcludeChests(clusterExcludeProbeContext->chests);
}

void LootArenaLeaf::LootFinished(FProbe* probe) {
    if (regenConsumePointer) regenConsumePointer->DiscardJob(1);
    if (!MoveNextCluster()) return ArenaFinished(probe);
    // Records the list as it stands before the new round is generated. A resumed arena retrieves
    // this state in GenerateChests.
    RecordExcludes(probe);
    GenerateCluster(probe);
}

void LootArenaLeaf::ArenaFinished(FProbe* probe) {
    GateDirectorLeaf::Get()->Generate(this, probe);
    // The exclusions apply to one arena only. They are removed here and in the chest director
    // before the archive is written, so that they do not reach the next arena.
    clusterExcludeProbeContext->chests.clear();
    ChestDirectorLeaf::Get()->ClearExcludeChests();
    ChestDirectorLeaf::Get()->SerializeArchive(probe);
    SerializeArchive(probe);
}

void LootArenaLeaf::InitNext(FProbe* probe) {
    if (!GenerateNextByArchive(arenaArchiveData, probe)) GenerateNext(probe);
}

bool LootArenaLeaf::GenerateNextByArchive(const FDungeonArenaArchive& archive, FProbe* probe) {
    const FDungeonStageCommonData& common = DungeonStageTableAsset::GetCommon();
    if (archive.nexts.empty()) return false;
    const bool offersBoss = Cast<BossArenaMiscAsset>(common.GetArenaMisc(archive.nexts.front().misc)) != nullptr;
    // A saved boss gate is used only if the run was saved during a fight. Otherwise the gates are
    // chosen anew.
    if (offersBoss && !StageDirectorLeaf::Get()->IsFighting()) return false;
    // Checks all records before the first arena is created. In a single loop, a bad second record
    // would leave behind the arena that was already made for the first.
    for (const FDungeonArenaClassArchive& next : archive.nexts) {
        const DungeonArenaMiscAsset* kind = common.GetArenaMisc(next.misc);
        const bool isExit = next.source.empty() && next.misc.empty();
        // An exit has no arena, and a lobby belongs to the next stage, so this stage's list of
        // arenas cannot confirm either of them.
        const bool leavesStage = isExit || Cast<LobbyArenaMiscAsset>(kind);
        // A record without a known kind is judged by its source alone. A known kind also needs a
        // gate class.
        const bool canHaveGate = !kind || common.GetGateClass(kind);
        if (leavesStage || (canHaveGate && stagePtr->stageDataPointer->GetArena(next.source))) continue;
        Log::Error("A saved gate leads to the unknown or unfit room '", next.source, "'; the gates are chosen anew.");
        return false;
    }

    for (const FDungeonArenaClassArchive& next : archive.nexts) {
        DungeonArenaMiscAsset* misc = common.GetArenaMisc(next.misc);
        if (Cast<LobbyArenaMiscAsset>(misc)) {
            // Passes on the saved name, so that the next stage is generated with it.
            nextArenaList.push_back(GenerateNextStage(probe, {next.source}));
            continue;
        }
        DungeonArenaSourceBranch* source = stagePtr->stageDataPointer->GetArena(next.source);
        nextArenaList.push_back(stagePtr->GenerateArena(source, misc, common.GetRewardAffix(next.reward),
                                                        common.GetLegionRune(next.elite), probe));
    }
    return true;
}

void LootArenaLeaf::GenerateNextByOrderTable(FProbe* probe) {
    const DungeonStageTableAsset& table = *DungeonStageTableAsset::Get();
    DungeonStageLeaf& stage = *stagePtr;
    // Looks one position ahead. If the table has no entry there, this arena is the last one of its
    // stage.
    if (table.GetArenaOrder(stage.GetStageLevel(), stage.GetArenaLevel() + 1)) {
        stage.GenerateNextArenas(nextArenaList, FDungeonArenaArchive::MostGates, probe);
        return GenerateNextAffixes(probe);
    }
    // Levels count from 0. With three stages in the table, stages 0 and 1 offer the next lobby and
    // an exit, which is the null entry, and stage 2 offers nothing.
    if (stage.GetStageLevel() + 1 < table.GetOrderCount()) nextArenaList = {GenerateNextStage(probe), nullptr};
    RecordNextArenas(probe); // also at the end of a run, when the list is empty
}

LobbyArenaLeaf* LootArenaLeaf::GenerateNextStage(FProbe* probe, const std::vector<std::string>& savedSources) {
    DungeonStageLeaf* stage = StageDirectorLeaf::Get()->Generate(GetStageId() + 1, 0, probe, savedSources);
    LobbyArenaLeaf* lobby = ArenaDirectorLeaf::Get()->GenerateLobby(stage, probe);
    // Stage and lobby refer to each other, so the stage is created first and gets its lobby
    // afterwards.
    stage->beginArenaPtr = lobby;
    return lobby;
}

void LootArenaLeaf::GenerateNextAffixes(FProbe* probe) {
    const int hardIndex = RandInt::GetRand(0, 2);
    int eliteCount = 0;
    for (DungeonArenaLeaf* arena : nextArenaList) {
        auto* combat = Cast<CombatArenaLeaf>(arena);
        if (!combat) continue;
        const bool isElite = Cast<EliteCombatArenaMiscAsset>(combat->GetMisc()) != nullptr;
        // The count is raised only after this call, so the first elite combat has index 0. With
        // hardIndex 1 and two elite combats, the first gets false and false, and the second gets
        // true and true.
        combat->GenerateAffixSources(isElite && eliteCount > 0, eliteCount == hardIndex);
        if (isElite) ++eliteCount;
    }
    // Must follow the loop, because the records include the reward and the elite rune of each
    // arena.
    RecordNextArenas(probe);
}

void LootArenaLeaf::RecordNextArenas(FProbe* probe) {
    arenaArchiveData.nexts.clear();
    for (const DungeonArenaLeaf* arena : nextArenaList) {
        FDungeonArenaClassArchive& record = arenaArchiveData.nexts.emplace_back();
        // The record of a null entry stays empty, and GenerateNextByArchive recognizes it as the
        // exit.
        if (arena) arena->SerializeSource(record, probe);
    }
}

} // namespace Zorvan::Game
