/*
 * Scales a follow step by the frame time: speed 5, acceleration 2 and a lag of 3 give 11 units per
 * second.
 */
#include "earlier/bullets/FollowGoal.h"

#include "engine/scene/Time.h"

namespace Zorvan::Game::Earlier {

Vec2 FollowGoal(Vec2 point, Vec2 goal, float speed, float distanceAcceleration) {
    const float lag = Length(goal - point);
    return lag > 0.1f ? MoveTowards(point, goal, (speed + lag * distanceAcceleration) * Time::GetDelta()) : point;
}

} // namespace Zorvan::Game::Earlier
