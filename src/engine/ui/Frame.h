#pragma once

#include <vector>

#include "engine/core/Values.h"
#include "engine/render/Picture.h"
#include "engine/render/Sprite.h"

namespace Zorvan {

/// A sprite that is drawn from a description instead of a file: the frames of panels, buttons and gauges. Lines run
/// around it from the outside inwards, what is left is the ground; the borders keep their size in any rectangle.
///
///     {"type": "Frame", "corner": 8, "lines": [{"width": 2, "color": "#c9a15a", "fade": 0.5}], "ground": "#3a291d"}
class Frame final : public Sprite {
    ZORVAN_CLASS(Frame, Sprite)
public:
    /// A line around the frame. Towards the lower edge its color gets darker by the share that it fades, or brighter
    /// below 0.
    struct Line {
        float width = 1;
        Color color;
        float fade = 0;
        static void Describe(RecordBuilder<Line>& record);
    };

    void OnLoaded() override;

private:
    /// The size of the corners, in pixels, and whether they are cut off straight instead of round.
    float corner = 6;
    bool isCut = false;
    std::vector<Line> lines;
    Color ground = {0, 0, 0, 0};
    float groundFade = 0;
    /// How far the edges darken the ground, and how much.
    float shadowWidth = 0, shadow = 0.5f;

    Picture Draw(int size) const;
    /// Returns how far a point lies inside the edge, or a number below 0 outside.
    float FindDepth(Vec2 point, float size) const;
    Color FindColor(float depth, float height) const;
};

} // namespace Zorvan
