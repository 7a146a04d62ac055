#include "TestHero.h"

#include "engine/core/Describe.h"

namespace Zorvan::Game {

ZORVAN_REGISTER(TestHero);

} // namespace Zorvan::Game
