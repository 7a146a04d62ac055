#pragma once

#include <optional>

#include "engine/scene/Component.h"

namespace Zorvan {

/// Scales the canvas on the same node with the size of the screen. By default, an area of the reference size always
/// fits the screen. If the screen has another aspect ratio, there is extra space at the sides, or above and below.
class CanvasScaler final : public Component {
    ZORVAN_CLASS(CanvasScaler, Component)
public:
    Vec2 referenceSize = Vec2(1280, 720);
    /// 0 fits the reference width to the screen, 1 the reference height, and values in between are a mixture of both.
    /// Without a value, the smaller of the two scales is used, so that the whole reference size is visible.
    std::optional<float> matchWidthOrHeight;

    /// Returns the size of one unit of the canvas in pixels, for a screen with the given size in pixels.
    float FindScale(Vec2 screenSize) const;
};

} // namespace Zorvan
