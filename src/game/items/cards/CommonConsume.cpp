/*
 * Sets the fixed order of a pick: check, pay, then apply the effect, with each step left to
 * subclasses through virtual methods.
 */
#include "game/items/cards/CommonConsume.h"

#include "engine/core/Describe.h"
#include "game/items/cards/Card.h"

namespace Zorvan::Game {

ZORVAN_REGISTER(CommonConsumeSourceBranch);

void CommonConsumeLeaf::Pick(FProbe* probe) {
    if (!CanPick(probe)) return;
    CostCurrency(probe);
    Picked(probe);
}

std::string CommonConsumeLeaf::DescribeProperty(const std::string&, const std::string&, FProbe*) {
    return std::string(NoProperty);
}

void CommonConsumeSourceBranch::SetCard(FCardData* value) {
    // The link is stored in the card, not here, and a null card changes nothing.
    if (value) value->consumeSource = this;
}

} // namespace Zorvan::Game
