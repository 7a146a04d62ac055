/*
 * Fetches the consumable for a leaf through the item route, with CreateConsume as the way to make
 * a new one.
 */
#include "tree/item/Consume.h"

#include "engine/core/Describe.h"
#include "tree/item/ItemRoute.h"

namespace Zorvan::Game {

ZORVAN_REGISTER(ConsumeBranch, ConsumeSourceBranch);

ConsumeLeaf* ConsumeSourceBranch::GetConsume(SkillLeaf* skill, FProbe* probe) {
    return ItemRouteLeaf::GetOrCreateFor<ConsumeLeaf>(*this, skill, probe, &ConsumeSourceBranch::CreateConsume);
}

} // namespace Zorvan::Game
