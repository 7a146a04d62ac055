#pragma once

#include "engine/render/Renderer.h"

namespace Zorvan {

/// Draws a soft shadow on the floor below its node.
class Shadow final : public Renderer {
    ZORVAN_CLASS(Shadow, Renderer)
public:
    Shadow();

    void Paint(Painter& painter) override;
    Rect GetBounds() const override;

private:
    Vec2 size = Vec2(1, 0.5f);
    Vec2 offset = Vec2(0);
    float strength = 0.7f;

    Rect GetPlace() const { return {offset.x - size.x / 2, offset.y - size.y / 2, size.x, size.y}; }
};

} // namespace Zorvan
