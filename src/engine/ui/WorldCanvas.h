#pragma once

#include "engine/render/Renderer.h"

namespace Zorvan {

/// A part of the user interface that is placed in the scene and moves with its node, such as the health bar above an
/// enemy. It is drawn in the sorting layer "Widget", is not affected by light and cannot be clicked. Elements should be
/// inside its rectangle, because the canvas is drawn only if a camera sees this rectangle.
class WorldCanvas final : public Renderer {
    ZORVAN_CLASS(WorldCanvas, Renderer)
public:
    WorldCanvas();

    /// Returns how many pixels of the screen one unit of the canvas covers, rounded to a multiple of 0.25. Letters are
    /// drawn for this scale. The value is updated when the canvas is drawn.
    float GetScale() const { return scale; }

    /// Scales the node so that `pixelsPerUnit` units of the canvas are one unit of the world.
    void OnEnable() override;
    void Paint(Painter& painter) override;
    Rect GetBounds() const override;

private:
    float pixelsPerUnit = 72;
    float scale = 1;
};

} // namespace Zorvan
