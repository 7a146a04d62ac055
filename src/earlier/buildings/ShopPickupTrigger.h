#pragma once

#include "earlier/buildings/PickupTrigger.h"
#include "earlier/stats/PropertyNode.h"

namespace Zorvan {
class WorldText;
}

namespace Zorvan::Game::Earlier {

class ChestBuilding;

/// One slot of a shop. The hero pays its price in stones, and its chest then opens.
class ShopPickupTrigger : public PickupTrigger {
    ZORVAN_CLASS(ShopPickupTrigger, PickupTrigger)
public:
    bool major = true; ///< Says from which of the shop's two tables its offer comes.
    Ptr<ChestBuilding> chest;
    Ref<IntPropertyNode> stoneCostNode = MakeRef<IntPropertyNode>();

    int GetStoneCost() const { return stoneCostNode->GetInt(); }
    void SetStoneCost(int value) { stoneCostNode->Set(value); }

    void OnCreate() override;
    void InitPickup(Pickup& source, Node* slot) override;
    void InitChest(const PickupBuilding& source);
    /// Buys the offer, unless it is sold or the hero has too few stones.
    void CostStone();
    void ExecutePickup();

protected:
    /// Only hands over the action: the battle window announces no goods of a shop.
    void SetInteractiveAction(CharacterPlayerController& controller) override;

private:
    int _stoneCost = 0;
    Ptr<WorldText> _stoneTextMesh;
    /// The first color marks a price that the hero can pay, the second one that he cannot.
    Color _validColor{1, 1, 1, 1}, _invalidColor{1, 1, 1, 1};
    Ptr<Hero> hero;
    bool hasTriggered = false;

    bool CanPay() const;
};

/// A price tag for a place in a shop.
class ShopChestSlot : public ActorComponent {
    ZORVAN_CLASS(ShopChestSlot, ActorComponent)
public:
    bool major = true;
    Ref<IntPropertyNode> stoneCostNode = MakeRef<IntPropertyNode>();

    int GetStoneCost() const { return stoneCostNode->GetInt(); }
    void SetStoneCost(int value) { stoneCostNode->Set(value); }

    void OnStart() override;
    void GenerateChest() {}

private:
    int _stoneCost = 0;
    Ptr<WorldText> _stoneTextMesh;
};

} // namespace Zorvan::Game::Earlier
