#pragma once

#include "engine/scene/Node.h"

namespace Zorvan::Game {

class Dangers;

/// Where somebody who is not quite a point can walk, between the walls and whatever stands in a room.
class Ways {
public:
    struct Walker {
        Vec2 feet, middle;
        float speed; ///< Units a second.
    };

    /// Returns how far a walker gets from a place in a direction, up to a limit.
    static float FindFree(Vec2 place, Vec2 direction, float limit);
    /// Returns what to head for on the way to a goal: the goal itself, or the next corner of a way around what lies
    /// between.
    static Vec2 FindWaypoint(Vec2 place, Vec2 goal);
    /// Returns the best direction for one who would like to get to a goal. The dangers may be null.
    static Vec2 Steer(const Walker& walker, Vec2 goal, const Dangers* dangers);
    /// Returns the best direction in a fight, which must have an enemy.
    static Vec2 SteerInFight(const Walker& walker, const Dangers& dangers);
};

} // namespace Zorvan::Game
