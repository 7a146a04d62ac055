#pragma once

#include "framework/movement/Movement.h"

namespace Zorvan {
enum class AnimationUpdateMode;
}

namespace Zorvan::Runtime {

/// Spins its node evenly, or swings it to and fro. Speeds are in degrees a second.
class RotationMovement : public Movement {
    ZORVAN_CLASS(RotationMovement, Movement)
public:
    float sinSpeed = 0;    ///< How far the node swings to each side, in degrees.
    float sinDuration = 0; ///< How fast the node swings, in radians of a sine a second. 0 lets it spin instead.
    Vec3 axis = Vec3(0, 0, 1);
    AnimationUpdateMode updateMode{};      ///< Normal, or unscaled to go on while the game is paused.
    Quat startRotation = Quat(1, 0, 0, 0); ///< The rotation that Reset goes back to.
    float speedScale = 1;                  ///< Multiplies the speed of a spin.

    void OnStart() override;
    void OnFrame() override;

    float GetSpeed() const override { return localSpeed * speedScale; }
    /// Sets the degrees a second of a spin. While the scale is 0 they wait for another one.
    void SetSpeed(float value) override { localSpeed = speedScale == 0 ? value : value / speedScale; }
    float GetRotateSpeed() const { return GetSpeed(); }

    /// Goes back to the start rotation and to the middle of the swing.
    virtual void Reset();
    /// Turns the other way round from now on.
    void Reverse();

protected:
    /// How far the swing is in its sine, in radians. Subclasses that turn in a way of their own keep their seconds
    /// here.
    float time = 0;
};

} // namespace Zorvan::Runtime
