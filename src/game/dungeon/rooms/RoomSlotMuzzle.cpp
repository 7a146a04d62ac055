/*
 * Finds the places in a room where objects stand, in two ways. Named slots are looked up in a map
 * that Construct fills from the content. Chests and gates use a row instead: GetSlot chooses the
 * parent node from the index and the number of objects, and CalculatePosition computes a centered
 * position. Both leaves read defineData, which must be set before they are used.
 */
#include "game/dungeon/rooms/RoomSlotMuzzle.h"

#include <cmath>

#include "engine/core/Describe.h"
#include "framework/basics/FindOrNone.h"
#include "tree/obstacle/Gadget.h"

namespace Zorvan::Game {

ZORVAN_REGISTER(ArenaSlotAsset);
ZORVAN_RECORD(FRoomNamedSlot, symbol, node);
ZORVAN_RECORD(FRoomSlotMuzzleData, slots);
ZORVAN_RECORD(FRoomInteractorSlotMuzzleData, center, left, right, right2, offset);
ZORVAN_DESCRIBE(RoomSlotMuzzleBranch) {
    ZORVAN_OPTIONAL(muzzle);
    type.Main("muzzle");
}
ZORVAN_DESCRIBE(RoomInteractorSlotMuzzleBranch) {
    ZORVAN_OPTIONAL(muzzle);
    type.Main("muzzle");
}

namespace {

// Looks at the direct children of the slot, not at deeper nodes. A null slot adds nothing.
void AddGadgetsOn(const Node* slot, std::vector<GadgetObstacle*>& gadgets) {
    for (const Node* child = slot ? slot->GetFirstChild() : nullptr; child; child = child->GetNextSibling())
        if (auto* gadget = child->Get<GadgetObstacle>()) gadgets.push_back(gadget);
}

} // namespace

void RoomSlotMuzzleLeaf::Construct() {
    MuzzleLeaf::Construct();
    // If two slots have the same symbol, the later one wins. A slot without a symbol cannot be
    // found by name, but GetGadgets still searches it, because it reads the list and not the map.
    for (const FRoomNamedSlot& slot : defineData->slots)
        if (slot.symbol) slotDict[slot.symbol->GetSymbol()] = slot.node;
}

Node* RoomSlotMuzzleLeaf::GetSlot(const std::string& symbol) const { return FindOrNone(slotDict, symbol); }

std::vector<GadgetObstacle*> RoomSlotMuzzleLeaf::GetGadgets() const {
    std::vector<GadgetObstacle*> gadgets;
    for (const FRoomNamedSlot& slot : defineData->slots) AddGadgetsOn(slot.node, gadgets);
    return gadgets;
}

// Two objects use left and right, three use left, center and right, and four add right2 at the
// end. A single object uses center.
Node* RoomInteractorSlotMuzzleLeaf::GetSlot(int index, int count) const {
    if (count < 2) return defineData->center;
    if (index == 0) return defineData->left;
    if (index == (count == 2 ? 1 : 2)) return defineData->right;
    return count > 2 && index == 3 ? defineData->right2 : defineData->center;
}

Vec3 RoomInteractorSlotMuzzleLeaf::CalculatePosition(const FTransform&, Node*, float band, float width, FProbe*) {
    const int index = static_cast<int>(band), count = static_cast<int>(width);
    const Ptr<Node> slot = GetSlot(index, count);
    Vec3 position = slot->GetPosition();
    if (count == 1) return position;

    float distance = std::abs(defineData->center->GetPosition().x - defineData->right->GetPosition().x);
    if (count == 2) distance += defineData->offset;
    // Example with a distance of 3 and an offset of 1: three objects stand at x = -3, 0 and 3, and
    // two at -2 and 2, because their distance grows to 4. Four stand at -4.5, -1.5, 1.5 and 4.5.
    // With hasExtra, the row is centered as if it had three objects, and the fourth stands at 6 -
    // 1 = 5.
    const int gaps = hasExtra && count == SlotCount ? 2 : count - 1;
    position.x = distance * static_cast<float>(index) + distance * static_cast<float>(gaps) * -0.5f;
    if (hasExtra && index == 3) position.x -= defineData->offset;
    return position;
}

std::pair<FTransform, Node*> RoomInteractorSlotMuzzleLeaf::GetTransform(int index, int count, FProbe* probe) {
    const Vec3 position = CalculatePosition(FTransform(), &GetObject()->GetNode(), static_cast<float>(index),
                                            static_cast<float>(count), probe);
    return {FTransform(position), GetSlot(index, count)};
}

// Asks for the slots of a full row, so that all four nodes are checked, however many objects the
// row really has.
bool RoomInteractorSlotMuzzleLeaf::HasGadget() const {
    for (int i = 0; i < SlotCount; ++i) {
        const Node* slot = GetSlot(i, SlotCount);
        for (const Node* child = slot ? slot->GetFirstChild() : nullptr; child; child = child->GetNextSibling())
            if (child->Get<GadgetObstacle>()) return true;
    }
    return false;
}

std::vector<GadgetObstacle*> RoomInteractorSlotMuzzleLeaf::GetGadgets() const {
    std::vector<GadgetObstacle*> gadgets;
    for (int i = 0; i < SlotCount; ++i) AddGadgetsOn(GetSlot(i, SlotCount), gadgets);
    return gadgets;
}

} // namespace Zorvan::Game
