/*
 * Plays the hook and then takes the price, provided that CanUse allows it.
 */
#include "tree/spell/Cost.h"

#include "engine/core/Describe.h"

namespace Zorvan::Game {

ZORVAN_REGISTER(CostBranch, CostConcreteBranch);

void CostLeaf::Play(FProbe* probe) {
    if (!CanUse(probe)) return;
    ExecutePlay(probe);
    Cost(probe);
}

} // namespace Zorvan::Game
