#include "engine/render/BandRenderer.h"

#include "engine/core/Describe.h"
#include "engine/render/Painter.h"
#include "engine/render/Texture.h"

namespace Zorvan {

ZORVAN_FIELDS(BandRenderer, startWidth, endWidth, startColor, endColor);

namespace {

struct Point {
    Vec2 position;
    float along;
};
std::vector<Point> points;

} // namespace

void BandRenderer::AddPoint(Vec2 position, float along) {
    if (points.empty() || !SamePlace(points.back().position, position)) points.push_back({position, along});
}

void BandRenderer::PaintBand(Painter& painter) const {
    static Quads quads;
    quads.Clear();
    Vertex left, right;
    for (std::size_t i = 0; i < points.size() && points.size() > 1; ++i) {
        const auto [position, along] = points[i];
        const Vec2 before = Normalized(position - points[i > 0 ? i - 1 : 0].position);
        const Vec2 behind = Normalized(points[std::min(i + 1, points.size() - 1)].position - position);
        // Each point gets one corner on each side. Where the band bends, the corners are further from the point, so
        // that the band does not get narrower. The lower limit of `turn` keeps them from going too far at sharp bends.
        Vec2 way = Normalized(before + behind);
        if (way == Vec2(0)) way = before;
        const float turn = std::max(Dot(way, i > 0 ? before : behind), 0.4f);
        const Vec2 side = Vec2(-way.y, way.x) * (Lerp(startWidth, endWidth, along) / 2 / turn);
        const Color color = Lerp(startColor, endColor, along);
        const Vertex nextLeft{position + side, Vec2(along, 1), color};
        const Vertex nextRight{position - side, Vec2(along, 0), color};
        if (i > 0)
            for (const Vertex& corner : {left, nextLeft, nextRight, right}) quads.vertices.push_back(corner);
        left = nextLeft;
        right = nextRight;
    }
    points.clear();
    const Material* material = GetMaterialInUse();
    const Texture* texture = material ? material->GetTexture() : nullptr;
    painter.SetTransform(Mat4(1));
    painter.Draw(quads, texture ? texture : &Texture::GetBand());
}

Rect BandRenderer::GetBandBounds(Vec2 low, Vec2 high) const {
    const float width = std::max(startWidth, endWidth);
    return {low.x - width, low.y - width, high.x - low.x + 2 * width, high.y - low.y + 2 * width};
}

} // namespace Zorvan
