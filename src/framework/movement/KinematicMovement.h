#pragma once

#include <vector>

#include "engine/physics/Physics.h"
#include "framework/basics/TypeEvent.h"
#include "framework/movement/TranslateMovement.h"

namespace Zorvan::Runtime {

using RaycastHitEvent = TypeEvent<RaycastHit>;

/// Moves its node without passing through walls. It stops a small distance in front of an obstacle and slides along it
/// for the rest of the distance. Used by heroes, enemies and the camera.
///
/// A move consists of a few passes. Each casts the collider in the remaining direction and moves it up to the first
/// obstacle. Then the part of the direction that points into the obstacle is removed. The rest is not normalised, so
/// sliding is slower than moving freely.
class KinematicMovement : public TranslateMovement {
    ZORVAN_CLASS(KinematicMovement, TranslateMovement)
public:
    /// The collider that is cast for each move. If content does not set it, the one on the same node is used.
    Ptr<Collider> collider;
    RaycastHitEvent onHit; ///< Raised for each obstacle that has blocked a move.

    void OnCreate() override;

    /// Returns the mask of the layers that can block the movement. At first it is 0, and nothing blocks the movement.
    int GetLayerMask() const { return contactFilter.layerMask; }
    void SetLayerMask(int value) { contactFilter.layerMask = value; }

    /// Moves in the direction `move` for the time of this frame. The speed is in units per second. Returns `move`, or
    /// (0, 0) if it is too short.
    Vec2 Move2D(Vec2 move, float speed) override;
    /// Moves in the direction `move` by `delta` units. Returns `move`, or (0, 0) if it is too short.
    Vec2 MoveDelta(Vec2 move, float delta);
    /// Moves towards the target for the time of this frame. This can lead past the target.
    void StepMove2D(Vec2 target, float speed) override;

private:
    int maxIteration = 2;                ///< The maximum number of passes of a move.
    float contactOffset = 0.05f;         ///< The distance to an obstacle at which the movement stops, in units.
    std::vector<RaycastHit> castResults; ///< Refilled by each cast.
    ContactFilter contactFilter = {.layerMask = 0, .useTriggers = false};

    /// Moves by at most the given distance. If an obstacle blocks the way, turns the direction so that it runs along
    /// the obstacle. Returns the distance that was moved.
    float MovePass(Vec2& direction, float distance);
};

} // namespace Zorvan::Runtime
