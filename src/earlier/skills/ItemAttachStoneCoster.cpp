/*
 * Charges the hero stones for an item, with the current price held in a node that SetStoneCost
 * creates on first use.
 */
#include "earlier/skills/ItemAttachStoneCoster.h"

#include "earlier/player/HeroInventory.h"
#include "engine/core/Describe.h"

namespace Zorvan::Game::Earlier {

ZORVAN_FIELDS(ItemAttachStoneCoster, _stoneCost);

void ItemAttachStoneCoster::SetStoneCost(int value) {
    if (!stoneCostNode) stoneCostNode = MakeRef<IntPropertyNode>();
    stoneCostNode->Set(value);
}

bool ItemAttachStoneCoster::CanCost() const {
    const HeroInventory* inventory = GetInventory();
    // Without an inventory the hero counts as having 0 stones. An amount equal to the price is
    // enough.
    return (inventory ? inventory->stone.value : 0) >= GetStoneCost();
}

void ItemAttachStoneCoster::Attach(Skill*) {
    if (HeroInventory* inventory = GetInventory(); inventory && CanCost()) inventory->AddStone(-GetStoneCost());
}

} // namespace Zorvan::Game::Earlier
