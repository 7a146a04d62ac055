#include "framework/movement/KinematicMovement.h"

#include "engine/core/Describe.h"
#include "engine/physics/Collider.h"
#include "engine/scene/Time.h"

namespace Zorvan::Runtime {

ZORVAN_DESCRIBE(KinematicMovement) {
    type.Field("_collider", &KinematicMovement::collider);
    type.Field("_maxIteration", &KinematicMovement::maxIteration);
    type.Field("_contactOffset", &KinematicMovement::contactOffset);
    type.Field("_onHit", &KinematicMovement::onHit);
}

void KinematicMovement::OnCreate() {
    TranslateMovement::OnCreate();
    if (!collider) collider = Get<Collider>();
    constexpr std::size_t HitsInACrowd = 8;
    castResults.reserve(HitsInACrowd); // so that walking needs no memory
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
    // Looking ahead by the gap as well keeps it the same, however short the steps are.
    Physics::Cast(*collider, direction, distance + contactOffset, contactFilter, castResults);
    for (const RaycastHit& hit : castResults) {
        const float way = std::max(hit.distance - contactOffset, 0.0f);
        const float approach = Dot(direction, hit.normal);
        if (way == 0 && approach > -0.01f) continue; // touches it, but does not move into it
        SetPosition2D(GetPosition2D() + direction * way);
        direction -= hit.normal * approach;
        onHit.Invoke(hit); // gets a copy, since whoever hears of it may move this again
        return way;
    }
    SetPosition2D(GetPosition2D() + direction * distance);
    return distance;
}

} // namespace Zorvan::Runtime
