#pragma once

#include <array>

#include "engine/render/gl/RenderTarget.h"
#include "engine/render/gl/Shader.h"

namespace Zorvan {

/// Brings the finished picture of a scene to the screen. Bright colors shine over their surroundings: they are taken
/// out of the picture, made smaller and softer step by step, and added up again on the way back.
class Bloom {
public:
    Bloom();

    /// Shows the picture in an area of the screen.
    void Show(const RenderTarget& scene, const Rect& screenArea, float bloom, float vignette);

private:
    Shader shrink, grow, show;
    std::array<RenderTarget, 4> steps;
    unsigned arrays = 0;

    void Spread(const RenderTarget& scene);
    void Fill() const;
};

} // namespace Zorvan
