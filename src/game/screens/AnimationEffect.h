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

/// An AnimationEffect picks one of several such clips at random. The weight `prior` makes a clip more likely.
struct PriorityAnimationClip {
    Ptr<AnimationClip> animation;
    float speed = 0;
    int prior = 0;
    static void Describe(RecordBuilder<PriorityAnimationClip>& record);
};

/// Plays one clip in the state "Effect" of its node's animator, and passes the clip's calls on as events. It begins as
/// soon as it is enabled. At the clip's end it destroys its node, unless content says otherwise.
class AnimationEffect : public ActorComponent {
    ZORVAN_CLASS(AnimationEffect, ActorComponent)
public:
    static constexpr std::string_view animationName = "Effect";

    Ptr<Component> creater; ///< The effect player that spawned it, or null.
    /// Replace the authored events for as long as their owners exist.
    BorrowedEvent<VoidEvent> localAnimationStart, localAnimationFinish;
    BorrowedEvent<IntegerEvent> localAnimationAct;
    bool _autoDestroy = true; ///< Whether the effect ends with its clip.
    float _duration = 0;      ///< Seconds that the effect lives if it does not end with its clip, or 0 for ever.
    Ptr<Animator> animator;

    void OnCreate() override;
    void OnEnable() override;
    void OnDisable() override;
    void OnStart() override;
    void OnFrame() override;

    // These are for the clip to call.
    void AnimStart() { OnAnimationStart().Invoke(); }
    void AnimAct(int id) { OnAnimationAct().Invoke(id); }
    void AnimFinish() { OnAnimationFinish().Invoke(); }

    /// These also switch a disabled effect on again.
    void PlayFromStart() { PlayFromStart(ScreenAnimation::effect); }
    void PlayFromStart(int stateHash);
    void PlayBackward() { PlayBackward(ScreenAnimation::effect); }
    void PlayBackward(int stateHash);
    /// Ends the effect. Its entity fades or is destroyed, unless somebody listens to OnDead.
    void Dead();

    /// Returns the factor at which the clip plays: its own speed times that of SetSpeed.
    float GetSpeed() const { return userSpeed * animationSpeed; }
    /// Only with auto speed does this also reach a clip that plays already.
    void SetSpeed(float value);
    /// Sets the speed at which the clip takes the given time.
    void SetSpan(float seconds);
    bool IsAutoSpeed() const { return _autoSpeed; }
    AnimationClip* GetAnimation() const { return _animation; }
    void SetAnimation(AnimationClip* value);

    /// These return the event that replaces the authored one, and else the authored one.
    VoidEvent& OnAnimationStart() { return localAnimationStart.GetOr(_onAnimationStart); }
    IntegerEvent& OnAnimationAct() { return localAnimationAct.GetOr(_onAnimationAct); }
    VoidEvent& OnAnimationFinish() { return localAnimationFinish.GetOr(_onAnimationFinish); }
    VoidEvent& OnDead() { return _onDead; }

private:
    /// This sprite may be flipped at random. When content names none, the first one on the node or below it is taken.
    Ptr<SpriteRenderer> _model;
    Ptr<AnimationClip> _animation;
    /// One of these is picked at random when content names no fixed clip.
    std::vector<PriorityAnimationClip> _randAnimations;
    float _speed = 1;
    bool _autoSpeed = false;
    bool _randomFlipX = false, _randomFlipY = false;
    /// Moves the effect along z by the offset, in the direction in which it faces.
    bool _mirrorZ = false;
    float _mirrorZOffset = 0;
    /// Fades or is destroyed at the end of the effect. When content names none, the effect's own node is taken.
    Ptr<Node> _entity;
    VoidEvent _onAnimationStart;
    IntegerEvent _onAnimationAct;
    VoidEvent _onAnimationFinish;

    Ptr<OverrideController> animatorOverrider;
    float userSpeed = 1, animationSpeed = 1;
    float startTime = 0; ///< Seconds since the effect's first frame.
    VoidEvent _onDead;

    void DrawAnimation();
    void PushSpeed();
};

} // namespace Zorvan::Game
