#include "journey/Ways.h"

#include <algorithm>
#include <map>
#include <set>

#include "engine/physics/Physics.h"
#include "journey/Dangers.h"

namespace Zorvan::Game {

namespace {

/// Returns whether a straight walk gets this close to a goal.
bool LeadsTo(Vec2 place, Vec2 goal, float closeness = 0) {
    const float distance = Length(goal - place) - closeness;
    return distance <= 0 || Ways::FindFree(place, Normalized(goal - place), distance) >= distance;
}

} // namespace

float Ways::FindFree(Vec2 place, Vec2 direction, float limit) {
    static std::vector<RaycastHit> hits;
    const ContactFilter solid{1 << Layers::Block | 1 << Layers::Wall, false};
    const Vec2 side = Vec2(-direction.y, direction.x) * 0.22f;
    for (const Vec2 start : {place, place + side, place - side}) {
        Physics::Ray(start, direction, limit, solid, hits);
        if (!hits.empty() && (start == place || hits.front().distance > 0)) limit = hits.front().distance;
    }
    return limit;
}

Vec2 Ways::FindWaypoint(Vec2 place, Vec2 goal) {
    // A goal may be solid itself, so to come near is enough.
    constexpr float Spacing = 0.5f, Near = 1;
    constexpr std::size_t MostPoints = 2000;
    if (LeadsTo(place, goal, Near)) return goal;

    // The shortest way over a grid of points. Each remembers the last one on its way that can be seen from the start.
    struct Point {
        int x, y, steps;
        Vec2 place, waypoint;
    };
    std::multimap<float, Point> open;
    std::set<std::pair<int, int>> reached;
    const Vec2 first = glm::round(place / Spacing);
    open.emplace(0, Point{static_cast<int>(first.x), static_cast<int>(first.y), 0, place, goal});
    while (!open.empty() && reached.size() < MostPoints) {
        const Point from = open.extract(open.begin()).mapped();
        if (Length(goal - from.place) <= Near) return from.waypoint;
        for (const auto& [x, y] : {std::pair(from.x + 1, from.y), std::pair(from.x - 1, from.y),
                                   std::pair(from.x, from.y + 1), std::pair(from.x, from.y - 1)}) {
            const Vec2 to = Vec2(x, y) * Spacing;
            if (reached.contains({x, y}) || !LeadsTo(from.place, to)) continue;
            reached.emplace(x, y);
            const bool isInSight = (from.steps == 0 || from.waypoint == from.place) && LeadsTo(place, to);
            open.emplace(static_cast<float>(from.steps + 1) * Spacing + Length(goal - to),
                         Point{x, y, from.steps + 1, to, isInSight ? to : from.waypoint});
        }
    }
    return goal;
}

Vec2 Ways::Steer(const Walker& walker, Vec2 goal, const Dangers* dangers) {
    constexpr int Directions = 16;
    constexpr float Stride = 1.2f, DangerWeight = 4;
    const Vec2 feet = walker.feet;
    const float speed = walker.speed, distance = Length(goal - feet);
    auto risk = [&](Vec2 velocity) { return dangers ? DangerWeight * dangers->Judge(walker.middle, velocity) : 0; };

    Vec2 best(0);
    // Standing still is only good where it wants to be.
    float leastCost = distance + risk(Vec2(0)) + (distance > 0.3f ? Stride : 0);
    for (int i = 0; i < Directions; ++i) {
        const Vec2 direction = RotationZ(360.0f * i / Directions) * Vec3(1, 0, 0);
        const float stride = std::clamp(distance, 0.3f, Stride), free = FindFree(feet, direction, stride) / stride;
        const float cost =
            Length(goal - feet - direction * stride * free) + 2 * (1 - free) + risk(direction * speed * free);
        if (cost >= leastCost) continue;
        leastCost = cost;
        best = direction;
    }
    return best;
}

Vec2 Ways::SteerInFight(const Walker& walker, const Dangers& dangers) {
    // Units that it likes to keep between itself and the nearest enemy.
    constexpr float FightingDistance = 3.5f;
    const Vec2 place = walker.middle;
    const Vec2 nearest = std::ranges::min(dangers.GetEnemies(), {}, [&](Vec2 enemy) { return Length(enemy - place); });
    // On a circle around that enemy, and there rather towards the middle of the room.
    const Vec2 goal = nearest + Normalized(Normalized(place - nearest) - place * 0.06f) * FightingDistance;
    return Steer(walker, goal, &dangers);
}

} // namespace Zorvan::Game
