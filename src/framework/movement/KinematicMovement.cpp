#include "framework/movement/KinematicMovement.h"

#include "engine/core/Describe.h"
#include "engine/physics/Collider.h"
#include "engine/scene/Time.h"

namespace Zorvan::Runtime {

ZORVAN_FIELDS(KinematicMovement, collider, maxIteration, contactOffset, onHit);

void KinematicMovement::OnCreate() {
    TranslateMovement::OnCreate();
    if (!collider) collider = Get<Collider>();
    constexpr std::size_t HitsInACrowd = 8;
    castResults.reserve(HitsInACrowd); // so that moving allocates no memory
}

Vec2 KinematicMovement::Move2D(Vec2 move, float speed) { return MoveDelta(move, Time::GetDelta() * speed); }

void KinematicMovement::StepMove2D(Vec2 target, float speed) { Move2D(target - GetPosition2D(), speed); }

Vec2 KinematicMovement::MoveDelta(Vec2 move, float delta) {
    if (LengthSquared(move) <= 0.001f) return Vec2(0);
    Vec2 direction = Normalized(move);
    for (int i = 0; i < maxIteration && delta > 0.001f && LengthSquared(direction) > 0.001f; ++i)
        delta -= MovePass(direction, delta);
    return move;
}

float KinematicMovement::MovePass(Vec2& direction, float distance) {
    // The cast also covers contactOffset, so that the distance to the obstacle is the same for short and long steps.
    Physics::Cast(*collider, direction, distance + contactOffset, contactFilter, castResults);
    for (const RaycastHit& hit : castResults) {
        const float way = std::max(hit.distance - contactOffset, 0.0f);
        const float approach = Dot(direction, hit.normal);
        if (way == 0 && approach > -0.01f) continue; // touches the obstacle, but does not move into it
        SetPosition2D(GetPosition2D() + direction * way);
        direction -= hit.normal * approach;
        onHit.Invoke(hit); // passes a copy, because a listener may start another move
        return way;
    }
    SetPosition2D(GetPosition2D() + direction * distance);
    return distance;
}

} // namespace Zorvan::Runtime
