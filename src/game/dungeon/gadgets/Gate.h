#pragma once

#include <vector>

#include "game/dungeon/gadgets/DungeonInteractor.h"

namespace Zorvan::Game {

class DungeonArenaLeaf;
class DungeonArenaMiscAsset;

/// A gate through which the hero leaves a loot arena. Its description says what is behind it.
class GateLeaf : public DungeonInteractorLeaf {
    ZORVAN_CLASS(GateLeaf, DungeonInteractorLeaf)
public:
    /// The arena behind the gate. Null for the gate that leaves the dungeon.
    DungeonArenaLeaf* destArenaPointer = nullptr;

    void Construct() override;
    void Open(FProbe* probe) override;
    InteractorDescriptorLeaf* GetDescriptor() const override { return descriptorLeaf; }

    bool IsLeftGate() const;
    bool IsRightGate() const;
    /// Returns true if the gate is in the given slot of its room.
    bool CheckGateSlot(const Node* slot) const;

    /// Returns the position from which the new room slides to `position`. If the gate is on the left or right side, the
    /// room comes from this side, otherwise from above. `gate` may be null.
    static Vec3 CalculateSlideIn(const GateLeaf* gate, Vec3 position) {
        return CalculateSlidePosition(gate, true, position);
    }
    /// The old room, which the hero is leaving, is at `position`. Returns the position to which it slides.
    static Vec3 CalculateSlideOut(const GateLeaf* gate, Vec3 position) {
        return CalculateSlidePosition(gate, false, position);
    }
    static Vec3 CalculateSlidePosition(const GateLeaf* gate, bool isIn, Vec3 position);

private:
    InteractorDescriptorLeaf* descriptorLeaf = nullptr;
};

/// A gate to the next arena. A gate to a lobby leads to the next stage.
class TeleportGateLeaf : public GateLeaf {
    ZORVAN_CLASS(TeleportGateLeaf, GateLeaf)
public:
    void Open(FProbe* probe) override;
};

/// The gate that ends a run as a victory. If this is not the last stage, it first asks whether the player really wants
/// to leave.
class ExitDungeonGateLeaf : public GateLeaf {
    ZORVAN_CLASS(ExitDungeonGateLeaf, GateLeaf)
public:
    void Open(FProbe* probe) override;
    void ExitDungeon();
    void CancelExit();
};

/// A file that defines a kind of gate: its description, and the kinds of arenas to which it leads.
class GateSourceAsset : public DungeonInteractorAsset {
    ZORVAN_CLASS(GateSourceAsset, DungeonInteractorAsset)
public:
    /// The kinds of arenas to which this kind of gate leads. If empty, the gate leads out of the dungeon.
    std::vector<Ptr<DungeonArenaMiscAsset>> arenaDefines;

    DungeonInteractorLeaf* CreateInteractor() override { return CreateGate(); }
    GateLeaf* CreateGate();
};

/// The top component of a gate.
class GateChunk : public DungeonInteractorChunk {
    ZORVAN_CLASS(GateChunk, DungeonInteractorChunk)
public:
    Ptr<GateSourceAsset> sourceAsset;

    DungeonInteractorAsset* GetInteractorAsset() const override { return sourceAsset; }
    GateLeaf* GetGate() const;
};

} // namespace Zorvan::Game
