#pragma once

#include <algorithm>
#include <span>
#include <vector>

#include "engine/render/BandRenderer.h"

namespace Zorvan {

/// Draws a band through its points. The texture of the material is stretched once over the whole length.
class LineRenderer final : public BandRenderer {
    ZORVAN_CLASS(LineRenderer, BandRenderer)
public:
    LineRenderer() : BandRenderer(1, 1, Color()) {}

    int GetPointCount() const { return static_cast<int>(points.size()); }
    void SetPointCount(int value) { points.resize(static_cast<std::size_t>(std::max(value, 0)), Vec3(0)); }
    /// Reserves memory for this many points, so that a growing line allocates memory only once.
    void ReservePoints(int value) { points.reserve(static_cast<std::size_t>(value)); }
    Vec3 GetPoint(int index) const { return points.at(static_cast<std::size_t>(index)); }
    void SetPoint(int index, Vec3 value) { points.at(static_cast<std::size_t>(index)) = value; }
    void SetPoints(std::span<const Vec3> value) { points.assign(value.begin(), value.end()); }

    void Paint(Painter& painter) override;
    Rect GetBounds() const override;

private:
    std::vector<Vec3> points;
    /// True if the points are world coordinates, false if they are local coordinates of the node.
    bool isInWorld = true;

    Vec2 GetWorldPoint(std::size_t index) const;
};

} // namespace Zorvan
