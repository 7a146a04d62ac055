#pragma once

#include <vector>

#include "game/screens/AnimateWindow.h"

namespace Zorvan {
class OverrideController;
}

namespace Zorvan::Game {

/// Plays a list of clips one by one. A press of its accept button or a call of PlayNext leads to the next.
class SequenceAnimateWindow : public AnimateWindow {
    ZORVAN_CLASS(SequenceAnimateWindow, AnimateWindow)
public:
    /// The clip of the animator that those of the list replace.
    static constexpr std::string_view animationName = "Effect";

    void OnCreate() override;
    virtual void Accepted() {}
    /// Runs whenever the next clip is asked for after the last.
    virtual void PlayFinished() {}

    void Accept();
    void PlayNext();
    void PlayId(int animationId);
    void Play(AnimationClip* clip);
    /// Lets PlayNext begin with the first clip again.
    void Clear() { currentAnimationId = -1; }
    int GetCurrentAnimationId() const { return currentAnimationId; }
    /// Returns whether the accept button is shown.
    bool IsAcceptOffered() const;
    /// Returns whether the player could click the accept button, since no window lies over it.
    bool IsAcceptReachable() const;

private:
    Ptr<Button> _acceptButton;
    Ptr<Animator> _animator;
    std::vector<Ptr<AnimationClip>> _animationSequence;
    Ptr<OverrideController> animatorOverrider;
    int currentAnimationId = -1;
};

/// Lays one lesson of a tutorial over the screen. It destroys itself after its last step.
class UserGuideMaskPanel : public SequenceAnimateWindow {
    ZORVAN_CLASS(UserGuideMaskPanel, SequenceAnimateWindow)
public:
    /// Runs once, at the next press of the accept button.
    Zorvan::Callback<> _acceptAction;

    void Accepted() override;
    void PlayFinished() override;

    VoidEvent& OnFinished() { return _finishedEvent; }

private:
    VoidEvent _finishedEvent;
};

/// Holds the lesson that is shown. Nobody opens this window: content keeps it active, without an animator.
class UserGuideWindow : public AnimateWindow {
    ZORVAN_CLASS(UserGuideWindow, AnimateWindow)
public:
    /// Closes the present lesson and opens a copy of the given template, which the caller starts with PlayNext. Pass
    /// null to only close the present one.
    UserGuideMaskPanel* ShowGuide(const UserGuideMaskPanel* source);

private:
    Ptr<UserGuideMaskPanel> currentMaskPanel;
};

} // namespace Zorvan::Game
