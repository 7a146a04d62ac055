#pragma once

#include <vector>

#include "engine/core/Math.h"

namespace Zorvan {

class Sprite;

/// One corner of something that is drawn.
struct Vertex {
    Vec2 position = Vec2(0), texture = Vec2(0);
    Color color;
};

/// Rectangles of four corners each: first the upper left one, then clockwise, so that the third is the lower right one.
struct Quads {
    std::vector<Vertex> vertices;

    void Clear() { vertices.clear(); }
    void Add(const Rect& place, const Rect& texture, const Color& color);
    /// Adds a sprite whose borders keep their size, while its middle stretches. The scale is the size of one of its
    /// pixels.
    void AddSliced(const Sprite& sprite, const Rect& place, float scale, const Color& color, bool withMiddle = true);
    /// Adds a sprite that is repeated from the lower left corner on until the place is full. Six-cornered ones fit into
    /// each other like the cells of a honeycomb.
    void AddTiled(const Sprite& sprite, const Rect& place, float scale, const Color& color, bool isHoneycomb = false);
};

} // namespace Zorvan
