#pragma once

#include "framework/movement/CameraMovement.h"
#include "tree/base/Names.h"

namespace Zorvan {
class BoxCollider;
class PixelPerfectCamera;
} // namespace Zorvan

namespace Zorvan::Game {

class LordBranch;

/// Moves the camera of a scene. It stops at the bounds of the room, and moves in whole pixels except in free mode.
class GameCameraMovement : public CameraMovement {
    ZORVAN_CLASS(GameCameraMovement, CameraMovement)
public:
    void OnCreate() override;
    void OnStart() override;
    void PostFreeModeChanged() override;
    /// Returns to where the camera stood in its first frame.
    void ResetPosition();

private:
    Ptr<BoxCollider> marginBox; ///< Half its size becomes the margin.
    Ptr<PixelPerfectCamera> pixelPerfectCamera;
    Vec2 startPosition = Vec2(0);
};

/// Follows the hero and looks ahead to where he aims. The view moves faster the longer the aim holds still.
class HeroCameraMovement : public GameCameraMovement {
    ZORVAN_CLASS(HeroCameraMovement, GameCameraMovement)
public:
    void OnLateFrame() override;
    Vec3 GetNextPosition() const override;
    void ResetTarget() override;

    virtual Node* GetHeroTransform() const;
    virtual Vec2 GetHeroAimDirection() const;

private:
    /// The distance in units by which the view leads the hero. The camera rests while he is nearer than that.
    float _aimOffset = 1;
    /// The speed in units a second, and the seconds of steady aim after which it is reached.
    float _aimSpeed = 1, _speedUpDuration = 1;

    float currentSpeed = 0, currentSpeedUpTime = 0;
    Vec2 nextHeroOffset = Vec2(0), nextTargetOffset = Vec2(0);

    void LookAtHero(const Node& heroTransform);
    void LookAimTarget(Vec2 direction);
};

/// Follows the lord at home.
class RoleCameraMovement : public GameCameraMovement {
    ZORVAN_CLASS(RoleCameraMovement, GameCameraMovement)
public:
    void ResetTarget() override;
    void SetLord(LordBranch* value);

private:
    Ptr<LordBranch> lordBranch;
};

} // namespace Zorvan::Game
