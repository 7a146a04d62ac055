#pragma once

#include <string>
#include <vector>

#include "earlier/buffs/BuffInfo.h"
#include "earlier/damage/Damage.h"
#include "earlier/skills/SkillComponent.h"
#include "earlier/triggers/CharacterPercentCompare.h"

namespace Zorvan::Game::Earlier {

/// The base of conditions that a hit must meet. A subclass has a list of criteria, and counts how many of them the hit
/// meets. A criterion that is listed twice counts twice.
class DamageCondition : public ActorComponent {
    ZORVAN_CLASS(DamageCondition, ActorComponent)
public:
    int count = 0; ///< A hit meets the condition if it meets more criteria than this number.

    /// Initialises the condition. `spell` is the spell that is played when hits meet the condition. It may be null.
    virtual void Init(Spell* spell) { _spell = spell; }
    void Init(Spell& spell) { Init(&spell); }
    /// Returns whether the hit meets the condition. Always returns false for a hit without a target.
    bool Check(const Damage& damage) { return damage.target && (CountCondition(damage) > count) != _invert; }
    /// Returns how many of this condition's criteria the hit meets.
    int Count(const Damage& damage) { return CountCondition(damage); }
    /// Returns how many of this condition's criteria the hit meets. Subclasses override this function.
    virtual int CountCondition(const Damage& damage) { return 0; }
    virtual std::string GetAttribute(std::string_view name, ItemQuality quality) const;

protected:
    Ptr<Spell> _spell;

    /// Makes `procedure` the parentProcedure of the given spells, and of the spell to which this condition belongs.
    void HandOver(ProcedureNode* procedure, const std::vector<Ptr<Spell>>& spells) const;

private:
    bool _invert = false; ///< If true, the result of the comparison with `count` is reversed.
};

using DamageConditions = std::vector<Ptr<DamageCondition>>;

/// Returns whether the hit meets all the conditions.
bool CheckAll(const DamageConditions& conditions, const Damage& damage);
/// Returns how many criteria a hit meets, summed up over all the conditions.
int CountAll(const DamageConditions& conditions, const Damage& damage);

/// Looks for an attribute in each of the parts, and returns the first text that it finds. Returns NullAttribute if no
/// part has the attribute.
template<class T>
std::string FindAttribute(const std::vector<Ptr<T>>& parts, std::string_view name, ItemQuality quality) {
    for (const T* part : parts) {
        if (!part) continue;
        if (std::string text = part->GetAttribute(name, quality); text != SkillComponent::NullAttribute) return text;
    }
    return std::string(SkillComponent::NullAttribute);
}

/// A condition on the buffs of a hit's target. Counts how many of certain buffs the target has.
class BuffDamageCondition : public DamageCondition {
    ZORVAN_CLASS(BuffDamageCondition, DamageCondition)
public:
    int CountCondition(const Damage& damage) override;
    std::string GetAttribute(std::string_view name, ItemQuality quality) const override;

private:
    std::vector<Ptr<Buff>> _buffs; ///< The templates of the buffs to look for.
    /// If the target of a hit has a buff from _buffs, this buff is set as the parentProcedure of these spells.
    std::vector<Ptr<Spell>> _procedureSpells;
    /// How many stacks a buff from _buffs needs to be counted. A negative number stands for the buff's maximum.
    int _requestStack = 0;
    std::vector<BuffCategory> _categories; ///< Buffs of these categories are counted in addition to those in _buffs.
    /// Buffs whose attacker has one of these flags are counted in addition to those in _buffs.
    std::vector<DamageFlag> _damageFlags;
};

/// A condition on the categories of a hit. Counts how many of the hit's categories are in _category.
class CategoryDamageCondition : public DamageCondition {
    ZORVAN_CLASS(CategoryDamageCondition, DamageCondition)
public:
    int CountCondition(const Damage& damage) override;

private:
    std::vector<DamageCategory> _category;
};

/// A condition that a hit meets by chance. Each check picks a new random number.
class ChanceDamageCondition : public DamageCondition {
    ZORVAN_CLASS(ChanceDamageCondition, DamageCondition)
public:
    float chance = 0; ///< The chance that a hit meets the condition, in percent.

    int CountCondition(const Damage& damage) override;
    std::string GetAttribute(std::string_view name, ItemQuality quality) const override;

private:
    /// How strongly the hero's procedureRate raises the chance, in percent. With 100, a procedureRate of 120 raises the
    /// chance by a fifth. With 0, the chance is fixed.
    float _procedureScale = 0;
};

/// Compares the health or mana of the hit's target with a threshold. A PropertyAffix on this node can change the
/// threshold.
class CharacterStateDamageCondition : public DamageCondition {
    ZORVAN_CLASS(CharacterStateDamageCondition, DamageCondition)
public:
    using DamageCondition::Init;
    void Init(Spell* spell) override;
    int CountCondition(const Damage& damage) override;
    std::string GetAttribute(std::string_view name, ItemQuality quality) const override;
    float GetPercent() const { return static_cast<float>(_state.comparation.value); }

private:
    CharacterPercentCompare _state;
    Ptr<PropertyAffix> _valueAffix;
};

/// A condition on the elements of a hit, such as fire. Counts how many of the values in _elements the hit has.
class ElementDamageCondition : public DamageCondition {
    ZORVAN_CLASS(ElementDamageCondition, DamageCondition)
public:
    int CountCondition(const Damage& damage) override;

private:
    std::vector<ElementType> _elements;
};

/// A condition on the flags of a hit. Counts how many of the flags in _flags the hit has.
class FlagDamageCondition : public DamageCondition {
    ZORVAN_CLASS(FlagDamageCondition, DamageCondition)
public:
    int CountCondition(const Damage& damage) override;

private:
    std::vector<DamageFlag> _flags;
};

/// A condition that is met by the hits of skills in certain slots.
class GroupDamageCondition : public DamageCondition {
    ZORVAN_CLASS(GroupDamageCondition, DamageCondition)
public:
    int CountCondition(const Damage& damage) override;

private:
    SkillGroupId _group = SkillGroupId::body;
    std::vector<SkillGroupId> _extraGroups;
};

/// A condition that is met by the hits of certain bullets, areas and buffs.
class ProcedureDamageCondition : public DamageCondition {
    ZORVAN_CLASS(ProcedureDamageCondition, DamageCondition)
public:
    int CountCondition(const Damage& damage) override;

private:
    std::vector<Ptr<ProcedureNode>> _procedures;
    /// The bullet, area or buff that made the last counted hit is set as the parentProcedure of these spells.
    std::vector<Ptr<Spell>> _procedureSpells;
};

/// A condition on the state of a hit, such as "critical". A hit that is both direct and critical only has the state
/// "directCritical".
class StateDamageCondition : public DamageCondition {
    ZORVAN_CLASS(StateDamageCondition, DamageCondition)
public:
    int CountCondition(const Damage& damage) override;

private:
    std::vector<DamageState> _states;
};

/// Holds a list of conditions, and counts how many of them a hit meets. Doesn't call Init on the conditions in the
/// list.
class UnionDamageCondition : public DamageCondition {
    ZORVAN_CLASS(UnionDamageCondition, DamageCondition)
public:
    int CountCondition(const Damage& damage) override;

private:
    DamageConditions _conditions;
};

} // namespace Zorvan::Game::Earlier
