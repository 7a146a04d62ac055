/*
 * Moves bullets frame by frame, straight or along a curve, and can steer them towards a target.
 * Init stores the bullet and collects the movements of its parts, which then start and stop
 * together with the bullet's own. In a normal frame the time advances first, then the position is
 * set, and then the distance is checked; reaching the end asks the bullet to fade. Other movements
 * shift only the sprite, keep a bullet at its emitter before the flight, or let it circle around
 * its owner.
 */
#include "earlier/bullets/BulletMovement.h"

#include <algorithm>

#include "earlier/bullets/Bullet.h"
#include "earlier/bullets/BulletBody.h"
#include "earlier/bullets/BulletChildMovement.h"
#include "earlier/bullets/FollowGoal.h"
#include "earlier/characters/BattleCharacter.h"
#include "earlier/emitters/Emitter.h"
#include "engine/animation/Animator.h"
#include "engine/core/Assert.h"
#include "engine/core/Describe.h"
#include "engine/render/Sprite.h"
#include "engine/render/SpriteRenderer.h"
#include "engine/scene/Time.h"
#include "framework/basics/TransformExtention.h"
#include "game/common/RuntimeConstant.h"

namespace Zorvan::Game::Earlier {

ZORVAN_REGISTER(BulletMovement, BulletAppearMovement, BulletAppearFollowGunMovement);
ZORVAN_FIELDS(BulletProjectileMovement, moveCurve, moveMagnitude, flipY, _speedType, _followRotateSpeed,
              _followAttraction, _targetFadeDistance, _lostTargetDuration, _rotateType);
ZORVAN_FIELDS(BulletAnimationMovement, _animationSprite, _spriteLength, _spriteSpeed, boundLength, dragSpeed);
ZORVAN_FIELDS(BulletFollowOwnerTargetRotateMovement, _radius, _rotateSpeed, _startAngle, _distanceAcceleration,
              _centerOffset);

namespace {

/// Returns the direction "from", turned towards "to" by no more than the given angle in radians.
Vec2 TurnTowards(Vec2 from, Vec2 to, float radians) {
    // The angle is signed and lies between -pi and pi, so the turn takes the shorter way, and the
    // lengths of the vectors do not matter. From (1, 0) to (0, 1) it is about 1.57; with a limit
    // of 0.5 the result is turned by 0.5 radians, which is about 28.6 degrees.
    const float between = std::atan2(from.x * to.y - from.y * to.x, Dot(from, to));
    return TransformExtention::Rotate2D(from, std::clamp(between, -radians, radians) * DegreesPerRadian);
}

} // namespace

void BulletMovement::Init(Bullet& newBullet) {
    // A second Init would collect the same children again, and StartMove would then start each of
    // them twice.
    ZORVAN_ASSERT(childMovements.empty());
    bullet = &newBullet;
    for (const Node* child = GetNode().GetFirstChild(); child; child = child->GetNextSibling()) {
        if (auto* movement = child->Get<BulletChildMovement>()) {
            movement->Init(newBullet);
            childMovements.emplace_back(movement);
        }
    }
}

void BulletMovement::OnFrame() {
    time += Time::GetDelta();
    UpdateMovement();
    CheckMovementEnd();
}

// The conditions that lead here stay true in later frames, so Fade can be called more than once
// for the same bullet.
void BulletMovement::OnMovementEnd() {
    if (bullet) bullet->Fade();
}

void BulletMovement::StartMove() {
    SetEnabled(true);
    // The speed must be set before the children start. A child may scale it in TakeParentSpeed,
    // and setting it afterwards would undo that.
    SetSpeed(startSpeed);
    for (BulletChildMovement* child : childMovements)
        if (child) child->StartMove();
}

void BulletMovement::StopMove() {
    SetEnabled(false);
    for (BulletChildMovement* child : childMovements)
        if (child) child->StopMove();
}

void BulletProjectileMovement::Init(Bullet& newBullet) {
    BulletMovement::Init(newBullet);
    // The bullet copies its space from the emitter in its own Init, so that must have happened
    // before this call.
    movesWithEmitter = newBullet.space == EmitSpace::localMove;
    if (GetTarget() && !IsHoming()) StartRoutine(PreAutoRotate());
}

// Keeps a waiting bullet aimed at its target until its flight has lasted 0.01 seconds.
// UpdateAimRotation counts followTime here too, so the wait uses up part of _lostTargetDuration.
Routine BulletProjectileMovement::PreAutoRotate() {
    while (time < 0.01f) {
        UpdateAimRotation();
        co_await NextFrame();
    }
}

void BulletProjectileMovement::OnStart() {
    MarkStart();
    time = 0;
    const Skill* target = GetTarget();
    if (!target) return;

    if (_speedType == BulletSpeedType::duration && !moveCurve.IsValid()) {
        // Chooses the speed so that the flight to the target takes moveMagnitude.x divided by the
        // old speed, whatever the distance. With a distance of 12, a speed of 2 and a
        // moveMagnitude.x of 3, the new speed is 8 and the flight takes 1.5 seconds. isSpeedFixed
        // then keeps FlyStraight from applying acceleration and maxSpeed.
        SetSpeed(Length(Vec2(target->GetCenter() - GetNode().GetPosition())) * GetSpeed() / moveMagnitude.x);
        isSpeedFixed = true;
    }
    if (!bullet->IsFollowTarget()) return;
    // A homing bullet goes on following in later frames. Another bullet is aimed here, as its
    // flight begins.
    if (IsHoming()) {
        followMode = true;
        followTime = 0;
    } else if (IsTargetAlive() && !fading) {
        UpdateAimRotation();
    }
}

void BulletProjectileMovement::MarkStart() {
    if (!movesWithEmitter) {
        BulletMovement::MarkStart();
        return;
    }
    // Stored relative to the emitter: with the emitter at (5, 0) and the bullet at (7, 1) this is
    // (2, 1). Adding FindOrigin later gives a start point that moves along with the emitter.
    startPosition = GetNode().GetPosition() - FindOrigin();
    localMove = Vec3(0);
}

Vec3 BulletProjectileMovement::FindOrigin() {
    // If the emitter no longer exists, its last known position remains in use, so the bullet does
    // not jump.
    if (movesWithEmitter && bullet->GetCreater()) emitterPosition = bullet->GetCreater()->GetNode().GetPosition();
    return emitterPosition;
}

void BulletProjectileMovement::UpdateAimRotation() {
    const Skill* target = GetTarget();
    if (!target) return;
    followTime += Time::GetDelta();
    // After this time the bullet gives up and flies on in its last direction. A duration of 0.01
    // or less means no limit.
    if (_lostTargetDuration > 0.01f && followTime > _lostTargetDuration) {
        followMode = false;
        return;
    }
    const Vec2 way = target->GetCenter() - GetNode().GetPosition();
    // A distance that is set but very small counts as 0.1, so 0.05 also ends the flight at 0.1.
    if (_targetFadeDistance > 0.01f && Length(way) < std::max(_targetFadeDistance, 0.1f)) {
        OnMovementEnd();
        return;
    }

    Vec2 direction = Normalized(way);
    if (direction == Vec2(0)) return;
    // The bullet turns faster with time, so that it cannot circle its target for ever.
    const float turnRate = GetSpeed() * (_followRotateSpeed * 0.1f + _followAttraction * (0.5f + time));
    // The rate is in radians per second. With speed 10, _followRotateSpeed 1 and _followAttraction
    // 0.2, it is 3 after 0.5 seconds, so a frame of 0.02 seconds turns the bullet by at most 0.06.
    // A bullet that is not homing, or has almost no turn rate, faces the target at once.
    if (IsHoming() && turnRate > 0.01f) direction = TurnTowards(GetDirection(), direction, turnRate * Time::GetDelta());
    if (useProjectileDirection)
        projectileDirection = Vec3(Normalized(direction), 0);
    else
        GetNode().SetRotation(TransformExtention::Rotation2D(direction));
}

void BulletProjectileMovement::UpdateMovement() {
    // A fading bullet must leave the curve, because FlyCurve sets an absolute position and would
    // undo the shift made by FadeMove.
    if (!fading && moveCurve.IsValid())
        FlyCurve();
    else
        FlyStraight();
    // Comes last, so that it also undoes a turn made by UpdateAimRotation in the same frame.
    if (_rotateType == RotateType::keep) GetNode().SetRotation(startRotation);
}

void BulletProjectileMovement::FlyCurve() {
    // When the target is gone, its last position stays the goal of the curve.
    if (const Skill* target = GetTarget()) targetPosition = target->GetCenter();
    const Vec3 start = FindOrigin() + startPosition;
    float curveSpeed = GetSpeed();
    float length = moveMagnitude.x * curveSpeed, amplitude = moveMagnitude.y, seconds = moveMagnitude.x;
    // With speed 10 and a moveMagnitude of (2, 1), a curve without a target is 20 long and takes 2
    // seconds. Towards a target 6 away, the length is 6, the amplitude stays at its limit of 1,
    // and the flight takes 0.6 seconds. With the speed type duration, the speed becomes 30 and the
    // flight takes 0.2 seconds, which is 2 / 10 for any distance above 0. At a distance of 1 the
    // amplitude shrinks to 0.5, so short flights get flatter curves.
    if (followMode) {
        length = Length(Vec2(targetPosition - start));
        amplitude = std::min(length * moveMagnitude.y / moveMagnitude.x, moveMagnitude.y);
        if (_speedType == BulletSpeedType::duration) curveSpeed *= length / moveMagnitude.x;
        seconds = length / curveSpeed;
    } else if (maxMovement > 0 && maxMovement < length) {
        seconds = maxMovement / curveSpeed;
    }

    // If the target stands at the start point, "seconds" is 0.
    const float progress = seconds > 0 ? time / seconds : 1;
    // A single curve gives the way along projectileDirection as a multiple of the speed: 0.5 at
    // speed 10 means 5. Two curves give the length and the height separately.
    if (moveCurve.GetCurveCount() == 1)
        localMove = projectileDirection * (curveSpeed * moveCurve.GetValue(0, progress));
    else
        localMove = Vec3(length * moveCurve.GetValue(0, progress), amplitude * moveCurve.GetValue(1, progress), 0);
    if (flipY) localMove.y = -localMove.y;

    const Vec3 offset = startRotation * localMove;
    if (progress >= 1)
        OnMovementEnd();
    else if (_rotateType == RotateType::followVelocity && !SamePlace(offset, previousOffset))
        GetNode().SetRotation(TransformExtention::Rotation2D(offset - previousOffset));
    GetNode().SetPosition(start + offset);
    previousOffset = offset;
}

void BulletProjectileMovement::FlyStraight() {
    // Aims before moving, so that the step of this frame already goes the new way.
    if (followMode && !fading && IsTargetAlive()) UpdateAimRotation();
    if (!isSpeedFixed) SetSpeed(std::min(GetSpeed() + acceleration * Time::GetDelta(), maxSpeed));
    const float distance = GetSpeed() * Time::GetDelta();
    if (movesWithEmitter) {
        localMove += Vec3(GetDirection() * distance, 0);
        GetNode().SetPosition(FindOrigin() + startPosition + localMove);
    } else {
        // projectileDirection is relative to the node unless SetDirection has stored a world
        // direction. With RotateType::keep, the rotation of the node must not steer the flight
        // either.
        const bool isInWorld = useProjectileDirection || _rotateType == RotateType::keep;
        GetNode().Translate(projectileDirection * distance, isInWorld ? Space::World : Space::Self);
    }
}

void BulletProjectileMovement::CheckMovementEnd() {
    // A limit of 0 or less means that the distance never ends the flight. For a bullet that moves
    // with its emitter, only its own way counts and not that of the emitter.
    if (maxMovement <= 0) return;
    const Vec3 flown = movesWithEmitter ? localMove : GetNode().GetPosition() - startPosition;
    if (LengthSquared(flown) > maxMovement * maxMovement) OnMovementEnd();
}

void BulletProjectileMovement::FadeMove(float distance) {
    SetSpeed(0);
    GetNode().Translate(Vec3(distance, 0, 0));
    fading = true;
}

Vec2 BulletProjectileMovement::GetDirection() const {
    return useProjectileDirection ? projectileDirection : GetNode().GetRight();
}

// Leaves the rotation of the node alone, so the bullet can fly one way and face another until
// SetRotation is called.
void BulletProjectileMovement::SetDirection(Vec2 value) {
    projectileDirection = Vec3(value, 0);
    useProjectileDirection = true;
}

void BulletProjectileMovement::SetRotation(const Quat& value) {
    // SetDirection has stored a direction in the world. From now on the direction must be relative to the node.
    if (std::exchange(useProjectileDirection, false)) projectileDirection = Vec3(1, 0, 0);
    GetNode().SetRotation(value);
}

Skill* BulletProjectileMovement::GetTarget() const { return bullet ? bullet->GetTarget() : nullptr; }

bool BulletProjectileMovement::IsTargetAlive() const {
    const BattleCharacter* character = GetTarget() ? GetTarget()->GetOwner() : nullptr;
    return character && character->alive;
}

void BulletAnimationMovement::Init(Bullet& newBullet) {
    // Must come first, since GetSpriteNode needs the bullet that it stores. The width is taken
    // from _animationSprite, then from the sprite of the body, and otherwise from the boundLength
    // already set.
    BulletProjectileMovement::Init(newBullet);
    const Sprite* sprite = _animationSprite;
    if (!sprite && GetSpriteNode()) sprite = newBullet.body->model.renderer->sprite;
    boundLength = (sprite ? sprite->GetSize().x : boundLength) + _spriteLength;
}

void BulletAnimationMovement::StartMove() {
    BulletProjectileMovement::StartMove();
    if (!GetSpriteNode()) return;
    // From here on, startPosition is the place of the sprite and not that of the bullet.
    startPosition = GetSpriteNode()->GetPosition();
    UpdateSprite();
    Animator* animator = bullet->body->model.animator;
    // Matches the clip to the flight, so that it plays once for each boundLength flown. At start
    // speed 10, with a state of 0.5 seconds and a boundLength of 2.5, the clip runs at speed 2.
    if (animator && animator->GetStateLength() > 0 && boundLength > 0)
        animator->SetFloat(EffectAnimationId::speed, startSpeed * animator->GetStateLength() / boundLength);
}

// Replaces the usual frame step. It neither advances the time nor calls CheckMovementEnd, so the
// distance does not end this flight here.
void BulletAnimationMovement::OnFrame() {
    GetNode().Translate(projectileDirection * GetSpeed() * Time::GetDelta());
    UpdateSprite();
}

void BulletAnimationMovement::UpdateSprite() {
    spriteOffset += ProjectileMovement::GetDirection() * _spriteSpeed * Time::GetDelta();
    // Sets a world position from the sprite's own start, so the sprite does not follow the
    // movement of the bullet's node.
    if (Node* node = GetSpriteNode()) node->SetPosition(startPosition + spriteOffset);
}

void BulletAnimationMovement::DragSprite(float distance) {
    // Only changes the offset; the sprite moves at the next UpdateSprite.
    spriteOffset += ProjectileMovement::GetDirection() * dragSpeed * distance;
}

Node* BulletAnimationMovement::GetSpriteNode() const {
    const bool hasSprite = bullet && bullet->body && bullet->body->model.renderer;
    return hasSprite ? &bullet->body->model.renderer->GetNode() : nullptr;
}

void BulletAppearFollowGunMovement::StartMove() {
    const Emitter* emitter = _bullet ? _bullet->GetCreater() : nullptr;
    if (!emitter) return;
    startLocalPosition = _bullet->GetNode().GetPosition() - emitter->GetNode().GetPosition();
    // Set only after the bullet has been checked, which lets UpdateMove use it without another
    // check. If the emitter disappears later, the bullet stays where it is.
    following = true;
}

void BulletAppearFollowGunMovement::UpdateMove() {
    if (const Emitter* emitter = following ? _bullet->GetCreater() : nullptr)
        GetNode().SetPosition(emitter->GetNode().GetPosition() + startLocalPosition);
}

void BulletFollowOwnerTargetRotateMovement::OnCreate() {
    // Does not call ProjectileMovement::OnCreate, which would disable the component.
    TranslateMovement::OnCreate();
    SetEnabled(true);
    bullet = Get<Bullet>();
}

void BulletFollowOwnerTargetRotateMovement::OnStart() {
    MarkStart();
    StartMove();
}

void BulletFollowOwnerTargetRotateMovement::StartMove() {
    // The place of the bullet becomes the centre, and the bullet itself moves out to the circle at
    // once. With a _radius of 2 and a _startAngle of 90, it appears 2 above that place.
    currentCenterPosition = GetNode().GetPosition();
    currentAngle = _startAngle;
    PlaceOnCircle();
}

void BulletFollowOwnerTargetRotateMovement::UpdateMovement() {
    const BattleCharacter* owner = bullet ? bullet->GetOwner() : nullptr;
    if (!owner) return;
    const Vec2 center = owner->skillRoot->ToWorldPoint(_centerOffset);
    // The centre chases the owner and is not fixed to it. The position comes from the centre and
    // the angle, so the circle keeps its radius meanwhile.
    currentCenterPosition = FollowGoal(currentCenterPosition, center, GetSpeed(), _distanceAcceleration);
    // Keeps the angle within one turn, so that it does not lose precision in a long flight: 350
    // plus 20 becomes 10.
    currentAngle = std::fmod(currentAngle + _rotateSpeed * Time::GetDelta(), 360.0f);
    PlaceOnCircle();
}

void BulletFollowOwnerTargetRotateMovement::PlaceOnCircle() {
    SetPosition2D(currentCenterPosition + Vec2(TransformExtention::Rotate2D(Vec2(_radius, 0), currentAngle)));
}

} // namespace Zorvan::Game::Earlier
