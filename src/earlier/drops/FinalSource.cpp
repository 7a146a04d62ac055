/*
 * Connects one reward to the generator that carries it out and to the item info that describes it.
 * Init must run before Generate, which leaves the results untouched while no generator is set. The
 * title, icon and description all come from the item info and fall back to an empty value without
 * one.
 */
#include "earlier/drops/FinalSource.h"

#include "earlier/buildings/PickupType.h"
#include "earlier/drops/FinalGenerator.h"
#include "earlier/player/PlayerInventory.h"
#include "engine/core/Describe.h"

namespace Zorvan::Game::Earlier {

ZORVAN_DESCRIBE(FinalSource) {
    type.Field("dualDrop", &FinalSource::isDualDrop);
    ZORVAN_OPTIONAL(_wisdomCost, pickupType);
}

void FinalSource::Init(FinalGenerator* generator) {
    finalGenerator = generator;
    if (ItemInfo* info = GetInfo()) info->InitDict();
}

void FinalSource::Generate(std::vector<FinalDropResult>& results) {
    if (finalGenerator) finalGenerator->Generate(*this, results);
}

bool FinalSource::CanCost() const {
    const PlayerInventory* inventory = PlayerInventory::GetMain();
    // Without an inventory the wisdom counts as 0. For a dual drop the price is already doubled
    // here: a _wisdomCost of 30 needs 60 wisdom.
    return (inventory ? inventory->wisdom.value : 0) >= GetWisdomCost();
}

const CultureText& FinalSource::GetTitle() const { return GetInfo() ? GetInfo()->title : CultureText::emptyText; }
Sprite* FinalSource::GetIcon() const { return GetInfo() ? GetInfo()->icon.Get() : nullptr; }

std::string FinalSource::GetDescriptionText() const {
    const ItemInfo* info = GetInfo();
    return info && info->propertyTexts ? info->description.Fill() : "";
}

} // namespace Zorvan::Game::Earlier
