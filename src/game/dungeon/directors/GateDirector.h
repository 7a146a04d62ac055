#pragma once

#include <vector>

#include "tree/base/Transform.h"
#include "tree/domain/Directors.h"

namespace Zorvan::Game {

class DungeonArenaLeaf;
class GateChunk;

/// Creates a gate for each arena that can follow. At the end of a stage, also creates the gate that leaves the dungeon.
class GateDirectorLeaf : public GadgetDirectorLeaf {
    ZORVAN_CLASS(GateDirectorLeaf, GadgetDirectorLeaf)
public:
    void Generate(DungeonArenaLeaf* arena, FProbe* probe);
    GateChunk* GenerateGate(GateChunk* gateClass, const FTransform& transform, Node* attachSlot, FProbe* probe);
    void CloseAll(FProbe* probe);
    /// Clears the list of gates. The gates themselves are removed by their arena.
    void ClearAll() { gateList.clear(); }
    const std::vector<Ptr<GateChunk>>& GetGates() const { return gateList; }

    /// Returns the director of the current run, or null outside the dungeon.
    static GateDirectorLeaf* Get();

private:
    std::vector<DungeonArenaLeaf*> destArenaList;
    std::vector<Ptr<GateChunk>> gateList;
};

} // namespace Zorvan::Game
