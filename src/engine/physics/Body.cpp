/*
 * Moves a node by its velocity in each physics step, and makes the colliders below it settle again
 * when the body's state changes.
 */
#include "engine/physics/Body.h"

#include "engine/core/Describe.h"
#include "engine/physics/Collider.h"
#include "engine/scene/Time.h"

namespace Zorvan {

ZORVAN_FIELDS(Body, velocity);

Vec2 Body::GetPosition() const { return Vec2(GetNode().GetPosition()); }

// Physics works in x and y only, so z is kept.
void Body::SetPosition(Vec2 value) { GetNode().SetPosition(Vec3(value, GetNode().GetPosition().z)); }

void Body::OnPhysicsStep() {
    if (velocity != Vec2(0)) SetPosition(GetPosition() + velocity * Time::StepLength);
}

void Body::SettleColliders() {
    GetNode().FindBelow<Collider>([](Collider& collider) {
        collider.Settle();
        return false;
    });
}

} // namespace Zorvan
