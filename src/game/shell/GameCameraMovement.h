#pragma once

#include "framework/movement/CameraMovement.h"
#include "tree/base/Names.h"

namespace Zorvan {
class BoxCollider;
class PixelPerfectCamera;
} // namespace Zorvan

namespace Zorvan::Game {

class LordBranch;

/// The camera of a scene of the game. It stops at the bounds of the room, and moves in whole pixels unless it is on a
/// journey of its own.
class GameCameraMovement : public CameraMovement {
    ZORVAN_CLASS(GameCameraMovement, CameraMovement)
public:
    void OnCreate() override;
    void OnStart() override;
    void PostFreeModeChanged() override;
    /// Back to where it stood in its first frame.
    void ResetPosition();

private:
    /// Half its size becomes the margin.
    Ptr<BoxCollider> marginBox;
    Ptr<PixelPerfectCamera> pixelPerfectCamera;
    Vec2 startPosition = Vec2(0);
};

/// Follows the hero and looks ahead to where it aims, the faster the longer the aim holds still.
class HeroCameraMovement : public GameCameraMovement {
    ZORVAN_CLASS(HeroCameraMovement, GameCameraMovement)
public:
    void OnLateFrame() override;
    Vec3 GetNextPosition() const override;
    void ResetTarget() override;

    virtual Node* GetHeroTransform() const;
    virtual Vec2 GetHeroAimDirection() const;

private:
    /// How far the view leads, and the distance at which it stops chasing the hero.
    float _aimOffset = 1;
    /// Units a second, reached after so many seconds of steady aim.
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
