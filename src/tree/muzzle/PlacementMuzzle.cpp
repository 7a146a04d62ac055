/*
 * Places shots at nodes instead of in a shape. The leaves override GetTransform as a whole, so
 * CalculatePosition and CalculateRotation play no part, and each falls back to the pivot when it
 * finds no node.
 */
#include "tree/muzzle/PlacementMuzzle.h"

#include "engine/core/Describe.h"
#include "tree/base/Probe.h"

namespace Zorvan::Game {

ZORVAN_FIELDS(FSlotMuzzleData, slots);
ZORVAN_REGISTER(ParentMuzzleBranch, SnapAttachMuzzleBranch, SlotMuzzleBranch, ParentMuzzleSourceBranch,
                SnapAttachMuzzleSourceBranch);
ZORVAN_FIELDS(SlotMuzzleConcreteBranch, muzzle);
ZORVAN_FIELDS(SlotMuzzleSourceBranch, muzzle);

namespace {

/// Where a node stands, at its plain size.
FTransform PlaceOf(const Node& node) { return FTransform(node.GetRotation(), node.GetPosition()); }

} // namespace

FTransform ParentMuzzleLeaf::GetTransform(const FTransform& pivot, Node*, float, float, FProbe* probe) {
    ObjectBase* object = probe ? probe->GetObject() : nullptr;
    return object ? PlaceOf(object->GetNode()) : pivot;
}

FTransform SnapAttachMuzzleLeaf::GetTransform(const FTransform& pivot, Node* attachSlot, float, float, FProbe*) {
    return attachSlot ? FTransform(*attachSlot) : pivot;
}

FTransform SlotMuzzleLeaf::GetTransform(const FTransform& pivot, Node*, float band, float width, FProbe* probe) {
    Node* slot = GetSlot(band, width, probe);
    return slot ? PlaceOf(*slot) : pivot;
}

Node* SlotMuzzleLeaf::GetSlot(float band, float width, FProbe*) {
    // The early return also protects the clamp below, whose upper limit would be -1 for an empty
    // list.
    if (!defineData || defineData->GetSlots().empty()) return nullptr;
    const auto& slots = defineData->GetSlots();
    // The index wraps at `width`, not at the number of slots, and the clamp then sends any excess
    // to the last slot. With a width of 3 and two slots, shots 0 to 3 use slots 0, 1, 1 and 0. A
    // width of 0 would make fmod return NaN, so it selects the first slot.
    const int index = width != 0 ? RoundToInt(std::fmod(band, width)) : 0;
    return slots[static_cast<std::size_t>(std::clamp(index, 0, static_cast<int>(slots.size()) - 1))];
}

void SlotMuzzleConcreteBranch::Construct() {
    // The leaf must already exist here, and it gets its slots before the base class constructs.
    GetLeaf()->SetDefine(muzzle);
    SlotMuzzleBranch::Construct();
}

} // namespace Zorvan::Game
