#pragma once

#include <optional>

#include "engine/scene/Component.h"

namespace Zorvan {

/// Sits beside a canvas and lets it grow and shrink with the screen, so that the reference size always just fits on it.
/// A screen of another shape has room left at its sides, or above and below.
class CanvasScaler final : public Component {
    ZORVAN_CLASS(CanvasScaler, Component)
public:
    Vec2 referenceSize = Vec2(1280, 720);
    /// Fits the reference size by its width alone at 0, by its height alone at 1, and by a blend of both between them.
    /// Without a value the whole of it stays on the screen.
    std::optional<float> matchWidthOrHeight;

    /// Returns the pixels for one unit on a screen of this size.
    float FindScale(Vec2 screenSize) const;
};

} // namespace Zorvan
