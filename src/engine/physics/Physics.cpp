/*
 * Answers cast, ray and overlap queries in two steps: ColliderIndex proposes pieces near the
 * searched bounds, and Sweep or AreOverlapping then tests each of them. Several pieces of one
 * collider are merged into a single result. Sorting comes last and uses the serial number of the
 * collider to settle ties, so the order of the search does not show in the results.
 */
#include "engine/physics/Physics.h"

#include <algorithm>

#include "engine/physics/ColliderIndex.h"

namespace Zorvan {

namespace {

/// The maximum distance of Cast and Ray in units. Longer distances are reduced to it.
constexpr float LongestWay = 1e5f;

/// Cast ignores a collider that is touched from the start, unless each unit of the way leads at least this many units
/// deeper into that collider.
constexpr float Shallow = 1e-4f;

// Stretches the bounds to hold the shape at every point of its way. A box from (0, 0) to (1, 1)
// with the way (3, -2) gives (0, -2) to (4, 1).
Bounds BoundsOfWay(const Bounds& start, Vec2 way) {
    return {start.low + glm::min(way, Vec2(0)), start.high + glm::max(way, Vec2(0))};
}

void AddHit(std::vector<RaycastHit>& hits, const RaycastHit& hit) {
    // If several pieces of a collider are hit, only the nearest hit counts.
    for (RaycastHit& known : hits) {
        if (known.collider != hit.collider) continue;
        if (hit.distance < known.distance) known = hit;
        return;
    }
    hits.push_back(hit);
}

} // namespace

void Physics::Cast(const Collider& collider, Vec2 direction, float distance, const ContactFilter& filter,
                   std::vector<RaycastHit>& hits) {
    hits.clear();
    collider.Follow();
    direction = Normalized(direction);
    // This also makes an infinite distance finite. Infinity times a direction component of 0 would
    // give NaN in the searched bounds.
    distance = std::min(distance, LongestWay);
    for (const ColliderPiece& piece : collider.pieces) {
        ColliderIndex::Get().Find(BoundsOfWay(piece.bounds, direction * distance), filter, [&](ColliderPiece& near) {
            if (near.collider->thing == collider.thing) return;
            float way;
            Gap touch;
            if (!Sweep(piece, direction, distance, near, way, touch)) return;
            // With the direction (1, 0), a floor with the normal (0, 1) gives 0 and is skipped, so
            // a body can slide along it. A wall with the normal (-1, 0) gives -1 and stays a hit
            // at distance 0.
            if (way == 0 && Dot(direction, touch.normal) > -Shallow) return;
            AddHit(hits, {near.collider, touch.point, touch.normal, way});
        });
    }
    SortByDistance(hits);
}

void Physics::Ray(Vec2 start, Vec2 direction, float distance, const ContactFilter& filter,
                  std::vector<RaycastHit>& hits) {
    hits.clear();
    direction = Normalized(direction);
    distance = std::min(distance, LongestWay);
    Outline point;
    // A ray is swept as an outline with a single corner. The bounds must be updated after the
    // corner is set, because the search starts from them.
    point.corners[0] = start;
    point.count = 1;
    point.UpdateBounds();
    ColliderIndex::Get().Find(BoundsOfWay(point.bounds, direction * distance), filter, [&](ColliderPiece& near) {
        float way;
        Gap touch;
        if (Sweep(point, direction, distance, near, way, touch))
            AddHit(hits, {near.collider, start + direction * way, touch.normal, way});
    });
    SortByDistance(hits);
}

void Physics::FindOverlaps(const Collider& collider, const ContactFilter& filter, std::vector<Ptr<Collider>>& found) {
    found.clear();
    collider.Follow();
    for (const ColliderPiece& piece : collider.pieces) {
        ColliderIndex::Get().Find(piece.bounds, filter, [&](ColliderPiece& near) {
            if (near.collider->thing == collider.thing || !AreOverlapping(piece, near)) return;
            // Two colliders can overlap through several pairs of pieces, but the result names each
            // collider once.
            if (std::find(found.begin(), found.end(), near.collider) == found.end()) found.push_back(near.collider);
        });
    }
    std::sort(found.begin(), found.end(), [](const auto& a, const auto& b) { return a->GetSerial() < b->GetSerial(); });
}

void Physics::SortByDistance(std::vector<RaycastHit>& hits) {
    std::sort(hits.begin(), hits.end(), [](const RaycastHit& a, const RaycastHit& b) {
        return std::pair(a.distance, a.collider->GetSerial()) < std::pair(b.distance, b.collider->GetSerial());
    });
}

} // namespace Zorvan
