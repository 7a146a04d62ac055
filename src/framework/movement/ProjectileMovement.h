#pragma once

#include "framework/movement/TranslateMovement.h"

namespace Zorvan::Runtime {

/// Flies along its own axis, faster and faster up to a top speed. It does nothing until its owner enables it.
class ProjectileMovement : public TranslateMovement {
    ZORVAN_CLASS(ProjectileMovement, TranslateMovement)
public:
    float startSpeed = 1;
    /// For each second. Below 0 the flight slows down and turns back.
    float acceleration = 0;
    float maxSpeed = 100;
    /// Beyond this distance from the start OnMovementEnd is called; 0 for never.
    float maxMovement = 0;
    /// As the node sees it.
    Vec3 projectileDirection = Vec3(1, 0, 0);

    void OnCreate() override;
    void OnStart() override;
    void OnFrame() override;

    float GetSpeed() const override { return speed; }
    void SetSpeed(float value) override { speed = value; }
    /// The direction of the flight in the world.
    Vec3 GetDirection() const { return GetNode().GetRotation() * projectileDirection; }

    /// Called in every frame in which it is too far away; it keeps flying.
    virtual void OnMovementEnd() {}
    /// Measures the distance from here.
    virtual void MarkStart();

protected:
    Vec3 startPosition = Vec3(0);
    Quat startRotation = Quat(1, 0, 0, 0);

private:
    float speed = 0;
};

} // namespace Zorvan::Runtime
