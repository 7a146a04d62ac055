#pragma once

#include <cstdint>
#include <vector>

#include "engine/core/Math.h"

namespace Zorvan {

class Painter;
class Renderer;

/// A list of all enabled renderers, which it paints in this order: by sorting layer, sorting order and depth, then from
/// the highest to the lowest on the screen, then from the oldest to the newest.
class RenderQueue {
public:
    static void Add(Renderer& renderer);
    static void Remove(Renderer& renderer);

    /// Paints all renderers that overlap an area of the world. Returns their number.
    static int Paint(Painter& painter, const Rect& area);

private:
    struct Entry {
        /// The two parts of the key by which entries are sorted.
        std::uint64_t layerAndDepth, footAndAge;
        Renderer* renderer;
    };
    static std::vector<Renderer*>& All();
    static void PaintOne(Renderer& renderer, Painter& painter);
};

} // namespace Zorvan
