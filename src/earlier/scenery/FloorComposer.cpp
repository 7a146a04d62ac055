/*
 * Registers a plain record with its fields and two marker components, without any logic of its
 * own.
 */
#include "earlier/scenery/FloorComposer.h"

#include "engine/core/Describe.h"
#include "engine/render/Sprite.h"
#include "engine/render/Texture.h"

namespace Zorvan::Game::Earlier {

ZORVAN_RECORD(FloorTexture, texture, cellRow, cellColumn, prior, sprites);
ZORVAN_REGISTER(FloorComposer, FloorTransform);

} // namespace Zorvan::Game::Earlier
