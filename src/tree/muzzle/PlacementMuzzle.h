#pragma once

#include "tree/muzzle/Muzzle.h"

namespace Zorvan::Game {

// Muzzles that put the shots on a node instead of a shape around the pivot.

/// On the object that the probe names.
class ParentMuzzleLeaf : public MuzzleLeaf {
    ZORVAN_CLASS(ParentMuzzleLeaf, MuzzleLeaf)
public:
    FTransform GetTransform(const FTransform& pivot, Node* attachSlot, float band, float width, FProbe* probe) override;
};

/// On the slot that the new object is attached to.
class SnapAttachMuzzleLeaf : public MuzzleLeaf {
    ZORVAN_CLASS(SnapAttachMuzzleLeaf, MuzzleLeaf)
public:
    FTransform GetTransform(const FTransform& pivot, Node* attachSlot, float band, float width, FProbe* probe) override;
};

/// The nodes from which shots leave.
class FSlotMuzzleData : public PlainObject {
    ZORVAN_CLASS(FSlotMuzzleData, PlainObject)
public:
    static constexpr std::string_view ShortField = "slots";
    const std::vector<Ptr<Node>>& GetSlots() const { return slots; }

private:
    std::vector<Ptr<Node>> slots;
};

/// On one of several nodes in turn.
class SlotMuzzleLeaf : public MuzzleLeaf {
    ZORVAN_CLASS(SlotMuzzleLeaf, MuzzleLeaf)
public:
    FTransform GetTransform(const FTransform& pivot, Node* attachSlot, float band, float width, FProbe* probe) override;
    /// Shots beyond the last slot stay on it.
    virtual Node* GetSlot(float band, float width, FProbe* probe);
    void SetDefine(FSlotMuzzleData* value) { defineData = value; }

private:
    FSlotMuzzleData* defineData = nullptr;
};

class ParentMuzzleBranch : public Concrete<MuzzleBranch, ParentMuzzleLeaf> {
    ZORVAN_CLASS(ParentMuzzleBranch, Concrete<MuzzleBranch, ParentMuzzleLeaf>)
};
class SnapAttachMuzzleBranch : public MuzzleBranch {
    ZORVAN_CLASS(SnapAttachMuzzleBranch, MuzzleBranch)
};
class SlotMuzzleBranch : public Concrete<MuzzleBranch, SlotMuzzleLeaf> {
    ZORVAN_CLASS(SlotMuzzleBranch, Concrete<MuzzleBranch, SlotMuzzleLeaf>)
public:
    SlotMuzzleLeaf* GetLeaf() const { return LeafAs<SlotMuzzleLeaf>(); }
};
class SlotMuzzleConcreteBranch : public SlotMuzzleBranch {
    ZORVAN_CLASS(SlotMuzzleConcreteBranch, SlotMuzzleBranch)
public:
    void Construct() override;

private:
    FSlotMuzzleData* muzzle = New<FSlotMuzzleData>();
};

/// Makes placement muzzles, which need nothing but their owner.
template<class L> class PlacementMuzzleSource : public MuzzleSourceBranch {
public:
    MuzzleLeaf* CreateMuzzle(SkillLeaf* asking, FProbe* probe) override {
        L* leaf = NewFor<L>(asking);
        Equip(*leaf);
        leaf->Construct();
        return leaf;
    }

protected:
    virtual void Equip(L& leaf) {}
};
class ParentMuzzleSourceBranch : public PlacementMuzzleSource<ParentMuzzleLeaf> {
    ZORVAN_CLASS(ParentMuzzleSourceBranch, PlacementMuzzleSource<ParentMuzzleLeaf>)
};
class SnapAttachMuzzleSourceBranch : public PlacementMuzzleSource<SnapAttachMuzzleLeaf> {
    ZORVAN_CLASS(SnapAttachMuzzleSourceBranch, PlacementMuzzleSource<SnapAttachMuzzleLeaf>)
};
class SlotMuzzleSourceBranch : public PlacementMuzzleSource<SlotMuzzleLeaf> {
    ZORVAN_CLASS(SlotMuzzleSourceBranch, PlacementMuzzleSource<SlotMuzzleLeaf>)

protected:
    void Equip(SlotMuzzleLeaf& leaf) override { leaf.SetDefine(muzzle); }

private:
    FSlotMuzzleData* muzzle = New<FSlotMuzzleData>();
};

} // namespace Zorvan::Game
