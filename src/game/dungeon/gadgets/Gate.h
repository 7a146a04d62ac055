#pragma once

#include <vector>

#include "game/dungeon/gadgets/DungeonInteractor.h"

namespace Zorvan::Game {

class DungeonArenaLeaf;
class DungeonArenaMiscAsset;

/// A gate through which the hero leaves a loot arena. It tells what waits behind it.
class GateLeaf : public DungeonInteractorLeaf {
    ZORVAN_CLASS(GateLeaf, DungeonInteractorLeaf)
public:
    /// The arena behind the gate; null for the gate that leaves the dungeon.
    DungeonArenaLeaf* destArenaPointer = nullptr;

    void Construct() override;
    void Open(FProbe* probe) override;
    InteractorDescriptorLeaf* GetDescriptor() const override { return descriptorLeaf; }

    bool IsLeftGate() const;
    bool IsRightGate() const;
    /// Tells whether the gate stands on the given slot of its room.
    bool CheckGateSlot(const Node* slot) const;

    /// Returns where the new room comes from: the side on which its gate is or, for any other gate, above. A null gate
    /// counts as such.
    static Vec3 CalculateSlideIn(const GateLeaf* gate, Vec3 position) {
        return CalculateSlidePosition(gate, true, position);
    }
    /// Returns where the old room slides to.
    static Vec3 CalculateSlideOut(const GateLeaf* gate, Vec3 position) {
        return CalculateSlidePosition(gate, false, position);
    }
    static Vec3 CalculateSlidePosition(const GateLeaf* gate, bool isIn, Vec3 position);

private:
    InteractorDescriptorLeaf* descriptorLeaf = nullptr;
};

/// A gate that leads into the next arena or, in a lobby's case, into the next stage.
class TeleportGateLeaf : public GateLeaf {
    ZORVAN_CLASS(TeleportGateLeaf, GateLeaf)
public:
    void Open(FProbe* probe) override;
};

/// The gate that ends a run as a victory. Before the last stage it first asks whether the player really wants to leave.
class ExitDungeonGateLeaf : public GateLeaf {
    ZORVAN_CLASS(ExitDungeonGateLeaf, GateLeaf)
public:
    void Open(FProbe* probe) override;
    void ExitDungeon();
    void CancelExit();
};

/// A kind of gate: what it says to the player, and where it can lead.
class GateSourceAsset : public DungeonInteractorAsset {
    ZORVAN_CLASS(GateSourceAsset, DungeonInteractorAsset)
public:
    /// The kinds of arena to which such a gate leads. An empty list makes it the way out of the dungeon.
    std::vector<Ptr<DungeonArenaMiscAsset>> arenaDefines;

    DungeonInteractorLeaf* CreateInteractor() override { return CreateGate(); }
    GateLeaf* CreateGate();
};

/// The object of a gate.
class GateChunk : public DungeonInteractorChunk {
    ZORVAN_CLASS(GateChunk, DungeonInteractorChunk)
public:
    Ptr<GateSourceAsset> sourceAsset;

    DungeonInteractorAsset* GetInteractorAsset() const override { return sourceAsset; }
    GateLeaf* GetGate() const;
};

} // namespace Zorvan::Game
