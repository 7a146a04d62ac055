/*
 * Places gates and chests at the marker nodes of a room. GetPickupBuilding maps a pickup's type to
 * a chest template, BuildAtSlot puts a copy where the marker is, and the result is stored in the
 * room, which ClearChest later empties. Shops work differently: their triggers create the chests
 * themselves after a random offer has been drawn for each.
 */
#include "earlier/buildings/BuildingGenerator.h"

#include "earlier/buildings/ChestBuilding.h"
#include "earlier/buildings/Pickup.h"
#include "earlier/buildings/PickupGenerator.h"
#include "earlier/buildings/ShopPickupTrigger.h"
#include "earlier/dungeon/Room.h"
#include "engine/core/Describe.h"
#include "engine/core/Log.h"
#include "engine/scene/Scenes.h"
#include "framework/basics/CollectionExtention.h"

namespace Zorvan::Game::Earlier {

ZORVAN_FIELDS(BuildingGenerator, _enterChest, _equipChest, _amuletChest, _spellChest, _elementChest, _steleChest,
              _crystalChest, _plantChest, _elixirChest, _runeChest, _vesselChest, _stoneChest, _shopChest, _finalChest,
              _gate);

namespace {

/// Returns the children of a node that mark places for buildings. Children that are buildings themselves are left out.
std::vector<Node*> GetBuildingSlots(const Node* parent) {
    std::vector<Node*> slots = parent ? parent->GetChildren() : std::vector<Node*>();
    // BuildAtSlot adds its buildings under the same parent as the slots, so without this filter
    // earlier buildings would count as free places.
    std::erase_if(slots, [](const Node* child) { return child->Get<PickupBuilding>(); });
    return slots;
}

PickupBuilding& BuildAtSlot(const PickupBuilding& source, Node& slot) {
    // The building becomes a sibling of the slot, so hiding the slot does not hide the building. A
    // hidden slot is still found by GetBuildingSlots and can be used again.
    slot.SetActive(false);
    return Instantiate(source, slot.GetPosition(), slot.GetRotation(), slot.GetParent());
}

} // namespace

ChestBuilding* BuildingGenerator::GetPickupBuilding(PickupType pickupType) const {
    switch (pickupType) {
    case PickupType::equip: return _equipChest;
    case PickupType::spell: return _spellChest;
    case PickupType::amulet: return _amuletChest;
    case PickupType::element:
    case PickupType::enter: return _elementChest;
    case PickupType::stele: return _steleChest;
    case PickupType::crystal: return _crystalChest;
    case PickupType::plant: return _plantChest;
    case PickupType::elixir: return _elixirChest;
    case PickupType::rune: return _runeChest;
    case PickupType::vessel: return _vesselChest;
    case PickupType::shop: return _shopChest;
    case PickupType::finalWeapon:
    case PickupType::finalSuite:
    case PickupType::finalPlant:
    case PickupType::finalExp: return _finalChest;
    // Types without a case of their own share the stone chest. The result is null if the chosen
    // template is not set, so callers check it.
    default: return _stoneChest;
    }
}

void BuildingGenerator::GenerateGates(Room& room) {
    if (!_gate) return;
    for (Node* slot : GetBuildingSlots(room.gateSlots)) room.gates.emplace_back(&BuildAtSlot(*_gate, *slot));
}

void BuildingGenerator::Generate(Room& room, const std::vector<Pickup*>& pickups) {
    ClearChest(room);
    const std::vector<Node*> slots = GetBuildingSlots(room.chestSlots);
    if (pickups.size() > slots.size())
        Log::Error(room.GetNode().GetPath(), ": ", pickups.size(), " pickups need as many chest slots, but there are ",
                   slots.size());
    // With 3 pickups and 2 slots, the third pickup gets no chest. A null pickup leaves its slot
    // empty and does not shift the others.
    for (std::size_t i = 0; i < std::min(pickups.size(), slots.size()); ++i) {
        const ChestBuilding* source = pickups[i] ? GetPickupBuilding(pickups[i]->type) : nullptr;
        if (!source) continue;
        // With one pickup and 3 slots, i is 0 but the chest goes to slot 2. The loop does not run
        // without slots, so back() has an element here.
        PickupBuilding& chest = BuildAtSlot(*source, pickups.size() == 1 ? *slots.back() : *slots[i]);
        room.GetPickupGenerator()->SpawnPickupTrigger(chest, *pickups[i]);
        room.chests.emplace_back(&chest);
    }
}

void BuildingGenerator::Generate(Room& room) {
    GenerateGates(room);
    // The gates are already built at this point, so a room without a current pickup still gets
    // them.
    const Pickup* current = room.GetPickupGenerator()->current;
    if (!current || !room.chestSlots) return;
    if (current->type == PickupType::shop) {
        GenerateShopChest(room, *room.chestSlots, room.chests);
    } else if (const ChestBuilding* source = GetPickupBuilding(current->type)) {
        for (Node* slot : GetBuildingSlots(room.chestSlots)) room.chests.emplace_back(&BuildAtSlot(*source, *slot));
    }
}

void BuildingGenerator::GenerateShopChest(Room& room, Node& parent, std::vector<Ptr<PickupBuilding>>& result) {
    // These are copies, so erasing drawn offers below leaves the generator's own lists complete
    // for the next call.
    std::vector<PickupPrior> majors = room.GetPickupGenerator()->shopMajors;
    std::vector<PickupPrior> minors = room.GetPickupGenerator()->shopMinors;
    for (const Node* child : parent.GetChildren()) {
        auto* trigger = child->Get<ShopPickupTrigger>();
        if (!trigger) continue;
        std::vector<PickupPrior>& offers = trigger->major ? majors : minors;
        // A negative index means that nothing was drawn, for example because the list is used up.
        // The trigger then gets no chest.
        const int index = CollectionExtention::RandomElementAt(offers, std::mem_fn(&PickupPrior::prior));
        if (index < 0) continue;
        Pickup* picked = offers[index].pickup;
        // A drawn offer leaves the list even if it has no pickup or template, so one entry cannot
        // be drawn twice in a call.
        offers.erase(offers.begin() + index);
        const ChestBuilding* source = picked ? GetPickupBuilding(picked->type) : nullptr;
        if (!source) continue;

        trigger->InitPickup(*picked, nullptr);
        trigger->pickup->Init(room.GetItemGenerator());
        trigger->InitChest(*source);
        result.emplace_back(trigger->chest);
    }
}

void BuildingGenerator::ClearChest(Room& room) {
    // The room's list is emptied before the first chest disappears, so code that runs during
    // Disappear already sees a room without chests.
    for (PickupBuilding* chest : std::exchange(room.chests, {}))
        if (chest) chest->Disappear();
}

} // namespace Zorvan::Game::Earlier
