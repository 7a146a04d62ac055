#pragma once

#include <vector>

#include "earlier/skills/SkillComponent.h"
#include "earlier/stats/PropertyNode.h"
#include "framework/basics/PercentInt.h"
#include "framework/basics/TypeEvent.h"

namespace Zorvan::Game::Earlier {

class CooldownCondition;

/// Says why a skill cannot be cast.
enum class CastFailCode { cooldown = 0, mana = 1, energy = 2 };
/// Says whether a cost is counted in points or in percent of the maximum.
enum class CostValueType { value = 0, percent = 1 };
/// Names what is spent or gained.
enum class ChargeTarget { health = 0, mana = 1, energy = 2, stone = 3 };

/// Tells what a cast has cost.
struct CostArg {
    ChargeTarget type = ChargeTarget::health;
    PercentInt value; ///< The amount spent, and the maximum of the gauge that it came from.
};
using CostEvent = TypeEvent<CostArg>;

/// Decides whether a skill may be cast now. It keeps the cooldown, the mana cost, a meter of energy, and the
/// preparation that some casts must wait for. The caster asks it before each cast and tells it what to spend.
class Magic : public SkillComponent {
    ZORVAN_CLASS(Magic, SkillComponent)
public:
    RandFloat cooldown; ///< Seconds; picked anew at each start.
    float manaCost = 0;
    CostValueType costType = CostValueType::value;
    RandFloat prepareDuration;             ///< Seconds; up to 0.01 there is no preparation.
    std::vector<Ptr<Spell>> prepareSpells; ///< They affect the skill's target for as long as the preparation lasts.

    CastFailCode castFailCode = CastFailCode::cooldown; ///< Why CanCast last returned false.
    Ptr<Spell> controlSpell; ///< A spell that starts the cooldown itself, in place of the caster. May be null.
    int manaCurrentCost = 0, energyCurrentCost = 0; ///< What the last cast has spent.
    CostEvent onCost;
    VoidEvent onCooldownFinish;

    Ref<FloatPropertyNode> prepareDurationNode, manaCostNode, cooldownNode;
    Ref<PropertyNode> cooldownReduceNode; ///< The percentage by which the cooldown runs faster.
    Ref<FloatPropertyNode> cooldownScaleNode, cooldownAttackScaleNode;
    Ref<FloatPropertyNode> chargeSpeed, energyCostReduce; ///< Percentages.
    Ref<IntPropertyNode> energyMaxReduce;

    Magic();

    void Init() override;
    void OnFrame() override;
    void OnDestroy() override;
    std::string GetAttribute(DescriptionStream* stream, std::string_view name, int index, ItemQuality quality) override;
    std::string GetAttributeName() const override;

    /// Ties its stats to those of the skill and the hero.
    void BuildEquation();
    /// A refusal sets castFailCode, and lets a hero show that mana is missing.
    bool CanCast();
    /// Starts the cooldown and spends mana and energy.
    void Cost();

    // The cooldown.

    bool IsCooling() const;
    bool IsCoolingDone() const;
    /// Returns the share that has passed, and 1 when the skill is ready.
    float GetCooldownProgress() const;
    /// Picks the length of the next cooldown.
    void SetCooldown();
    /// Does nothing while it is cooling.
    void StartCooldown();
    void FinishCooldown();
    /// These move a running cooldown on.
    void ReduceCooldown(float seconds);
    void ReduceCooldownPrecent(float percent);

    // Mana, which only a hero spends.

    int GetManaCostPoint() const;
    /// Returns the cost of a cast that the caster repeats by itself.
    int GetManaRepeatCostPoint() const;
    void CostMana();
    void CostRepeatMana();

    // Energy.

    int GetEnergyMax() const;
    PercentInt GetEnergy() const { return {localEnergy.value, GetEnergyMax()}; }
    void SetEnergy(PercentInt value) { localEnergy = {value.value, GetEnergyMax()}; }
    void SetEnergy(float percent);
    void SetEnergy(int percent) { SetEnergy(static_cast<float>(percent)); }
    /// Returns the share of the meter that is full; not a number when it has no size.
    float GetChargeProgress() const { return GetEnergy().GetCent(); }
    bool IsCharging() const { return localEnergy.value < GetEnergyMax(); }
    /// Spends what a hero's cast costs: the whole meter, less the reductions.
    void CostEnergy();
    void CostEnergy(float percent);
    /// These scale the gain by the charge speed, and return the change of the meter.
    int AddEnergy(int value);
    int AddEnergyPercent(float percent);

    // The preparation.

    bool HasPreparation() const { return prepareDuration.GetLow() > 0.01f; }
    /// Returns whether one may be started.
    bool IsPrepareReady() const { return prepareTime < 0; }
    bool IsPreparing() const;
    /// Returns whether it has run to its end and waits for the caster to finish it.
    bool IsPrepareDone() const;
    float GetPrepareProgress() const;
    void StartPrepare();
    /// No new one starts until ResetPrepare, unless the magic stops the cast by itself.
    void FinishPrepare();
    void ResetPrepare();

private:
    static constexpr float Idle = -1;

    Ptr<CooldownCondition> _cooldownCondition;            ///< Null stands for the one on its node, if any.
    float _manaRepeatCostScale = 0;                       ///< Percent of the mana cost.
    bool _outCastable = false;                            ///< Allows a cast with too little mana.
    PercentInt _energy;                                   ///< The meter at the start.
    float _requireEnergy = 100;                           ///< Percent.
    float _prepareMoveScale = 0, _prepareRotateScale = 0; ///< Percent of the owner's speeds while it prepares.
    bool _prepareAutoStop = false;                        ///< Stops the cast when the preparation is finished.
    Ptr<EffectHandler> _prepareEffect, _emitEffect;

    float prepareTime = Idle, castLastTime = Idle; ///< Seconds since the preparation and the cooldown began.
    Ref<FloatProperty> prepareMoveScaleProperty, prepareRotateScaleProperty;
    PercentInt localEnergy;
    Ptr<CooldownCondition> localCooldownCondition;
    Ref<PropertyNode> heroEnergyCostReduce; ///< Null unless a hero owns the skill.

    bool IsOfHero() const { return static_cast<bool>(heroEnergyCostReduce); }
    void SpendMana(int points);
    /// Brings the maximum of the meter up to date, and returns the meter.
    PercentInt& RefreshEnergy();
};

} // namespace Zorvan::Game::Earlier
