#pragma once

#include "engine/render/Sprite.h"
#include "engine/scene/Component.h"

namespace Zorvan {

/// Limits other renderers to its own shape. A renderer that refers to a mask is visible only inside the mask's sprite.
/// The mask itself is invisible.
class Mask final : public Component {
    ZORVAN_CLASS(Mask, Component)
public:
    /// Returns the sprite, or null if the mask is a rectangle.
    Sprite* GetSprite() const { return sprite; }
    /// Returns the size in units of the scene. If no size was set, this is the size of the sprite, or (1, 1) without a
    /// sprite.
    Vec2 GetSize() const;
    void SetSize(Vec2 value) { size = value; }

    /// Calculates two vectors that convert a position in the world to a position in the mask, from (0, 0) to (1, 1).
    /// The coordinates in the mask are the dot products of `x` and of `y` with (world.x, world.y, 1, 0).
    void GetWindow(Vec4& x, Vec4& y) const;

private:
    Ptr<Sprite> sprite;
    Vec2 size = Vec2(0);
};

} // namespace Zorvan
