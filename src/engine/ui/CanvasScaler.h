#pragma once

#include "engine/scene/Component.h"

namespace Zorvan {

/// Sits beside a canvas and lets it grow and shrink with the screen, as if the screen always had the reference size.
class CanvasScaler final : public Component {
    ZORVAN_CLASS(CanvasScaler, Component)
public:
    Vec2 GetReferenceSize() const { return referenceSize; }
    void SetReferenceSize(Vec2 value) { referenceSize = value; }
    /// 0 follows the width of the screen, 1 its height, what lies between weighs both.
    float GetMatch() const { return match; }
    void SetMatch(float value) { match = value; }

    /// Pixels for one unit on a screen of this size.
    float FindScale(Vec2 screenSize) const;

private:
    Vec2 referenceSize = Vec2(1280, 720);
    float match = 0.5f;
};

} // namespace Zorvan
