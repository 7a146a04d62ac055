/*
 * Registers the common base class of the stat components, which has no fields of its own.
 */
#include "game/stats/Statistic.h"

#include "engine/core/Describe.h"

namespace Zorvan::Game {

ZORVAN_REGISTER(StatisticSourceBranch);

} // namespace Zorvan::Game
