#pragma once

#include <vector>

#include "earlier/skills/SkillComponent.h"
#include "earlier/stats/PropertyNode.h"
#include "framework/basics/PercentInt.h"
#include "framework/basics/TypeEvent.h"

namespace Zorvan::Game::Earlier {

class CooldownCondition;

/// The reason why a skill cannot be cast: it is cooling down, or mana or energy is missing.
enum class CastFailCode { cooldown = 0, mana = 1, energy = 2 };
/// Whether a cost is a number of points or a percentage of the maximum.
enum class CostValueType { value = 0, percent = 1 };
/// A resource that a hero can spend and gain.
enum class ChargeTarget { health = 0, mana = 1, energy = 2, stone = 3 };

/// Sent with CostEvent: which resource a cast has spent, and how much of it.
struct CostArg {
    ChargeTarget type = ChargeTarget::health;
    PercentInt value; ///< `value` is the amount spent, and `max` is the maximum of the resource.
};
using CostEvent = TypeEvent<CostArg>;

/// Holds the costs of a skill: cooldown, mana, energy, and a preparation that some casts must wait for. The skill's
/// Caster asks CanCast before each cast.
class Magic : public SkillComponent {
    ZORVAN_CLASS(Magic, SkillComponent)
public:
    RandFloat cooldown; ///< In seconds. Each cooldown picks a new length from this range.
    float manaCost = 0;
    CostValueType costType = CostValueType::value;
    /// Seconds that the owner must prepare before the cast. With 0.01 or less, there is no preparation.
    RandFloat prepareDuration;
    std::vector<Ptr<Spell>> prepareSpells; ///< Spells that affect the skill's target during the preparation.

    CastFailCode castFailCode = CastFailCode::cooldown; ///< Why CanCast last returned false. The game never reads it.
    /// If set, this spell starts the skill's cooldown. If null, the caster starts the cooldown.
    Ptr<Spell> controlSpell;
    int manaCurrentCost = 0, energyCurrentCost = 0; ///< The points that the last cast has spent.
    CostEvent onCost;
    VoidEvent onCooldownFinish;

    Ref<FloatPropertyNode> prepareDurationNode, manaCostNode, cooldownNode;
    Ref<PropertyNode> cooldownReduceNode; ///< How much faster the cooldown runs, in percent.
    /// How much of the hero's cooldownSpeed (first field) and attackSpeed (second field) is used to speed up this
    /// cooldown, in percent.
    Ref<FloatPropertyNode> cooldownScaleNode, cooldownAttackScaleNode;
    /// chargeSpeed is the factor for gains of energy. energyCostReduce is the part of the energy that a cast doesn't
    /// spend. Both are in percent.
    Ref<FloatPropertyNode> chargeSpeed, energyCostReduce;
    Ref<IntPropertyNode> energyMaxReduce; ///< The points by which the size of the energy meter is reduced.

    Magic();

    void Init() override;
    void OnFrame() override;
    void OnDestroy() override;
    std::string GetAttribute(DescriptionStream* stream, std::string_view name, int index, ItemQuality quality) override;
    std::string GetAttributeName() const override;

    /// Calculates the costs from the stats of the skill and its hero. Also registers the costs as stats of the skill,
    /// so that affixes can change them.
    void BuildEquation();
    /// Returns whether the skill may be cast now. If not, sets castFailCode to the reason. If a hero has too little
    /// mana, also calls Hero::ShowManaOut.
    bool CanCast();
    /// Starts the cooldown, and spends mana and energy. Only tests call this.
    void Cost();

    // The cooldown.

    bool IsCooling() const;
    bool IsCoolingDone() const;
    /// Returns the share of the cooldown that has passed, from 0 to 1. Returns 1 if the skill is ready.
    float GetCooldownProgress() const;
    /// Picks the length of the next cooldown.
    void SetCooldown();
    /// Starts a cooldown. Does nothing if one is already running.
    void StartCooldown();
    void FinishCooldown();
    /// Shortens the running cooldown.
    void ReduceCooldown(float seconds);
    /// Shortens the running cooldown by a percentage of its whole length.
    void ReduceCooldownPrecent(float percent);

