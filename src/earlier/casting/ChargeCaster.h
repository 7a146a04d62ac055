#pragma once

#include "earlier/casting/AnimationCaster.h"
#include "earlier/stats/PropertyNode.h"

namespace Zorvan::Game::Earlier {

/// One step of a table of charge powers: a charge of at least chargePercent has this power.
struct ChargePercentPower {
    float chargePercent = 0;
    float power = 0;
};

/// Turns the button of a skill group into a charged attack: holding it charges, and releasing it plays a stronger cast.
/// If the charge was too short, the group's normal skills are used.
class ChargeCaster : public Caster {
    ZORVAN_CLASS(ChargeCaster, Caster)
public:
    float chargeAnimationSpeed = 1;
    bool isCharging = false; ///< True once the button has been held for longer than _startDuration.
    Ref<FloatPropertyNode> chargeDurationNode = MakeRef<FloatPropertyNode>(); ///< Seconds to a full charge.

    void Init() override;
    /// Takes control of the button of the skill group that contains the parent skill.
    void Attach(Skill* parent) override;
    void Detach(Skill* parent) override;
    void DetachAll() override;
    SkillControlState* GetControlState() override;
    void StartCast(Skill* user) override {}
    void StopCast(Skill* user) override {}

    /// Adds one frame to the charge. Called in every frame while the button is held.
    void Charge();
    /// Called when the button is released. Plays the charged cast if the charge was long enough, and otherwise the
    /// group's skills. Plays nothing if the owner is dead or stunned.
    void StopCharge();
    void ApplyAnimation();
    float GetChargePercent() const;
    int GetCastPrior() const { return _animationCaster ? _animationCaster->castPrior : 0; }

private:
    float _chargeDuration = 0;
    float _startDuration = 0; ///< Seconds that the button must be held before the charge begins.
    /// Releasing the button plays _animationCaster if the charge has reached this percentage.
    float _castPercent = 100;
    float _moveScale = 0; ///< The owner's movement speed while charging, in percent.
    Ptr<AnimationCaster> _animationCaster;
    Ptr<AnimationClip> _chargeAnimation; ///< If null, the owner's own attack clip is used.
    std::vector<SpriteAnimation> _chargeAnimations;
    Ptr<EffectHandler> _chargeEffect, _chargeFullEffect;
    Ptr<EffectHandler> _chargeCastEffect; ///< Content may set it, but nothing uses it.
    /// Played when the button is released, even if the charged cast follows.
    Ptr<EffectHandler> _chargeCancelEffect;

    Ptr<SkillGroup> _group;
    float chargeTime = 0; ///< Seconds that the button has been held.
    bool chargeFull = false;
    Ptr<AnimationClip> currentAnimation;
    SpriteAnimationMap animationMap;
    Ref<FloatProperty> moveScaleProperty = MakeRef<FloatProperty>(0.0f, PropertyOp::scale);
    Ptr<CasterControlState> casterControlState; ///< Null until the first call of GetControlState.

    void BeginCharging();
    /// Ends the charge without a cast, and restores the owner's speed.
    void DropCharge();
    void LeaveGroup();
    bool MayRelease() const;
};

/// A ChargeCaster's entry in its owner's action queue. It runs in every frame while the button is held.
class ChargeCasterControlState : public CasterControlState {
    ZORVAN_CLASS(ChargeCasterControlState, CasterControlState)
public:
    Ptr<ChargeCaster> charger;

    void Construct(Caster& newCaster) override;
    bool CanExecute() const override;
    bool CanCache() const override { return charger && !charger->isCharging; }
    bool Execute() override;
    bool AttachQueue() override;
    bool DetachQueue() override;
};

} // namespace Zorvan::Game::Earlier
