#include "engine/render/Texture.h"

#include "engine/core/Describe.h"
#include "engine/render/gl/Pages.h"

namespace Zorvan {

ZORVAN_DESCRIBE(Texture) {}

Texture::Texture(Picture content) : size(content.GetSize()), picture(std::move(content)) {
    texture = this;
    rect = {0, 0, static_cast<float>(size.x), static_cast<float>(size.y)};
}

Texture::Texture(Int2 pixels, const Rect& place) : size(pixels) {
    texture = this;
    rect = {0, 0, static_cast<float>(size.x), static_cast<float>(size.y)};
    pagePart = place;
}

Texture::~Texture() {
    if (pagePart.width > 0) Pages::Remove(pagePart);
}

void Texture::MoveToPage() const {
    pagePart = Pages::Add(picture);
    picture = Picture();
}

// These live as long as the program.

Texture& Texture::GetWhite() {
    static Texture& white = *new Texture(Int2(1), Pages::GetWhite());
    return white;
}

Texture& Texture::GetBand() {
    static Texture& band = *new Texture(Int2(1), Pages::GetBand());
    return band;
}

Texture& Texture::GetSpot() {
    static Texture& spot = *new Texture(Int2(64), Pages::GetSpot());
    return spot;
}

Texture& Texture::GetMissing() {
    static Texture& missing = []() -> Texture& {
        constexpr int size = 32, square = 8;
        Picture checks(Int2(size), {40, 40, 40, 255});
        for (int y = 0; y < size; ++y)
            for (int x = 0; x < size; ++x)
                if ((x / square + y / square) % 2) checks.At(x, y) = {230, 60, 200, 255};
        return *new Texture(std::move(checks));
    }();
    return missing;
}

} // namespace Zorvan
