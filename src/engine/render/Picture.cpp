#include "engine/render/Picture.h"

#include <fstream>
#include <stdexcept>
#include <string_view>

#include <SDL_image.h>

namespace Zorvan {

namespace {

using Surface = std::unique_ptr<SDL_Surface, decltype(&SDL_FreeSurface)>;

/// Files begin with the highest row.
void CopyRows(const std::uint8_t* from, std::ptrdiff_t fromPitch, std::uint8_t* to, std::ptrdiff_t toPitch, Int2 size) {
    for (int y = 0; y < size.y; ++y)
        std::copy_n(from + (size.y - 1 - y) * fromPitch, size.x * sizeof(Picture::Pixel), to + y * toPitch);
}

/// Whether a PNG file stops before its last chunk. The decoder does not notice the end of a file, and would read the
/// same chunk again for ever.
bool IsCutOffPng(std::string_view bytes) {
    constexpr std::string_view Signature = "\x89PNG";
    constexpr std::size_t FirstChunk = 8, ChunkFrame = 12; // length, name and checksum
    if (!bytes.starts_with(Signature)) return false;
    for (std::size_t at = FirstChunk; at + ChunkFrame <= bytes.size();) {
        if (bytes.substr(at + 4, 4) == "IEND") return false;
        std::size_t length = 0;
        for (const char byte : bytes.substr(at, 4)) length = length << 8 | static_cast<std::uint8_t>(byte);
        at += ChunkFrame + length;
    }
    return true;
}

} // namespace

Picture Picture::Load(const std::string& file) {
    std::ifstream stream(file, std::ios::binary);
    const std::string bytes(std::istreambuf_iterator<char>(stream), {});
    if (bytes.empty() || IsCutOffPng(bytes))
        throw std::runtime_error(file + ": not a picture that can be read (it is empty or breaks off)");
    const Surface loaded(IMG_Load_RW(SDL_RWFromConstMem(bytes.data(), static_cast<int>(bytes.size())), true),
                         &SDL_FreeSurface);
    if (!loaded) throw std::runtime_error(file + ": not a picture that can be read (" + IMG_GetError() + ")");
    const Surface surface(SDL_ConvertSurfaceFormat(loaded.get(), SDL_PIXELFORMAT_RGBA32, 0), &SDL_FreeSurface);
    if (!surface) throw std::runtime_error(file + ": " + SDL_GetError());
    Picture picture(Int2(surface->w, surface->h));
    CopyRows(static_cast<const std::uint8_t*>(surface->pixels), surface->pitch,
             reinterpret_cast<std::uint8_t*>(picture.pixels.data()),
             static_cast<std::ptrdiff_t>(picture.size.x * sizeof(Pixel)), picture.size);
    return picture;
}

void Picture::SavePng(const std::string& file) const {
    const Surface surface(SDL_CreateRGBSurfaceWithFormat(0, size.x, size.y, 32, SDL_PIXELFORMAT_RGBA32),
                          &SDL_FreeSurface);
    if (!surface) throw std::runtime_error(file + ": " + SDL_GetError());
    CopyRows(reinterpret_cast<const std::uint8_t*>(pixels.data()), static_cast<std::ptrdiff_t>(size.x * sizeof(Pixel)),
             static_cast<std::uint8_t*>(surface->pixels), surface->pitch, size);
    if (IMG_SavePNG(surface.get(), file.c_str()) != 0)
        throw std::runtime_error(file + ": the picture cannot be written (" + IMG_GetError() + ")");
}

} // namespace Zorvan
