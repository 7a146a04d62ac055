/*
 * Computes the size of a mask and the vectors that map world positions into it.
 */
#include "engine/render/Mask.h"

#include <cmath>

#include "engine/core/Describe.h"

namespace Zorvan {

ZORVAN_FIELDS(Mask, sprite, size);

Vec2 Mask::GetSize() const {
    if (size != Vec2(0)) return size;
    return sprite ? sprite->GetSize() : Vec2(1);
}

void Mask::GetWindow(Vec4& x, Vec4& y) const {
    const Mat4 place = GetNode().GetMatrix();
    const Vec2 extent = GetSize(), pivot = sprite ? sprite->pivot : Vec2(0.5f);
    const Vec2 right = Vec2(place[0]) * extent.x, up = Vec2(place[1]) * extent.y;
    const Vec2 corner = Vec2(place[3]) - right * pivot.x - up * pivot.y;
    const float area = right.x * up.y - right.y * up.x;
    if (std::abs(area) < 1e-12f) {
        x = y = Vec4(0, 0, -1, 0); // nothing is inside a mask without area
        return;
    }
    // This inverts the matrix with the columns `right` and `up`. An upright 2 by 4 mask centered
    // on the origin has the area 8 and gets x = (0.5, 0, 0.5, 0), so world x from -1 to 1 becomes
    // 0 to 1.
    x = Vec4(up.y / area, -up.x / area, (up.x * corner.y - up.y * corner.x) / area, 0);
    y = Vec4(-right.y / area, right.x / area, (right.y * corner.x - right.x * corner.y) / area, 0);
}

} // namespace Zorvan
