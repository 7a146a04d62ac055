#pragma once

#include <vector>

#include "engine/physics/Physics.h"
#include "framework/basics/TypeEvent.h"
#include "framework/movement/TranslateMovement.h"

namespace Zorvan::Runtime {

using RaycastHitEvent = TypeEvent<RaycastHit>;

/// Walks without passing through walls: it stops a small distance in front of what is in its way, and slides along it
/// with what is left of the way. Heroes, enemies and the camera move like this.
///
/// A move is made in a few passes. Each casts the collider along the direction that is left and goes until something
/// blocks it. Then the part of the direction that leads into the obstacle is taken away. The rest is not stretched to
/// length 1 again, so sliding is slower than walking freely.
class KinematicMovement : public TranslateMovement {
    ZORVAN_CLASS(KinematicMovement, TranslateMovement)
public:
    void OnCreate() override;

    Collider* GetCollider() const { return collider; }
    void SetCollider(Collider* value) { collider = value; }
    /// The layers of what can block it. It starts with none and passes through everything.
    int GetLayerMask() const { return contactFilter.layerMask; }
    void SetLayerMask(int value) { contactFilter.layerMask = value; }

    /// Raised for each obstacle that has blocked a move.
    RaycastHitEvent& GetOnHit() { return onHit; }

    /// Both give back the move, or zero when it is too short to be one.
    Vec2 Move2D(Vec2 move, float speed) override;
    Vec2 MoveDelta(Vec2 move, float delta);
    /// A whole step towards the target, which may lead past it.
    void StepMove2D(Vec2 target, float speed) override;

private:
    Ptr<Collider> collider;
    int maxIteration = 2;
    float contactOffset = 0.05f;
    /// Filled anew by each cast.
    std::vector<RaycastHit> castResults;
    ContactFilter contactFilter = {.layerMask = 0, .useTriggers = false};
    RaycastHitEvent onHit;

    /// Goes up to so far and turns the direction along what blocks the way. Gives the distance it got.
    float MovePass(Vec2& direction, float distance);
};

} // namespace Zorvan::Runtime
