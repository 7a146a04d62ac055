/*
 * Passes the authored item template to the treasury's leaf at construction, if both are present.
 */
#include "tree/emitter/Treasury.h"

#include "engine/core/Describe.h"

namespace Zorvan::Game {

ZORVAN_FIELDS(TreasuryBranch, itemClass);
ZORVAN_REGISTER(TreasuryConcreteBranch);

void TreasuryBranch::Construct() {
    SkillEmitterBranch::Construct();
    if (GetLeaf() && itemClass) GetLeaf()->SetClass(itemClass);
}

} // namespace Zorvan::Game
