#pragma once

#include "engine/render/Renderer.h"

namespace Zorvan {

/// The base of lines and trails: a band along points, whose width and color change evenly from its start to its end.
/// Each two points get a rectangle, and neighbours share their corners, so that the band bends without gaps.
class BandRenderer : public Renderer {
    ZORVAN_CLASS(BandRenderer, Renderer)
public:
    float startWidth, endWidth;
    Color startColor, endColor;

protected:
    BandRenderer(float startWidth, float endWidth, const Color& endColor)
        : startWidth(startWidth), endWidth(endWidth), endColor(endColor) {}

    /// Adds a point to the band that is painted next. It lies this far along it, from 0 to 1. Points that do not differ
    /// from the last one are passed over.
    static void AddPoint(Vec2 position, float along);
    void PaintBand(Painter& painter) const;
    /// The part of the world that a band between these corners covers.
    Rect GetBandBounds(Vec2 low, Vec2 high) const;
};

} // namespace Zorvan
