/*
 * Runs a panel's opening and closing through WindowMotion. Open and Close start the clip, and its
 * events return through NotifyInt, which leads to OpenFinished or CloseFinished.
 */
#include "game/screens/WidgetAnimaionNotify.h"

#include "engine/animation/Animator.h"
#include "engine/core/Describe.h"
#include "engine/ui/CanvasGroup.h"
#include "game/screens/AnimationEffect.h"

namespace Zorvan::Game {

ZORVAN_DESCRIBE(WidgetAnimaionNotify) {
    ZORVAN_OPTIONAL(_effectAnimator, _onOpen, _onClose, _content);
    ZORVAN_METHODS(Open, Close);
}

void WidgetAnimaionNotify::Init() {
    // An animator set in the content takes precedence over the one on this node.
    if (!_effectAnimator) _effectAnimator = Get<Animator>();
    if (_effectAnimator) animationEffectCom = _effectAnimator->Get<AnimationEffect>();
    canvasGroup = Get<CanvasGroup>();
    if (canvasGroup) canvasGroup->isInteractable = false;
}

float WidgetAnimaionNotify::GetEffectSpeed() const {
    // A speed near zero would keep the clip from reaching its final event in reasonable time. So
    // 0.005 becomes 1, while 0.5 is kept.
    return animationEffectCom && animationEffectCom->GetSpeed() >= 0.01f ? animationEffectCom->GetSpeed() : 1;
}

void WidgetAnimaionNotify::Open() {
    GetNode().SetActive(true);
    if (_effectAnimator) motion.Open(*_effectAnimator, GetEffectSpeed());
}

void WidgetAnimaionNotify::Close() {
    // Without an animator no event would arrive, so closing finishes at once.
    if (!_effectAnimator) return CloseFinished();
    motion.Close(*_effectAnimator, GetEffectSpeed());
}

void WidgetAnimaionNotify::NotifyInt(int state) { motion.Report(state, *this); }

void WidgetAnimaionNotify::OpenFinished() {
    if (canvasGroup) canvasGroup->isInteractable = true;
    _onOpen.Invoke();
}

void WidgetAnimaionNotify::CloseFinished() {
    if (canvasGroup) canvasGroup->isInteractable = false;
    // Listeners run before the panel is hidden.
    _onClose.Invoke();
    Widgets::Hide(_content, this);
}

} // namespace Zorvan::Game
