/*
 * Hands the role template set in content to the summoner's leaf at construction, if both are
 * present.
 */
#include "tree/emitter/Summoner.h"

#include "engine/core/Describe.h"

namespace Zorvan::Game {

ZORVAN_FIELDS(SummonerBranch, pawnClass);
ZORVAN_REGISTER(SummonerConcreteBranch);

void SummonerBranch::Construct() {
    SkillEmitterBranch::Construct();
    if (GetLeaf() && pawnClass) GetLeaf()->SetClass(pawnClass);
}

} // namespace Zorvan::Game
