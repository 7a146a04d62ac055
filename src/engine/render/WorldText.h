#pragma once

#include <string>

#include "engine/render/Font.h"
#include "engine/render/Renderer.h"

namespace Zorvan {

/// A text that stands in the scene: damage numbers, names above heads. The node is its middle.
class WorldText final : public Renderer {
    ZORVAN_CLASS(WorldText, Renderer)
public:
    WorldText();

    const std::string& GetText() const { return text; }
    void SetText(std::string value) { text = std::move(value); }
    Color GetColor() const { return color; }
    void SetColor(const Color& value) { color = value; }
    void SetOutlineColor(const Color& value) { outlineColor = value; }
    /// Returns the height of the letters in units of the scene.
    float GetSize() const { return size; }
    void SetSize(float value) { size = value; }

    void Paint(Painter& painter) override;
    Rect GetBounds() const override;

private:
    std::string text;
    Color color, outlineColor = Color{0, 0, 0, 1};
    float size = 0.4f;
    /// The width of the outline as a share of the size.
    float outline = 0.08f;
    Ptr<Font> font;
};

} // namespace Zorvan
