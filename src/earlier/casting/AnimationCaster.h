#pragma once

#include <unordered_map>
#include <vector>

#include "earlier/casting/Caster.h"
#include "earlier/heroes/FaceTargetType.h"
#include "earlier/spells/AnimationSpellGroup.h"

namespace Zorvan {
class AnimationClip;
class Sprite;
} // namespace Zorvan

namespace Zorvan::Game::Earlier {

class AnimationCasterControlState;
class ChargeCaster;
class HeroController;
class SequenceCaster;

/// The attack clip that a caster plays if its owner has a certain sprite.
struct SpriteAnimation {
    Ptr<Sprite> sprite;
    Ptr<AnimationClip> animation;
    bool rotateSprite = false;

    static void Describe(RecordBuilder<SpriteAnimation>& record);
};

/// Attack clips by the sprite of the fighter that plays them.
struct SpriteAnimationMap : std::unordered_map<Ptr<Sprite>, SpriteAnimation> {
    /// Adds the entries. They replace earlier entries for the same sprites.
    void Add(const std::vector<SpriteAnimation>& entries);
    /// Returns the entry for the fighter's sprite, or null.
    const SpriteAnimation* Find(const BattleCharacter* owner) const;
    /// Returns the clip for the fighter's sprite, or `usual` if the map has no entry for this sprite. If the chosen
    /// clip is null, returns the fighter's own attack clip.
    AnimationClip* Choose(const BattleCharacter* owner, AnimationClip* usual) const;
};

/// A caster that plays an attack clip on its owner. Events in the clip play the spell, begin the backswing and end the
/// cast. During the cast the owner moves more slowly, and only a cast with a higher priority can interrupt it.
class AnimationCaster : public AimCaster {
    ZORVAN_CLASS(AnimationCaster, AimCaster)
public:
    /// The phase of the cast: no cast is running, the attack itself, or the backswing (fade).
    enum class State { none = 0, animate = 1, fade = 2 };

    bool rotateSprite = false; ///< If true, the owner's sprite turns with the aim during the cast.
    float rotateScale = 100;   ///< The owner's turning speed during the cast, in percent.
    FaceTargetType faceTarget = FaceTargetType::input;
    /// Priorities of the cast and of its backswing. A cast can interrupt another one with a lower priority.
    int castPrior = 2, backswingPrior = 1;
    std::vector<AnimationSpellGroup> endSpells; ///< Content may set it, but nothing uses it.

    Ptr<AnimationClip> animation;  ///< The clip that the next cast plays.
    SpriteAnimationMap animations; ///< Clips for owners with certain sprites. Empty until Init.
    /// Additional spells that Act plays. The id that the clip passes to Act is an index in this list. Empty until Init.
    std::vector<AnimationSpellGroup> actSpells;
    State state = State::none;
    Ptr<SequenceCaster> sequencer; ///< The combo that has this caster as one of its steps, or null.
    Ptr<ChargeCaster> charger;     ///< The ChargeCaster that starts this caster when its button is released, or null.

    void Init() override;
    void DetachAll() override;
    void Refresh() override { ApplySpeed(); }
    bool IsCasting() const override { return state != State::none; }
    SkillControlState* GetControlState() override;
    /// Starts the attack clip and pays the mana. The spell is played later, by an event in the clip.
    void CastBegin(bool use) override;
    void StopCast(Skill* user) override;
    /// Called when the button is released and when the cast ends. Does not stop the attack clip, so a short press still
    /// fires.
    void CastEnd(bool use) override;

    void Play();
    using Caster::Cast;
    void Cast(bool use) override { Act(-1); }
    /// Plays the main spell, and then the additional spells of the given act. The attack clip calls this.
    void Act(int id);
    void Fade();
    /// Ends the cast. Called when the caster's control state leaves the queue.
    void End();
    /// Called when another cast interrupts this one. Restores the owner's speed without raising onCastEnd.
    void Yield();
    /// Restores the owner's normal movement and turning speed.
    void ReleaseMovement();
    /// Plays the visual effect of _frameEffects with this index. Nothing calls this function.
    void Effect(int frame);
    /// Stops the visual effect of _frameEffects with this index. Nothing calls this function.
    void StopEffect(int frame);

    /// Chooses the clip for the owner's sprite.
    void ApplyAnimation();
    /// Sets the clip's speed so that the clip lasts as long as one attack (see Attacker::GetAttackSpan).
    void ApplySpeed();
    float GetAnimationSpeed() const { return animationBaseSpeed * animationScale; }
    /// Multiplies the clip's speed until the next cast starts.
    void SetAnimationScale(float value) { animationScale = value; }
    /// Returns backswingPrior during the backswing, and otherwise castPrior. Nothing calls this function.
    int GetPrior() const { return state == State::fade ? backswingPrior : castPrior; }
    /// Returns the owner's movement speed in the current phase of the cast, in percent. Nothing calls this function.
    float GetMoveScale() const { return state == State::fade ? _fadeMoveScale : _moveScale; }
    /// Turns a hero's arm to where the player steers, and holds it there. Does nothing unless faceTarget is "input".
    void HoldArm() const;
    /// Releases the hero's arm, which HoldArm has turned.
    void ReleaseArm() const;

private:
    Ptr<AnimationClip> _animation; ///< If null, the owner's own attack clip is used.
    std::vector<SpriteAnimation> _animations;
    std::vector<AnimationSpellGroup> _actSpells;
    std::vector<Ptr<EffectHandler>> _frameEffects;
    /// The owner's movement speed during the cast and during the backswing, in percent.
    float _moveScale = 0, _fadeMoveScale = 100;
    float _animationScale = 1;
    Ptr<EffectHandler> _startCastEffect;

    float animationBaseSpeed = 1, animationScale = 1;
    Ref<FloatProperty> moveScaleProperty = MakeRef<FloatProperty>(0.0f, PropertyOp::scale);
    Ref<FloatProperty> rotateScaleProperty = MakeRef<FloatProperty>(100.0f, PropertyOp::scale);
    Ptr<AnimationCasterControlState> casterControlState; ///< Null until the first call of GetControlState.

    void EnterAnimate();
    bool IsRunning() const;
    HeroController* GetSteeringController() const;
};

/// An AnimationCaster's entry in its owner's action queue. Only one such entry runs at a time. While the entry runs,
/// its AnimationCaster receives the events of the owner's attack clip.
class AnimationCasterControlState : public CasterControlState {
    ZORVAN_CLASS(AnimationCasterControlState, CasterControlState)
public:
    Ptr<AnimationCaster> animateCaster;
    int prior = 0; ///< Another cast needs a higher priority to interrupt this one.

    void Construct(Caster& newCaster) override;
    bool CanExecute() const override;
    bool CanCache() const override;
    bool AttachQueue() override;
    /// If this entry is the running one, ends the cast and returns true. Otherwise returns false.
    bool DetachQueue() override;
    bool IsFading() const { return animateCaster && animateCaster->state == AnimationCaster::State::fade; }
};

} // namespace Zorvan::Game::Earlier
