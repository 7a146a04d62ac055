#pragma once

#include "earlier/buildings/PickupTrigger.h"
#include "earlier/stats/PropertyNode.h"

namespace Zorvan {
class WorldText;
}

namespace Zorvan::Game::Earlier {

class ChestBuilding;

/// A place in a shop where the hero pays with stones for a chest, which then opens.
class ShopPickupTrigger : public PickupTrigger {
    ZORVAN_CLASS(ShopPickupTrigger, PickupTrigger)
public:
    bool major = true; ///< If true, the offer comes from PickupGenerator::shopMajors, and otherwise from shopMinors.
    Ptr<ChestBuilding> chest;
    Ref<IntPropertyNode> stoneCostNode = MakeRef<IntPropertyNode>();

    int GetStoneCost() const { return stoneCostNode->GetInt(); }
    void SetStoneCost(int value) { stoneCostNode->Set(value); }

    void OnCreate() override;
    void InitPickup(Pickup& source, Node* slot) override;
    void InitChest(const PickupBuilding& source);
    /// Buys the offer. Does nothing if the offer is already sold or the hero has too few stones.
    void CostStone();
    void ExecutePickup();

protected:
    /// Gives the trigger's action to the interact button. Unlike PickupTrigger, does not show the pickup in the battle
    /// window.
    void SetInteractiveAction(CharacterPlayerController& controller) override;

private:
    int _stoneCost = 0;
    Ptr<WorldText> _stoneTextMesh;
    /// The color of the price text if the hero can pay the price, and the color if not.
    Color _validColor{1, 1, 1, 1}, _invalidColor{1, 1, 1, 1};
    Ptr<Hero> hero;
    bool hasTriggered = false;

    bool CanPay() const;
};

/// Shows the price of a chest in a shop.
class ShopChestSlot : public ActorComponent {
    ZORVAN_CLASS(ShopChestSlot, ActorComponent)
public:
    bool major = true; ///< Content may set it, but nothing uses it.
    Ref<IntPropertyNode> stoneCostNode = MakeRef<IntPropertyNode>();

    int GetStoneCost() const { return stoneCostNode->GetInt(); }
    void SetStoneCost(int value) { stoneCostNode->Set(value); }

    void OnStart() override;
    /// Does nothing, and nothing calls this function.
    void GenerateChest() {}

private:
    int _stoneCost = 0;
    Ptr<WorldText> _stoneTextMesh;
};

} // namespace Zorvan::Game::Earlier
