#pragma once

#include "framework/movement/Movement.h"

namespace Zorvan {
enum class AnimationUpdateMode;
}

namespace Zorvan::Runtime {

/// Spins its node evenly, or swings it to and fro. Speeds are degrees a second.
class RotationMovement : public Movement {
    ZORVAN_CLASS(RotationMovement, Movement)
public:
    /// How far it swings, in degrees, and how fast, in radians of a sine a second. 0 for a spin.
    float sinSpeed = 0, sinDuration = 0;
    Vec3 axis = Vec3(0, 0, 1);
    /// Normal or unscaled.
    AnimationUpdateMode updateMode{};

    void OnStart() override;
    void OnFrame() override;

    float GetSpeed() const override { return localSpeed * speedScale; }
    void SetSpeed(float value) override { localSpeed = value / speedScale; }
    float GetRotateSpeed() const { return GetSpeed(); }
    float GetScale() const { return speedScale; }
    void SetScale(float value) { speedScale = value; }

    virtual Quat GetStartRotation() const { return startRotation; }
    virtual void SetStartRotation(const Quat& value) { startRotation = value; }
    /// Back to the start rotation and to the middle of the swing.
    virtual void Reset();
    /// From now on the other way round.
    void Reverse();

protected:
    /// How far the swing is in its sine, in radians. Subclasses that turn in a way of their own keep their seconds
    /// here.
    float time = 0;

private:
    Quat startRotation = Quat(1, 0, 0, 0);
    float speedScale = 1;
};

} // namespace Zorvan::Runtime
