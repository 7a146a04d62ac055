#pragma once

#include "engine/render/Renderer.h"

namespace Zorvan {

/// A piece of user interface that stands in the world and moves with its node: the health bar over a beast, the gauge
/// of a turret. It is drawn in the sorting layer "Widget", without light, and catches no pointer. Its elements are laid
/// out in pixels like those of any canvas; they should stay inside its rectangle, by which the camera looks for it.
class WorldCanvas final : public Renderer {
    ZORVAN_CLASS(WorldCanvas, Renderer)
public:
    WorldCanvas();

    /// Returns the pixels of the screen for one of the canvas when it was drawn last, in quarters: letters are made for
    /// this scale.
    float GetScale() const { return scale; }

    /// Gives the node the scale that makes `pixelsPerUnit` of its pixels one unit of the world.
    void OnEnable() override;
    void Paint(Painter& painter) override;
    Rect GetBounds() const override;

private:
    float pixelsPerUnit = 72;
    float scale = 1;
};

} // namespace Zorvan
