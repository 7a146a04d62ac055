#pragma once

#include "framework/movement/TranslateMovement.h"

namespace Zorvan::Runtime {

/// Flies along its own axis, faster and faster up to a top speed. It does nothing until its owner enables it.
class ProjectileMovement : public TranslateMovement {
    ZORVAN_CLASS(ProjectileMovement, TranslateMovement)
public:
    float startSpeed = 1; ///< In units a second.
    /// Is added to the speed each second. Below 0 the flight slows down and turns back.
    float acceleration = 0;
    float maxSpeed = 100;  ///< In units a second.
    float maxMovement = 0; ///< The units from the start beyond which OnMovementEnd is called, or 0 for never.
    Vec3 projectileDirection = Vec3(1, 0, 0); ///< The axis of the flight, seen from the node.

    void OnCreate() override;
    void OnStart() override;
    void OnFrame() override;

    float GetSpeed() const override { return speed; }
    void SetSpeed(float value) override { speed = value; }
    /// Returns the direction of the flight in the world.
    Vec3 GetDirection() const { return GetNode().GetRotation() * projectileDirection; }

    /// Is called in every frame in which the projectile is too far away. It keeps flying.
    virtual void OnMovementEnd() {}
    /// Lets the distance count from where the projectile is now.
    virtual void MarkStart();

protected:
    Vec3 startPosition = Vec3(0);
    Quat startRotation = Quat(1, 0, 0, 0);

private:
    float speed = 0;
};

} // namespace Zorvan::Runtime
