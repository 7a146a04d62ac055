#pragma once

#include "tree/model/AnimationNotify.h"

namespace Zorvan::Game {

/// Receives the calls that the animations of a body make, and passes them on to wands and effects.
class FlipbookRoleAnimationNotify : public AnimationNotify {
    ZORVAN_CLASS(FlipbookRoleAnimationNotify, AnimationNotify)
public:
    static constexpr const char* fadeCommand = "Fade";
    static constexpr const char* endCommand = "End";
    static constexpr const char* deadCommand = "DeadFinished";

    /// Lets the wand fire.
    void Cast() { NotifyTick(); }
    void Act(int value) { NotifyTickIndex(value); }
    void NotifyInt(int value) { NotifyTickIndex(value); }
    void Appear() { NotifyStart(); }
    /// Allows another wand of the same weight to break the pose off from here on.
    void Fade() { NotifyTickName(fadeCommand); }
    void End() { NotifyFinish(); }
    void DeadFinished() { NotifyTickName(deadCommand); }
};

} // namespace Zorvan::Game
