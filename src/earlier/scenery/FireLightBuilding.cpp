#include "earlier/scenery/FireLightBuilding.h"

#include "engine/core/Describe.h"
#include "engine/render/Light.h"
#include "engine/render/SpriteRenderer.h"

namespace Zorvan::Game::Earlier {

ZORVAN_FIELDS(FireLightBuilding, lightColor, _flareModel, _flareOutModel, _light);

void FireLightBuilding::OnFieldsRead() {
    for (SpriteRenderer* flare : {_flareModel, _flareOutModel})
        if (flare) flare->SetColor(WithAlphaOf(lightColor, flare->GetColor()));
    if (_light) _light->SetColor(WithAlphaOf(lightColor, _light->GetColor()));
}

} // namespace Zorvan::Game::Earlier
