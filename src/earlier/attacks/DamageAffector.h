#pragma once

#include <optional>
#include <string>
#include <vector>

#include "earlier/skills/Magic.h"
#include "earlier/triggers/DamageCondition.h"

namespace Zorvan::Game::Earlier {

/// Makes the hit of the spell on its node stronger or weaker by something in the fight, such as the target's health.
/// Some kinds can scale an affix instead.
class DamageAffector : public ActorComponent {
    ZORVAN_CLASS(DamageAffector, ActorComponent)
public:
    virtual void Init(Spell& spell) { _spell = &spell; }
    virtual void Affect(Damage& damage) {}
    /// The damage may be null.
    virtual void AffectAffix(const Damage* damage, Affix& affix) {}
    virtual void ResetAffix(const Damage* damage, Affix& affix) {}
    virtual std::string GetAttribute(std::string_view name, ItemQuality quality) const;

protected:
    Ptr<Spell> _spell;
};

using DamageAffectors = std::vector<Ptr<DamageAffector>>;

/// Returns the affectors on a spell's node and then the listed ones, all initialised with that spell.
DamageAffectors GatherAffectors(Spell& spell, const DamageAffectors& listed);
/// Lets each affector reset the affix and scale it anew.
void RescaleAffix(const DamageAffectors& affectors, const Damage* damage, Affix& affix);

/// An affector whose strength content sets.
class ScaledDamageAffector : public DamageAffector {
    ZORVAN_CLASS(ScaledDamageAffector, DamageAffector)
public:
    float scale = 100; ///< Percent.

    std::string GetAttribute(std::string_view name, ItemQuality quality) const override;

protected:
    /// Adds its share of an amount to the hit's base value, or else to the hit's scale.
    void AddShare(Damage& damage, int amount, bool toBaseValue) const;
};

/// Adds a share of the attacker's armor to the hit.
class ArmorScaleDamageAffector : public ScaledDamageAffector {
    ZORVAN_CLASS(ArmorScaleDamageAffector, ScaledDamageAffector)
public:
    void Affect(Damage& damage) override;
};

/// Adds a share of the mana that the last cast of the hit's skill has cost.
class ManaCostScaleDamageAffector : public ScaledDamageAffector {
    ZORVAN_CLASS(ManaCostScaleDamageAffector, ScaledDamageAffector)
public:
    void Affect(Damage& damage) override;

private:
    bool _affectBaseValue = false;
};

/// Adds a share of the attacker's maximum mana.
class ManaMaxScaleDamageAffector : public ScaledDamageAffector {
    ZORVAN_CLASS(ManaMaxScaleDamageAffector, ScaledDamageAffector)
public:
    void Affect(Damage& damage) override;

private:
    bool _affectBaseValue = false;
};

/// Adds a share of the target's health to the hit, or to its scale so much for each percent of that health.
class TargetHealthDamageAffector : public ScaledDamageAffector {
    ZORVAN_CLASS(TargetHealthDamageAffector, ScaledDamageAffector)
public:
    void Affect(Damage& damage) override;

private:
    CostValueType _valueType = CostValueType::value;
    bool _useMaxHealth = false;
};

/// Scales the hit like that of the procedure that plays the spell.
class ParentScaleDamageAffector : public DamageAffector {
    ZORVAN_CLASS(ParentScaleDamageAffector, DamageAffector)
public:
    void Affect(Damage& damage) override;
};

/// Adds its scale to that of a hit or an affix once for each step by which something exceeds a minimum, and takes it
/// off for each step below.
class StackingDamageAffector : public ScaledDamageAffector {
    ZORVAN_CLASS(StackingDamageAffector, ScaledDamageAffector)
public:
    void Affect(Damage& damage) override;
    void AffectAffix(const Damage* damage, Affix& affix) override;
    void ResetAffix(const Damage* damage, Affix& affix) override;

protected:
    float _minStack = 0;

    /// Returns nothing when there is nothing to count, which leaves the scale alone.
    virtual std::optional<int> CountSteps(const Damage* damage) const { return {}; }

private:
    float Stacked(float baseScale, const Damage* damage) const;
};

/// Counts the matches of the damage conditions on its node.
class ConditionCountDamageAffector : public StackingDamageAffector {
    ZORVAN_CLASS(ConditionCountDamageAffector, StackingDamageAffector)
public:
    void Init(Spell& spell) override;
    std::string GetAttribute(std::string_view name, ItemQuality quality) const override;

private:
    DamageConditions localAffectConditions;

    std::optional<int> CountSteps(const Damage* damage) const override;
};

/// Counts the stacks of the procedure that plays the spell, or of a buff on the spell's owner.
class ProcedureStackDamageAffector : public StackingDamageAffector {
    ZORVAN_CLASS(ProcedureStackDamageAffector, StackingDamageAffector)
public:
    ProcedureStackDamageAffector() { _minStack = 1; }

private:
    Ptr<Buff> _sourceBuff; ///< The template of the buff that it counts. Null stands for the procedure.

    std::optional<int> CountSteps(const Damage* damage) const override;
};

} // namespace Zorvan::Game::Earlier
