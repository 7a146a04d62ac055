/*
 * Steers the cameras of the scenes. In each late frame, the hero's camera works out the way to the
 * hero and the lead in the direction of his aim, adds up a speed from both and moves by one
 * limited step. Free mode suspends this and also switches off the pixel-perfect camera. The lord's
 * camera only chooses its target and leaves the movement to its base class.
 */
#include "game/shell/GameCameraMovement.h"

#include "engine/core/Describe.h"
#include "engine/physics/Collider.h"
#include "engine/render/Camera.h"
#include "engine/scene/Layers.h"
#include "engine/scene/Time.h"
#include "game/roles/heroes/Hero.h"
#include "game/roles/heroes/Lord.h"
#include "game/shell/GameLayer.h"

namespace Zorvan::Game {

ZORVAN_FIELDS(GameCameraMovement, marginBox);
ZORVAN_FIELDS(HeroCameraMovement, _aimOffset, _aimSpeed, _speedUpDuration);
ZORVAN_REGISTER(RoleCameraMovement);

void GameCameraMovement::OnCreate() {
    CameraMovement::OnCreate();
    SetLayerMask(1 << Layers::CameraBounds);
    pixelPerfectCamera = Get<PixelPerfectCamera>();
    // A box of 4 by 2 units gives a margin of 2 by 1.
    if (marginBox) margin = marginBox->GetSize() / 2.0f;
}

void GameCameraMovement::OnStart() {
    CameraMovement::OnStart();
    startPosition = GetPosition2D();
    GameLayer::Get().ApplyResolution();
}

void GameCameraMovement::PostFreeModeChanged() {
    CameraMovement::PostFreeModeChanged();
    if (pixelPerfectCamera) pixelPerfectCamera->SetEnabled(!IsFreeMode());
}

void GameCameraMovement::ResetPosition() { SetPosition2D(startPosition); }

void HeroCameraMovement::OnLateFrame() {
    const Node* hero = GetHeroTransform();
    if (!target || IsFreeMode() || !hero) return;
    // LookAtHero must run first: it sets currentSpeed, and LookAimTarget adds to it.
    LookAtHero(*hero);
    LookAimTarget(GetHeroAimDirection());
    // Limits the last step, because otherwise the camera would move beyond its target and tremble there.
    const Vec2 way = nextHeroOffset + nextTargetOffset;
    // With 0.1 units left and a frame of 0.02 s, the speed is limited to 5, which covers just
    // those 0.1 units. The check avoids a division by zero while time stands still.
    if (Time::GetDelta() > 0) Move2D(way, std::min(currentSpeed, Length(way) / Time::GetDelta()));
}

void HeroCameraMovement::LookAtHero(const Node& heroTransform) {
    nextHeroOffset = Vec2(heroTransform.GetPosition()) - GetPosition2D();
    // Only the distance beyond _aimOffset counts. With an offset of 1, a distance of 3 and a speed
    // of 4, this gives 8; within the offset it gives 0, so the camera can rest ahead of the hero.
    currentSpeed = std::max(Length(nextHeroOffset) - _aimOffset, 0.0f) * GetSpeed();
}

void HeroCameraMovement::LookAimTarget(Vec2 direction) {
    const Vec2 lead = direction * _aimOffset;
    if (!SamePlace(lead, nextTargetOffset)) {
        nextTargetOffset = lead;
        currentSpeedUpTime = 0;
    }
    constexpr float firstShare = 0.3f;
    // After a change of aim, the share of _aimSpeed starts at 0.3 and grows evenly to 1. Halfway
    // through _speedUpDuration it is 0.3 + 0.7 * 0.5 = 0.65. A duration of 0 gives the full speed
    // at once.
    const float steadiness = _speedUpDuration > 0 ? std::min(currentSpeedUpTime / _speedUpDuration, 1.0f) : 1;
    currentSpeed += _aimSpeed * (firstShare + (1 - firstShare) * steadiness);
    currentSpeedUpTime += Time::GetDelta();
}

Vec3 HeroCameraMovement::GetNextPosition() const {
    // Returns the end of the whole way from the last late frame, not the next limited step.
    return GetNode().GetPosition() + Vec3(nextHeroOffset + nextTargetOffset, 0);
}

void HeroCameraMovement::ResetTarget() {
    // Without a hero, the old target is kept.
    if (Node* hero = GetHeroTransform()) target = hero;
}

Node* HeroCameraMovement::GetHeroTransform() const {
    const HeroBranch* hero = HeroBranch::Get();
    return hero ? &hero->GetNode() : nullptr;
}

Vec2 HeroCameraMovement::GetHeroAimDirection() const {
    const HeroBranch* hero = HeroBranch::Get();
    return hero ? hero->GetHeroAim()->GetStareDirection() : Vec2(0);
}

void RoleCameraMovement::SetLord(LordBranch* value) {
    lordBranch = value;
    target = value ? &value->GetNode() : nullptr;
}

void RoleCameraMovement::ResetTarget() {
    if (lordBranch) target = &lordBranch->GetNode();
}

} // namespace Zorvan::Game
