#include "engine/render/Quads.h"

#include <array>

#include "engine/render/Sprite.h"

namespace Zorvan {

void Quads::Add(const Rect& place, const Rect& texture, const Color& color) {
    const float right = texture.GetRight(), top = texture.GetTop();
    vertices.push_back({Vec2(place.x, place.GetTop()), Vec2(texture.x, top), color});
    vertices.push_back({Vec2(place.GetRight(), place.GetTop()), Vec2(right, top), color});
    vertices.push_back({Vec2(place.GetRight(), place.y), Vec2(right, texture.y), color});
    vertices.push_back({Vec2(place.x, place.y), Vec2(texture.x, texture.y), color});
}

namespace {

/// A sliced sprite has three parts along each axis: border, middle and border. These are the four positions at which
/// the parts begin and end on one axis: `place` in the rectangle that the sprite fills, and `texture` in the texture.
struct Cuts {
    std::array<float, 4> place, texture;

    Cuts(float begin, float length, float textureBegin, float textureLength, float pixels, float low, float high,
         float scale) {
        // If there is no room for both borders, both are scaled down.
        const float borders = (low + high) * scale;
        const float fitted = borders > length && borders > 0 ? scale * length / borders : scale;
        place = {begin, begin + low * fitted, begin + length - high * fitted, begin + length};
        const float pixel = textureLength / pixels;
        texture = {textureBegin, textureBegin + low * pixel, textureBegin + textureLength - high * pixel,
                   textureBegin + textureLength};
    }
};

} // namespace

void Quads::AddSliced(const Sprite& sprite, const Rect& place, float scale, const Color& color, bool withMiddle) {
    const Rect texture = sprite.GetTextureRect();
    const Sprite::Border& border = sprite.border;
    const Cuts x(place.x, place.width, texture.x, texture.width, sprite.GetRect().width, border.left, border.right,
                 scale);
    const Cuts y(place.y, place.height, texture.y, texture.height, sprite.GetRect().height, border.bottom, border.top,
                 scale);
    for (std::size_t row = 0; row < 3; ++row)
        for (std::size_t column = 0; column < 3; ++column) {
            const Rect part{x.place[column], y.place[row], x.place[column + 1] - x.place[column],
                            y.place[row + 1] - y.place[row]};
            if (part.width <= 0 || part.height <= 0 || (row == 1 && column == 1 && !withMiddle)) continue;
            Add(part,
                {x.texture[column], y.texture[row], x.texture[column + 1] - x.texture[column],
                 y.texture[row + 1] - y.texture[row]},
                color);
        }
}

void Quads::AddTiled(const Sprite& sprite, const Rect& place, float scale, const Color& color, bool isHoneycomb) {
    const Vec2 tile = sprite.GetRect().GetSize() * scale;
    if (tile.x <= 0 || tile.y <= 0) return;
    const Rect texture = sprite.GetTextureRect();
    const float step = isHoneycomb ? tile.x * 3 / 4 : tile.x;
    int column = 0;
    for (float x = isHoneycomb ? -tile.x / 4 : 0; x < place.width - 0.001f * tile.x; x += step, ++column)
        for (float y = isHoneycomb && column % 2 ? -tile.y / 2 : 0; y < place.height - 0.001f * tile.y; y += tile.y) {
            // Cuts off the part of this tile that is outside of `place`.
            const Vec2 low = glm::max(Vec2(x, y), Vec2(0)), high = glm::min(Vec2(x, y) + tile, place.GetSize());
            const Vec2 begin = (low - Vec2(x, y)) / tile, share = (high - low) / tile;
            Add({place.x + low.x, place.y + low.y, high.x - low.x, high.y - low.y},
                {texture.x + begin.x * texture.width, texture.y + begin.y * texture.height, texture.width * share.x,
                 texture.height * share.y},
                color);
        }
}

} // namespace Zorvan
