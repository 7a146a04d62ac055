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

/// The base of classes that move a bullet or a part of it, from StartMove until StopMove.
class BulletMovement : public ProjectileMovement {
    ZORVAN_CLASS(BulletMovement, ProjectileMovement)
public:
    Ptr<Bullet> bullet;

    void OnStart() override { MarkStart(); }
    void OnFrame() override;
    /// Fades the bullet.
    void OnMovementEnd() override;

    /// Stores the bullet, and finds the BulletChildMovements on the direct child nodes. They start and stop together
    /// with this movement.
    virtual void Init(Bullet& newBullet);
    virtual void StartMove();
    virtual void StopMove();
    virtual void UpdateMovement() {}
    virtual void CheckMovementEnd() {}

protected:
    float time = 0; ///< Seconds that the bullet has moved.

private:
    std::vector<Ptr<BulletChildMovement>> childMovements;
};

/// Whether a bullet has a fixed speed, or flies faster to a distant target.
enum class BulletSpeedType {
    speed = 0,
    duration = 1, ///< The further away the target is, the faster the bullet flies.
};

/// Whether a bullet's node rotates into the direction of the flight, or keeps the rotation with which the bullet was
/// fired.
enum class RotateType { followVelocity = 0, keep = 1 };

/// The flight of a bullet: straight, along curves, or homing in on its target.
class BulletProjectileMovement : public BulletMovement {
    ZORVAN_CLASS(BulletProjectileMovement, BulletMovement)
public:
    /// If set, the bullet flies along these curves: the first leads forwards, and the second sideways.
    Timeline moveCurve;
    /// The scale of moveCurve. x is the duration of the flight in seconds. y is how far the bullet flies to the side
    /// when the second curve has the value 1.
    Vec2 moveMagnitude = Vec2(1);
    bool flipY = false; ///< If true, the curves of moveCurve are mirrored, so that they lead to the other side.
    /// A factor for the speed that the emitter gives the bullet. Set by the emitter's shape.
    float startSpeedScale = 1;

    void OnStart() override;
    void Init(Bullet& newBullet) override;
    void MarkStart() override;
    void UpdateMovement() override;
    void CheckMovementEnd() override;
    /// Turns the bullet towards its target. A homing bullet turns only as far as it can in one frame.
    void UpdateAimRotation();
    /// Moves the bullet forwards by the given distance at once, and stops the bullet there.
    void FadeMove(float distance);

    Vec2 GetDirection() const;
    /// Makes the bullet fly in this direction, whatever the rotation of its node is.
    void SetDirection(Vec2 value);
    /// Returns the rotation of the bullet's node. Nothing calls this function.
    Quat GetRotation() const { return GetNode().GetRotation(); }
    /// Rotates the node, and makes the bullet fly where the node points.
    void SetRotation(const Quat& value);
    Skill* GetTarget() const;
    bool IsTargetAlive() const;

private:
    BulletSpeedType _speedType = BulletSpeedType::speed;
    RotateType _rotateType = RotateType::followVelocity;
    /// How fast the bullet turns towards its target. If 0, the bullet aims only once, when its flight begins.
    float _followRotateSpeed = 0;
    /// Makes a homing bullet turn faster. The effect grows with the bullet's speed and flight time.
    float _followAttraction = 1;
    float _targetFadeDistance = 0; ///< If above 0, the bullet fades at this distance from its target.
    float _lostTargetDuration = 0; ///< Seconds after which the bullet no longer follows its target. 0 means no limit.

    /// The bullet's position relative to the start of the flight. Only updated if the bullet flies along moveCurve or
    /// moves with its emitter.
    Vec3 localMove = Vec3(0);
    /// The vector from the start of the flight to the bullet's position in the previous frame. Only used if the bullet
    /// flies along moveCurve.
    Vec3 previousOffset = Vec3(0);
    Vec3 targetPosition = Vec3(0);
    Vec3 emitterPosition = Vec3(0); ///< The last known position of the emitter.
    bool fading = false;
    bool followMode = false;
    float followTime = 0;
    bool useProjectileDirection = false;
    bool isSpeedFixed = false;
    /// True if the bullet's space is localMove, in which bullets move together with their emitter.
    bool movesWithEmitter = false;

    /// Keeps the bullet aimed at its target until the flight has begun.
    Routine PreAutoRotate();
    void FlyCurve();
    void FlyStraight();
    bool IsHoming() const { return _followRotateSpeed > 0.01f; }
    /// Returns the position of the emitter if the bullet moves together with it, and otherwise zero.
    Vec3 FindOrigin();
};

/// A straight flight for bullets whose clip shows the movement. The bullet flies, while its sprite stays in place or
/// moves at a speed of its own.
class BulletAnimationMovement : public BulletProjectileMovement {
    ZORVAN_CLASS(BulletAnimationMovement, BulletProjectileMovement)
public:
    float boundLength = 0; ///< How far the bullet flies while its clip runs once.
    float dragSpeed = 1;

    void OnStart() override { SetSpeed(startSpeed); }
    void OnFrame() override;
    void Init(Bullet& newBullet) override;
    void StartMove() override;
    void UpdateSprite();
    /// Moves the sprite forwards.
    void DragSprite(float distance);

private:
    /// The width of this sprite becomes boundLength. If null, the sprite of the bullet's body is used.
    Ptr<Sprite> _animationSprite;
    float _spriteLength = 0; ///< Added to boundLength, the distance that the bullet flies while its clip runs once.
    float _spriteSpeed = 0;

    Vec3 spriteOffset = Vec3(0);

    Node* GetSpriteNode() const;
};

/// The base of movements that control a bullet after it was emitted and before its flight begins. This class itself
/// does not move the bullet.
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

/// Keeps a bullet at the muzzle of its moving emitter until the flight begins.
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

/// Makes a bullet circle around a point that follows the bullet's owner. The movement starts in OnStart, so nobody
/// needs to call StartMove.
class BulletFollowOwnerTargetRotateMovement : public BulletMovement {
    ZORVAN_CLASS(BulletFollowOwnerTargetRotateMovement, BulletMovement)
public:
    void OnCreate() override;
    void OnStart() override;
    void StartMove() override;
    void UpdateMovement() override;

private:
    float _radius = 1;
    float _rotateSpeed = 0; ///< Degrees per second.
    float _startAngle = 0;  ///< The angle at which the bullet starts on the circle, in degrees.
    /// The center of the circle follows the owner. For each unit of distance to the owner, the center moves this much
    /// faster.
    float _distanceAcceleration = 0;
    Vec3 _centerOffset = Vec3(0); ///< The center of the circle, relative to the owner's skill root.

    Vec2 currentCenterPosition = Vec2(0);
    float currentAngle = 0;

    void PlaceOnCircle();
};

} // namespace Zorvan::Game::Earlier
