#pragma once

#include "engine/scene/Node.h"

namespace Zorvan::Game {

/// Where somebody who is not quite a point can walk, between the walls and whatever stands in a room.
class Ways {
public:
    /// How far it gets from a place in a direction, up to a limit.
    static float FindFree(Vec2 place, Vec2 direction, float limit);
    /// What to head for on the way to a goal: the goal itself, or the next corner of a way around what lies between.
    static Vec2 FindWaypoint(Vec2 place, Vec2 goal);
};

} // namespace Zorvan::Game
