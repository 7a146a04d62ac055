/*
 * Starts each shot of a volley at one of the nodes that content has set, or at the pivot if
 * GetSlot finds no node.
 */
#include "tree/muzzle/SlotMuzzle.h"

#include "engine/core/Describe.h"

namespace Zorvan::Game {

ZORVAN_FIELDS(FSlotMuzzleData, slots);
ZORVAN_REGISTER(SlotMuzzleBranch);
ZORVAN_FIELDS(SlotMuzzleConcreteBranch, muzzle);
ZORVAN_FIELDS(SlotMuzzleSourceBranch, muzzle);

FTransform SlotMuzzleLeaf::GetTransform(const FTransform& pivot, Node*, float band, float width, FProbe* probe) {
    Node* slot = GetSlot(band, width, probe);
    return slot ? PlaceOf(*slot) : pivot;
}

Node* SlotMuzzleLeaf::GetSlot(float band, float width, FProbe*) {
    if (!defineData || defineData->slots.empty()) return nullptr;
    const auto& slots = defineData->slots;
    // A width of 0 would make fmod return NaN. With width 4 and 3 nodes, band 5 wraps to index 1,
    // while band 3 is clamped to index 2.
    const int index = width != 0 ? RoundToInt(std::fmod(band, width)) : 0;
    return slots[static_cast<std::size_t>(std::clamp(index, 0, static_cast<int>(slots.size()) - 1))];
}

void SlotMuzzleConcreteBranch::Construct() {
    // The leaf must already exist here. It gets its nodes before the base class constructs.
    GetLeaf()->defineData = muzzle;
    SlotMuzzleBranch::Construct();
}

} // namespace Zorvan::Game
