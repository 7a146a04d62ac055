/*
 * Registers the affix builder component and the variant that creates its leaf.
 */
#include "tree/stat/AffixBuilder.h"

#include "engine/core/Describe.h"

namespace Zorvan::Game {

ZORVAN_REGISTER(AffixBuilderBranch, AffixBuilderConcreteBranch);

} // namespace Zorvan::Game
