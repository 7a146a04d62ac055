#pragma once

#include <cstdint>
#include <string>
#include <vector>

#include "engine/core/Math.h"

namespace Zorvan {

/// A picture in memory: red, green, blue and opacity of each pixel, one byte each, the lowest row first.
class Picture {
public:
    struct Pixel {
        std::uint8_t r, g, b, a;
        bool operator==(const Pixel&) const = default;
    };

    Picture() = default;
    explicit Picture(Int2 size, Pixel fill = {})
        : size(size), pixels(static_cast<std::size_t>(size.x) * size.y, fill) {}

    /// Both throw an error that names the file.
    static Picture Load(const std::string& file);
    void SavePng(const std::string& file) const;

    Int2 GetSize() const { return size; }
    bool IsEmpty() const { return pixels.empty(); }
    Pixel& At(int x, int y) { return pixels[static_cast<std::size_t>(y) * size.x + x]; }
    const Pixel& At(int x, int y) const { return pixels[static_cast<std::size_t>(y) * size.x + x]; }
    Pixel* GetData() { return pixels.data(); }
    const Pixel* GetData() const { return pixels.data(); }

private:
    Int2 size = Int2(0);
    std::vector<Pixel> pixels;
};

} // namespace Zorvan
