/*
 * Spawns the chests, gates and turrets of dungeon arenas and keeps the archive of the loot rounds.
 * A cluster draws chest classes, and the overload that takes a list spawns them and fills
 * chestList. When a round ends, FinishLoot closes the chests, counts the round, moves the random
 * state on, saves the run and tells the arena. Gates are spawned one per destination and finished
 * together by CloseAll. The chest methods change one archive in memory, SerializeArchive copies it
 * to the stream of the run, and Deserialize has to restore it before a resumed run draws.
 */
#include "game/dungeon/directors/GadgetDirector.h"

#include <algorithm>
#include <array>
#include <string_view>

#include "engine/core/Log.h"
#include "game/dungeon/arenas/LootArena.h"
#include "game/dungeon/chests/Chest.h"
#include "game/dungeon/gadgets/Gate.h"
#include "game/dungeon/gadgets/Turret.h"
#include "game/dungeon/rooms/Room.h"
#include "game/dungeon/rooms/RoomSlotMuzzle.h"
#include "game/dungeon/stages/StageTable.h"
#include "game/shell/DungeonGameMode.h"
#include "game/shell/DungeonGameState.h"

namespace Zorvan::Game {

namespace {

/// As saves write the categories of chests.
constexpr std::array<std::string_view, static_cast<std::size_t>(EChestCategory::Count)> savedChestNames = {
    "none",    "feat",     "elemental", "contract", "jade",    "amulet", "elixir",  "stele", "plant",
    "crystal", "talisman", "fortune",   "stone",    "recover", "shop",   "premium", "regen"};

// Serves the lists of chests and of gates alike. A gadget can be gone while a list still holds its
// pointer, so entries that are not live are skipped.
template<class Gadgets> void FinishGadgets(const Gadgets& gadgets, FProbe* probe) {
    for (const GadgetObstacle* gadget : gadgets)
        if (IsLive(gadget)) gadget->GetGadgetRoot()->Finish(probe);
}

} // namespace

void ChestDirectorLeaf::Generate(ChestClusterLeaf* chestCluster, int count, FProbe* probe) {
    const bool isMajor = chestCluster->GetData()->GetCategory() == EChestClusterCategory::Major;
    randomizeSequencer->RandBegin();
    chestCluster->Generate(isMajor ? 2 : count, probe);
    // The bracket closes before FinishLoot can run, because FinishLoot records the state of the
    // same sequencer.
    randomizeSequencer->RandEnd();
    if (chestList.empty()) FinishLoot(probe); // earlier rounds have excluded all its chests
}

void ChestDirectorLeaf::Generate(const Chests& chestClasses, RoomInteractorSlotMuzzleLeaf* muzzle, FProbe* probe) {
    int index = 0;
    for (ChestChunk* chestClass : chestClasses) {
        // The index grows even if a spawn fails, so a chest keeps the place that belongs to its
        // class. If the second of three classes fails, places 0 and 2 of 3 are filled.
        const auto [transform, slot] = muzzle->GetTransform(index++, static_cast<int>(chestClasses.size()), probe);
        if (ChestChunk* chest = GenerateChest(chestClass, transform, slot, probe)) chestList.push_back(chest);
    }
}

ChestChunk* ChestDirectorLeaf::GenerateChest(ChestChunk* chestClass, const FTransform& transform, Node* attachSlot,
                                             FProbe* probe) {
    auto* chest = GadgetSourceChunk::SpawnGadget<ChestChunk>(chestClass, transform, attachSlot, probe);
    if (!chest) return nullptr;
    // Set before Spawned, so that whatever runs there can already find the cluster.
    if (ChestLeaf* leaf = chest->GetChest()) leaf->thisCluster = clusterPointer;
    chest->GetGadgetRoot()->Spawned(probe);
    return chest;
}

void ChestDirectorLeaf::Regenerate(FProbe* probe) {
    // Recording first moves the starting point of the draws on. Without it, the new draw would
    // repeat the chests that are being removed.
    RecordSequencer();
    FinishGadgets(chestList, probe);
    ClearAll();
    // Without a cluster, the old chests are still finished and forgotten, but nothing replaces
    // them.
    if (!clusterPointer) return;
    randomizeSequencer->RandBegin();
    clusterPointer->Regenerate(probe);
    randomizeSequencer->RandEnd();
}

void ChestDirectorLeaf::StartLoot(FProbe* probe) {
    chestArchiveData.lootRound = 0;
    ClearExcludeChests(); // a lobby leaves its own behind, which a resumed run would take for this arena's
    SerializeArchive(probe);
}

void ChestDirectorLeaf::FinishLoot(FProbe* probe) {
    FinishGadgets(chestList, probe);
    ClearAll();
    ++chestArchiveData.lootRound;
    // Has to come before SerializeArchive, which copies the recorded state. Otherwise a resumed
    // run would draw the chests of the finished round again.
    RecordSequencer();
    SerializeArchive(probe);

    LootArenaLeaf* arena = clusterPointer ? clusterPointer->GetArena() : nullptr;
    // The excludes are recorded before the run is saved. The arena hears of the end last, when the
    // list is empty and the new count is already saved.
    if (arena) arena->RecordExcludes(probe);
    DungeonGameStateLeaf::Get()->SaveArchive(probe);
    if (arena) arena->LootFinished(probe);
}

void ChestDirectorLeaf::SkipLoot(FProbe* probe) {
    // Sets the count instead of raising it, so exactly one round counts as over, whatever the
    // count was before.
    chestArchiveData.lootRound = 1;
    SerializeArchive(probe);
}

void ChestDirectorLeaf::RecordExcludeChests(const Chests& chests) {
    ClearExcludeChests();
    // The value of a category is its index in the name table, so category 1 is stored as "feat". A
    // value beyond the table makes at() throw, and the entries must not be null.
    for (const Ptr<ChestChunk>& chest : chests)
        chestArchiveData.excludes.emplace_back(savedChestNames.at(static_cast<std::size_t>(chest->GetCategory())));
}

void ChestDirectorLeaf::RetrieveExcludeChests(Chests& chests) const {
    chests.clear();
    for (const std::string& name : chestArchiveData.excludes) {
        // The position of a name becomes the category again: "jade" at index 4 gives category 4.
        // The table therefore has to keep the order of the enum.
        const auto category =
            static_cast<EChestCategory>(std::ranges::find(savedChestNames, name) - savedChestNames.begin());
        if (ChestChunk* chest = DungeonStageTableAsset::GetCommon().GetChestClass(category)) chests.push_back(chest);
    }
}

void ChestDirectorLeaf::SerializeArchive(FProbe* probe) {
    Serialize(DungeonGameStateLeaf::Get()->GetArchiveStream(), probe);
}

void ChestDirectorLeaf::Serialize(BattleStateArchiveStreamLeaf* stream, FProbe*) {
    // The sequencer owns the live state, so the archive takes it over just before the whole
    // archive is copied.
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

void GateDirectorLeaf::Generate(DungeonArenaLeaf* arena, FProbe* probe) {
    const FDungeonStageCommonData& common = DungeonStageTableAsset::GetCommon();
    RoomInteractorSlotMuzzleLeaf& muzzle = *arena->GetRoom()->GetGateSlotMuzzle();
    destArenaList = arena->GetNextArenas();
    // Null stands for the way out, so an arena with no successor still gets one gate from the same
    // loop.
    if (destArenaList.empty()) destArenaList.push_back(nullptr);

    int index = 0;
    for (DungeonArenaLeaf* dest : destArenaList) {
        GateChunk* gateClass = dest ? common.GetGateClass(dest->GetMisc()) : common.exitDungeonGateClass.Get();
        const auto [transform, slot] = muzzle.GetTransform(index++, static_cast<int>(destArenaList.size()), probe);
        GateChunk* gate = GenerateGate(gateClass, transform, slot, probe);
        if (!gate) {
            Log::Error("The stage table has no gate for ",
                       dest ? dest->GetData()->sourceBranch->mazeName : "the way out");
            continue;
        }
        // The gate carries its destination from here on; null means that it leaves the dungeon.
        gate->GetGate()->destArenaPointer = dest;
        gateList.push_back(gate);
    }
}

GateChunk* GateDirectorLeaf::GenerateGate(GateChunk* gateClass, const FTransform& transform, Node* attachSlot,
                                          FProbe* probe) {
    auto* gate = GadgetSourceChunk::SpawnGadget<GateChunk>(gateClass, transform, attachSlot, probe);
    if (gate) gate->GetGadgetRoot()->Spawned(probe);
    return gate;
}

void GateDirectorLeaf::CloseAll(FProbe* probe) {
    FinishGadgets(gateList, probe);
    ClearAll();
}

GateDirectorLeaf* GateDirectorLeaf::Get() {
    const DungeonGameModeBranch* mode = DungeonGameModeBranch::Get();
    return mode ? mode->GetGateDirector() : nullptr;
}

TurretChunk* TurretDirectorLeaf::GenerateTurret(TurretChunk* turretClass, Node* attachSlot, FProbe* probe) {
    auto* turret = GadgetSourceChunk::SpawnGadget<TurretChunk>(turretClass, attachSlot, probe);
    if (turret) turret->GetGadgetRoot()->Spawned(probe);
    return turret;
}

TurretDirectorLeaf* TurretDirectorLeaf::Get() {
    const DungeonGameModeBranch* mode = DungeonGameModeBranch::Get();
    return mode ? mode->GetTurretDirector() : nullptr;
}

} // namespace Zorvan::Game
