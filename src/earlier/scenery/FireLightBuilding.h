#pragma once

#include "earlier/Forward.h"
#include "framework/actors/Actor.h"

namespace Zorvan {
class Light;
class SpriteRenderer;
} // namespace Zorvan

namespace Zorvan::Game::Earlier {

/// A fire whose flares and light all take one color when its file is read.
class FireLightBuilding : public Actor {
    ZORVAN_CLASS(FireLightBuilding, Actor)
public:
    Color lightColor{1, 1, 1, 1};

    void OnFieldsRead() override;
    /// Returns the first color with the opacity of the second.
    static Color WithAlphaOf(Color color, Color other) { return {color.r, color.g, color.b, other.a}; }

private:
    Ptr<SpriteRenderer> _flareModel, _flareOutModel;
    Ptr<Light> _light;
};

} // namespace Zorvan::Game::Earlier
