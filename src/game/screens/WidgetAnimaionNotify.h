#pragma once

#include "framework/animation/AnimationNotifyOld.h"
#include "game/screens/WindowMotion.h"

namespace Zorvan::Game {

class AnimationEffect;

/// Opens and closes a panel with an animation, for example a question that appears inside a window. This component must
/// be on the animated node. The panel takes no input until it is completely open.
class WidgetAnimaionNotify : public AnimationNotifyOld {
    ZORVAN_CLASS(WidgetAnimaionNotify, AnimationNotifyOld)
public:
    /// Finds the components of the panel. The owner must call this once, before it opens the panel.
    virtual void Init();
    void Open();
    void Close();
    virtual void OpenFinished();
    /// Called when the closing animation has ended. Hides the panel.
    virtual void CloseFinished();
    void NotifyInt(int state) override;

private:
    Ptr<Animator> _effectAnimator;
    VoidEvent _onOpen;
    VoidEvent _onClose; ///< Raised when the closing animation has ended.
    Ptr<Node> _content; ///< A second node that is hidden together with the panel. May be null.
    Ptr<CanvasGroup> canvasGroup;
    Ptr<AnimationEffect> animationEffectCom; ///< Determines the animation's speed. If null, the speed is 1.
    WindowMotion motion;

    float GetEffectSpeed() const;
};

} // namespace Zorvan::Game
