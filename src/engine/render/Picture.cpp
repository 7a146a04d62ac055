#include "engine/render/Picture.h"

#include <filesystem>
#include <fstream>
#include <memory>
#include <stdexcept>
#include <string_view>
#include <utility>

#include <SDL_image.h>

namespace Zorvan {

namespace {

using Surface = std::unique_ptr<SDL_Surface, decltype(&SDL_FreeSurface)>;

/// Copies a picture and reverses the order of its rows, because files begin with the highest row.
void CopyRows(const std::uint8_t* from, std::ptrdiff_t fromPitch, std::uint8_t* to, std::ptrdiff_t toPitch, Int2 size) {
    for (int y = 0; y < size.y; ++y)
        std::copy_n(from + (size.y - 1 - y) * fromPitch, size.x * sizeof(Picture::Pixel), to + y * toPitch);
}

/// Returns the content of a file, or an empty string if it cannot be read.
std::string ReadWhole(const std::string& file) {
    std::error_code error;
    const std::uintmax_t length = std::filesystem::file_size(file, error);
    std::string bytes(error ? 0 : length, '\0');
    if (!std::ifstream(file, std::ios::binary).read(bytes.data(), std::ssize(bytes))) bytes.clear();
    return bytes;
}

constexpr std::string_view PngSignature = "\x89PNG", JpegSignature = "\xFF\xD8";

/// Reads a big-endian number.
std::size_t ReadNumber(std::string_view bytes) {
    std::size_t number = 0;
    for (const char byte : bytes) number = number << 8 | static_cast<std::uint8_t>(byte);
    return number;
}

/// Returns true if a PNG file ends before its last chunk. The decoder would never finish such a file.
bool IsCutOffPng(std::string_view bytes) {
    constexpr std::size_t FirstChunk = 8, ChunkFrame = 12; // ChunkFrame is the size of an empty chunk
    if (!bytes.starts_with(PngSignature)) return false;
    for (std::size_t at = FirstChunk; at + ChunkFrame <= bytes.size();) {
        if (bytes.substr(at + 4, 4) == "IEND") return false;
        at += ChunkFrame + ReadNumber(bytes.substr(at, 4));
    }
    return true;
}

/// Returns the size in pixels from the header of a PNG or JPEG file, or 0 if there is none.
Int2 ReadSize(std::string_view bytes) {
    const auto number = [&](std::size_t at, std::size_t length) { return ReadNumber(bytes.substr(at, length)); };
    if (bytes.starts_with(PngSignature) && bytes.size() >= 24 && bytes.substr(12, 4) == "IHDR")
        return {number(16, 4), number(20, 4)};
    if (!bytes.starts_with(JpegSignature)) return Int2(0);
    // A JPEG file consists of segments, which begin with a marker and their length. The segment whose marker is in the
    // following range contains the size.
    constexpr std::size_t BaselineFrame = 0xFFC0, ProgressiveFrame = 0xFFC2;
    for (std::size_t at = JpegSignature.size(); at + 9 <= bytes.size(); at += 2 + number(at + 2, 2)) {
        if (const std::size_t marker = number(at, 2); marker >= BaselineFrame && marker <= ProgressiveFrame)
            return {number(at + 7, 2), number(at + 5, 2)};
    }
    return Int2(0);
}

Picture DecodePixels(const std::string& file, std::string_view coded) {
    const Surface loaded(IMG_Load_RW(SDL_RWFromConstMem(coded.data(), static_cast<int>(coded.size())), true),
                         &SDL_FreeSurface);
    if (!loaded) throw std::runtime_error(file + ": not a picture that can be read (" + IMG_GetError() + ")");
    const Surface surface(SDL_ConvertSurfaceFormat(loaded.get(), SDL_PIXELFORMAT_RGBA32, 0), &SDL_FreeSurface);
    if (!surface) throw std::runtime_error(file + ": " + SDL_GetError());
    Picture picture(Int2(surface->w, surface->h));
    CopyRows(static_cast<const std::uint8_t*>(surface->pixels), surface->pitch,
             reinterpret_cast<std::uint8_t*>(picture.GetData()),
             static_cast<std::ptrdiff_t>(surface->w * sizeof(Picture::Pixel)), picture.GetSize());
    return picture;
}

} // namespace

PictureFile::PictureFile(std::string path) : file(std::move(path)) {
    // Initialises the decoders once, before any thread decodes a picture. Otherwise several threads could do it at the
    // same time.
    [[maybe_unused]] static const int decoders = IMG_Init(IMG_INIT_PNG | IMG_INIT_JPG);
    bytes = ReadWhole(file);
    if (bytes.empty() || IsCutOffPng(bytes))
        throw std::runtime_error(file + ": not a picture that can be read (it is empty or breaks off)");
    size = ReadSize(bytes);
    if (size.x > 0 && size.y > 0) return;
    picture = Take();
    size = picture.GetSize();
}

void PictureFile::Decode() {
    const std::lock_guard guard(lock);
    const std::string coded = std::exchange(bytes, {});
    if (coded.empty()) return;
    try {
        picture = DecodePixels(file, coded);
    } catch (...) {
        failure = std::current_exception();
    }
}

Picture PictureFile::Take() {
    Decode();
    const std::lock_guard guard(lock);
    if (failure) std::rethrow_exception(failure);
    return std::exchange(picture, {});
}

Picture Picture::Load(const std::string& file) { return PictureFile(file).Take(); }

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
