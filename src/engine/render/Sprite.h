#pragma once

#include "engine/content/Assets.h"
#include "engine/core/Math.h"

namespace Zorvan {

class Texture;
template<class R> class RecordBuilder;

/// A part of a texture that can be shown in the scene, with a pivot and a scale. Each Texture is also a Sprite that
/// shows the whole texture, so content can use the path of a picture file for a sprite.
class Sprite : public Asset {
    ZORVAN_CLASS(Sprite, Asset)
public:
    static constexpr float DefaultPixelsPerUnit = 72;

    /// The widths in pixels of the edges that keep their size when the sprite is stretched.
    struct Border {
        float left = 0, bottom = 0, right = 0, top = 0;
        bool operator==(const Border&) const = default;
        static void Describe(RecordBuilder<Border>& record);
    };

    /// The point of the sprite that is placed at the node. (0, 0) is the lower left corner, and (1, 1) the upper right
    /// one.
    Vec2 pivot = Vec2(0.5f);
    float pixelsPerUnit = DefaultPixelsPerUnit;
    Border border;

    /// Creates a sprite from a part of a texture, given in pixels from the lower left corner. Pivot and scale are
    /// copied from the texture.
    Sprite(Texture& texture, const Rect& rect);

    Texture& GetTexture() const;
    /// Returns the part of the texture that the sprite shows, in pixels from the lower left corner.
    const Rect& GetRect() const { return rect; }
    /// Returns the size in units of the scene.
    Vec2 GetSize() const { return rect.GetSize() / pixelsPerUnit; }

    /// Returns the part of the texture that the sprite shows, in texture coordinates. Texture coordinates go from (0,
    /// 0) at the lower left corner to (1, 1).
    Rect GetTextureRect() const;
    /// Returns the position of the sprite in Pages, the texture with all pictures. The first call copies the picture
    /// there.
    const Rect& GetPagePart() const {
        if (pagePart.width <= 0) FindPagePart();
        return pagePart;
    }

protected:
    Sprite() = default;

    Ptr<Texture> texture;
    Rect rect;
    mutable Rect pagePart;

private:
    void FindPagePart() const;
};

} // namespace Zorvan
