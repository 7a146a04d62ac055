#pragma once

#include <vector>

#include "game/screens/AnimateWindow.h"

namespace Zorvan {
class OverrideController;
}

namespace Zorvan::Game {

/// A window that plays a list of clips, going on to the next at each press of its accept button or when code says so.
class SequenceAnimateWindow : public AnimateWindow {
    ZORVAN_CLASS(SequenceAnimateWindow, AnimateWindow)
public:
    /// The clip of the animator in whose place those of the list are played.
    static constexpr std::string_view animationName = "Effect";

    void OnCreate() override;
    virtual void Accepted() {}
    /// Each time the next clip is asked for after the last.
    virtual void PlayFinished() {}

    void Accept();
    void PlayNext();
    void PlayId(int animationId);
    void Play(AnimationClip* clip);
    /// The next clip is the first again.
    void Clear() { currentAnimationId = -1; }
    int GetCurrentAnimationId() const { return currentAnimationId; }
    /// Whether its accept button is on the screen.
    bool IsAcceptOffered() const;
    /// Whether that button could also be clicked: no window lies over it.
    bool IsAcceptReachable() const;

private:
    Ptr<Button> _acceptButton;
    Ptr<Animator> _animator;
    std::vector<Ptr<AnimationClip>> _animationSequence;
    Ptr<OverrideController> animatorOverrider;
    int currentAnimationId = -1;
};

/// One lesson of a tutorial, laid over the screen. It destroys itself after its last step.
class UserGuideMaskPanel : public SequenceAnimateWindow {
    ZORVAN_CLASS(UserGuideMaskPanel, SequenceAnimateWindow)
public:
    void Accepted() override;
    void PlayFinished() override;

    VoidEvent& OnFinished() { return _finishedEvent; }
    /// Runs once, at the next accept.
    Zorvan::Callback<> _acceptAction;

private:
    VoidEvent _finishedEvent;
};

/// Holds the lesson that is shown. Nobody opens it: content makes it active and gives it no animator.
class UserGuideWindow : public AnimateWindow {
    ZORVAN_CLASS(UserGuideWindow, AnimateWindow)
public:
    /// Closes the lesson that is shown and opens a copy of the template. The caller starts it with PlayNext.
    UserGuideMaskPanel* ShowGuide(const UserGuideMaskPanel* source);

private:
    Ptr<UserGuideMaskPanel> currentMaskPanel;
};

} // namespace Zorvan::Game
