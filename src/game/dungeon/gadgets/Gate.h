#pragma once

#include <vector>

#include "game/dungeon/gadgets/DungeonInteractor.h"

namespace Zorvan::Game {

class DungeonArenaLeaf;
class DungeonArenaMiscAsset;

/// Leads on from a loot arena, and tells what waits behind it.
class GateLeaf : public DungeonInteractorLeaf {
    ZORVAN_CLASS(GateLeaf, DungeonInteractorLeaf)
public:
    void Construct() override;
    void Open(FProbe* probe) override;
    InteractorDescriptorLeaf* GetDescriptor() const override { return descriptorLeaf; }

    /// None for the way out.
    DungeonArenaLeaf* destArenaPointer = nullptr;
    bool IsLeftGate() const;
    bool IsRightGate() const;
    bool CheckGateSlot(const Node* slot) const;

    /// Where the new room comes from and the old one goes: the new one lies on the gate's side, or above.
    static Vec3 CalculateSlideIn(const GateLeaf* gate, Vec3 position) {
        return CalculateSlidePosition(gate, true, position);
    }
    static Vec3 CalculateSlideOut(const GateLeaf* gate, Vec3 position) {
        return CalculateSlidePosition(gate, false, position);
    }
    static Vec3 CalculateSlidePosition(const GateLeaf* gate, bool isIn, Vec3 position);

private:
    InteractorDescriptorLeaf* descriptorLeaf = nullptr;
};

/// Into the next arena, or through a lobby into the next stage.
class TeleportGateLeaf : public GateLeaf {
    ZORVAN_CLASS(TeleportGateLeaf, GateLeaf)
public:
    void Open(FProbe* probe) override;
};

/// Ends the run as a victory; before the last stage it asks first.
class ExitDungeonGateLeaf : public GateLeaf {
    ZORVAN_CLASS(ExitDungeonGateLeaf, GateLeaf)
public:
    void Open(FProbe* probe) override;
    void ExitDungeon();
    void CancelExit();
    void OnEnter(RoleBranch* role) override;
    void OnExit(RoleBranch* role) override;

private:
    /// The hero may walk away while the question is open.
    Ptr<RoleBranch> visitor;
};

/// A kind of gate: what it says of itself, and where it may lead.
class GateSourceAsset : public DungeonInteractorAsset {
    ZORVAN_CLASS(GateSourceAsset, DungeonInteractorAsset)
public:
    /// The kinds of arena to which such a gate leads; without any it is the way out.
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
