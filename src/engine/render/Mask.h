#pragma once

#include "engine/render/Sprite.h"
#include "engine/scene/Component.h"

namespace Zorvan {

/// An invisible shape that limits renderers: a renderer that refers to a mask is drawn only inside the shape. The
/// shape is that of the mask's sprite, or a rectangle if there is no sprite. A mask on an inactive node limits nothing.
class Mask final : public Component {
    ZORVAN_CLASS(Mask, Component)
public:
    /// Returns the sprite, or null if the mask is a rectangle.
    Sprite* GetSprite() const { return sprite; }
    /// Returns the size in units of the scene. If no size was set, this is the size of the sprite, or (1, 1) without a
    /// sprite.
    Vec2 GetSize() const;
    void SetSize(Vec2 value) { size = value; }

    /// Calculates two vectors that convert a position in the world to coordinates in the mask, from (0, 0) to (1, 1).
    /// The horizontal coordinate is the dot product of `x` and (world.x, world.y, 1, 0). The vertical one is the same
    /// with `y`.
    void GetWindow(Vec4& x, Vec4& y) const;

private:
    Ptr<Sprite> sprite;
    Vec2 size = Vec2(0);
};

} // namespace Zorvan
