#pragma once

#include <optional>
#include <string>
#include <vector>

#include "earlier/skills/Magic.h"
#include "earlier/triggers/DamageCondition.h"

namespace Zorvan::Game::Earlier {

/// Makes a spell's hits stronger or weaker, for example depending on the target's health. Some subclasses can also make
/// affixes stronger or weaker. A spell uses the affectors on its own node and those in its _damageAffectors.
class DamageAffector : public ActorComponent {
    ZORVAN_CLASS(DamageAffector, ActorComponent)
public:
    virtual void Init(Spell& spell) { _spell = &spell; }
    virtual void Affect(Damage& damage) {}
    /// Changes the scale of an affix, not of a hit. "damage" is the hit that triggered the spell, or null.
    virtual void AffectAffix(const Damage* damage, Affix& affix) {}
    /// Resets the affix's scale to 100 percent.
    virtual void ResetAffix(const Damage* damage, Affix& affix) {}
    virtual std::string GetAttribute(std::string_view name, ItemQuality quality) const;

protected:
    Ptr<Spell> _spell;
};

using DamageAffectors = std::vector<Ptr<DamageAffector>>;

/// Returns the DamageAffectors on the spell's node, followed by the affectors in "listed". Initialises each affector
/// for the spell.
DamageAffectors GatherAffectors(Spell& spell, const DamageAffectors& listed);
/// Computes the affix's scale again. Calls ResetAffix and AffectAffix on each affector, one affector after the other.
void RescaleAffix(const DamageAffectors& affectors, const Damage* damage, Affix& affix);

/// The base of affectors whose strength is set in content.
class ScaledDamageAffector : public DamageAffector {
    ZORVAN_CLASS(ScaledDamageAffector, DamageAffector)
public:
    float scale = 100; ///< How strongly the affector changes the hit, in percent.

    std::string GetAttribute(std::string_view name, ItemQuality quality) const override;

protected:
    /// Adds "scale" percent of the amount to the hit's base value if toBaseValue is true, and otherwise to the hit's
    /// scale.
    void AddShare(Damage& damage, int amount, bool toBaseValue) const;
};

/// Adds a share of the attacker's armor to the hit.
class ArmorScaleDamageAffector : public ScaledDamageAffector {
    ZORVAN_CLASS(ArmorScaleDamageAffector, ScaledDamageAffector)
public:
    void Affect(Damage& damage) override;
};

/// Makes a hit stronger, depending on how much mana the attacking skill's last cast has cost.
class ManaCostScaleDamageAffector : public ScaledDamageAffector {
    ZORVAN_CLASS(ManaCostScaleDamageAffector, ScaledDamageAffector)
public:
    void Affect(Damage& damage) override;

private:
    /// If true, raises the base value of the hit. If false, raises the scale of the hit.
    bool _affectBaseValue = false;
};

/// Makes the hit stronger by a share of the attacker's maximum mana.
class ManaMaxScaleDamageAffector : public ScaledDamageAffector {
    ZORVAN_CLASS(ManaMaxScaleDamageAffector, ScaledDamageAffector)
public:
    void Affect(Damage& damage) override;

private:
    /// If true, raises the base value of the hit. If false, raises the scale of the hit.
    bool _affectBaseValue = false;
};

/// Makes a hit stronger the more health the target has. Content chooses how the health is measured: points raise the
/// hit's base value, and percent raise the hit's scale.
class TargetHealthDamageAffector : public ScaledDamageAffector {
    ZORVAN_CLASS(TargetHealthDamageAffector, ScaledDamageAffector)
public:
    void Affect(Damage& damage) override;

private:
    CostValueType _valueType = CostValueType::value;
    bool _useMaxHealth = false;
};

/// Multiplies the hit by the damage scale of the bullet or area that plays the spell.
class ParentScaleDamageAffector : public DamageAffector {
    ZORVAN_CLASS(ParentScaleDamageAffector, DamageAffector)
public:
    void Affect(Damage& damage) override;
};

/// The base of affectors that count something, such as stacks. The scale of the hit or affix changes by (count -
/// _minStack) * scale percent.
class StackingDamageAffector : public ScaledDamageAffector {
    ZORVAN_CLASS(StackingDamageAffector, ScaledDamageAffector)
public:
    void Affect(Damage& damage) override;
    void AffectAffix(const Damage* damage, Affix& affix) override;
    void ResetAffix(const Damage* damage, Affix& affix) override;

protected:
    float _minStack = 0;

    /// Returns the count, such as the number of stacks. If the result is std::nullopt, the hit or affix is not changed.
    virtual std::optional<int> CountSteps(const Damage* damage) const { return {}; }

private:
    float Stacked(float baseScale, const Damage* damage) const;
};

/// Makes a hit stronger for each criterion that the hit meets. The criteria come from the damage conditions on this
/// node.
class ConditionCountDamageAffector : public StackingDamageAffector {
    ZORVAN_CLASS(ConditionCountDamageAffector, StackingDamageAffector)
public:
    void Init(Spell& spell) override;
    std::string GetAttribute(std::string_view name, ItemQuality quality) const override;

private:
    DamageConditions localAffectConditions;

    std::optional<int> CountSteps(const Damage* damage) const override;
};

/// Makes a hit stronger the more stacks a buff has. By default, this is the buff that plays the spell. Content can
/// choose another buff of the spell's owner.
class ProcedureStackDamageAffector : public StackingDamageAffector {
    ZORVAN_CLASS(ProcedureStackDamageAffector, StackingDamageAffector)
public:
    ProcedureStackDamageAffector() { _minStack = 1; }

private:
    /// The template of the buff whose stacks are counted. If null, the stacks of the buff that plays the spell are
    /// counted.
    Ptr<Buff> _sourceBuff;

    std::optional<int> CountSteps(const Damage* damage) const override;
};

} // namespace Zorvan::Game::Earlier
