#pragma once

#include <vector>

#include "engine/core/Math.h"

namespace Zorvan {

class Material;
class Painter;

/// Builds a band along points, as lines and trails draw it: each two points get a rectangle, and neighbours share their
/// corners, so that the band bends without gaps.
class Ribbon {
public:
    struct Point {
        Vec2 position = Vec2(0);
        /// How far along the band it is, from 0 to 1.
        float along = 0;
        float width = 1;
        Color color;
    };

    void Clear() { points.clear(); }
    /// Points that do not differ from the last one are passed over.
    void Add(const Point& point);
    /// With the texture of a material, if it has one.
    void Paint(Painter& painter, const Material* material) const;
    /// The part of the world that it covers.
    static Rect BoundsOf(Vec2 low, Vec2 high, float width);

private:
    std::vector<Point> points;
};

} // namespace Zorvan
