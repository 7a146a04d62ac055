/*
 * Moves parts of a bullet on paths of their own while the bullet flies: on a circle, on a
 * flattened copy of the bullet's path, on a sine wave, or up and down. Most positions are computed
 * afresh in each frame and not added up from steps. A part can take over the bullet's start speed
 * and slow or speed up the bullet itself. The vertical movement can also end the bullet, when its
 * curve is over or the part has landed.
 */
#include "earlier/bullets/BulletChildMovement.h"

#include "earlier/bullets/Bullet.h"
#include "earlier/effects/EffectHandler.h"
#include "engine/core/Describe.h"
#include "engine/scene/Time.h"
#include "framework/basics/NumberExtention.h"
#include "framework/timers/ComponentExtension.h"

namespace Zorvan::Game::Earlier {

ZORVAN_FIELDS(BulletCircleMovement, _radius, _radiusAcceleration, _center, _affectParentSpeed, _parentSpeedScale);
ZORVAN_FIELDS(BulletEllipseScaleMovement, _ellipseScale);
ZORVAN_FIELDS(BulletSinMovement, _sinWidth, _sinSpeed);
ZORVAN_FIELDS(BulletVerticalMovement, _parentSpeedScale, moveCurve, _fadeMode, _fadeHeight, _fadeDelay,
              _destinationEffect);

void BulletChildMovement::TakeParentSpeed(float parentSpeedScale) {
    BulletProjectileMovement* flight = bullet ? bullet->GetMovement() : nullptr;
    if (!flight) return;
    // Takes the start speed and not the current one, so a part gets the full value even if another
    // part has already scaled the bullet's speed.
    SetSpeed(flight->startSpeed);
    flight->SetSpeed(NumberExtention::MulPercent(flight->GetSpeed(), parentSpeedScale));
}

void BulletCircleMovement::StartMove() {
    BulletChildMovement::StartMove();
    if (_affectParentSpeed)
        TakeParentSpeed(_parentSpeedScale);
    else
        ResetSpeed();
}

void BulletCircleMovement::UpdateMovement() {
    // The angle comes from the whole time and not from steps: speed 2 gives 1 radian after 0.5
    // seconds. A later change of speed would therefore make the part jump along its circle. The
    // radii grow evenly, so a radius of 2 with a growth of 1 is 2.5 by then.
    const float angle = GetSpeed() * time;
    const Vec2 onCircle = (_radius + _radiusAcceleration * time) * Vec2(std::cos(angle), std::sin(angle));
    GetNode().SetLocalPosition(_center + Vec3(onCircle, 0));
}

void BulletEllipseScaleMovement::UpdateMovement() {
    constexpr float DepthStep = 0.01f;
    const Node* center = bullet ? bullet->GetNode().GetParent() : nullptr;
    if (!center) return;
    const Vec3 position = bullet->GetNode().GetPosition();
    // With the parent at height 10, the bullet at 14 and a scale of 0.5, the lift is -2 and the
    // part appears at 12. The sign of the lift also picks the depth, so the part changes its depth
    // when the bullet passes the height of its parent.
    const float lift = (center->GetPosition().y - position.y) * (1 - _ellipseScale);
    GetNode().SetPosition(position + Vec3(0, lift, lift >= 0 ? -DepthStep : DepthStep));
}

void BulletSinMovement::UpdateMovement() {
    GetNode().SetLocalPosition(Vec3(0, _sinWidth * std::sin(_sinSpeed * time), 0));
}

void BulletVerticalMovement::StartMove() {
    BulletChildMovement::StartMove();
    TakeParentSpeed(_parentSpeedScale);
}

void BulletVerticalMovement::UpdateMovement() {
    if (!moveCurve.IsValid()) {
        GetNode().Translate(projectileDirection * GetSpeed() * Time::GetDelta());
        return;
    }
    // At speed 10, a maxMovement of 4 plays the curve in 0.4 seconds. Without a limit, or with one
    // of 10 or more, it takes one second. The comparison also rules out a division by a speed of
    // 0.
    const float seconds = maxMovement > 0 && maxMovement < GetSpeed() ? maxMovement / GetSpeed() : 1;
    const float progress = time / seconds;
    const Vec3 offset = projectileDirection * (moveCurve.GetValue(0, progress) * GetSpeed());
    if (progress >= 1) OnMovementEnd();
    GetNode().SetPosition(startPosition + startRotation * offset);
}

void BulletVerticalMovement::CheckMovementEnd() {
    const Vec3 position = GetNode().GetLocalPosition();
    if (_fadeMode != BulletFadeMode::height || position.y >= _fadeHeight) return;
    // Runs after UpdateMovement, which goes on moving the part after the landing. Setting the
    // height again in each frame keeps the part on the ground during the fade delay, while
    // hasLanded keeps the timer from starting twice.
    GetNode().SetLocalPosition(Vec3(position.x, _fadeHeight, position.z));
    if (!std::exchange(hasLanded, true))
        ComponentExtension::Invoke(
            *this, [this] { OnMovementEnd(); }, _fadeDelay.Get());
}

void BulletVerticalMovement::OnMovementEnd() {
    // The end of the curve is reported again in each later frame, and the landing timer can arrive
    // here too.
    if (std::exchange(hasEnded, true)) return;
    BulletChildMovement::OnMovementEnd();
    if (_destinationEffect)
        _destinationEffect->Play(_destinationEffect->GetNode().GetPosition(),
                                 _destinationEffect->GetNode().GetRotation());
}

} // namespace Zorvan::Game::Earlier
