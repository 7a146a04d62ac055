#pragma once

#include <array>
#include <string_view>

namespace Zorvan {

/// The layers of the scene, from back to front. Within a layer, renderers are sorted by their sorting order, and then
/// by their depth: a smaller z is closer to the camera. At the same depth, renderers that are lower on the screen cover
/// those that are higher.
struct SortingLayers {
    static constexpr std::array<std::string_view, 5> Names = {"Floor", "Shadow", "Default", "Effect", "Widget"};
    static constexpr int Default = 2;
    /// Lights affect the layers up to this one. Effects and texts are always fully bright.
    static constexpr int LastLit = Default;

    /// Returns the index of a layer, or -1 if there is none with this name.
    static constexpr int Find(std::string_view name) {
        for (std::size_t i = 0; i < Names.size(); ++i)
            if (Names[i] == name) return static_cast<int>(i);
        return -1;
    }
};

} // namespace Zorvan
