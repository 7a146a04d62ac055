#pragma once

#include "tree/muzzle/PlacementMuzzle.h"

namespace Zorvan::Game {

/// The nodes from which shots leave.
class FSlotMuzzleData : public PlainObject {
    ZORVAN_CLASS(FSlotMuzzleData, PlainObject)
public:
    /// Lets content write the list of nodes alone.
    static constexpr std::string_view ShortField = "slots";

    std::vector<Ptr<Node>> slots;
};

/// Puts the shots on several nodes in turn.
class SlotMuzzleLeaf : public MuzzleLeaf {
    ZORVAN_CLASS(SlotMuzzleLeaf, MuzzleLeaf)
public:
    FSlotMuzzleData* defineData = nullptr;

    FTransform GetTransform(const FTransform& pivot, Node* attachSlot, float band, float width, FProbe* probe) override;
    /// Returns the node of a shot, or null if there are no nodes. Shots beyond the last node stay on it.
    virtual Node* GetSlot(float band, float width, FProbe* probe);
};

/// A muzzle on an object that puts the shots on several nodes.
class SlotMuzzleBranch : public Concrete<MuzzleBranch, SlotMuzzleLeaf> {
    ZORVAN_CLASS(SlotMuzzleBranch, Concrete<MuzzleBranch, SlotMuzzleLeaf>)
public:
    SlotMuzzleLeaf* GetLeaf() const { return LeafAs<SlotMuzzleLeaf>(); }
};
/// A muzzle on an object that puts the shots on several authored nodes.
class SlotMuzzleConcreteBranch : public SlotMuzzleBranch {
    ZORVAN_CLASS(SlotMuzzleConcreteBranch, SlotMuzzleBranch)
public:
    void Construct() override;

private:
    FSlotMuzzleData* muzzle = New<FSlotMuzzleData>();
};
/// Makes muzzles that put the shots on several authored nodes.
class SlotMuzzleSourceBranch : public PlacementMuzzleSource<SlotMuzzleLeaf> {
    ZORVAN_CLASS(SlotMuzzleSourceBranch, PlacementMuzzleSource<SlotMuzzleLeaf>)

protected:
    void Equip(SlotMuzzleLeaf& leaf) override { leaf.defineData = muzzle; }

private:
    FSlotMuzzleData* muzzle = New<FSlotMuzzleData>();
};

} // namespace Zorvan::Game
