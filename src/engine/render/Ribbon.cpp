/*
 * Turns a row of points into connected quads and draws them in world coordinates. Add drops
 * repeated points, which would have no direction between them. Paint computes a left and a right
 * corner at each point and joins them to the previous pair.
 */
#include "engine/render/Ribbon.h"

#include "engine/render/Material.h"
#include "engine/render/Painter.h"
#include "engine/render/Texture.h"

namespace Zorvan {

void Ribbon::Add(const Point& point) {
    if (points.empty() || !SamePlace(points.back().position, point.position)) points.push_back(point);
}

void Ribbon::Paint(Painter& painter, const Material* material) const {
    static Quads quads;
    quads.Clear();
    Vertex left, right;
    for (std::size_t i = 0; i < points.size() && points.size() > 1; ++i) {
        const Point& point = points[i];
        const Vec2 before = Normalized(point.position - points[i > 0 ? i - 1 : 0].position);
        const Vec2 behind = Normalized(points[std::min(i + 1, points.size() - 1)].position - point.position);
        // The corners lie on the line that halves the bend; where it is sharp they do not reach out for ever.
        Vec2 way = Normalized(before + behind);
        // The band turns straight back here, so both directions cancel out.
        if (way == Vec2(0)) way = before;
        // This is the cosine of half the bend. Dividing by it keeps the width even: a right angle
        // gives 0.71, so the corner lies 0.71 widths from the point instead of 0.5. The limit of
        // 0.4 allows at most 1.25 widths.
        const float turn = std::max(Dot(way, i > 0 ? before : behind), 0.4f);
        const Vec2 side = Vec2(-way.y, way.x) * (point.width / 2 / turn);
        const Vertex nextLeft{point.position + side, Vec2(point.along, 1), point.color};
        const Vertex nextRight{point.position - side, Vec2(point.along, 0), point.color};
        if (i > 0)
            for (const Vertex& corner : {left, nextLeft, nextRight, right}) quads.vertices.push_back(corner);
        left = nextLeft;
        right = nextRight;
    }
    const Texture* texture = material ? material->GetTexture() : nullptr;
    painter.SetTransform(Mat4(1));
    painter.Draw(quads, texture ? texture : &Texture::GetBand());
}

Rect Ribbon::BoundsOf(Vec2 low, Vec2 high, float width) {
    return {low.x - width, low.y - width, high.x - low.x + 2 * width, high.y - low.y + 2 * width};
}

} // namespace Zorvan
