#pragma once

#include "engine/content/Assets.h"
#include "engine/core/Math.h"

namespace Zorvan {

class Texture;
template<class R> class RecordBuilder;

/// A picture as things in the scene show it: a part of a texture, with the point at which it is held and its scale.
/// A texture is itself the sprite that shows all of it, so content may name a picture file wherever a sprite is wanted.
class Sprite : public Asset {
    ZORVAN_CLASS(Sprite, Asset)
public:
    static constexpr float DefaultPixelsPerUnit = 72;

    /// Widths of the edges that keep their size when the sprite is stretched, in pixels.
    struct Border {
        float left = 0, bottom = 0, right = 0, top = 0;
        bool operator==(const Border&) const = default;
        static void Describe(RecordBuilder<Border>& record);
    };

    /// The point that lies at the node, as shares of width and height from the lower left corner.
    Vec2 pivot = Vec2(0.5f);
    float pixelsPerUnit = DefaultPixelsPerUnit;
    Border border;

    /// Takes a part of a texture, in pixels from its lower left corner. It is held and scaled as the whole is.
    Sprite(Texture& texture, const Rect& rect);

    Texture& GetTexture() const;
    /// Returns the part of the texture, in pixels from its lower left corner.
    const Rect& GetRect() const { return rect; }
    /// Returns the size in units of the scene.
    Vec2 GetSize() const { return rect.GetSize() / pixelsPerUnit; }

    /// Returns the part of the texture in its own coordinates, from (0, 0) at the lower left to (1, 1).
    Rect GetTextureRect() const;
    /// Returns where the sprite lies among the pages that hold all pictures; see Pages. Its file is brought there when
    /// it is drawn for the first time.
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
