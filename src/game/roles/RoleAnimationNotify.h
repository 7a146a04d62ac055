#pragma once

#include "tree/model/AnimationNotify.h"

namespace Zorvan::Game {

/// Receives the events in the animations of a role's body, and forwards them to wands and effects.
class FlipbookRoleAnimationNotify : public AnimationNotify {
    ZORVAN_CLASS(FlipbookRoleAnimationNotify, AnimationNotify)
public:
    static constexpr const char* fadeCommand = "Fade";
    static constexpr const char* endCommand = "End";
    static constexpr const char* deadCommand = "DeadFinished";

    /// Called at the moment in a pose when the wand fires.
    void Cast() { NotifyTick(); }
    void Act(int value) { NotifyTickIndex(value); }
    void NotifyInt(int value) { NotifyTickIndex(value); }
    void Appear() { NotifyStart(); }
    /// Called when the essential part of a wand's pose is over. From then on, another wand with the same
    /// EWandWeightLevel can interrupt the pose.
    void Fade() { NotifyTickName(fadeCommand); }
    void End() { NotifyFinish(); }
    void DeadFinished() { NotifyTickName(deadCommand); }
};

} // namespace Zorvan::Game
