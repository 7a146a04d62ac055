#pragma once

#include <vector>

#include "engine/render/gl/RenderTarget.h"

namespace Zorvan {

class Light;
class Painter;

/// A small picture of all the light in the view of a camera. Everything that light affects is multiplied by this
/// picture.
class LightMap {
public:
    static void Add(Light& light);
    static void Remove(Light& light);
    /// Returns true if at least one light is enabled. Otherwise the scene is drawn fully lit.
    static bool HasLights() { return !All().empty(); }

    /// The brightest light that can be stored, as a multiple of white.
    static constexpr float Range = 4;

    /// Draws all lights into the light map, and binds the map to texture unit 1. `size` is the size of the map in
    /// pixels.
    void Paint(Painter& painter, const Mat4& view, Int2 size);
    /// Draws the halos of all lights on top of the scene.
    static void PaintGlows(Painter& painter);

private:
    RenderTarget target;
    static std::vector<Light*>& All();
};

} // namespace Zorvan
