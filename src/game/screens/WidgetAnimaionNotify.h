#pragma once

#include "framework/animation/AnimationNotifyOld.h"
#include "game/screens/WindowMotion.h"

namespace Zorvan::Game {

class AnimationEffect;

/// Opens and closes a panel inside a window, such as a question, by the panel's animation. It sits on the animated node
/// itself, and takes input only while the panel is fully open.
class WidgetAnimaionNotify : public AnimationNotifyOld {
    ZORVAN_CLASS(WidgetAnimaionNotify, AnimationNotifyOld)
public:
    /// Finds what the panel consists of. The owner calls it once, before it opens the panel.
    virtual void Init();
    void Open();
    void Close();
    virtual void OpenFinished();
    /// Runs when the panel has faded, and hides it.
    virtual void CloseFinished();
    void NotifyInt(int state) override;

private:
    Ptr<Animator> _effectAnimator;
    VoidEvent _onOpen;
    VoidEvent _onClose; ///< Raised when the panel has faded.
    Ptr<Node> _content; ///< Hidden, besides the panel itself, when the panel has faded. May be null.
    Ptr<CanvasGroup> canvasGroup;
    Ptr<AnimationEffect> animationEffectCom; ///< May set the speed of the animation.
    WindowMotion motion;

    float GetEffectSpeed() const;
};

} // namespace Zorvan::Game
