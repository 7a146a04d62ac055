#pragma once

#include <vector>

#include "earlier/Forward.h"
#include "framework/animation/Timeline.h"
#include "framework/movement/ProjectileMovement.h"

namespace Zorvan {
class Sprite;
}

namespace Zorvan::Game::Earlier {

class BulletChildMovement;

/// Moves a bullet, or a part of one, from StartMove until StopMove. The base only counts the time.
class BulletMovement : public ProjectileMovement {
    ZORVAN_CLASS(BulletMovement, ProjectileMovement)
public:
    Ptr<Bullet> bullet;

    void OnStart() override { MarkStart(); }
    void OnFrame() override;
    /// Fades the bullet.
    void OnMovementEnd() override;

    /// Also takes on the movements of its direct children, which then start and stop with it.
    virtual void Init(Bullet& newBullet);
    virtual void StartMove();
    virtual void StopMove();
    virtual void UpdateMovement() {}
    virtual void CheckMovementEnd() {}

protected:
    float time = 0; ///< Seconds for which it has moved.

private:
    std::vector<Ptr<BulletChildMovement>> childMovements;
};

/// Says whether the speed of a bullet is fixed, or grows with the distance to its target.
enum class BulletSpeedType {
    speed = 0,
    duration = 1, ///< The further away the target is, the faster the bullet flies.
};

/// Says whether a bullet turns to where it flies, or keeps the rotation with which it was fired.
enum class RotateType { followVelocity = 0, keep = 1 };

/// A bullet's own flight: straight, along curves, or homing in on its target.
class BulletProjectileMovement : public BulletMovement {
    ZORVAN_CLASS(BulletProjectileMovement, BulletMovement)
public:
    Timeline moveCurve;           ///< May be empty. The first curve leads forwards, and the second to the side.
    Vec2 moveMagnitude = Vec2(1); ///< The seconds that the curves take, and how far to the side they lead.
    bool flipY = false;
    float startSpeedScale = 1; ///< A shape's factor for the speed that the emitter gives the bullet.

    void OnStart() override;
    void Init(Bullet& newBullet) override;
    void MarkStart() override;
    void UpdateMovement() override;
    void CheckMovementEnd() override;
    /// Turns towards the target: at once, or by one frame's worth when it homes in.
    void UpdateAimRotation();
    /// Stops the flight for good, after one last push forwards.
    void FadeMove(float distance);

    Vec2 GetDirection() const;
    /// From then on it flies that way, however its node is turned.
    void SetDirection(Vec2 value);
    Quat GetRotation() const { return GetNode().GetRotation(); }
    /// From then on it flies where its node points.
    void SetRotation(const Quat& value);
    Skill* GetTarget() const;
    bool IsTargetAlive() const;

private:
    BulletSpeedType _speedType = BulletSpeedType::speed;
    RotateType _rotateType = RotateType::followVelocity;
    float _followRotateSpeed = 0;  ///< How fast it turns towards its target; 0 aims once, at the start.
    float _followAttraction = 1;   ///< How much faster it turns the faster and longer it flies.
    float _targetFadeDistance = 0; ///< The flight ends so near to the target.
    float _lostTargetDuration = 0; ///< Seconds after which it stops homing; 0 is never.

    Vec3 localMove = Vec3(0);      ///< How far the curves have led it, or how far it has got from a moving emitter.
    Vec3 previousOffset = Vec3(0); ///< Where the curves had led it in the last frame.
    Vec3 targetPosition = Vec3(0);
    Vec3 emitterPosition = Vec3(0); ///< Where the emitter was last seen.
    bool fading = false;
    bool followMode = false;
    float followTime = 0;
    bool useProjectileDirection = false;
    bool isSpeedFixed = false;
    bool movesWithEmitter = false; ///< Follows from the bullet's space. Each frame asks for it.

    /// Keeps it aimed at its target until it has begun to move.
    Routine PreAutoRotate();
    void FlyCurve();
    void FlyStraight();
    bool IsHoming() const { return _followRotateSpeed > 0.01f; }
    /// Returns the place of an emitter that it moves with, and else zero.
    Vec3 FindOrigin();
};

/// A straight flight in which the picture slides at a speed of its own, as that of a wave does that runs on in its
/// clip.
class BulletAnimationMovement : public BulletProjectileMovement {
    ZORVAN_CLASS(BulletAnimationMovement, BulletProjectileMovement)
public:
    float boundLength = 0; ///< How far the bullet flies during one run of its clip.
    float dragSpeed = 1;

    void OnStart() override { SetSpeed(startSpeed); }
    void OnFrame() override;
    void Init(Bullet& newBullet) override;
    void StartMove() override;
    void UpdateSprite();
    /// Pushes the picture forwards.
    void DragSprite(float distance);

private:
    Ptr<Sprite> _animationSprite; ///< Its width becomes boundLength. Null stands for the body's picture.
    float _spriteLength = 0;      ///< Added to the width.
    float _spriteSpeed = 0;

    Vec3 spriteOffset = Vec3(0);

    Node* GetSpriteNode() const;
};

/// Holds a bullet from its emission until its flight begins. The base leaves it where it is.
class BulletAppearMovement : public Movement {
    ZORVAN_CLASS(BulletAppearMovement, Movement)
public:
    void OnFrame() override { UpdateMove(); }
    virtual void Init(Bullet& bullet) { _bullet = &bullet; }
    virtual void StartMove() {}
    virtual void UpdateMove() {}
    virtual void StopMove() {}

protected:
    Ptr<Bullet> _bullet;
};

/// Keeps a bullet at the muzzle of a moving emitter.
class BulletAppearFollowGunMovement : public BulletAppearMovement {
    ZORVAN_CLASS(BulletAppearFollowGunMovement, BulletAppearMovement)
public:
    void StartMove() override;
    void UpdateMove() override;
    void StopMove() override { following = false; }

private:
    Vec3 startLocalPosition = Vec3(0);
    bool following = false;
};

/// Lets a bullet circle a point that follows its owner. It starts by itself.
class BulletFollowOwnerTargetRotateMovement : public BulletMovement {
    ZORVAN_CLASS(BulletFollowOwnerTargetRotateMovement, BulletMovement)
public:
    void OnCreate() override;
    void OnStart() override;
    void StartMove() override;
    void UpdateMovement() override;

private:
    float _radius = 1;
    float _rotateSpeed = 0;          ///< Degrees a second.
    float _startAngle = 0;           ///< Degrees.
    float _distanceAcceleration = 0; ///< How much faster the point is for each unit that it lags behind.
    Vec3 _centerOffset = Vec3(0);    ///< From the owner's skill root.

    Vec2 currentCenterPosition = Vec2(0);
    float currentAngle = 0;

    void PlaceOnCircle();
};

} // namespace Zorvan::Game::Earlier
