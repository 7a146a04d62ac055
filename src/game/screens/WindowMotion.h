#pragma once

#include "framework/widgets/EffectState.h"
#include "game/screens/Screens.h"

namespace Zorvan::Game {

/// Opens and closes a window or a panel by playing the state "Effect" of an animator forwards or backwards. Events in
/// the clip report when a pose is reached. They call NotifyInt on the owner, which must call Report.
class WindowMotion {
public:
    /// The values that the clip's events pass to NotifyInt: openPose when the window is completely open, and closedPose
    /// when it is completely closed.
    static constexpr int openPose = 1, closedPose = 0;

    /// `firstPose` is the pose at the start of the clip.
    explicit WindowMotion(int firstPose = closedPose) : opensForward(firstPose == closedPose) {}

    /// Plays the clip towards the open pose. The normal speed is 1.
    void Open(Animator& animator, float speed = 1);
    /// Plays the clip towards the closed pose. The normal speed is 1.
    void Close(Animator& animator, float speed = 1);
    /// Stops the clip. The window is then considered closed.
    void Stop(Animator& animator);

    /// Must be called when the clip reports a pose. Returns true if the opening or closing ends with this pose, and
    /// false if it only begins with this pose.
    bool Reach(int pose);
    /// Must be called when the clip reports a pose. If this pose ends the opening or closing, calls OpenFinished or
    /// CloseFinished on the owner.
    template<class Owner> void Report(int pose, Owner& owner) {
        if (!Reach(pose)) return;
        if (pose == openPose)
            owner.OpenFinished();
        else
            owner.CloseFinished();
    }

    EffectState GetState() const { return state; }

private:
    bool opensForward;
    EffectState state = EffectState::none;
};

} // namespace Zorvan::Game
