#pragma once

#include <span>
#include <vector>

#include "engine/render/Renderer.h"

namespace Zorvan {

/// Draws a band along points. Width and colour change evenly from the first point to the last, and the texture of the
/// material is laid once over the whole length.
class LineRenderer final : public Renderer {
    ZORVAN_CLASS(LineRenderer, Renderer)
public:
    int GetPointCount() const { return static_cast<int>(points.size()); }
    void SetPointCount(int value) { points.resize(static_cast<std::size_t>(std::max(value, 0)), Vec3(0)); }
    Vec3 GetPoint(int index) const { return points.at(static_cast<std::size_t>(index)); }
    void SetPoint(int index, Vec3 value) { points.at(static_cast<std::size_t>(index)) = value; }
    void SetPoints(std::span<const Vec3> value) { points.assign(value.begin(), value.end()); }

    float GetStartWidth() const { return startWidth; }
    void SetStartWidth(float value) { startWidth = value; }
    float GetEndWidth() const { return endWidth; }
    void SetEndWidth(float value) { endWidth = value; }
    Color GetStartColor() const { return startColor; }
    void SetStartColor(const Color& value) { startColor = value; }
    Color GetEndColor() const { return endColor; }
    void SetEndColor(const Color& value) { endColor = value; }

    /// Whether the points are places of the world, or as the node sees them.
    bool IsInWorld() const { return isInWorld; }
    void SetInWorld(bool value) { isInWorld = value; }

    void Paint(Painter& painter) override;
    Rect GetBounds() const override;

private:
    std::vector<Vec3> points;
    float startWidth = 1, endWidth = 1;
    Color startColor, endColor;
    bool isInWorld = true;

    Vec2 GetWorldPoint(std::size_t index) const;
};

} // namespace Zorvan