    // Mana, which only a hero spends.

    /// Returns the mana that a cast costs, in points.
    int GetManaCostPoint() const;
    /// Returns the mana, in points, that each automatic repetition of a cast costs.
    int GetManaRepeatCostPoint() const;
    void CostMana();
    void CostRepeatMana();

    // Energy.

    int GetEnergyMax() const;
    PercentInt GetEnergy() const { return {localEnergy.value, GetEnergyMax()}; }
    void SetEnergy(PercentInt value) { localEnergy = {value.value, GetEnergyMax()}; }
    void SetEnergy(float percent);
    void SetEnergy(int percent) { SetEnergy(static_cast<float>(percent)); }
    /// Returns how full the energy meter is, from 0 to 1. The result isn't finite if the meter's maximum is 0.
    float GetChargeProgress() const { return GetEnergy().GetCent(); }
    bool IsCharging() const { return localEnergy.value < GetEnergyMax(); }
    /// Spends the energy for a hero's cast: the whole energy meter, reduced by energyCostReduce. Does nothing for
    /// fighters that aren't heroes.
    void CostEnergy();
    /// Spends a percentage of the whole energy meter.
    void CostEnergy(float percent);
    /// Adds energy, scaled by chargeSpeed. Returns the change of the meter in points.
    int AddEnergy(int value);
    /// Adds a percentage of the whole meter, scaled by chargeSpeed. Returns the change of the meter in points.
    int AddEnergyPercent(float percent);

    // The preparation.

    bool HasPreparation() const { return prepareDuration.GetLow() > 0.01f; }
    /// Returns whether a preparation may be started.
    bool IsPrepareReady() const { return prepareTime < 0; }
    bool IsPreparing() const;
    /// Returns whether the preparation has run to its end, so that the caster can finish it and cast.
    bool IsPrepareDone() const;
    /// Returns the share of the preparation that has passed, from 0 to 1.
    float GetPrepareProgress() const;
    void StartPrepare();
    /// Ends the effects of the preparation. If _prepareAutoStop is true, the cast is stopped too. Otherwise no new
    /// preparation can start until ResetPrepare.
    void FinishPrepare();
    /// Stops a preparation, and allows a new one to start.
    void ResetPrepare();

private:
    static constexpr float Idle = -1;

    /// If null, Init uses the CooldownCondition on this node, if there is one.
    Ptr<CooldownCondition> _cooldownCondition;
    float _manaRepeatCostScale = 0; ///< The mana cost of a repeated cast, in percent of the usual cost.
    bool _outCastable = false;      ///< If true, the skill may be cast even with too little mana.
    PercentInt _energy;             ///< The energy, and its maximum, when the skill is created.
    float _requireEnergy = 100;     ///< How full the energy meter must be for a cast, in percent.
    /// The owner's speed of walking and turning during the preparation, in percent of the usual speed.
    float _prepareMoveScale = 0, _prepareRotateScale = 0;
    bool _prepareAutoStop = false; ///< If true, the end of the preparation also stops the cast.
    Ptr<EffectHandler> _prepareEffect, _emitEffect;

    /// prepareTime: how many seconds of the preparation have passed. castLastTime: how many seconds of the cooldown
    /// have passed. The value Idle means that there is no preparation or no cooldown.
    float prepareTime = Idle, castLastTime = Idle;
    Ref<FloatProperty> prepareMoveScaleProperty, prepareRotateScaleProperty;
    PercentInt localEnergy;
    Ptr<CooldownCondition> localCooldownCondition;
    Ref<PropertyNode> heroEnergyCostReduce; ///< The hero's stat energyCostReduce. Null unless a hero owns the skill.

    bool IsOfHero() const { return static_cast<bool>(heroEnergyCostReduce); }
    void SpendMana(int points);
    /// Updates the maximum of localEnergy, and returns localEnergy.
    PercentInt& RefreshEnergy();
};

} // namespace Zorvan::Game::Earlier
