#pragma once

#include <vector>

#include "engine/core/Math.h"

namespace Zorvan {

class Sprite;

/// A corner of a shape that is drawn.
struct Vertex {
    Vec2 position = Vec2(0), texture = Vec2(0);
    Color color;
};

/// A list of quads. Each quad has four vertices, clockwise from the upper left one.
struct Quads {
    std::vector<Vertex> vertices;

    void Clear() { vertices.clear(); }
    void Add(const Rect& place, const Rect& texture, const Color& color);
    /// Adds a sprite that is stretched to the size of `place`, except for its borders. `scale` is the width of one
    /// pixel of the borders, in the units of `place`. If `withMiddle` is false, only the borders are added.
    void AddSliced(const Sprite& sprite, const Rect& place, float scale, const Color& color, bool withMiddle = true);
    /// Fills `place` with copies of a sprite, starting in the lower left corner. `scale` is the size of one pixel of
    /// the sprite. If `isHoneycomb` is true, the sprite is a hexagon, and the copies are arranged like the cells of a
    /// honeycomb.
    void AddTiled(const Sprite& sprite, const Rect& place, float scale, const Color& color, bool isHoneycomb = false);
};

} // namespace Zorvan
