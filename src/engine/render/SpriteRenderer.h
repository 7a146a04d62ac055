#pragma once

#include "engine/core/Values.h"
#include "engine/render/Renderer.h"
#include "engine/scene/PictureShower.h"

namespace Zorvan {

/// How a sprite fills an area whose size differs from that of the sprite.
enum class SpriteFill {
    Stretch,
    /// Stretches the sprite, except for its borders.
    Slice,
    /// Repeats the sprite side by side.
    Tile,
    /// Repeats the sprite, which must be a hexagon, like the cells of a honeycomb.
    Honeycomb,
};

/// Shows a sprite at the position of its node.
class SpriteRenderer final : public Renderer, public PictureShower {
    ZORVAN_CLASS(SpriteRenderer, Renderer)
public:
    Ptr<Sprite> sprite;
    Color color;
    SpriteFill fill = SpriteFill::Stretch;
    /// Mirrors the sprite left to right.
    bool isFlippedX = false;
    /// Mirrors the sprite top to bottom.
    bool isFlippedY = false;

    /// Returns the size in units of the scene. If no size was set, this is the size of the sprite.
    Vec2 GetSize() const;
    void SetSize(Vec2 value) { size = value; }

    void Paint(Painter& painter) override;
    Rect GetBounds() const override;

private:
    Vec2 size = Vec2(0);

    Rect GetPlace() const;
    Mat4 GetFlippedMatrix() const;
};

} // namespace Zorvan
