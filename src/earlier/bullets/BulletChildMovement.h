#pragma once

#include "earlier/bullets/BulletMovement.h"
#include "framework/basics/RandRange.h"

namespace Zorvan::Game::Earlier {

/// The base of movements for a part of a bullet: moves a direct child of the bullet's node while the bullet flies.
class BulletChildMovement : public BulletMovement {
    ZORVAN_CLASS(BulletChildMovement, BulletMovement)
public:
    void Init(Bullet& newBullet) override { bullet = &newBullet; }

protected:
    /// Sets the speed of this movement to the bullet's start speed. Then scales the speed of the bullet itself by
    /// parentSpeedScale percent.
    void TakeParentSpeed(float parentSpeedScale);
};

/// Moves a part of a bullet around the bullet, in a circle or spiral. The speed is in radians per second.
class BulletCircleMovement : public BulletChildMovement {
    ZORVAN_CLASS(BulletCircleMovement, BulletChildMovement)
public:
    void StartMove() override;
    void UpdateMovement() override;

private:
    Vec2 _radius = Vec2(1);
    Vec2 _radiusAcceleration = Vec2(0); ///< How much the radii grow per second.
    Vec3 _center = Vec3(0);
    bool _affectParentSpeed = false; ///< If true, StartMove calls TakeParentSpeed.
    float _parentSpeedScale = 0;     ///< TakeParentSpeed scales the bullet's speed by this percentage.
};

/// Flattens a bullet's path around its parent node, so that a circle looks as if it lay on the ground.
class BulletEllipseScaleMovement : public BulletChildMovement {
    ZORVAN_CLASS(BulletEllipseScaleMovement, BulletChildMovement)
public:
    void UpdateMovement() override;

private:
    float _ellipseScale = 1;
};

/// Moves a part of a bullet from side to side.
class BulletSinMovement : public BulletChildMovement {
    ZORVAN_CLASS(BulletSinMovement, BulletChildMovement)
public:
    void UpdateMovement() override;

private:
    float _sinWidth = 1;
    float _sinSpeed = 1; ///< Radians per second.
};

/// Whether a BulletVerticalMovement ends the bullet at a certain height.
enum class BulletFadeMode {
    manual = 0,
    height = 1, ///< The bullet fades when its visible part has sunk to _fadeHeight.
};

/// Moves the visible part of a bullet up or down, such as a falling rock. The bullet itself marks the place on the
/// ground.
class BulletVerticalMovement : public BulletChildMovement {
    ZORVAN_CLASS(BulletVerticalMovement, BulletChildMovement)
public:
    Timeline moveCurve; ///< If set, the part moves along this curve, and otherwise at a constant speed.

    void StartMove() override;
    void UpdateMovement() override;
    void CheckMovementEnd() override;
    /// Ends the bullet. Only the first call does anything.
    void OnMovementEnd() override;

private:
    float _parentSpeedScale = 0; ///< TakeParentSpeed scales the bullet's speed by this percentage.
    BulletFadeMode _fadeMode = BulletFadeMode::manual;
    float _fadeHeight = 0;
    RandFloat _fadeDelay; ///< Seconds from the landing until the bullet fades.
    Ptr<EffectHandler> _destinationEffect;

    bool hasLanded = false, hasEnded = false;
};

} // namespace Zorvan::Game::Earlier
