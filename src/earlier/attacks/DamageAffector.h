#pragma once

#include <optional>
#include <string>
#include <vector>

#include "earlier/skills/Magic.h"
#include "earlier/triggers/DamageCondition.h"

namespace Zorvan::Game::Earlier {

/// Makes a spell's hit stronger or weaker, depending on something in the fight, such as the target's health. Some
/// subclasses can also make an affix stronger or weaker. A spell uses the affectors on its own node and those that
/// content lists for the spell.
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
/// Lets each affector reset the affix's scale and then compute it again.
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
    /// If true, this affector raises the base value of the hit, and otherwise the scale of the hit.
    bool _affectBaseValue = false;
};

/// Makes the hit stronger by a share of the attacker's maximum mana.
class ManaMaxScaleDamageAffector : public ScaledDamageAffector {
    ZORVAN_CLASS(ManaMaxScaleDamageAffector, ScaledDamageAffector)
public:
    void Affect(Damage& damage) override;

private:
    /// If true, this affector raises the base value of the hit, and otherwise the scale of the hit.
    bool _affectBaseValue = false;
};

/// Makes a hit stronger, depending on the target's health. Content chooses between two ways: "scale" percent of the
/// target's health points are added to the hit's base value, or "scale" is added to the hit's scale for each percent of
/// health that the target has.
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

/// The base of affectors that count something, such as stacks. For each count above _minStack, "scale" is added to the
/// scale of the hit or affix. For each count below _minStack, "scale" is subtracted.
class StackingDamageAffector : public ScaledDamageAffector {
    ZORVAN_CLASS(StackingDamageAffector, ScaledDamageAffector)
public:
    void Affect(Damage& damage) override;
    void AffectAffix(const Damage* damage, Affix& affix) override;
    void ResetAffix(const Damage* damage, Affix& affix) override;

protected:
    float _minStack = 0;

    /// Returns how much was counted, for example the number of stacks. Returns nullopt to leave the scale unchanged.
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

/// Makes a hit stronger for each stack of a buff beyond _minStack. Content can name a buff of the spell's owner. If
/// content names none, the stacks of the buff that plays the spell are counted.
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
