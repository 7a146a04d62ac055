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

/// The clip that a caster plays for the fighters who start with a certain picture.
struct SpriteAnimation {
    Ptr<Sprite> sprite;
    Ptr<AnimationClip> animation;
    bool rotateSprite = false;

    static void Describe(RecordBuilder<SpriteAnimation>& record);
};

/// Finds the clip of a fighter by the fighter's picture.
struct SpriteAnimationMap : std::unordered_map<Ptr<Sprite>, SpriteAnimation> {
    /// Later entries replace earlier ones.
    void Add(const std::vector<SpriteAnimation>& entries);
    /// Returns the entry for a fighter, or null.
    const SpriteAnimation* Find(const BattleCharacter* owner) const;
    /// Returns the clip of that entry, or without an entry the usual one; a null clip stands for the fighter's own.
    AnimationClip* Choose(const BattleCharacter* owner, AnimationClip* usual) const;
};

/// A cast that plays an attack clip on its owner. The clip's calls let it act, fade into its backswing and end;
/// meanwhile it slows the owner, and only a cast of a higher priority may cut in.
class AnimationCaster : public AimCaster {
    ZORVAN_CLASS(AnimationCaster, AimCaster)
public:
    enum class State { none = 0, animate = 1, fade = 2 };

    bool rotateSprite = false; ///< The owner's picture turns with its aim during the cast.
    float rotateScale = 100;   ///< Percent of the owner's turning speed.
    FaceTargetType faceTarget = FaceTargetType::input;
    int castPrior = 2, backswingPrior = 1;
    std::vector<AnimationSpellGroup> endSpells; ///< They are initialised with the others; it never plays them.

    Ptr<AnimationClip> animation;               ///< The clip that the next cast plays.
    SpriteAnimationMap animations;              ///< Empty until Init.
    std::vector<AnimationSpellGroup> actSpells; ///< By act. Empty until Init.
    State state = State::none;
    Ptr<SequenceCaster> sequencer; ///< Null unless it is a step of a combo.
    Ptr<ChargeCaster> charger;     ///< Null unless a charge releases it.

    void Init() override;
    void DetachAll() override;
    void Refresh() override { ApplySpeed(); }
    bool IsCasting() const override { return state != State::none; }
    SkillControlState* GetControlState() override;
    /// Starts the clip and pays; nothing is affected before the clip says so.
    void CastBegin(bool use) override;
    void StopCast(Skill* user) override;
    /// Leaves the clip playing, so that a tap still fires.
    void CastEnd(bool use) override;

    void Play();
    using Caster::Cast;
    void Cast(bool use) override { Act(-1); }
    /// Casts the spell, and then the spells of that act, if it has any.
    void Act(int id);
    void Fade();
    /// Its control state calls this when it is detached.
    void End();
    /// Lets go of the owner when another cast cuts in, without ending its own.
    void Yield();
    /// Gives the owner its speeds back.
    void ReleaseMovement();
    void Effect(int frame);
    void StopEffect(int frame);

    /// Picks the clip for the owner's picture.
    void ApplyAnimation();
    /// Stretches the clip to the attacker's span.
    void ApplySpeed();
    float GetAnimationSpeed() const { return animationBaseSpeed * animationScale; }
    /// The factor lasts until the next cast.
    void SetAnimationScale(float value) { animationScale = value; }
    int GetPrior() const { return state == State::fade ? backswingPrior : castPrior; }
    float GetMoveScale() const { return state == State::fade ? _fadeMoveScale : _moveScale; }
    /// These turn a hero's arm the way that the player steers and hold it there, and let it go. They do nothing unless
    /// the cast faces the input.
    void HoldArm() const;
    void ReleaseArm() const;

private:
    Ptr<AnimationClip> _animation; ///< Null stands for the owner's own attack clip.
    std::vector<SpriteAnimation> _animations;
    std::vector<AnimationSpellGroup> _actSpells;
    std::vector<Ptr<EffectHandler>> _frameEffects;
    float _moveScale = 0, _fadeMoveScale = 100; ///< Percent of the owner's speed in the cast and in the backswing.
    float _animationScale = 1;
    Ptr<EffectHandler> _startCastEffect;

    float animationBaseSpeed = 1, animationScale = 1;
    Ref<FloatProperty> moveScaleProperty = MakeRef<FloatProperty>(0.0f, PropertyOp::scale);
    Ref<FloatProperty> rotateScaleProperty = MakeRef<FloatProperty>(100.0f, PropertyOp::scale);
    Ptr<AnimationCasterControlState> casterControlState; ///< Made at first need.

    void EnterAnimate();
    bool IsRunning() const;
    HeroController* GetSteeringController() const;
};

/// The turn of an animation caster. The queue has one at a time, to which the calls of the attack clip go.
class AnimationCasterControlState : public CasterControlState {
    ZORVAN_CLASS(AnimationCasterControlState, CasterControlState)
public:
    Ptr<AnimationCaster> animateCaster;
    int prior = 0; ///< A cast must have more than this to cut in.

    void Construct(Caster& newCaster) override;
    bool CanExecute() const override;
    bool CanCache() const override;
    bool AttachQueue() override;
    /// Ends the cast, if it is the one that runs.
    bool DetachQueue() override;
    bool IsFading() const { return animateCaster && animateCaster->state == AnimationCaster::State::fade; }
};

} // namespace Zorvan::Game::Earlier
