#pragma once

#include "engine/render/Renderer.h"

namespace Zorvan {

/// The base of LineRenderer and TrailRenderer. Draws a band through a list of points. The width and color of the band
/// change evenly from the first point to the last.
class BandRenderer : public Renderer {
    ZORVAN_CLASS(BandRenderer, Renderer)
public:
    float startWidth, endWidth;
    Color startColor, endColor;

protected:
    BandRenderer(float startWidth, float endWidth, const Color& endColor)
        : startWidth(startWidth), endWidth(endWidth), endColor(endColor) {}

    /// Adds a point to the band that the next PaintBand draws. `along` is the position of the point on the band, from 0
    /// (start) to 1 (end). Ignores a point at the same position as the previous one.
    static void AddPoint(Vec2 position, float along);
    void PaintBand(Painter& painter) const;
    /// Returns the area that a band can cover if all its points are in the rectangle from `low` to `high`.
    Rect GetBandBounds(Vec2 low, Vec2 high) const;
};

} // namespace Zorvan
