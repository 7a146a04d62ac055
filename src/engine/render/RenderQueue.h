#pragma once

#include <cstdint>
#include <vector>

#include "engine/core/Math.h"

namespace Zorvan {

class Painter;
class Renderer;

/// All renderers that can be seen now, and the order in which a camera paints them: by sorting layer, sorting order and
/// depth, then from the back of the floor to the front, then from the oldest to the youngest.
class RenderQueue {
public:
    static void Add(Renderer& renderer);
    static void Remove(Renderer& renderer);

    /// Paints what lies in an area of the world. Returns how many renderers that were.
    static int Paint(Painter& painter, const Rect& area);

private:
    struct Entry {
        /// Layer, order and depth; then the height on the floor and the age.
        std::uint64_t layerAndDepth, footAndAge;
        Renderer* renderer;
    };
    static std::vector<Renderer*>& All();
    static void PaintOne(Renderer& renderer, Painter& painter);
};

} // namespace Zorvan
