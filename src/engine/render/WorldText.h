#pragma once

#include <string>

#include "engine/render/Font.h"
#include "engine/render/Renderer.h"

namespace Zorvan {

/// A text in the scene, such as a damage number or a name above a head. Its center is the position of the node.
class WorldText final : public Renderer {
    ZORVAN_CLASS(WorldText, Renderer)
public:
    std::string text;
    Color color, outlineColor = Color{0, 0, 0, 1};
    /// The height of the letters in units of the scene.
    float size = 0.4f;

    WorldText();

    void Paint(Painter& painter) override;
    Rect GetBounds() const override;

private:
    /// The width of the outline as a fraction of `size`.
    float outline = 0.08f;
    Ptr<Font> font;
};

} // namespace Zorvan
