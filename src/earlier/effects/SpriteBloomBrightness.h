#pragma once

#include "earlier/Forward.h"
#include "framework/effects/BloomBrightness.h"

namespace Zorvan::Game::Earlier {

/// Makes a sprite glow.
class SpriteBloomBrightness : public BloomBrightness {
    ZORVAN_CLASS(SpriteBloomBrightness, BloomBrightness)
};

} // namespace Zorvan::Game::Earlier
