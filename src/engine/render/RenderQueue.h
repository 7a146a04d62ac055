#pragma once

#include <cstdint>
#include <vector>

#include "engine/core/Math.h"

namespace Zorvan {

class Painter;
class Renderer;

/// Contains all enabled renderers and paints them sorted by layer, sorting order and depth. Renderers that are equal in
/// all three are painted from the highest to the lowest on the screen, and at the same height from the oldest to the
/// newest.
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
