#pragma once

#include "engine/render/Sprite.h"
#include "engine/scene/Component.h"

namespace Zorvan {

/// A window through which others are seen: a renderer that names a mask is shown only inside the mask's sprite,
/// wherever that is moved. The mask itself is not seen.
class Mask final : public Component {
    ZORVAN_CLASS(Mask, Component)
public:
    /// Returns the sprite, or null for a plain rectangle.
    Sprite* GetSprite() const { return sprite; }
    /// Returns the size in units of the scene, which is the sprite's own unless another one was set.
    Vec2 GetSize() const;
    void SetSize(Vec2 value) { size = value; }

    /// Gives two rows of numbers that turn a place of the world into one in the sprite, from 0 to 1.
    void GetWindow(Vec4& x, Vec4& y) const;

private:
    Ptr<Sprite> sprite;
    Vec2 size = Vec2(0);
};

} // namespace Zorvan
