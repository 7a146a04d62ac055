#pragma once

#include "framework/movement/TranslateMovement.h"

namespace Zorvan::Runtime {

/// Moves its node along projectileDirection and accelerates it up to maxSpeed. It is disabled until its owner enables
/// it.
class ProjectileMovement : public TranslateMovement {
    ZORVAN_CLASS(ProjectileMovement, TranslateMovement)
public:
    float startSpeed = 1; ///< In units per second.
    /// In units per second squared. If negative, the projectile slows down and then flies back.
    float acceleration = 0;
    float maxSpeed = 100; ///< In units per second.
    /// The distance from the start, in units, beyond which OnMovementEnd is called, or 0 for never.
    float maxMovement = 0;
    Vec3 projectileDirection = Vec3(1, 0, 0); ///< The direction of flight in local coordinates of the node.

    void OnCreate() override;
    void OnStart() override;
    void OnFrame() override;

    float GetSpeed() const override { return speed; }
    void SetSpeed(float value) override { speed = value; }
    /// Returns the direction of the flight in the world.
    Vec3 GetDirection() const { return GetNode().GetRotation() * projectileDirection; }

    /// Called in each frame in which the projectile is further than maxMovement from the start. It keeps flying.
    virtual void OnMovementEnd() {}
    /// Makes the present position the start from which the distance is measured.
    virtual void MarkStart();

protected:
    Vec3 startPosition = Vec3(0);
    Quat startRotation = Quat(1, 0, 0, 0);

private:
    float speed = 0;
};

} // namespace Zorvan::Runtime
