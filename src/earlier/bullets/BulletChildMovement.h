#pragma once

#include "earlier/bullets/BulletMovement.h"
#include "framework/basics/RandRange.h"

namespace Zorvan::Game::Earlier {

/// Moves a direct child of a bullet while the bullet flies.
class BulletChildMovement : public BulletMovement {
    ZORVAN_CLASS(BulletChildMovement, BulletMovement)
public:
    void Init(Bullet& newBullet) override { bullet = &newBullet; }

protected:
    /// Takes the bullet's speed for itself, and leaves the bullet so many percent of it.
    void TakeParentSpeed(float parentSpeedScale);
};

/// Circles or spirals around the bullet. Its speed is in radians a second.
class BulletCircleMovement : public BulletChildMovement {
    ZORVAN_CLASS(BulletCircleMovement, BulletChildMovement)
public:
    void StartMove() override;
    void UpdateMovement() override;

private:
    Vec2 _radius = Vec2(1);
    Vec2 _radiusAcceleration = Vec2(0); ///< How much the radii grow in a second.
    Vec3 _center = Vec3(0);
    bool _affectParentSpeed = false;
    float _parentSpeedScale = 0; ///< Percent.
};

/// Flattens the way of a bullet around its parent, so that a circle looks as if it lay on the ground.
class BulletEllipseScaleMovement : public BulletChildMovement {
    ZORVAN_CLASS(BulletEllipseScaleMovement, BulletChildMovement)
public:
    void UpdateMovement() override;

private:
    float _ellipseScale = 1;
};

/// Sways from side to side.
class BulletSinMovement : public BulletChildMovement {
    ZORVAN_CLASS(BulletSinMovement, BulletChildMovement)
public:
    void UpdateMovement() override;

private:
    float _sinWidth = 1;
    float _sinSpeed = 1; ///< Radians a second.
};

/// Says whether a BulletVerticalMovement ends at a certain height.
enum class BulletFadeMode {
    manual = 0,
    height = 1, ///< The bullet fades when the child has sunk to a given height.
};

/// Falls or rises above the bullet, which marks the place on the ground.
class BulletVerticalMovement : public BulletChildMovement {
    ZORVAN_CLASS(BulletVerticalMovement, BulletChildMovement)
public:
    Timeline moveCurve; ///< May be empty.

    void StartMove() override;
    void UpdateMovement() override;
    void CheckMovementEnd() override;
    /// Only the first call does anything.
    void OnMovementEnd() override;

private:
    float _parentSpeedScale = 0; ///< Percent.
    BulletFadeMode _fadeMode = BulletFadeMode::manual;
    float _fadeHeight = 0;
    RandFloat _fadeDelay; ///< Seconds from landing to fading.
    Ptr<EffectHandler> _destinationEffect;

    bool hasLanded = false, hasEnded = false;
};

} // namespace Zorvan::Game::Earlier
