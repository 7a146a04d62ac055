/*
 * Registers the panel class, which content files can then use.
 */
#include "game/screens/battle/DetailPropertyDescriptionPanel.h"

#include "engine/core/Describe.h"

namespace Zorvan::Game {

ZORVAN_REGISTER(DetailPropertyDescriptionPanel);

} // namespace Zorvan::Game
