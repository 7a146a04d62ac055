/*
 * Spawns the gates of an arena and closes them again. Generate asks the arena for its successors,
 * picks a gate class for each, places the gates along the muzzle of the room and stores the
 * destination in each gate. The arena must already have its room, because the muzzle is taken from
 * it.
 */
#include "game/dungeon/directors/GateDirector.h"

#include "engine/core/Log.h"
#include "game/dungeon/arenas/DungeonArena.h"
#include "game/dungeon/gadgets/Gate.h"
#include "game/dungeon/rooms/Room.h"
#include "game/dungeon/rooms/RoomSlotMuzzle.h"
#include "game/dungeon/stages/StageTable.h"
#include "game/shell/DungeonGameMode.h"

namespace Zorvan::Game {

void GateDirectorLeaf::Generate(DungeonArenaLeaf* arena, FProbe* probe) {
    const FDungeonStageCommonData& common = DungeonStageTableAsset::GetCommon();
    RoomInteractorSlotMuzzleLeaf& muzzle = *arena->GetRoom()->GetGateSlotMuzzle();
    destArenaList = arena->GetNextArenas();
    // The null entry makes the loop below run once and choose the exit gate.
    if (destArenaList.empty()) destArenaList.push_back(nullptr);

    int index = 0;
    for (DungeonArenaLeaf* dest : destArenaList) {
        GateChunk* gateClass = dest ? common.GetGateClass(dest->GetMisc()) : common.exitDungeonGateClass.Get();
        // The total stays the size of the destination list, so a gate that fails to spawn leaves
        // its place empty: with two arenas, the second gate still gets index 1 of 2.
        const auto [transform, slot] = muzzle.GetTransform(index++, static_cast<int>(destArenaList.size()), probe);
        GateChunk* gate = GenerateGate(gateClass, transform, slot, probe);
        if (!gate) {
            Log::Error("The stage table has no gate for ",
                       dest ? dest->GetData()->sourceBranch->mazeName : "the way out");
            continue;
        }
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
    CommonInteractorChunk::FinishAll(gateList, probe);
    ClearAll();
}

GateDirectorLeaf* GateDirectorLeaf::Get() {
    const DungeonGameModeBranch* mode = DungeonGameModeBranch::Get();
    return mode ? mode->GetGateDirector() : nullptr;
}

} // namespace Zorvan::Game
