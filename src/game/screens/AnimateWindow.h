#pragma once

#include "framework/animation/AnimationNotifyOld.h"
#include "framework/widgets/EffectState.h"
#include "framework/widgets/Window.h"
#include "game/screens/Screens.h"

namespace Zorvan::Game {

class AnimationEffect;

/// What the clip of a window reports through NotifyInt: the pose in which it is open, and that in which it is closed.
constexpr int openPanel = 1, closePanel = 0;

/// Moves an appearing window on to idle, or a fading one to none, when that is what its clip has reported. A clip also
/// reports the pose at which it sets out; that changes nothing and gives false.
bool ReachPose(EffectState& state, int reported);

/// A window that plays its animator's "Effect" to open, and the same backwards to close. It takes input only once it is
/// open, and hides only once it has faded. Without an animator it is shown and hidden at once.
class AnimateWindow : public Runtime::Window {
    ZORVAN_CLASS(AnimateWindow, Runtime::Window)
public:
    void Construct() override;
    void Open() override;
    void Close() override;
    virtual void OpenFinished();
    virtual void CloseFinished();
    /// Hears the reports of the clip.
    void End(int state);

    EffectState GetEffectState() const { return effectState; }

protected:
    /// Its node also carries the AnimationNotifyOld, and the CanvasGroup that gates the window's input.
    Ptr<Animator> _effectAnimator;
    Ptr<CanvasGroup> canvasGroup;
    Ptr<AnimationNotifyOld> effectNotify;
    EffectState effectState = EffectState::none;
};

/// The same opening and closing for a panel inside a window, such as a question. It sits on the animated node itself.
class WidgetAnimaionNotify : public AnimationNotifyOld {
    ZORVAN_CLASS(WidgetAnimaionNotify, AnimationNotifyOld)
public:
    void NotifyInt(int state) override;
    /// Once, by its owner.
    virtual void Init();
    virtual void OpenFinished();
    virtual void CloseFinished();
    void Open();
    void Close();

    /// Raised when opening and closing have ended.

private:
    Ptr<Animator> _effectAnimator;
    VoidEvent _onOpen, _onClose;
    /// Hidden when the panel has closed.
    Ptr<Node> _content;
    Ptr<CanvasGroup> canvasGroup;
    Ptr<AnimationEffect> animationEffectCom;
    EffectState effectState = EffectState::none;

    float GetEffectSpeed() const;
};

} // namespace Zorvan::Game
