#include "engine/physics/Outline.h"

#include <algorithm>

#include <box2d/b2_distance.h>

namespace Zorvan {

namespace {

/// Outlines touch if the gap between them is smaller than this.
constexpr float Tiny = 1e-5f;

/// Finds the nearest points of two outlines after `a` was moved by `shift`. Ignores the radius of both.
b2DistanceOutput FindNearest(const Outline& a, Vec2 shift, const Outline& b) {
    b2Vec2 cornersOfA[4], cornersOfB[4];
    for (int i = 0; i < 4; ++i) {
        cornersOfA[i].Set(a.corners[i].x + shift.x, a.corners[i].y + shift.y);
        cornersOfB[i].Set(b.corners[i].x, b.corners[i].y);
    }
    b2DistanceInput input;
    input.proxyA.Set(cornersOfA, a.count, 0);
    input.proxyB.Set(cornersOfB, b.count, 0);
    input.transformA.SetIdentity();
    input.transformB.SetIdentity();
    input.useRadii = false;
    b2SimplexCache cache;
    cache.count = 0;
    b2DistanceOutput nearest;
    b2Distance(&nearest, &cache, &input);
    return nearest;
}

/// Projects both outlines onto a line in the given direction, after `a` was moved by `shift`. Returns the distance on
/// this line from the end of `b` to the beginning of `a`, which is negative if `a` begins before `b` ends. Ignores the
/// radius of both.
float GapAlong(Vec2 direction, const Outline& a, Vec2 shift, const Outline& b) {
    float beginOfA = Dot(a.corners[0] + shift, direction), endOfB = Dot(b.corners[0], direction);
    for (int i = 1; i < 4; ++i) {
        if (i < a.count) beginOfA = std::min(beginOfA, Dot(a.corners[i] + shift, direction));
        if (i < b.count) endOfB = std::max(endOfB, Dot(b.corners[i], direction));
    }
    return beginOfA - endOfB;
}

/// For outlines that touch or overlap: finds the direction in which `a`, moved by `shift`, has the shortest way out of
/// `b`, and stores it in `direction`. Returns the gap between the outlines in this direction, which is negative if they
/// overlap. Ignores the radius of both.
float FindWayOut(const Outline& a, Vec2 shift, const Outline& b, Vec2& direction) {
    direction = Vec2(0, 1);
    float widest = -std::numeric_limits<float>::max();
    for (const Outline* outline : {&b, &a}) {
        for (int i = 0; i < outline->count; ++i) {
            const Vec2 edge = Normalized(outline->corners[(i + 1) % outline->count] - outline->corners[i]);
            if (edge == Vec2(0)) continue;
            for (const Vec2 across : {Vec2(edge.y, -edge.x), Vec2(-edge.y, edge.x)}) {
                const float gap = GapAlong(across, a, shift, b);
                if (gap <= widest) continue;
                widest = gap;
                direction = across;
            }
        }
    }
    return widest > -std::numeric_limits<float>::max() ? widest : 0;
}

} // namespace

bool AreOverlapping(const Outline& a, const Outline& b) {
    return a.bounds.Meets(b.bounds) && FindNearest(a, Vec2(0), b).distance <= a.radius + b.radius + Tiny;
}

Gap MeasureGap(const Outline& a, Vec2 shift, const Outline& b) {
    const b2DistanceOutput nearest = FindNearest(a, shift, b);
    const Vec2 pointOfA(nearest.pointA.x, nearest.pointA.y), pointOfB(nearest.pointB.x, nearest.pointB.y);
    Gap gap;
    // If the two points are too close together, the direction between them is not reliable.
    if (nearest.distance > 0.001f) {
        gap.distance = nearest.distance;
        gap.normal = (pointOfA - pointOfB) / nearest.distance;
    } else {
        gap.distance = FindWayOut(a, shift, b, gap.normal);
    }
    gap.distance -= a.radius + b.radius;
    gap.point = pointOfB + gap.normal * b.radius;
    return gap;
}

// Moves `a` in steps until it touches `b`. The length of each step assumes that the gap goes on closing as fast as now.
// Such a step never goes too far: while a convex shape moves along a straight line, its gap to another one closes more
// and more slowly. For the same reason, a gap that is not closing now will never close.
bool Sweep(const Outline& a, Vec2 direction, float distance, const Outline& b, float& way, Gap& touch) {
    way = 0;
    touch = MeasureGap(a, Vec2(0), b);
    for (int step = 0; step < 32 && touch.distance > Tiny; ++step) {
        const float closing = -Dot(direction, touch.normal);
        if (closing < Tiny) return false;
        way += touch.distance / closing;
        if (way > distance) return false;
        touch = MeasureGap(a, direction * way, b);
    }
    return true;
}

} // namespace Zorvan
