#include "engine/ui/Frame.h"

#include <algorithm>
#include <cmath>

#include "engine/core/Describe.h"
#include "engine/render/Texture.h"

namespace Zorvan {

ZORVAN_DESCRIBE(Frame) {
    ZORVAN_OPTIONAL(corner);
    type.Field("cut", &Frame::isCut);
    ZORVAN_OPTIONAL(lines, ground, groundFade, shadowWidth, shadow);
}

ZORVAN_RECORD(Frame::Line, width, color, fade);

namespace {

/// The width and height of the area inside the edges of a frame's picture, in pixels. Large enough for a smooth
/// gradient.
constexpr int GroundSize = 24;

/// Returns a color that is darkened by the fraction `fade` at the lower edge (`height` 0) and unchanged at the upper
/// edge (`height` 1).
Color Fade(const Color& color, float fade, float height) {
    return (color * (1 - fade * (1 - height))).WithAlpha(color.a);
}

} // namespace

void Frame::OnLoaded() {
    float edge = shadowWidth;
    for (const Line& line : lines) edge += line.width;
    edge = std::ceil(std::max(edge, corner));
    const int size = 2 * static_cast<int>(edge) + GroundSize;
    texture = new Texture(Int2(size), [this, size] { return Draw(size); });
    Assets::Add(GetPath() + "#picture", *texture);
    rect = texture->GetRect();
    border = {edge, edge, edge, edge};
}

float Frame::FindDepth(Vec2 point, float size) const {
    const Vec2 toEdge = glm::min(point, Vec2(size) - point), inCorner = Vec2(corner) - toEdge;
    if (inCorner.x <= 0 || inCorner.y <= 0) return std::min(toEdge.x, toEdge.y);
    if (!isCut) return corner - Length(inCorner);
    return std::min({toEdge.x, toEdge.y, (toEdge.x + toEdge.y - corner) / std::sqrt(2.0f)});
}

Color Frame::FindColor(float depth, float height) const {
    for (const Line& line : lines) {
        if (depth < line.width) return Fade(line.color, line.fade, height);
        depth -= line.width;
    }
    const Color color = Fade(ground, groundFade, height);
    const float darkness = shadowWidth > 0 ? shadow * Clamp01(1 - depth / shadowWidth) : 0;
    return (color * (1 - darkness * darkness)).WithAlpha(color.a);
}

Picture Frame::Draw(int size) const {
    // The color of each pixel is the mean of 4 x 4 points inside it, which makes round edges smooth. The right half
    // mirrors the left one.
    constexpr int Points = 4;
    Picture picture{Int2(size)};
    for (int y = 0; y < size; ++y)
        for (int x = 0; x < size / 2; ++x) {
            Color sum{0, 0, 0, 0};
            for (int i = 0; i < Points * Points; ++i) {
                const Vec2 point = Vec2(x, y) + (Vec2(i % Points, i / Points) + 0.5f) / static_cast<float>(Points);
                const float depth = FindDepth(point, static_cast<float>(size));
                if (depth < 0) continue;
                const Color color = FindColor(depth, point.y / static_cast<float>(size));
                sum = sum + (color * color.a).WithAlpha(color.a);
            }
            if (sum.a <= 0) continue;
            auto byte = [](float value) { return static_cast<std::uint8_t>(RoundToInt(Clamp01(value) * 255)); };
            picture.At(x, y) = {byte(sum.r / sum.a), byte(sum.g / sum.a), byte(sum.b / sum.a),
                                byte(sum.a / (Points * Points))};
            picture.At(size - 1 - x, y) = picture.At(x, y);
        }
    return picture;
}

} // namespace Zorvan
