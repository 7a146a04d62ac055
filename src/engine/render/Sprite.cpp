/*
 * Converts the pixel rectangle of a sprite to texture coordinates and then to a place in Pages,
 * which GetPagePart stores once it is known.
 */
#include "engine/render/Sprite.h"

#include "engine/core/Describe.h"
#include "engine/render/Texture.h"

namespace Zorvan {

ZORVAN_REGISTER(Sprite);

void Sprite::Border::Describe(RecordBuilder<Border>& record) {
    record.Field("left", &Border::left);
    record.Field("bottom", &Border::bottom);
    record.Field("right", &Border::right);
    record.Field("top", &Border::top);
    // A single number sets all four edges, so 4 gives {4, 4, 4, 4}.
    record.Short([](const Data& from, Border& to) {
        const auto width = static_cast<float>(from.AsReal());
        to = {width, width, width, width};
        return from.IsNumber();
    });
}

Sprite::Sprite(Texture& texture, const Rect& rect)
    : pivot(texture.pivot), pixelsPerUnit(texture.pixelsPerUnit), texture(&texture), rect(rect) {}

Texture& Sprite::GetTexture() const { return *texture; }

Rect Sprite::GetTextureRect() const {
    const Vec2 size(texture->GetPixelSize());
    return {rect.x / size.x, rect.y / size.y, rect.width / size.x, rect.height / size.y};
}

// Calling GetPagePart on the texture moves the whole picture to its page first, if necessary. If
// that lies at x = 0.5 with width 0.25, a part starting at 0.25 gets x = 0.5 + 0.25 * 0.25 =
// 0.5625.
void Sprite::FindPagePart() const {
    if (texture == this) return texture->MoveToPage();
    const Rect &whole = texture->GetPagePart(), part = GetTextureRect();
    pagePart = {whole.x + part.x * whole.width, whole.y + part.y * whole.height, part.width * whole.width,
                part.height * whole.height};
}

} // namespace Zorvan
