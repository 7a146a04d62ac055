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
    Ptr<Sprite> sprite;
    Color color;
    SpriteFill fill = SpriteFill::Stretch;
    /// Mirrors the sprite left to right.
    bool isFlippedX = false;
    /// Mirrors the sprite top to bottom.
    bool isFlippedY = false;

    /// Returns the size in units of the scene, which is the sprite's own unless another one was set.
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
