#pragma once

#include "earlier/casting/AnimationCaster.h"
#include "earlier/stats/PropertyNode.h"

namespace Zorvan::Game::Earlier {

/// One step of a table of powers: the power that a charge has from that percentage on.
struct ChargePercentPower {
    float chargePercent = 0;
    float power = 0;
};

/// Takes over the button of the group that its item joins: holding it charges, and letting go plays a stronger cast.
/// After too short a charge the group's own skills are used instead.
class ChargeCaster : public Caster {
    ZORVAN_CLASS(ChargeCaster, Caster)
public:
    float chargeAnimationSpeed = 1;
    bool isCharging = false; ///< The button has been held for longer than the start duration.
    Ref<FloatPropertyNode> chargeDurationNode = MakeRef<FloatPropertyNode>(); ///< Seconds to a full charge.

    void Init() override;
    /// The parent is the main item of the group.
    void Attach(Skill* parent) override;
    void Detach(Skill* parent) override;
    void DetachAll() override;
    SkillControlState* GetControlState() override;
    void StartCast(Skill* user) override {}
    void StopCast(Skill* user) override {}

    /// Charges for one frame.
    void Charge();
    /// Releases the charge. A hero that is dead, stunned or waiting only drops it.
    void StopCharge();
    void ApplyAnimation();
    float GetChargePercent() const;
    int GetCastPrior() const { return _animationCaster ? _animationCaster->castPrior : 0; }

private:
    float _chargeDuration = 0;
    float _startDuration = 0; ///< Seconds of holding before it counts as a charge.
    float _castPercent = 100; ///< The charge from which a release plays the animation caster.
    float _moveScale = 0;     ///< Percent of the owner's speed while it charges.
    Ptr<AnimationCaster> _animationCaster;
    Ptr<AnimationClip> _chargeAnimation; ///< Null stands for the owner's own attack clip.
    std::vector<SpriteAnimation> _chargeAnimations;
    Ptr<EffectHandler> _chargeEffect, _chargeFullEffect;
    Ptr<EffectHandler> _chargeCastEffect;   ///< It is prepared with the others, and never played.
    Ptr<EffectHandler> _chargeCancelEffect; ///< It plays at every release.

    Ptr<SkillGroup> _group;
    float chargeTime = 0; ///< Seconds.
    bool chargeFull = false;
    Ptr<AnimationClip> currentAnimation;
    SpriteAnimationMap animationMap;
    Ref<FloatProperty> moveScaleProperty = MakeRef<FloatProperty>(0.0f, PropertyOp::scale);
    Ptr<CasterControlState> casterControlState; ///< Made at first need.

    void BeginCharging();
    /// Lets go of the owner and empties the charge.
    void DropCharge();
    void LeaveGroup();
    bool MayRelease() const;
};

/// The turn of a charge caster, which a held button runs once in every frame.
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
