#pragma once

#include "framework/animation/AnimationNotifyOld.h"
#include "framework/widgets/Window.h"
#include "game/screens/WindowMotion.h"

namespace Zorvan::Game {

/// A window that plays an animation when it opens and when it closes. It takes no input until it is completely open. If
/// it has no animator, it is shown and hidden at once.
class AnimateWindow : public Runtime::Window {
    ZORVAN_CLASS(AnimateWindow, Runtime::Window)
public:
    void Construct() override;
    void Open() override;
    void Close() override;
    /// Called when the opening animation has ended.
    virtual void OpenFinished();
    /// Called when the closing animation has ended. Hides the window.
    virtual void CloseFinished();
    /// Called by events in the window's animation. `state` is openPose or closedPose of WindowMotion.
    void End(int state);

    EffectState GetEffectState() const { return motion.GetState(); }

protected:
    /// Plays the animation of the window. The animator's node must also have an AnimationNotifyOld. If the node has a
    /// CanvasGroup, the window takes no input until it is completely open.
    Ptr<Animator> _effectAnimator;
    Ptr<CanvasGroup> canvasGroup;
    Ptr<AnimationNotifyOld> effectNotify;

private:
    WindowMotion motion;
};

} // namespace Zorvan::Game
