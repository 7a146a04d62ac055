/*
 * Puts off the end of a window until its animation has run backwards: Close starts the animation,
 * and NotifyInt finishes through Window::Close.
 */
#include "game/ground/PopUp.h"

#include "engine/animation/Animator.h"
#include "engine/core/Describe.h"
#include "framework/animation/AnimationExtension.h"

namespace Zorvan::Game {

ZORVAN_DESCRIBE(PopUp) { type.Method("NotifyInt", &PopUp::NotifyInt); }

namespace {
constexpr int EffectId = HashName("Effect"), SpeedId = HashName("speed");
}

void PopUp::Open() {
    // Reopening while the window shrinks cancels the pending close, because NotifyInt then ignores
    // the 0.
    isClosing = false;
    Window::Open();
    Runtime::AnimationExtension::PlayForward(*Get<Animator>(), EffectId, SpeedId, 1);
}

void PopUp::Close() {
    if (isClosing) return;
    isClosing = true;
    Runtime::AnimationExtension::PlayBackward(*Get<Animator>(), EffectId, SpeedId, 1);
}

void PopUp::NotifyInt(int place) {
    if (isClosing && place == 0) Window::Close();
}

} // namespace Zorvan::Game
