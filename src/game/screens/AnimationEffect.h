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

/// One of several clips from which an AnimationEffect picks at random. `prior` is the weight of the clip.
struct PriorityAnimationClip {
    Ptr<AnimationClip> animation;
    float speed = 0;
    int prior = 0;
    static void Describe(RecordBuilder<PriorityAnimationClip>& record);
};

/// Plays one clip in the state "Effect" of its node's animator, and converts the events in the clip to events of this
/// component. Starts when it is enabled. When the clip ends, destroys the node, unless _autoDestroy is false.
class AnimationEffect : public ActorComponent {
    ZORVAN_CLASS(AnimationEffect, ActorComponent)
public:
    static constexpr std::string_view animationName = "Effect";

    Ptr<Component> creater; ///< The component that has created this effect, or null.
    /// Another object can set its own events here. They are then raised instead of the events from content, as long as
    /// that object exists.
    BorrowedEvent<VoidEvent> localAnimationStart, localAnimationFinish;
    BorrowedEvent<IntegerEvent> localAnimationAct;
    bool _autoDestroy = true; ///< If true, the effect ends when its clip ends.
    float _duration = 0;      ///< The lifetime in seconds. 0 means forever. Ignored if _autoDestroy is true.
    Ptr<Animator> animator;

    void OnCreate() override;
    void OnEnable() override;
    void OnDisable() override;
    void OnStart() override;
    void OnFrame() override;

    // Called by events in the clip.
    void AnimStart() { OnAnimationStart().Invoke(); }
    void AnimAct(int id) { OnAnimationAct().Invoke(id); }
    void AnimFinish() { OnAnimationFinish().Invoke(); }

    /// Plays the clip forwards. Enables the effect if it is disabled.
    void PlayFromStart() { PlayFromStart(ScreenAnimation::effect); }
    void PlayFromStart(int stateHash);
    /// Plays the clip backwards. Enables the effect if it is disabled.
    void PlayBackward() { PlayBackward(ScreenAnimation::effect); }
    void PlayBackward(int stateHash);
    /// Ends the effect. If OnDead has listeners, calls them. Otherwise fades out _entity or, if it cannot fade,
    /// destroys it.
    void Dead();

    /// Returns the speed of the clip: its own speed multiplied by the value from SetSpeed.
    float GetSpeed() const { return userSpeed * animationSpeed; }
    /// Sets the speed for the next clip. If IsAutoSpeed returns true, also changes the speed of the current clip.
    void SetSpeed(float value);
    /// Sets the speed so that the clip takes the given number of seconds.
    void SetSpan(float seconds);
    bool IsAutoSpeed() const { return _autoSpeed; }
    AnimationClip* GetAnimation() const { return _animation; }
    void SetAnimation(AnimationClip* value);

    /// These functions return the local event if it is set, and otherwise the event from content.
    VoidEvent& OnAnimationStart() { return localAnimationStart.GetOr(_onAnimationStart); }
    IntegerEvent& OnAnimationAct() { return localAnimationAct.GetOr(_onAnimationAct); }
    VoidEvent& OnAnimationFinish() { return localAnimationFinish.GetOr(_onAnimationFinish); }
    VoidEvent& OnDead() { return _onDead; }

private:
    /// The sprite that _randomFlipX and _randomFlipY can flip. If null, the first sprite on or below this node is used.
    Ptr<SpriteRenderer> _model;
    Ptr<AnimationClip> _animation;
    /// If _animation is null, one of these clips is picked at random.
    std::vector<PriorityAnimationClip> _randAnimations;
    float _speed = 1;
    bool _autoSpeed = false;
    bool _randomFlipX = false, _randomFlipY = false;
    /// If true, the effect's z position is _mirrorZOffset, or -_mirrorZOffset if the effect faces backwards.
    bool _mirrorZ = false;
    float _mirrorZOffset = 0;
    /// The node that fades out or is destroyed at the end of the effect. If null, this is the effect's own node.
    Ptr<Node> _entity;
    VoidEvent _onAnimationStart;
    IntegerEvent _onAnimationAct;
    VoidEvent _onAnimationFinish;

    Ptr<OverrideController> animatorOverrider;
    float userSpeed = 1, animationSpeed = 1;
    float startTime = 0; ///< Seconds since the effect's first frame. Counted only if _autoDestroy is false.
    VoidEvent _onDead;

    void DrawAnimation();
    void PushSpeed();
};

} // namespace Zorvan::Game
