#pragma once

#include "engine/core/Math.h"

namespace Zorvan {

/// A texture that can be drawn into. If the graphics card supports it, colors can be brighter than white.
class RenderTarget {
public:
    RenderTarget() = default;
    RenderTarget(const RenderTarget&) = delete;

    /// Sets the size in pixels, and makes this the target of everything that is drawn next.
    void Begin(Int2 newSize);
    /// Binds the texture to a texture unit.
    void Bind(int unit) const;
    Int2 GetSize() const { return size; }

private:
    unsigned framebuffer = 0, texture = 0;
    Int2 size = Int2(0);

    void Make();
};

} // namespace Zorvan
