#pragma once

#include <vector>

#include "game/screens/AnimateWindow.h"

namespace Zorvan {
class OverrideController;
}

namespace Zorvan::Game {

/// Plays a list of clips one after another. The accept button and PlayNext start the next clip.
class SequenceAnimateWindow : public AnimateWindow {
    ZORVAN_CLASS(SequenceAnimateWindow, AnimateWindow)
public:
    /// The animator's controller must have a clip with this name. The window plays each of its own clips in place of
    /// that clip.
    static constexpr std::string_view animationName = "Effect";

    void OnCreate() override;
    virtual void Accepted() {}
    /// Called when PlayNext is called after the last clip.
    virtual void PlayFinished() {}

    void Accept();
    void PlayNext();
    void PlayId(int animationId);
    void Play(AnimationClip* clip);
    /// Resets the window, so that PlayNext plays the first clip.
    void Clear() { currentAnimationId = -1; }
    int GetCurrentAnimationId() const { return currentAnimationId; }
    /// Returns whether the accept button is shown.
    bool IsAcceptOffered() const;
    /// Returns true if the accept button is shown and no other window covers it.
    bool IsAcceptReachable() const;

private:
    Ptr<Button> _acceptButton;
    Ptr<Animator> _animator;
    std::vector<Ptr<AnimationClip>> _animationSequence;
    Ptr<OverrideController> animatorOverrider;
    int currentAnimationId = -1;
};

/// A panel that shows one part of a tutorial on top of the screen. It destroys itself after its last clip.
class UserGuideMaskPanel : public SequenceAnimateWindow {
    ZORVAN_CLASS(UserGuideMaskPanel, SequenceAnimateWindow)
public:
    /// Called once, when the accept button is pressed the next time.
    Zorvan::Callback<> _acceptAction;

    void Accepted() override;
    void PlayFinished() override;

    VoidEvent& OnFinished() { return _finishedEvent; }

private:
    VoidEvent _finishedEvent;
};

/// Contains the panel of the current tutorial. This window is always active and has no animator, so Open is never
/// called.
class UserGuideWindow : public AnimateWindow {
    ZORVAN_CLASS(UserGuideWindow, AnimateWindow)
public:
    /// Closes the current panel and opens a copy of the given template. The caller must then call PlayNext on the new
    /// panel. Pass null to only close the current one.
    UserGuideMaskPanel* ShowGuide(const UserGuideMaskPanel* source);

private:
    Ptr<UserGuideMaskPanel> currentMaskPanel;
};

} // namespace Zorvan::Game
