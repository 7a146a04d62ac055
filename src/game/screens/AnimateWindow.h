#pragma once

#include "framework/animation/AnimationNotifyOld.h"
#include "framework/widgets/Window.h"
#include "game/screens/WindowMotion.h"

namespace Zorvan::Game {

/// A window that grows or slides in when it opens, and out again before it is gone. It takes input only while it is
/// fully open. Without an animator it is shown and hidden at once.
class AnimateWindow : public Runtime::Window {
    ZORVAN_CLASS(AnimateWindow, Runtime::Window)
public:
    void Construct() override;
    void Open() override;
    void Close() override;
    /// Runs when the window has fully opened.
    virtual void OpenFinished();
    /// Runs when the window has faded, and hides it.
    virtual void CloseFinished();
    /// Takes the number that the window's clip reports when it reaches a pose; see WindowMotion.
    void End(int state);

    EffectState GetEffectState() const { return motion.GetState(); }

protected:
    /// Opens and closes the window. Its node also has the AnimationNotifyOld, and the CanvasGroup that keeps input
    /// away.
    Ptr<Animator> _effectAnimator;
    Ptr<CanvasGroup> canvasGroup;
    Ptr<AnimationNotifyOld> effectNotify;

private:
    WindowMotion motion;
};

} // namespace Zorvan::Game
