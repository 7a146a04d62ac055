#pragma once

#include "tree/muzzle/PlacementMuzzle.h"

namespace Zorvan::Game {

/// The nodes at which shots begin.
class FSlotMuzzleData : public PlainObject {
    ZORVAN_CLASS(FSlotMuzzleData, PlainObject)
public:
    /// If content writes a plain value instead of a record, the value is stored in the field with this name.
    static constexpr std::string_view ShortField = "slots";

    std::vector<Ptr<Node>> slots;
};

/// Lets the shots begin at several nodes, one for each muzzle position.
class SlotMuzzleLeaf : public MuzzleLeaf {
    ZORVAN_CLASS(SlotMuzzleLeaf, MuzzleLeaf)
public:
    FSlotMuzzleData* defineData = nullptr;

    FTransform GetTransform(const FTransform& pivot, Node* attachSlot, float band, float width, FProbe* probe) override;
    /// Returns the node for the muzzle position `band`, or null if there are no nodes. If there are more positions than
    /// nodes, the remaining positions use the last node.
    virtual Node* GetSlot(float band, float width, FProbe* probe);
};

/// A component for a muzzle whose shots begin at several nodes.
class SlotMuzzleBranch : public Concrete<MuzzleBranch, SlotMuzzleLeaf> {
    ZORVAN_CLASS(SlotMuzzleBranch, Concrete<MuzzleBranch, SlotMuzzleLeaf>)
public:
    SlotMuzzleLeaf* GetLeaf() const { return LeafAs<SlotMuzzleLeaf>(); }
};
/// A SlotMuzzleBranch whose nodes are set by content.
class SlotMuzzleConcreteBranch : public SlotMuzzleBranch {
    ZORVAN_CLASS(SlotMuzzleConcreteBranch, SlotMuzzleBranch)
public:
    void Construct() override;

private:
    FSlotMuzzleData* muzzle = New<FSlotMuzzleData>();
};
/// A component that creates muzzles whose shots begin at several nodes. Content sets the nodes.
class SlotMuzzleSourceBranch : public PlacementMuzzleSource<SlotMuzzleLeaf> {
    ZORVAN_CLASS(SlotMuzzleSourceBranch, PlacementMuzzleSource<SlotMuzzleLeaf>)

protected:
    void Equip(SlotMuzzleLeaf& leaf) override { leaf.defineData = muzzle; }

private:
    FSlotMuzzleData* muzzle = New<FSlotMuzzleData>();
};

} // namespace Zorvan::Game
