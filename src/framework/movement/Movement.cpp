/*
 * Resets the speed on creation and computes the step for one frame, which Move2D returns without
 * moving the node.
 */
#include "framework/movement/Movement.h"

#include "engine/core/Describe.h"
#include "engine/scene/Time.h"

namespace Zorvan::Runtime {

ZORVAN_DESCRIBE(Movement) { type.Field("_speed", &Movement::initSpeed); }

void Movement::OnCreate() { ResetSpeed(); }

Vec2 Movement::Move2D(Vec2 move, float speed) { return move * speed * Time::GetDelta(); }

} // namespace Zorvan::Runtime
