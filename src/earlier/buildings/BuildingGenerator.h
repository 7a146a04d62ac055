#pragma once

#include <vector>

#include "earlier/Forward.h"
#include "earlier/buildings/PickupType.h"
#include "framework/actors/ActorComponent.h"

namespace Zorvan::Game::Earlier {

class ChestBuilding;
class PickupBuilding;

/// Creates the gates and chests of its room, at places that the room defines.
class BuildingGenerator : public ActorComponent {
    ZORVAN_CLASS(BuildingGenerator, ActorComponent)
public:
    /// Returns the template of the chest for a type of pickup.
    ChestBuilding* GetPickupBuilding(PickupType pickupType) const;

    void GenerateGates(Room& room);
    /// Replaces the room's chests with one chest for each pickup. A single chest is placed at the last slot.
    void Generate(Room& room, const std::vector<Pickup*>& pickups);
    /// Creates the room's gates, and chests for the pickup that the room currently offers. Nothing calls this function.
    void Generate(Room& room);
    /// Fills each child of "parent" that has a ShopPickupTrigger with a random offer, and appends the new chests to
    /// "result".
    void GenerateShopChest(Room& room, Node& parent, std::vector<Ptr<PickupBuilding>>& result);
    void ClearChest(Room& room);

private:
    /// The templates of the chests. Content may set _enterChest, but nothing uses it.
    Ptr<ChestBuilding> _enterChest, _equipChest, _amuletChest, _spellChest, _elementChest, _steleChest, _crystalChest,
        _plantChest, _elixirChest, _runeChest, _vesselChest, _stoneChest, _shopChest, _finalChest;
    Ptr<PickupBuilding> _gate;
};

} // namespace Zorvan::Game::Earlier
