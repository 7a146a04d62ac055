/*
 * Registers the base component that creates the intelligence of bosses.
 */
#include "game/roles/enemies/BossIntellect.h"

#include "engine/core/Describe.h"

namespace Zorvan::Game {

ZORVAN_REGISTER(BossIntellectSourceBranch);

} // namespace Zorvan::Game
