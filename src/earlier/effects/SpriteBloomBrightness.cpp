/*
 * Registers a component that adds nothing to its base, BloomBrightness.
 */
#include "earlier/effects/SpriteBloomBrightness.h"

#include "engine/core/Describe.h"

namespace Zorvan::Game::Earlier {

ZORVAN_REGISTER(SpriteBloomBrightness);

} // namespace Zorvan::Game::Earlier
