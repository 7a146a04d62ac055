#pragma once

#include "earlier/Forward.h"
#include "framework/actors/Actor.h"

namespace Zorvan {
class Light;
class SpriteRenderer;
} // namespace Zorvan

namespace Zorvan::Game::Earlier {

/// A burning light in a room, such as a brazier. When loaded, its flare pictures and its light get the color
/// lightColor.
class FireLightBuilding : public Actor {
    ZORVAN_CLASS(FireLightBuilding, Actor)
public:
    Color lightColor{1, 1, 1, 1};

    void OnFieldsRead() override;
    /// Returns `color` with the opacity of `other`.
    static Color WithAlphaOf(Color color, Color other) { return {color.r, color.g, color.b, other.a}; }

private:
    Ptr<SpriteRenderer> _flareModel, _flareOutModel;
    Ptr<Light> _light;
};

} // namespace Zorvan::Game::Earlier
