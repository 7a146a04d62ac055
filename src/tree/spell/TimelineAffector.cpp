/*
 * Registers the timeline component and describes the hooks of its concrete variant.
 */
#include "tree/spell/TimelineAffector.h"

#include "engine/core/Describe.h"

namespace Zorvan::Game {

ZORVAN_REGISTER(TimelineAffectorBranch);
ZORVAN_DESCRIBE(TimelineAffectorConcreteBranch) { DescribeHooks(type); }

} // namespace Zorvan::Game
