#pragma once

#include <array>

#include "engine/render/gl/RenderTarget.h"
#include "engine/render/gl/Shader.h"

namespace Zorvan {

/// Draws the finished picture of the scene on the screen and makes its bright colors glow. For this, the bright parts
/// are copied, halved in size several times, then enlarged again and added to the picture.
class Bloom {
public:
    Bloom();

    /// Draws `scene` into an area of the screen. `bloom` is the strength of the glow, and `vignette` is how much
    /// the corners are darkened.
    void Show(const RenderTarget& scene, const Rect& screenArea, float bloom, float vignette);

private:
    Shader shrink, grow, show;
    std::array<RenderTarget, 4> steps;
    unsigned arrays = 0;

    void Spread(const RenderTarget& scene);
    void Fill() const;
};

} // namespace Zorvan
