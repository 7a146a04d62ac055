#pragma once

#include "framework/movement/Movement.h"

namespace Zorvan {
enum class AnimationUpdateMode;
}

namespace Zorvan::Runtime {

/// Rotates its node at constant speed, or swings it back and forth. Speeds are in degrees per second.
class RotationMovement : public Movement {
    ZORVAN_CLASS(RotationMovement, Movement)
public:
    float sinSpeed = 0; ///< How far the node swings to each side, in degrees.
    /// How fast the node swings: the argument of the sine function grows by this per second. If 0, the node rotates at
    /// constant speed instead.
    float sinDuration = 0;
    Vec3 axis = Vec3(0, 0, 1);
    AnimationUpdateMode updateMode{};      ///< If Unscaled, continues while the game is paused.
    Quat startRotation = Quat(1, 0, 0, 0); ///< The rotation that Reset restores.
    float speedScale = 1;                  ///< A factor for the speed of a constant rotation.

    void OnStart() override;
    void OnFrame() override;

    float GetSpeed() const override { return localSpeed * speedScale; }
    /// Sets the speed that GetSpeed returns, in degrees per second. If speedScale is 0, the speed takes effect when
    /// speedScale changes.
    void SetSpeed(float value) override { localSpeed = speedScale == 0 ? value : value / speedScale; }
    float GetRotateSpeed() const { return GetSpeed(); }

    /// Restores the start rotation and the middle of the swing.
    virtual void Reset();
    /// Reverses the direction of rotation.
    void Reverse();

protected:
    /// The argument of the sine function, in radians. Subclasses with another kind of rotation may store seconds here.
    float time = 0;
};

} // namespace Zorvan::Runtime
