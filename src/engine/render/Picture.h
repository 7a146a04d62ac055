#pragma once

#include <cstdint>
#include <exception>
#include <mutex>
#include <string>
#include <vector>

#include "engine/core/Math.h"

namespace Zorvan {

/// A picture in memory. A pixel has one byte each for red, green, blue and opacity. The lowest row comes first.
class Picture {
public:
    struct Pixel {
        std::uint8_t r, g, b, a;
        bool operator==(const Pixel&) const = default;
    };

    Picture() = default;
    explicit Picture(Int2 size, Pixel fill = {})
        : size(size), pixels(static_cast<std::size_t>(size.x) * size.y, fill) {}

    /// Reads a picture file. Throws if it cannot be read.
    static Picture Load(const std::string& file);
    /// Writes a PNG file. Throws if that fails.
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

/// A picture file in memory. The constructor reads only the size of the picture. The pixels take long to decode, so
/// another thread can call Decode in advance.
class PictureFile {
public:
    /// Reads a file. Throws if it is missing or not a picture. If only the pixels are damaged, Take throws instead.
    explicit PictureFile(std::string file);

    Int2 GetSize() const { return size; }
    /// Decodes the pixels. Any thread may call this. Only the first call has an effect.
    void Decode();
    /// Returns the picture. Decodes it first if Decode was not called. Call Take only once.
    Picture Take();

private:
    std::string file;
    Int2 size = Int2(0);
    std::mutex lock;
    std::string bytes; ///< The content of the file. Empty after decoding.
    Picture picture;   ///< The decoded picture. Empty before Decode and after Take.
    std::exception_ptr failure;
};

} // namespace Zorvan
