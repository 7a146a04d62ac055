#include "engine/render/Picture.h"

#include <stdexcept>

#include <SDL_image.h>

namespace Zorvan {

namespace {

using Surface = std::unique_ptr<SDL_Surface, decltype(&SDL_FreeSurface)>;

/// Files begin with the highest row.
void CopyRows(const std::uint8_t* from, std::ptrdiff_t fromPitch, std::uint8_t* to, std::ptrdiff_t toPitch, Int2 size) {
    for (int y = 0; y < size.y; ++y)
        std::copy_n(from + (size.y - 1 - y) * fromPitch, size.x * sizeof(Picture::Pixel), to + y * toPitch);
}

} // namespace

Picture Picture::Load(const std::string& file) {
    const Surface loaded(IMG_Load(file.c_str()), &SDL_FreeSurface);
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
