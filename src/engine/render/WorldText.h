#pragma once

#include <string>

#include "engine/render/Font.h"
#include "engine/render/Renderer.h"

namespace Zorvan {

/// A text that stands in the scene: damage numbers, names above heads. The node is its middle.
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
    /// The width of the outline as a share of the size.
    float outline = 0.08f;
    Ptr<Font> font;
};

} // namespace Zorvan
