#pragma once

#include <vector>

#include "earlier/Forward.h"
#include "earlier/buildings/PickupType.h"
#include "framework/actors/ActorComponent.h"

namespace Zorvan::Game::Earlier {

class ChestBuilding;
class PickupBuilding;

/// Builds the gates and chests of its room at the room's slots.
class BuildingGenerator : public ActorComponent {
    ZORVAN_CLASS(BuildingGenerator, ActorComponent)
public:
    /// Returns the template of the chest for a kind of pickup.
    ChestBuilding* GetPickupBuilding(PickupType pickupType) const;

    void GenerateGates(Room& room);
    /// Replaces the room's chests by one for each pickup. A single one takes the last slot.
    void Generate(Room& room, const std::vector<Pickup*>& pickups);
    /// Builds the gates, and at every slot an empty chest for the pickup generator's current pickup.
    void Generate(Room& room);
    /// Gives an offer to each child that is a shop's slot, and appends their chests to the result.
    void GenerateShopChest(Room& room, Node& parent, std::vector<Ptr<PickupBuilding>>& result);
    void ClearChest(Room& room);

private:
    Ptr<ChestBuilding> _enterChest, _equipChest, _amuletChest, _spellChest, _elementChest, _steleChest, _crystalChest,
        _plantChest, _elixirChest, _runeChest, _vesselChest, _stoneChest, _shopChest, _finalChest;
    Ptr<PickupBuilding> _gate;
};

} // namespace Zorvan::Game::Earlier
