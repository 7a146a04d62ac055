#pragma once

#include <vector>

#include "framework/basics/BorrowedEvent.h"
#include "framework/basics/TypeEvent.h"
#include "game/screens/Screens.h"

namespace Zorvan {
class OverrideController;
class SpriteRenderer;
} // namespace Zorvan

namespace Zorvan::Game {

/// A clip with the weight by which it is drawn; a speed of 0 leaves that of the effect.
struct PriorityAnimationClip {
    Ptr<AnimationClip> animation;
    float speed = 0;
    int prior = 0;
    static void Describe(RecordBuilder<PriorityAnimationClip>& record);
};

/// Plays one clip in the state "Effect" of its node's animator and passes the clip's calls on as events. It begins as
/// soon as it is enabled, and destroys its node at the clip's end unless content says otherwise.
class AnimationEffect : public ActorComponent {
    ZORVAN_CLASS(AnimationEffect, ActorComponent)
public:
    static constexpr std::string_view animationName = "Effect";

    Ptr<Component> creater; ///< The effect player that spawned it, or null.
    /// Events that are raised in place of the authored ones.
    BorrowedEvent<VoidEvent> localAnimationStart, localAnimationFinish;
    BorrowedEvent<IntegerEvent> localAnimationAct;

    void OnCreate() override;
    void OnEnable() override;
    void OnDisable() override;
    void OnStart() override;
    void OnFrame() override;

    // For the clip to call.
    void AnimStart() { OnAnimationStart().Invoke(); }
    void AnimAct(int id) { OnAnimationAct().Invoke(id); }
    void AnimFinish() { OnAnimationFinish().Invoke(); }

    /// These also bring a disabled effect back.
    void PlayFromStart() { PlayFromStart(ScreenAnimation::effect); }
    void PlayFromStart(int stateHash);
    void PlayBackward() { PlayBackward(ScreenAnimation::effect); }
    void PlayBackward(int stateHash);
    /// Ends it. Its entity fades or is destroyed, unless somebody listens to OnDead.
    void Dead();

    /// That of the caller times that of the clip. A new one reaches a running animator only with auto speed.
    float GetSpeed() const { return userSpeed * animationSpeed; }
    void SetSpeed(float value);
    /// Sets the speed at which the clip takes so many seconds.
    void SetSpan(float seconds);
    bool IsAutoSpeed() const { return _autoSpeed; }
    /// Seconds that it lives when it does not end with its clip; 0 for ever.
    float GetDuration() const { return _duration; }
    void SetDuration(float value) { _duration = value; }
    bool _autoDestroy = true;
    AnimationClip* GetAnimation() const { return _animation; }
    void SetAnimation(AnimationClip* value);
    Ptr<Animator> animator;

    /// These return the event that was set in place of the authored one while its owner exists, else the authored one.
    VoidEvent& OnAnimationStart() { return localAnimationStart.GetOr(_onAnimationStart); }
    IntegerEvent& OnAnimationAct() { return localAnimationAct.GetOr(_onAnimationAct); }
    VoidEvent& OnAnimationFinish() { return localAnimationFinish.GetOr(_onAnimationFinish); }
    void ResetAnimationStart() { localAnimationStart = {}; }
    void ResetAnimationAct() { localAnimationAct = {}; }
    void ResetAnimationFinish() { localAnimationFinish = {}; }
    VoidEvent& OnDead() { return _onDead; }

private:
    /// What is flipped; the first one on the node or below it when content names none.
    Ptr<SpriteRenderer> _model;
    Ptr<AnimationClip> _animation;
    /// To draw from when there is no fixed clip.
    std::vector<PriorityAnimationClip> _randAnimations;
    float _speed = 1, _duration = 0;
    bool _autoSpeed = false;
    bool _randomFlipX = false, _randomFlipY = false;
    /// Lies in front or behind by the offset, according to where it faces.
    bool _mirrorZ = false;
    float _mirrorZOffset = 0;
    /// What is destroyed at its end; its own node when content names none.
    Ptr<Node> _entity;
    VoidEvent _onAnimationStart;
    IntegerEvent _onAnimationAct;
    VoidEvent _onAnimationFinish;

    Ptr<OverrideController> animatorOverrider;
    float userSpeed = 1, animationSpeed = 1;
    /// Seconds since its first frame.
    float startTime = 0;
    VoidEvent _onDead;

    void DrawAnimation();
    void PushSpeed();
};

} // namespace Zorvan::Game
