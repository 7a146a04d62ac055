/*
 * Turns a sprite or a plain color into quads and shows only the filled share of them. Paint
 * empties a shared mesh, because BuildMesh only appends, and then draws the result with the
 * texture of the shown sprite. BuildMesh first finds the place on the screen. It then adds either
 * a wedge for a radial fill or whole quads, which a horizontal or vertical fill cuts down
 * afterwards.
 */
#include "engine/ui/Image.h"

#include "engine/core/Describe.h"
#include "engine/render/Texture.h"

namespace Zorvan {

ZORVAN_DESCRIBE(Image) {
    ZORVAN_OPTIONAL(sprite, keepsAspect, trims);
    type.Field("fill", &Image::fillMethod);
    ZORVAN_OPTIONAL(fillAmount);
    type.Field("fillReversed", &Image::isFillReversed);
}

Sprite* Image::GetSprite() const { return sprite; }
void Image::SetSprite(Sprite* value) { sprite = value; }
void Image::SetCover(Sprite* value) { cover = value; }
const Sprite* Image::GetShown() const { return cover ? cover.Get() : sprite.Get(); }

void Image::Paint(Painter& painter, float alpha) {
    static Quads mesh;
    mesh.Clear();
    BuildMesh(mesh);
    const Sprite* shown = GetShown();
    PaintMesh(painter, mesh, shown ? &shown->GetTexture() : nullptr, alpha);
}

// Intersects the sprite with the visible area of its texture. A sprite from x = 0 to 64 with
// visible pixels from 10 to 30 gives a part 20 pixels wide. If the two don't overlap, the whole
// sprite is used, so that no negative size gets out.
Rect Image::FindPart(const Sprite& shown) const {
    const Rect& whole = shown.GetRect();
    if (!trims) return whole;
    const Rect& visible = shown.GetTexture().GetVisibleRect();
    const float left = std::max(whole.x, visible.x), right = std::min(whole.GetRight(), visible.GetRight());
    const float bottom = std::max(whole.y, visible.y), top = std::min(whole.GetTop(), visible.GetTop());
    return left < right && bottom < top ? Rect{left, bottom, right - left, top - bottom} : whole;
}

Rect Image::FindTextureRect(const Sprite& shown) const {
    const Rect part = FindPart(shown);
    const Vec2 size(shown.GetTexture().GetPixelSize());
    return {part.x / size.x, part.y / size.y, part.width / size.x, part.height / size.y};
}

Rect Image::FindPlace() const {
    const Rect place = GetUiRect().GetPlacedRect();
    const Sprite* shown = GetShown();
    if (!keepsAspect || !shown) return place;
    const Vec2 picture = FindPart(*shown).GetSize();
    if (picture.x <= 0 || picture.y <= 0) return place;
    // The smaller factor wins, so that both sides fit. A picture of 200 x 100 in a place of 100 x
    // 100 has the factors 0.5 and 1, and becomes 100 x 50, centered.
    const Vec2 size = picture * std::min(place.width / picture.x, place.height / picture.y);
    const Vec2 corner = place.GetCenter() - size / 2.0f;
    return {corner.x, corner.y, size.x, size.y};
}

namespace {

/// Cuts off the parts of all quads that are outside of an area, and changes their texture coordinates accordingly.
void Cut(Quads& mesh, const Rect& area) {
    for (std::size_t i = 0; i < mesh.vertices.size(); i += 4) {
        Vertex* corners = &mesh.vertices[i];
        // Copies, because the loop below overwrites the corners while it still needs their old
        // values. Corners 0 and 2 must be opposite each other.
        const Vertex upperLeft = corners[0], lowerRight = corners[2];
        const Vec2 way = lowerRight.position - upperLeft.position;
        for (int corner = 0; corner < 4; ++corner) {
            Vertex& vertex = corners[corner];
            const Vec2 place = glm::clamp(vertex.position, {area.x, area.y}, {area.GetRight(), area.GetTop()});
            for (int axis : {0, 1})
                if (way[axis] != 0) {
                    // If a quad from x = 0 to 100 is cut at 40, the share is 0.4, and the texture
                    // coordinate moves to 40% of the way too. A quad completely outside the area
                    // shrinks to nothing but stays in the mesh.
                    const float share = (place[axis] - upperLeft.position[axis]) / way[axis];
                    vertex.texture[axis] = Lerp(upperLeft.texture[axis], lowerRight.texture[axis], share);
                }
            vertex.position = place;
        }
    }
}

/// Returns the point at which the hand of a clock crosses the edge of the square from (0, 0) to (1, 1). A `turn` of 0
/// is at the top, and 1 is a whole turn.
Vec2 ClockPoint(float turn, bool isReversed) {
    const float angle = turn * 360 * RadiansPerDegree;
    Vec2 hand(std::sin(angle), std::cos(angle));
    // Brings the longer component to 0.5, which is the distance from the middle to the edge. At a
    // turn of 0.125 both components are equal, so the result is the corner (1, 1).
    hand /= std::max(std::abs(hand.x), std::abs(hand.y)) * 2;
    return {0.5f + (isReversed ? -hand.x : hand.x), 0.5f + hand.y};
}

} // namespace

void Image::AddWedge(Quads& mesh, const Rect& place, const Rect& texture) const {
    auto at = [&](Vec2 share) {
        return Vertex{Vec2(place.x, place.y) + place.GetSize() * share,
                      Vec2(texture.x, texture.y) + texture.GetSize() * share, color};
    };
    const Vertex middle = at(Vec2(0.5f));
    // The visible part is a fan of triangles around the middle. Each triangle ends at the next corner of the picture,
    // and the last one at `fillAmount`.
    float from = 0;
    // The corners lie at odd eighths of a turn, and 1 leads back to the top. A `fillAmount` of 0.5
    // gives triangles up to 0.125, 0.375 and 0.5, and then the loop ends. With 0 nothing is added.
    for (float corner : {0.125f, 0.375f, 0.625f, 0.875f, 1.0f}) {
        const float to = std::min(corner, Clamp01(fillAmount));
        if (to <= from) break;
        const Vertex end = at(ClockPoint(to, isFillReversed));
        // The end is added twice because the mesh consists of quads. The second triangle of each
        // quad thus has no area.
        mesh.vertices.insert(mesh.vertices.end(), {middle, at(ClockPoint(from, isFillReversed)), end, end});
        from = to;
    }
}

void Image::BuildMesh(Quads& mesh) const {
    const Sprite* shown = GetShown();
    const Rect place = FindPlace();
    if (fillMethod == FillMethod::Radial)
        return AddWedge(mesh, place, shown ? FindTextureRect(*shown) : Rect{0, 0, 1, 1});

    if (!shown)
        mesh.Add(place, {0, 0, 1, 1}, color);
    else if (shown->border != Sprite::Border())
        mesh.AddSliced(*shown, place, 1, color);
    else
        mesh.Add(place, FindTextureRect(*shown), color);

    if (fillMethod == FillMethod::None || fillAmount >= 1) return;
    Rect filled = place;
    const bool isHorizontal = fillMethod == FillMethod::Horizontal;
    (isHorizontal ? filled.width : filled.height) *= Clamp01(fillAmount);
    // Only one side has been shortened, so the other difference is 0 and both lines can run. With
    // a width of 100 and a `fillAmount` of 0.3, the area starts 70 further to the right.
    if (isFillReversed) {
        filled.x += place.width - filled.width;
        filled.y += place.height - filled.height;
    }
    Cut(mesh, filled);
}

} // namespace Zorvan
