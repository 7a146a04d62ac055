#pragma once

#include "engine/core/Values.h"
#include "engine/render/Renderer.h"
#include "engine/scene/PictureShower.h"

namespace Zorvan {

/// How a sprite fills a size that is not its own.
enum class SpriteFill {
    Stretch,
    /// Its borders keep their size.
    Slice,
    /// It is repeated, side by side or like the cells of a honeycomb.
    Tile,
    Honeycomb,
};

/// Shows a sprite at its node.
class SpriteRenderer final : public Renderer, public PictureShower {
    ZORVAN_CLASS(SpriteRenderer, Renderer)
public:
    Sprite* GetSprite() const { return sprite; }
    void SetSprite(Sprite* value) { sprite = value; }
    Color GetColor() const { return color; }
    void SetColor(const Color& value) { color = value; }
    /// Returns true if the sprite is mirrored left to right.
    bool IsFlippedX() const { return isFlippedX; }
    void SetFlippedX(bool value) { isFlippedX = value; }
    /// Returns true if the sprite is mirrored top to bottom.
    bool IsFlippedY() const { return isFlippedY; }
    void SetFlippedY(bool value) { isFlippedY = value; }
    /// Returns the size in units of the scene, which is the sprite's own unless another one was set.
    Vec2 GetSize() const;
    void SetSize(Vec2 value) { size = value; }
    void SetFill(SpriteFill value) { fill = value; }

    void Paint(Painter& painter) override;
    Rect GetBounds() const override;

private:
    Ptr<Sprite> sprite;
    Color color;
    Vec2 size = Vec2(0);
    SpriteFill fill = SpriteFill::Stretch;
    bool isFlippedX = false, isFlippedY = false;

    Rect GetPlace() const;
    Mat4 GetFlippedMatrix() const;
};

} // namespace Zorvan
