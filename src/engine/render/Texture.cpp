/*
 * Holds the pixels of a picture until they are needed in Pages. A picture is either given at once
 * or made on the first request by NeedPicture; MoveToPage then copies it to Pages and drops the
 * local pixels. Textures built from a ready place in Pages skip these steps.
 */
#include "engine/render/Texture.h"

#include "engine/core/Describe.h"
#include "engine/core/Log.h"
#include "engine/render/gl/Pages.h"

namespace Zorvan {

ZORVAN_REGISTER(Texture);

namespace {

Rect FindVisibleRect(const Picture& picture) {
    constexpr int FaintestSeen = 16;
    const Int2 size = picture.GetSize();
    // Starts with an inverted rectangle that each visible row widens. If no row is visible, high
    // stays 0, and the swap below yields the whole picture.
    Int2 low = size, high(0);
    for (int y = 0; y < size.y; ++y) {
        int first = 0, end = size.x;
        while (first < end && picture.At(first, y).a < FaintestSeen) ++first;
        while (first < end && picture.At(end - 1, y).a < FaintestSeen) --end;
        if (first == end) continue;
        low = glm::min(low, Int2(first, y));
        high = glm::max(high, Int2(end, y + 1));
    }
    if (high.y == 0) std::swap(low, high);
    const Vec2 corner(low), extent(high - low);
    return {corner.x, corner.y, extent.x, extent.y};
}

} // namespace

Texture::Texture(Int2 pixels, std::function<Picture()> make) : size(pixels), makePicture(std::move(make)) {
    // A texture is its own sprite. FindPagePart recognizes it by this pointer and moves the
    // picture instead of looking up a part.
    texture = this;
    visibleRect = rect = {0, 0, static_cast<float>(size.x), static_cast<float>(size.y)};
}

Texture::Texture(Picture content) : Texture(content.GetSize(), nullptr) {
    picture = std::move(content);
    visibleRect = FindVisibleRect(picture);
}

Texture::Texture(Int2 pixels, const Rect& place) : Texture(pixels, nullptr) { pagePart = place; }

Texture::~Texture() {
    // Without a width, the texture has not been given a place that could be returned.
    if (pagePart.width > 0) Pages::Remove(pagePart);
}

const Rect& Texture::GetVisibleRect() const {
    NeedPicture();
    return visibleRect;
}

void Texture::NeedPicture() const {
    if (!makePicture) return;
    try {
        // The function is cleared before it runs, so a failed load is not repeated. The picture
        // then stays empty, and visibleRect keeps covering the full size.
        picture = std::exchange(makePicture, nullptr)();
    } catch (const std::exception& error) {
        Log::Error(error.what());
    }
    if (!picture.IsEmpty()) visibleRect = FindVisibleRect(picture);
}

// The visible rectangle must be found before the pixels are dropped, which NeedPicture does for
// pictures that are made late.
void Texture::MoveToPage() const {
    NeedPicture();
    pagePart = Pages::Add(picture);
    picture = Picture();
}

// The following textures are never freed.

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
