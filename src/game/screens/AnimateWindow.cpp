/*
 * Opens and closes a window through a WindowMotion. Open and Close start an animation, an event in
 * it reaches End through effectNotify, and End hands the state to the motion together with the
 * window. Construct must run before Open, because it connects that event.
 */
#include "game/screens/AnimateWindow.h"

#include "engine/animation/Animator.h"
#include "engine/core/Describe.h"
#include "engine/core/Log.h"
#include "engine/ui/CanvasGroup.h"

namespace Zorvan::Game {

ZORVAN_FIELDS(AnimateWindow, _effectAnimator);

// Blocks input before the first opening and switches the animator off, so that it doesn't play by
// itself.
void AnimateWindow::Construct() {
    Window::Construct();
    if (!_effectAnimator) return;
    canvasGroup = _effectAnimator->Get<CanvasGroup>();
    if (canvasGroup) canvasGroup->isInteractable = false;
    effectNotify = _effectAnimator->Get<AnimationNotifyOld>();
    if (effectNotify) effectNotify->actionInt.AddListener(this, &AnimateWindow::End);
    _effectAnimator->SetEnabled(false);
}

void AnimateWindow::Open() {
    Window::Open();
    if (!_effectAnimator) return;
    // Only logs: the window still opens, but no event can reach End.
    if (!effectNotify)
        Log::Error(GetNode().GetPath(), ": cannot close again, unless its owner calls Construct before Open and its ",
                   "animator's node has an AnimationNotifyOld");
    motion.Open(*_effectAnimator);
}

// Without an animator no event would report the end, so the closing is finished directly.
void AnimateWindow::Close() {
    if (!_effectAnimator) return CloseFinished();
    motion.Close(*_effectAnimator);
}

void AnimateWindow::End(int state) { motion.Report(state, *this); }

void AnimateWindow::OpenFinished() {
    if (canvasGroup) canvasGroup->isInteractable = true;
}

void AnimateWindow::CloseFinished() {
    if (canvasGroup) canvasGroup->isInteractable = false;
    Window::Close();
}

} // namespace Zorvan::Game
