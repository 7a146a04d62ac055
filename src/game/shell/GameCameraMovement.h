#pragma once

#include "framework/movement/CameraMovement.h"
#include "tree/base/Names.h"

namespace Zorvan {
class BoxCollider;
class PixelPerfectCamera;
} // namespace Zorvan

namespace Zorvan::Game {

class LordBranch;

/// Moves the camera of a scene, but not beyond the bounds of the room. The camera moves in steps of whole pixels,
/// except in free mode.
class GameCameraMovement : public CameraMovement {
    ZORVAN_CLASS(GameCameraMovement, CameraMovement)
public:
    void OnCreate() override;
    void OnStart() override;
    void PostFreeModeChanged() override;
    /// Moves the camera back to where it was when the scene started.
    void ResetPosition();

private:
    Ptr<BoxCollider> marginBox; ///< Optional. Sets `margin` to half the width and height of this box.
    Ptr<PixelPerfectCamera> pixelPerfectCamera;
    Vec2 startPosition = Vec2(0);
};

/// Makes the camera follow the hero, with an offset in the direction of his aim. The longer the aim stays the same, the
/// faster the camera moves.
class HeroCameraMovement : public GameCameraMovement {
    ZORVAN_CLASS(HeroCameraMovement, GameCameraMovement)
public:
    void OnLateFrame() override;
    Vec3 GetNextPosition() const override;
    void ResetTarget() override;

    virtual Node* GetHeroTransform() const;
    virtual Vec2 GetHeroAimDirection() const;

private:
    /// The camera's offset from the hero in the direction of his aim, in units. If the distance between the camera and
    /// the hero is greater than this, the camera moves faster.
    float _aimOffset = 1;
    /// _aimSpeed is the maximum speed for moving towards the aim, in units per second. It is reached after the aim has
    /// not changed for _speedUpDuration seconds.
    float _aimSpeed = 1, _speedUpDuration = 1;

    float currentSpeed = 0, currentSpeedUpTime = 0;
    Vec2 nextHeroOffset = Vec2(0), nextTargetOffset = Vec2(0);

    void LookAtHero(const Node& heroTransform);
    void LookAimTarget(Vec2 direction);
};

/// Makes the camera follow the lord at home.
class RoleCameraMovement : public GameCameraMovement {
    ZORVAN_CLASS(RoleCameraMovement, GameCameraMovement)
public:
    void ResetTarget() override;
    void SetLord(LordBranch* value);

private:
    Ptr<LordBranch> lordBranch;
};

} // namespace Zorvan::Game
