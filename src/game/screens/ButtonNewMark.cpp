/*
 * Registers ButtonNewMark, which adds no behaviour to Widget.
 */
#include "game/screens/ButtonNewMark.h"

#include "engine/core/Describe.h"

namespace Zorvan::Game {

ZORVAN_REGISTER(ButtonNewMark);

} // namespace Zorvan::Game
