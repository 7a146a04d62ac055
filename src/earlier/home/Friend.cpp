/*
 * Brings a visitor into the home scene, hands her to her AI controller and takes her away again.
 * Init either hides the model and plays the fly-in effect, or goes straight to StartControl. The
 * listeners that Init adds to the two effects carry the sequence on: the fly-in event shows the
 * model and starts the AI, and the fly-out events hide the model and then destroy the node.
 * OnCreate has to come before OnStart and Init, because it looks up the movement and the
 * controller that they use.
 */
#include "earlier/home/Friend.h"

#include "earlier/effects/AnimationInstanceEffectPlayer.h"
#include "earlier/home/Dramatic.h"
#include "earlier/player/PlayerController.h"
#include "earlier/player/Role.h"
#include "engine/animation/Animator.h"
#include "engine/core/Describe.h"
#include "engine/physics/Collider.h"
#include "game/common/RuntimeConstant.h"

namespace Zorvan::Game::Earlier {

ZORVAN_REGISTER(FriendMovement);
ZORVAN_FIELDS(Friend, roleInfo, _idleSpeed, moveSpeed, _runSpeedScale, lookTargetDistance, _defaultFaceDirection,
              _flyInEffect, _flyOutEffect, _movement, dramaticAIController);

void FriendMovement::Init(Friend&) {
    collider = GetNode().GetBelow<Collider>();
    SetLayerMask(1 << Layers::Sprite | 1 << Layers::Block | 1 << Layers::Wall);
}

void Friend::OnCreate() {
    HomeCharacter::OnCreate();
    // A movement set by content is kept, and the one on this node is only a fallback.
    if (!_movement) _movement = Get<FriendMovement>();
    if (!dramaticAIController) dramaticAIController = Get<DramaticAIController>();
    if (dramaticAIController) dramaticAIController->Possess(*this);
}

void Friend::OnStart() {
    if (dramaticAIController) dramaticAIController->Init();
    if (!model.animator) return;
    model.animator->SetFloat(CharacterAnimationId::idleSpeed, _idleSpeed);
    // The animator gets the product: a scale of 1.5 and a moveSpeed of 2 give 3. This class sends
    // it only here, so a later change of moveSpeed doesn't reach the animator.
    model.animator->SetFloat(CharacterAnimationId::runSpeed, _runSpeedScale * moveSpeed);
}

void Friend::Init() {
    HomeCharacter::Init();
    ResetFaceDirection();
    if (_movement) _movement->Init(*this);
    // With no fly-in animation, no event would ever call FlyInFinished, so control starts here and
    // the model is never hidden.
    if (!_flyInEffect || _flyInEffect->animations.empty()) return StartControl();

    // The listeners are added before FlyIn plays the effect, so that its event can't be missed.
    _flyInEffect->animations.front().onAnimationAct.AddListener(this, &Friend::FlyInFinished);
    if (_flyOutEffect && !_flyOutEffect->animations.empty()) {
        _flyOutEffect->animations.front().onAnimationAct.AddListener(this, &Friend::FlyOutFinished);
        _flyOutEffect->animations.front().onAnimationFinish.AddListener(this, &Friend::FlyOutStopped);
    }
    SetModelVisible(false);
    FlyIn();
}

void Friend::UpdateAnimation() {
    if (model.animator)
        model.animator->SetInteger(CharacterAnimationId::move, dramaticAIController && dramaticAIController->moving);
}

void Friend::StartControl() {
    const PlayerController* player = PlayerController::GetMain();
    if (player && player->playingRole) aimTarget = &player->playingRole->GetNode();
    if (dramaticAIController) dramaticAIController->StartControl();
}

void Friend::ResetFaceDirection() {
    // std::exchange stores the default and returns the old direction, so the update runs only on a
    // change. If the old value is -1 and the default is 1, faceDirection becomes 1 and the update
    // runs.
    if (std::exchange(faceDirection, _defaultFaceDirection) != _defaultFaceDirection) UpdateFaceDirection();
}

void Friend::FlyIn() {
    if (_flyInEffect) _flyInEffect->Play(_flyInEffect->GetNode().GetPosition(), Facing(false));
}

void Friend::FlyOut() {
    if (_flyOutEffect) _flyOutEffect->Play(_flyOutEffect->GetNode().GetPosition(), Facing(false));
}

void Friend::FlyInFinished(int) {
    SetModelVisible(true);
    StartControl();
}

} // namespace Zorvan::Game::Earlier
