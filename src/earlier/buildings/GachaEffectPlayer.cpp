/*
 * Drives the animator of the gacha station through its integer parameter "state", and passes
 * requests from animation clips on to the home canvas. Entering and leaving the trigger's area
 * switches between `active` and `standby`, StartGacha sets `idle`, and StopGacha goes back to the
 * state remembered in unusedState. The window does not open in StartGacha, but in the first
 * OnFrame after a clip has called OpenGachaMachine.
 */
#include "earlier/buildings/GachaEffectPlayer.h"

#include "earlier/buildings/CultivationTrigger.h"
#include "earlier/screens/gacha/GachaMachineWindow.h"
#include "earlier/screens/menus/EarlierHomeWindow.h"
#include "earlier/screens/menus/HomeCanvas.h"
#include "earlier/shell/CameraLookTrigger.h"
#include "earlier/shell/HomeGameMode.h"
#include "engine/animation/Animator.h"
#include "engine/animation/HashName.h"
#include "engine/core/Describe.h"
#include "framework/movement/CameraMovement.h"

namespace Zorvan::Game::Earlier {

ZORVAN_DESCRIBE(GachaEffectPlayer) {
    ZORVAN_OPTIONAL(_cultivationTrigger, _cameraLookTrigger, _startGachaLookSpeed, _startGachaZoomRadius, _animator,
                    _rollAnimator);
    ZORVAN_METHODS(OpenGachaMachine, CloseGachaMachine);
}

namespace {

HomeCanvas* FindHomeCanvas() {
    const HomeGameMode* mode = HomeGameMode::GetMain();
    return mode ? mode->canvas.Get() : nullptr;
}

} // namespace

// Called by CultivationTrigger::Init. References set by content win over the components on this
// node.
void GachaEffectPlayer::Init() {
    if (!_cultivationTrigger) _cultivationTrigger = Get<CultivationTrigger>();
    if (!_animator) _animator = Get<Animator>();
    if (_cultivationTrigger) {
        _cultivationTrigger->onEnter.AddListener(this, &GachaEffectPlayer::PlayEnterEffect);
        _cultivationTrigger->onExit.AddListener(this, &GachaEffectPlayer::PlayExitEffect);
    }
    if (const HomeCanvas* canvas = FindHomeCanvas()) canvas->gachaMachineWindow->gachaPlayer = this;
    // The roll animation stays off until PlayRollEffect enables it.
    if (_rollAnimator) _rollAnimator->SetEnabled(false);
}

void GachaEffectPlayer::OnFrame() {
    // Reads and clears the request in one step, so one request opens the window once. A request
    // that arrives while the home is being left is dropped and not tried again.
    if (!std::exchange(openGachaMachineOnNextGameFrame, false)) return;
    // The player may have logged out since the button was pressed.
    if (const HomeGameMode* home = HomeGameMode::GetMain(); home && !home->IsLeaving())
        home->canvas->OpenGachaMachine();
}

// The animator receives the number of the enumerator: 0 for `standby`, 1 for `active`, 2 for
// `idle`. Reordering GachaState would therefore change which clips play.
void GachaEffectPlayer::Refresh() {
    if (_animator) _animator->SetInteger(HashName("state"), static_cast<int>(gachaState));
}

void GachaEffectPlayer::SetState(GachaState value) {
    gachaState = value;
    Refresh();
}

// While the station is in use, the new state is only remembered. If the player leaves the area
// during `idle`, unusedState becomes `standby` but the animator stays at 2. StopGacha then applies
// `standby`.
void GachaEffectPlayer::SetUnusedState(GachaState value) {
    unusedState = value;
    if (gachaState != GachaState::idle) SetState(value);
}

void GachaEffectPlayer::StartGacha() {
    if (_cameraLookTrigger && _cameraLookTrigger->movement)
        _cameraLookTrigger->movement->SetSpeed(_startGachaLookSpeed);
    // StopGacha shows the widgets again, so each start needs a matching stop.
    if (const HomeCanvas* canvas = FindHomeCanvas()) canvas->homeWindow->ShowWidgets(false);
    SetState(GachaState::idle);
}

void GachaEffectPlayer::StopGacha() {
    if (const HomeCanvas* canvas = FindHomeCanvas()) canvas->homeWindow->ShowWidgets(true);
    SetState(unusedState);
}

void GachaEffectPlayer::CloseGachaMachine() {
    if (HomeCanvas* canvas = FindHomeCanvas()) canvas->CloseGachaMachine();
}

void GachaEffectPlayer::SetRollEffectSpeed(float speed) {
    if (_rollAnimator) _rollAnimator->speed = speed;
}

void GachaEffectPlayer::EnableRoll(bool isEnabled) {
    if (_rollAnimator) _rollAnimator->SetEnabled(isEnabled);
    Refresh();
}

} // namespace Zorvan::Game::Earlier
