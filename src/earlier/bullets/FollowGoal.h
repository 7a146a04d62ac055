#pragma once

#include "engine/core/Math.h"

namespace Zorvan::Game::Earlier {

/// Returns the point after one frame of following a goal, faster the further it lags behind. Within 0.1 it stays.
Vec2 FollowGoal(Vec2 point, Vec2 goal, float speed, float distanceAcceleration);

} // namespace Zorvan::Game::Earlier
