/*
 * Positions set here go to the node, and also to the physics body if that sits on another node,
 * while Move2D only shifts the node.
 */
#include "framework/movement/TranslateMovement.h"

#include "engine/core/Describe.h"
#include "engine/physics/Body.h"
#include "engine/scene/Time.h"
#include "framework/basics/TransformExtention.h"

namespace Zorvan::Runtime {

ZORVAN_FIELDS(TranslateMovement, rigidbody);

void TranslateMovement::OnCreate() {
    Movement::OnCreate();
    if (!rigidbody) rigidbody = Get<Body>();
}

Vec2 TranslateMovement::GetPosition2D() const {
    return rigidbody ? rigidbody->GetPosition() : TransformExtention::Position2D(GetNode());
}

void TranslateMovement::SetPosition2D(Vec2 value) {
    // A body on the same node moves with the node.
    if (rigidbody && &rigidbody->GetNode() != &GetNode()) rigidbody->SetPosition(value);
    TransformExtention::SetPosition2D(GetNode(), value);
}

Vec2 TranslateMovement::Move2D(Vec2 move, float speed) {
    // The base class returns the way without moving the node, so the translation follows here.
    const Vec2 way = Movement::Move2D(move, speed);
    // World space keeps the node's own rotation from turning the way.
    GetNode().Translate(Vec3(way, 0), Space::World);
    return way;
}

void TranslateMovement::StepMove2D(Vec2 target, float speed) {
    // At speed 5 and a frame of 0.02 seconds, the step is at most 0.1 units.
    MovePosition2D(MoveTowards(TransformExtention::Position2D(GetNode()), target, speed * Time::GetDelta()));
}

void TranslateMovement::StepMove(Vec3 target, float speed) {
    const Vec3 next = MoveTowards(GetNode().GetPosition(), target, speed * Time::GetDelta());
    if (rigidbody)
        MovePosition2D(next);
    else
        GetNode().SetPosition(next);
}

} // namespace Zorvan::Runtime
