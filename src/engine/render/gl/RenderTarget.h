#pragma once

#include "engine/core/Math.h"

namespace Zorvan {

/// A picture that lives on the graphics card and can be drawn on, with colors brighter than white where the card is
/// able to. It is then read as a texture.
class RenderTarget {
public:
    RenderTarget() = default;
    RenderTarget(const RenderTarget&) = delete;

    /// Gives it a size, and lets all that is drawn from here on go to it.
    void Begin(Int2 newSize);
    /// Makes it the texture of a unit.
    void Bind(int unit) const;
    Int2 GetSize() const { return size; }

private:
    unsigned framebuffer = 0, texture = 0;
    Int2 size = Int2(0);

    void Make();
};

} // namespace Zorvan
