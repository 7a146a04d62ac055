/*
 * Drives the lights before a prize and the glow behind it. The player starts all lights together,
 * but only lights with enableEvent pass the events of their clips back to it, which leads in turn
 * to Finish, Show and End. Show makes the window reveal the prize, while Finish and Skip also stop
 * the station's effect and the pending Spread. Init has to run before any light is played, since
 * it connects the lights to the player and finds their animators.
 */
#include "earlier/screens/gacha/GachaRollEffect.h"

#include "earlier/buildings/GachaEffectPlayer.h"
#include "earlier/screens/gacha/GachaMachineWindow.h"
#include "earlier/screens/gacha/GachaResultListView.h"
#include "engine/animation/Animator.h"
#include "engine/animation/AnimatorController.h"
#include "engine/core/Describe.h"
#include "engine/ui/Image.h"
#include "game/screens/Screens.h"

namespace Zorvan::Game::Earlier {

ZORVAN_DESCRIBE(GachaRollEffect) {
    ZORVAN_REQUIRED(_image, _rareAnimator, _epicAnimator, _legendAnimator);
    ZORVAN_OPTIONAL(_idleSpeed, disappearSpeed, enableEvent);
    ZORVAN_METHODS(NotifyFinish, NotifyShowSkip, NotifyShow, NotifyEnd);
}
ZORVAN_DESCRIBE(GachaRollEffectPlayer) {
    ZORVAN_REQUIRED(_rollEffects, _resultRare, _resultEpic, _resultLegend);
    ZORVAN_OPTIONAL(_resultAnimator, _resultIdleSpeed);
    ZORVAN_METHODS(Skip, FinishResultEffect, End);
}

namespace {

AnimatorController* ChooseLook(ItemQuality quality, AnimatorController* rare, AnimatorController* epic,
                               AnimatorController* legend) {
    // Every quality other than Legend and Epic gets the rare look, including Normal.
    if (quality == ItemQuality::Legend) return legend;
    return quality == ItemQuality::Epic ? epic : rare;
}

} // namespace

void GachaRollEffect::Init(GachaRollEffectPlayer& player) {
    effectPlayer = &player;
    effectAnimator = Get<Animator>();
    imageAnimator = _image->Get<Animator>();
    effectAnimator->SetEnabled(false);
    imageAnimator->SetEnabled(false);
}

void GachaRollEffect::Play(ItemQuality quality) {
    // Must be reset before RefreshIdleSpeed below, which would otherwise run the image at
    // disappearSpeed.
    disappearing = false;
    SetQuality(quality);
    for (Animator* animator : {effectAnimator, imageAnimator}) {
        animator->SetEnabled(true);
        animator->Rebind();
    }
    effectAnimator->speed = _idleSpeed;
    RefreshIdleSpeed();
}

void GachaRollEffect::SetQuality(ItemQuality quality) {
    imageAnimator->SetController(ChooseLook(quality, _rareAnimator, _epicAnimator, _legendAnimator));
}

void GachaRollEffect::RefreshIdleSpeed() {
    // OnFrame may call this before Init has set the player and the animators.
    if (!effectPlayer) return;
    // Passes a speed on only when it changes. If a clip raises _idleSpeed from 1 to 2, the station
    // is told once, and later frames skip this block. Changes during the disappearance wait until
    // the light plays again.
    if (!disappearing && currentIdleSpeed != _idleSpeed) {
        currentIdleSpeed = _idleSpeed;
        if (enableEvent) effectPlayer->SetEffectSpeed(_idleSpeed);
    }
    imageAnimator->speed = disappearing ? disappearSpeed : currentIdleSpeed;
}

void GachaRollEffect::Spread() { effectAnimator->SetTrigger(HashName("spread")); }

void GachaRollEffect::Skip() {
    Finish();
    effectAnimator->SetTrigger(HashName("skip"));
}

void GachaRollEffect::Finish() {
    disappearing = true;
    effectAnimator->speed = disappearSpeed;
    imageAnimator->SetBool(ScreenAnimation::disappear, true);
    // Applies disappearSpeed to the image at once instead of on the next frame. This relies on the
    // flag set above.
    RefreshIdleSpeed();
}

void GachaRollEffect::NotifyFinish() {
    if (enableEvent) effectPlayer->Finish();
}

void GachaRollEffect::NotifyShowSkip(int value) {
    if (enableEvent) effectPlayer->gachaMachineWindow->GetResultView().ShowSkipButton(value != 0);
}

void GachaRollEffect::NotifyShow() {
    if (enableEvent) effectPlayer->Show();
}

void GachaRollEffect::NotifyEnd() {
    // Every light resets its own flag, even one without enableEvent, but only a light with
    // enableEvent hides the whole player.
    disappearing = false;
    if (enableEvent) effectPlayer->End();
}

void GachaRollEffectPlayer::Init(GachaMachineWindow& window) {
    gachaMachineWindow = &window;
    for (const Ptr<GachaRollEffect>& effect : _rollEffects) {
        effect->Init(*this);
        if (effect->enableEvent) primaryEffect = effect;
    }
    resultEffectPlayer = _resultAnimator ? _resultAnimator->Get<EffectPlayer>() : nullptr;
    if (resultEffectPlayer) resultEffectPlayer->Init();
    Widgets::Hide(_resultAnimator);
}

void GachaRollEffectPlayer::StartLights(ItemQuality quality) {
    // End switches the node off after each run, so it has to be switched on again before the
    // lights play.
    GetNode().SetActive(true);
    for (const Ptr<GachaRollEffect>& effect : _rollEffects) effect->Play(quality);
}

void GachaRollEffectPlayer::Play(ItemQuality quality) {
    StartLights(quality);
    if (GachaEffectPlayer* station = gachaMachineWindow->gachaPlayer) station->PlayRollEffect();
}

void GachaRollEffectPlayer::Spread() {
    for (const Ptr<GachaRollEffect>& effect : _rollEffects) effect->Spread();
}

void GachaRollEffectPlayer::Skip() {
    for (const Ptr<GachaRollEffect>& effect : _rollEffects) effect->Skip();
    StopRolling();
}

void GachaRollEffectPlayer::PlaySkip(ItemQuality quality) {
    // If the lights of the previous step are still disappearing, the next prize is shown
    // immediately. Otherwise the lights start again in the new quality and go directly to their
    // skip animation, whose events reveal the prize.
    if (primaryEffect && primaryEffect->disappearing && GetNode().IsActive()) {
        Show();
        StopRolling();
    } else {
        StartLights(quality);
        Skip();
    }
}

void GachaRollEffectPlayer::Finish() {
    for (const Ptr<GachaRollEffect>& effect : _rollEffects) {
        // The roll starts in the look of the best prize and changes here to that of the prize
        // about to appear. If the first of ten prizes is Rare and another is Legend, the lights
        // turn from legend to rare.
        effect->SetQuality(gachaMachineWindow->GetResultView().GetCurrentQuality());
        effect->Finish();
    }
    StopRolling();
}

// Ends both things that a roll leaves running: the station's effect and the timer that would call
// Spread.
void GachaRollEffectPlayer::StopRolling() {
    if (GachaEffectPlayer* station = gachaMachineWindow->gachaPlayer) station->StopRollEffect();
    gachaMachineWindow->StopRollJob();
}

void GachaRollEffectPlayer::Show() {
    gachaMachineWindow->ShowResult();
    PlayResultEffect();
}

void GachaRollEffectPlayer::PlayResultEffect() {
    if (!_resultAnimator) return;
    // For the whole list this is the best quality in it, so one Legend among ten prizes gives the
    // legend glow.
    const ItemQuality quality = gachaMachineWindow->GetResultView().GetCurrentQuality();
    Widgets::SetShown(_resultAnimator, true);
    _resultAnimator->SetController(ChooseLook(quality, _resultRare, _resultEpic, _resultLegend));
    _resultAnimator->speed = _resultIdleSpeed;
    _resultAnimator->SetEnabled(true);
    if (resultEffectPlayer) resultEffectPlayer->Play();
}

// Runs when the result closes, not between prizes. There, PlayResultEffect just gives the glow its
// new look.
void GachaRollEffectPlayer::FinishResultEffect() {
    if (resultEffectPlayer) resultEffectPlayer->Stop();
    Widgets::Hide(_resultAnimator);
}

void GachaRollEffectPlayer::SetEffectSpeed(float value) {
    // The window may have no station, in which case the speed is dropped.
    if (GachaEffectPlayer* station = gachaMachineWindow->gachaPlayer) station->SetRollEffectSpeed(value);
}

} // namespace Zorvan::Game::Earlier
