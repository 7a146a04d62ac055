/*
 * Runs the hero's death and rebirth as a chain of callbacks. Play pauses the game and starts the
 * slash; its end calls SlashFinished, which after a delay resumes the game and lets the hero fall.
 * At the rebirth, PlayFinishRebornEffect sends the camera back, and the camera's onLookOut then
 * revives the hero through LookOut. Init must come before Play, since it adds the listeners that
 * link these steps.
 */
#include "earlier/effects/HeroLifeEffectPlayer.h"

#include "earlier/effects/AnimationInstanceEffectPlayer.h"
#include "earlier/effects/CameraLookEffectPlayer.h"
#include "earlier/effects/FlashEffectPlayer.h"
#include "earlier/effects/HitShakeEffectPlayer.h"
#include "earlier/heroes/Hero.h"
#include "engine/animation/Animator.h"
#include "engine/core/Describe.h"
#include "framework/basics/TransformExtention.h"
#include "framework/timers/ComponentExtension.h"
#include "game/common/RuntimeConstant.h"
#include "game/shell/GameSystem.h"

namespace Zorvan::Game::Earlier {

ZORVAN_DESCRIBE(HeroLifeEffectPlayer) {
    ZORVAN_REQUIRED(_killSlashEffect, _darkBoardAnimator, rebornEffect);
    ZORVAN_OPTIONAL(_killShakeEffect, _deadDelay, _cameraLook, rebornFlashEffect);
}

void HeroLifeEffectPlayer::Init() {
    if (_cameraLook) {
        _cameraLook->Init();
        _cameraLook->onLookIn.AddListener(this, &HeroLifeEffectPlayer::LookIn);
        _cameraLook->onLookOut.AddListener(this, &HeroLifeEffectPlayer::LookOut);
    }
    // The end of the first clip counts as the end of the whole slash.
    if (!_killSlashEffect->animations.empty())
        _killSlashEffect->animations.front().onAnimationFinish.AddListener(this, &HeroLifeEffectPlayer::SlashFinished);
    if (_killShakeEffect) _killShakeEffect->Init();
}

void HeroLifeEffectPlayer::Play(Vec3, const Quat& rotation) {
    constexpr float DepthStep = 0.1f;
    if (!hero) return;
    Look();
    // A smaller z is nearer to the viewer. With the board at z 2, the hero moves to 1.9 and the
    // wound to 1.8, so the slash covers the hero and the hero covers the board.
    const float heroDepth = _darkBoardAnimator->GetNode().GetPosition().z - DepthStep;
    SetBodyDepth(heroDepth);
    hero->PlayDeadStunAnimation();

    const Vec3 wound(Vec2(hero->skillRoot->GetPosition()), heroDepth - DepthStep);
    _killSlashEffect->Play(wound, rotation);
    if (_killShakeEffect) _killShakeEffect->Play(wound, rotation);
    ShowDarkBoard(true);
    if (GameSystem* game = GameSystem::Get()) game->Pause(this);
}

void HeroLifeEffectPlayer::SlashFinished() {
    // The delay must count real time, because the game stays paused until PlayDeadAnimation
    // resumes it.
    ComponentExtension::Invoke(
        *this, [this] { PlayDeadAnimation(); }, _deadDelay, true);
}

void HeroLifeEffectPlayer::PlayDeadAnimation() {
    if (GameSystem* game = GameSystem::Get()) game->Resume(this);
    // Undoes the shift in front of the board that Play made.
    SetBodyDepth(GetNode().GetPosition().z);
    hero->PlayDeadAnimation();
}

void HeroLifeEffectPlayer::PlayStartRebornEffect() { rebornEffect->Play(hero->skillRoot->GetPosition(), RotationZ(0)); }

void HeroLifeEffectPlayer::PlayFinishRebornEffect() {
    StopLook();
    if (rebornFlashEffect) rebornFlashEffect->Play();
    ShowDarkBoard(false);
}

void HeroLifeEffectPlayer::ShowDarkBoard(bool value) {
    _darkBoardAnimator->SetEnabled(true);
    // The animator's parameter means the opposite of `value`, so showing the board sets it to
    // false.
    _darkBoardAnimator->SetBool(EffectAnimationId::disappear, !value);
}

void HeroLifeEffectPlayer::Look() {
    if (_cameraLook) _cameraLook->Play();
}

void HeroLifeEffectPlayer::StopLook() {
    if (_cameraLook) _cameraLook->Stop();
}

void HeroLifeEffectPlayer::LookOut() {
    if (hero) hero->Reborn();
}

void HeroLifeEffectPlayer::SetBodyDepth(float z) {
    if (hero->body) TransformExtention::SetPositionZ(*hero->body, z);
}

} // namespace Zorvan::Game::Earlier
