#pragma once

#include "engine/core/Math.h"

namespace Zorvan::Game::Earlier {

/// Moves a point towards a goal for one frame, and returns the new point. The further away the goal is, the faster the
/// point moves. Within 0.1 units it does not move.
Vec2 FollowGoal(Vec2 point, Vec2 goal, float speed, float distanceAcceleration);

} // namespace Zorvan::Game::Earlier
