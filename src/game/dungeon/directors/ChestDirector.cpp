/*
 * Spawns the chests of a loot round, counts the finished rounds and keeps this progress in the
 * run's archive. The overload that takes templates puts the spawned chests in chestList, which
 * FinishLoot and Regenerate finish and then empty. Round count, excluded categories and random
 * state travel together in chestArchiveData. SerializeArchive only fills the archive stream, while
 * SaveLoot also calls SaveArchive. No method here sets clusterPointer, so it has to be set before
 * chests are spawned.
 */
#include "game/dungeon/directors/ChestDirector.h"

#include <algorithm>
#include <array>
#include <string_view>

#include "game/dungeon/arenas/LootArena.h"
#include "game/dungeon/chests/Chest.h"
#include "game/dungeon/rooms/RoomSlotMuzzle.h"
#include "game/dungeon/stages/StageTable.h"
#include "game/shell/DungeonGameMode.h"
#include "game/shell/DungeonGameState.h"

namespace Zorvan::Game {

namespace {

/// The names of the categories of chests in a save, in the order of EChestCategory.
constexpr std::array<std::string_view, static_cast<std::size_t>(EChestCategory::Count)> savedChestNames = {
    "none",    "feat",     "elemental", "contract", "jade",    "amulet", "elixir",  "stele", "plant",
    "crystal", "talisman", "fortune",   "stone",    "recover", "shop",   "premium", "regen"};

} // namespace

void ChestDirectorLeaf::Generate(ChestClusterLeaf* chestCluster, int count, FProbe* probe) {
    const bool isMajor = chestCluster->thisData->GetCategory() == EChestClusterCategory::Major;
    randomizeSequencer->RandBegin();
    chestCluster->Generate(isMajor ? 2 : count, probe);
    randomizeSequencer->RandEnd();
    if (chestList.empty()) FinishLoot(probe); // all chests of the round were excluded
}

void ChestDirectorLeaf::Generate(const Chests& chestClasses, RoomInteractorSlotMuzzleLeaf* muzzle, FProbe* probe) {
    int index = 0;
    for (ChestChunk* chestClass : chestClasses) {
        // The index advances even if a chest fails to spawn, so the others keep their places: with
        // three templates and a failed second one, places 0 and 2 are filled.
        const auto [transform, slot] = muzzle->GetTransform(index++, static_cast<int>(chestClasses.size()), probe);
        if (ChestChunk* chest = GenerateChest(chestClass, transform, slot, probe)) chestList.push_back(chest);
    }
}

ChestChunk* ChestDirectorLeaf::GenerateChest(ChestChunk* chestClass, const FTransform& transform, Node* attachSlot,
                                             FProbe* probe) {
    auto* chest = GadgetSourceChunk::SpawnGadget<ChestChunk>(chestClass, transform, attachSlot, probe);
    if (!chest) return nullptr;
    // Set before Spawned runs, so that code called from there can already reach the cluster.
    if (ChestLeaf* leaf = chest->GetChest()) leaf->thisCluster = clusterPointer;
    chest->GetGadgetRoot()->Spawned(probe);
    return chest;
}

void ChestDirectorLeaf::Regenerate(FProbe* probe) {
    RecordSequencer();
    // FinishAll works on the list, so it has to run before ClearAll.
    CommonInteractorChunk::FinishAll(chestList, probe);
    ClearAll();
    if (!clusterPointer) return;
    randomizeSequencer->RandBegin();
    clusterPointer->Regenerate(probe);
    randomizeSequencer->RandEnd();
}

void ChestDirectorLeaf::StartLoot(FProbe* probe) {
    chestArchiveData.lootRound = 0;
    isRoundCounted = false;
    ClearExcludeChests(); // the chests of the previous arena can be offered again
    SerializeArchive(probe);
}

void ChestDirectorLeaf::FinishLoot(FProbe* probe) {
    CommonInteractorChunk::FinishAll(chestList, probe);
    ClearAll();
    SaveLoot(probe);
    // Reset only after SaveLoot, which would otherwise count a round again that was already saved
    // with its chest open.
    isRoundCounted = false;
    if (clusterPointer) clusterPointer->GetArena()->LootFinished(probe);
}

void ChestDirectorLeaf::SaveLoot(FProbe* probe) {
    // Counts a round once, however often it is saved: a save with the chest open takes lootRound
    // from 0 to 1, and the save in FinishLoot leaves it at 1.
    if (!std::exchange(isRoundCounted, true)) ++chestArchiveData.lootRound;
    RecordSequencer();
    SerializeArchive(probe);
    if (clusterPointer) clusterPointer->GetArena()->RecordExcludes(probe);
    DungeonGameStateLeaf::Get()->SaveArchive(probe);
}

void ChestDirectorLeaf::SkipLoot(FProbe* probe) {
    chestArchiveData.lootRound = 1;
    SerializeArchive(probe);
}

void ChestDirectorLeaf::RecordExcludeChests(const Chests& chests) {
    ClearExcludeChests();
    for (const Ptr<ChestChunk>& chest : chests)
        chestArchiveData.excludes.emplace_back(savedChestNames.at(static_cast<std::size_t>(chest->GetCategory())));
}

void ChestDirectorLeaf::RetrieveExcludeChests(Chests& chests) const {
    chests.clear();
    for (const std::string& name : chestArchiveData.excludes) {
        // The position in the table becomes the enum value, so "jade" at index 4 gives category 4.
        const auto category =
            static_cast<EChestCategory>(std::ranges::find(savedChestNames, name) - savedChestNames.begin());
        if (ChestChunk* chest = DungeonStageTableAsset::GetCommon().GetChestClass(category)) chests.push_back(chest);
    }
}

void ChestDirectorLeaf::SerializeArchive(FProbe* probe) {
    Serialize(DungeonGameStateLeaf::Get()->GetArchiveStream(), probe);
}

void ChestDirectorLeaf::Serialize(BattleStateArchiveStreamLeaf* stream, FProbe*) {
    // This is the state recorded last, so SaveLoot calls RecordSequencer first. StartLoot and
    // SkipLoot do not, and keep the earlier state.
    chestArchiveData.randState = randomizeSequencer->recordState;
    stream->dungeon.chest = chestArchiveData;
}

void ChestDirectorLeaf::Deserialize(BattleStateArchiveStreamLeaf* stream, FProbe*) {
    chestArchiveData = stream->dungeon.chest;
    randomizeSequencer->recordState = chestArchiveData.randState;
}

ChestDirectorLeaf* ChestDirectorLeaf::Get() {
    const DungeonGameModeBranch* mode = DungeonGameModeBranch::Get();
    return mode ? mode->GetChestDirector() : nullptr;
}

} // namespace Zorvan::Game
