#pragma once

#include <vector>

#include "engine/core/Values.h"
#include "engine/render/Picture.h"
#include "engine/render/Sprite.h"

namespace Zorvan {

/// A sprite for panels, buttons and gauges that is drawn from a description instead of a picture file. The description
/// lists the lines around the edge, from the outside to the inside, and sets the color of the ground inside these
/// lines. The edges keep their width when the sprite is stretched.
///
///     {"type": "Frame", "corner": 8, "lines": [{"width": 2, "color": "#c9a15a", "fade": 0.5}], "ground": "#3a291d"}
class Frame final : public Sprite {
    ZORVAN_CLASS(Frame, Sprite)
public:
    /// A line around the frame. `fade` is how much darker the line gets towards the lower edge of the frame, from 0 to
    /// 1. A negative value makes the line brighter.
    struct Line {
        float width = 1;
        Color color;
        float fade = 0;
        static void Describe(RecordBuilder<Line>& record);
    };

    void OnLoaded() override;

private:
    /// The size of the corners in pixels.
    float corner = 6;
    /// If true, the corners are cut off straight. If false, they are round.
    bool isCut = false;
    std::vector<Line> lines;
    Color ground = {0, 0, 0, 0};
    float groundFade = 0;
    /// The shadow that the lines cast on the area inside them. `shadowWidth` is its width in pixels, and `shadow` its
    /// strength from 0 to 1.
    float shadowWidth = 0, shadow = 0.5f;

    Picture Draw(int size) const;
    /// Returns the distance in pixels from a point to the edge of a frame that is `size` pixels wide and high. The
    /// result is negative if the point is outside.
    float FindDepth(Vec2 point, float size) const;
    Color FindColor(float depth, float height) const;
};

} // namespace Zorvan
