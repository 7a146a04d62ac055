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
    Ptr<Collider> collider; ///< Is cast along each move. It is looked up on the same node if content leaves it out.
    RaycastHitEvent onHit;  ///< Is raised for each obstacle that has blocked a move.

    void OnCreate() override;

    /// Returns the layers of what can block the movement. It starts with none and passes through everything.
    int GetLayerMask() const { return contactFilter.layerMask; }
    void SetLayerMask(int value) { contactFilter.layerMask = value; }

    /// Moves for the length of this frame. Returns the move, or zero if it is too short to be one.
    Vec2 Move2D(Vec2 move, float speed) override;
    /// Moves by so many units. Returns the move, or zero if it is too short to be one.
    Vec2 MoveDelta(Vec2 move, float delta);
    /// Goes a whole step towards the target, which may lead past it.
    void StepMove2D(Vec2 target, float speed) override;

private:
    int maxIteration = 2;                ///< The passes of a move.
    float contactOffset = 0.05f;         ///< The units that are kept free in front of an obstacle.
    std::vector<RaycastHit> castResults; ///< Filled anew by each cast.
    ContactFilter contactFilter = {.layerMask = 0, .useTriggers = false};

    /// Moves up to a distance and turns the direction along what blocks the way. Returns the distance that was covered.
    float MovePass(Vec2& direction, float distance);
};

} // namespace Zorvan::Runtime
