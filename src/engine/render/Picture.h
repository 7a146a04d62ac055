#pragma once

#include <cstdint>
#include <exception>
#include <mutex>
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

    /// Reads a picture file. Throws an error that names the file.
    static Picture Load(const std::string& file);
    /// Writes a PNG file. Throws an error that names the file.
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

/// A picture file that has been read, and whose size is known. The costly part, decoding its pixels, can wait until
/// they are needed, or be done ahead by another thread.
class PictureFile {
public:
    /// Reads a file. Throws an error that names it, as does Take if only the pixels turn out to be damaged.
    explicit PictureFile(std::string file);

    Int2 GetSize() const { return size; }
    /// Decodes the pixels. Any thread may call it, and only the first call does any work.
    void Decode();
    /// Decodes the picture if nobody has, and gives it away.
    Picture Take();

private:
    std::string file;
    Int2 size = Int2(0);
    std::mutex lock;
    std::string bytes; ///< The file, until it is decoded.
    Picture picture;   ///< The picture from then on, until it is taken.
    std::exception_ptr failure;
};

} // namespace Zorvan
