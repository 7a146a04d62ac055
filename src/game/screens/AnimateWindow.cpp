#include "game/screens/AnimateWindow.h"

#include "engine/animation/Animator.h"
#include "engine/core/Describe.h"
#include "engine/core/Log.h"
#include "engine/ui/CanvasGroup.h"
#include "game/screens/AnimationEffect.h"

namespace Zorvan::Game {

ZORVAN_FIELDS(AnimateWindow, _effectAnimator);
ZORVAN_DESCRIBE(WidgetAnimaionNotify) {
    ZORVAN_OPTIONAL(_effectAnimator, _onOpen, _onClose, _content);
    ZORVAN_METHODS(Open, Close);
}

bool ReachPose(EffectState& state, int reported) {
    if (reported == openPanel && state == EffectState::appear)
        state = EffectState::idle;
    else if (reported == closePanel && state == EffectState::fade)
        state = EffectState::none;
    else
        return false;
    return true;
}

void AnimateWindow::Construct() {
    Super::Construct();
    if (!_effectAnimator) return;
    canvasGroup = _effectAnimator->Get<CanvasGroup>();
    if (canvasGroup) canvasGroup->SetInteractable(false);
    effectNotify = _effectAnimator->Get<AnimationNotifyOld>();
    if (effectNotify) effectNotify->GetActionInt().AddListener(this, &AnimateWindow::End);
    _effectAnimator->SetEnabled(false);
}

void AnimateWindow::Open() {
    Super::Open();
    if (!_effectAnimator) return;
    if (!effectNotify)
        Log::Error(GetNode().GetPath(), ": cannot close again, unless its owner calls Construct before Open and its ",
                   "animator's node has an AnimationNotifyOld");
    ScreenAnimation::PlayForward(*_effectAnimator);
    effectState = EffectState::appear;
}

void AnimateWindow::Close() {
    if (!_effectAnimator) return CloseFinished();
    ScreenAnimation::PlayBackward(*_effectAnimator);
    effectState = EffectState::fade;
}

void AnimateWindow::End(int state) {
    if (ReachPose(effectState, state)) state == openPanel ? OpenFinished() : CloseFinished();
}

void AnimateWindow::OpenFinished() {
    if (canvasGroup) canvasGroup->SetInteractable(true);
}

void AnimateWindow::CloseFinished() {
    if (canvasGroup) canvasGroup->SetInteractable(false);
    Super::Close();
}

void WidgetAnimaionNotify::Init() {
    if (!_effectAnimator) _effectAnimator = Get<Animator>();
    if (_effectAnimator) animationEffectCom = _effectAnimator->Get<AnimationEffect>();
    canvasGroup = Get<CanvasGroup>();
    if (canvasGroup) canvasGroup->SetInteractable(false);
}

float WidgetAnimaionNotify::GetEffectSpeed() const {
    return animationEffectCom && animationEffectCom->GetSpeed() >= 0.01f ? animationEffectCom->GetSpeed() : 1;
}

void WidgetAnimaionNotify::Open() {
    GetNode().SetActive(true);
    if (_effectAnimator) ScreenAnimation::PlayForward(*_effectAnimator, GetEffectSpeed());
    effectState = EffectState::appear;
}

void WidgetAnimaionNotify::Close() {
    if (!_effectAnimator) return CloseFinished();
    ScreenAnimation::PlayBackward(*_effectAnimator, GetEffectSpeed());
    effectState = EffectState::fade;
}

void WidgetAnimaionNotify::NotifyInt(int state) {
    if (ReachPose(effectState, state)) state == openPanel ? OpenFinished() : CloseFinished();
}

void WidgetAnimaionNotify::OpenFinished() {
    if (canvasGroup) canvasGroup->SetInteractable(true);
    _onOpen.Invoke();
}

void WidgetAnimaionNotify::CloseFinished() {
    if (canvasGroup) canvasGroup->SetInteractable(false);
    _onClose.Invoke();
    Widgets::Hide(_content, this);
}

} // namespace Zorvan::Game
