/*
 * Lets provider components find the hero who receives something and the name of the picked card.
 * Subclasses with values to describe must override DescribeProperty.
 */
#include "game/spells/CommonProvider.h"

#include "engine/core/Describe.h"
#include "game/items/cards/Card.h"
#include "game/items/cards/CommonConsume.h"
#include "game/items/descriptions/DescribeContext.h"
#include "game/player/HeroInventory.h"
#include "game/roles/heroes/Hero.h"

namespace Zorvan::Game {

ZORVAN_REGISTER(CommonProviderSourceBranch);

std::string CommonProviderSourceBranch::GetItemName(ConsumeLeaf* consume, FProbe* probe) {
    return Cast<FHeroItemDescribeProbeContext>(probe) ? GetCardNameOf(consume) : std::string();
}

std::string CommonProviderSourceBranch::DescribeProperty(const std::string&, const std::string&, FProbe*) {
    return std::string(NoProperty);
}

HeroBranch* CommonProviderSourceBranch::GetReceiver(FProbe* probe) {
    const HeroInventoryLeaf* inventory = HeroInventoryLeaf::Get();
    // The inventory's own context object, compared by identity, marks a resumed run. Without an
    // inventory, the current hero is returned.
    return inventory && probe == inventory->GetContext() ? nullptr : HeroBranch::Get();
}

std::string CommonProviderSourceBranch::GetCardNameOf(const ConsumeLeaf* consume) {
    // A missing consume, item or card each end in an empty text.
    const auto* item = consume ? Cast<CommonItemChunk>(consume->GetOwner()) : nullptr;
    const CardSourceBranch* card = item ? item->GetCardSource() : nullptr;
    return card ? card->GetItemName() : std::string();
}

} // namespace Zorvan::Game
