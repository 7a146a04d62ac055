#pragma once

#include "framework/widgets/EffectState.h"
#include "game/screens/Screens.h"

namespace Zorvan::Game {

/// Opens and closes a window, or a panel inside one, by playing the state "Effect" of an animator in one direction and
/// the other. It learns from the clip how far that has come: the clip reports each pose that it passes through
/// NotifyInt, which the owner hands on to Report.
class WindowMotion {
public:
    /// The numbers that a clip reports for the pose in which the window is open and for that in which it is closed.
    static constexpr int openPose = 1, closedPose = 0;

    /// Takes the pose in which the clip begins. The closed one is usual.
    explicit WindowMotion(int firstPose = closedPose) : opensForward(firstPose == closedPose) {}

    /// Plays the clip towards the open pose. A speed of 1 is that of the clip.
    void Open(Animator& animator, float speed = 1);
    /// Plays the clip towards the closed pose. A speed of 1 is that of the clip.
    void Close(Animator& animator, float speed = 1);
    /// Stops the clip. The window then counts as closed.
    void Stop(Animator& animator);

    /// Takes what the clip has reported, and returns whether the window has thereby finished opening or closing. A clip
    /// also reports the pose from which it sets out, which finishes nothing.
    bool Reach(int pose);
    /// Takes what the clip has reported, and calls the owner's OpenFinished or CloseFinished when that ends a movement.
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
