#pragma once

#include <array>
#include <string_view>

namespace Zorvan {

/// The layers in which the scene is drawn, the lowest first. Inside a layer things are drawn by their sorting order,
/// then by their depth: a smaller z lies nearer to the camera. What is equally deep overlaps as on a floor seen from
/// above: the lower on the screen, the nearer.
struct SortingLayers {
    static constexpr std::array<std::string_view, 5> Names = {"Floor", "Shadow", "Default", "Effect", "Widget"};
    static constexpr int Default = 2;
    /// Light falls on what stands on the floor; effects and texts shine by themselves.
    static constexpr int LastLit = Default;

    /// Returns the number of a layer, or -1.
    static constexpr int Find(std::string_view name) {
        for (std::size_t i = 0; i < Names.size(); ++i)
            if (Names[i] == name) return static_cast<int>(i);
        return -1;
    }
};

} // namespace Zorvan
