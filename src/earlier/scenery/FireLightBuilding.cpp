/*
 * Tints two flare sprites and a light with one color once the fields have been read.
 */
#include "earlier/scenery/FireLightBuilding.h"

#include "engine/core/Describe.h"
#include "engine/render/Light.h"
#include "engine/render/SpriteRenderer.h"

namespace Zorvan::Game::Earlier {

ZORVAN_FIELDS(FireLightBuilding, lightColor, _flareModel, _flareOutModel, _light);

void FireLightBuilding::OnFieldsRead() {
    // Each target keeps its own opacity: lightColor (1, 0.5, 0, 1) turns a flare of opacity 0.3
    // into (1, 0.5, 0, 0.3).
    for (SpriteRenderer* flare : {_flareModel, _flareOutModel})
        if (flare) flare->color = WithAlphaOf(lightColor, flare->color);
    if (_light) _light->color = WithAlphaOf(lightColor, _light->color);
}

} // namespace Zorvan::Game::Earlier
