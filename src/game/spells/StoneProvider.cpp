/*
 * Adds the rounded stones of its data to the craft bag in the hero's inventory, after the base
 * class has done its own part.
 */
#include "game/spells/StoneProvider.h"

#include "engine/core/Describe.h"
#include "game/player/HeroInventory.h"
#include "game/stats/BattleAttributeSymbol.h"
#include "game/stats/ValueTexts.h"

namespace Zorvan::Game {

ZORVAN_RECORD(FStoneProviderData, stone);
ZORVAN_DESCRIBE(StoneProviderSourceBranch) {
    ZORVAN_OPTIONAL(provider);
    type.Main("provider");
}

void StoneProviderSourceBranch::Provide(FProbe* probe) {
    CommonProviderSourceBranch::Provide(probe);
    const HeroInventoryLeaf* inventory = HeroInventoryLeaf::Get();
    // Nothing is given while there is no inventory, or when the probe is the inventory's own
    // context.
    if (inventory && probe != inventory->GetContext())
        inventory->craftBagLeaf->AddStone(RoundToInt(provider.stone), probe);
}

std::string StoneProviderSourceBranch::DescribeProperty(const std::string& propertyName, const std::string&, FProbe*) {
    if (propertyName != FBattleAttributeSymbol::stone && propertyName != "value") return std::string(NoProperty);
    return ValueTexts::Whole(provider.stone);
}

} // namespace Zorvan::Game
