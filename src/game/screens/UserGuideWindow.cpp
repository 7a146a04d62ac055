/*
 * Plays the clips of a tutorial panel in order and replaces the panel when another guide is shown.
 * Accept advances the sequence through PlayNext, PlayId and Play, which swaps the clip in the
 * animator override made by OnCreate.
 */
#include "game/screens/UserGuideWindow.h"

#include "engine/animation/AnimationClip.h"
#include "engine/animation/Animator.h"
#include "engine/animation/OverrideController.h"
#include "engine/core/Describe.h"
#include "engine/ui/Button.h"

namespace Zorvan::Game {

ZORVAN_DESCRIBE(SequenceAnimateWindow) {
    ZORVAN_OPTIONAL(_acceptButton, _animator, _animationSequence);
    ZORVAN_METHODS(Accept, PlayNext, PlayId);
}
ZORVAN_FIELDS(UserGuideMaskPanel, _finishedEvent);
ZORVAN_REGISTER(UserGuideWindow);

void SequenceAnimateWindow::OnCreate() {
    if (_acceptButton) _acceptButton->onClick.AddListener(this, &SequenceAnimateWindow::Accept);
    if (_animator) animatorOverrider = &_animator->AddOverride();
}

bool SequenceAnimateWindow::IsAcceptOffered() const {
    return _acceptButton && _acceptButton->IsActiveAndEnabled() && !GetNode().IsDoomed();
}

bool SequenceAnimateWindow::IsAcceptReachable() const { return IsAcceptOffered() && _acceptButton->IsReachable(); }

// PlayNext comes first, so after the last clip PlayFinished runs before Accepted.
void SequenceAnimateWindow::Accept() {
    PlayNext();
    Accepted();
}

void SequenceAnimateWindow::PlayNext() {
    // With three clips, id -1 leads to 0, and id 2 gives 3 < 3, so PlayFinished runs. An empty
    // list finishes at once.
    if (currentAnimationId + 1 < std::ssize(_animationSequence))
        PlayId(currentAnimationId + 1);
    else
        PlayFinished();
}

void SequenceAnimateWindow::PlayId(int animationId) {
    currentAnimationId = animationId;
    // at throws if the id is outside the list.
    Play(_animationSequence.at(static_cast<std::size_t>(animationId)));
}

void SequenceAnimateWindow::Play(AnimationClip* clip) {
    animatorOverrider->SetOverride(animationName, clip);
    ScreenAnimation::PlayForward(*_animator);
}

// The action is emptied before it is called, so it can set a new action for the next press.
void UserGuideMaskPanel::Accepted() { std::exchange(_acceptAction, {})(); }

void UserGuideMaskPanel::PlayFinished() {
    _finishedEvent.Invoke();
    GetNode().Destroy();
}

UserGuideMaskPanel* UserGuideWindow::ShowGuide(const UserGuideMaskPanel* source) {
    if (currentMaskPanel) currentMaskPanel->Close();
    currentMaskPanel = source ? &Instantiate(*source, &GetNode()) : nullptr;
    if (currentMaskPanel) currentMaskPanel->Open();
    return currentMaskPanel;
}

} // namespace Zorvan::Game
