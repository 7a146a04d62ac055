#pragma once

#include <vector>

#include "engine/render/gl/RenderTarget.h"

namespace Zorvan {

class Light;
class Painter;

/// How much light of which color falls on each place before a camera: a small picture on which all lights are added
/// up, and with which the lit things of the scene are multiplied.
class LightMap {
public:
    static void Add(Light& light);
    static void Remove(Light& light);
    /// Returns true if there are lights. Otherwise the scene is drawn in full light.
    static bool HasLights() { return !All().empty(); }

    /// Light can be stronger than white by this factor.
    static constexpr float Range = 4;

    /// Paints the lights for a view into the picture, and makes it the texture of unit 1.
    void Paint(Painter& painter, const Mat4& view, Int2 size);
    /// The glow of lights in the air, over the finished scene.
    static void PaintGlows(Painter& painter);

private:
    RenderTarget target;
    static std::vector<Light*>& All();
};

} // namespace Zorvan
