#pragma once

#include <string>
#include <vector>

#include "earlier/buffs/BuffInfo.h"
#include "earlier/damage/Damage.h"
#include "earlier/skills/SkillComponent.h"
#include "earlier/triggers/CharacterPercentCompare.h"

namespace Zorvan::Game::Earlier {

/// A question about a hit. Each kind counts how many of its criteria the hit meets; an entry that is listed twice
/// counts twice.
class DamageCondition : public ActorComponent {
    ZORVAN_CLASS(DamageCondition, ActorComponent)
public:
    int count = 0; ///< The hit must meet more criteria than this.

    /// Tells it the spell that it serves, which may be null.
    virtual void Init(Spell* spell) { _spell = spell; }
    void Init(Spell& spell) { Init(&spell); }
    /// A hit without a target never passes.
    bool Check(const Damage& damage) { return damage.target && (CountCondition(damage) > count) != _invert; }
    int Count(const Damage& damage) { return CountCondition(damage); }
    virtual int CountCondition(const Damage& damage) { return 0; }
    virtual std::string GetAttribute(std::string_view name, ItemQuality quality) const;

protected:
    Ptr<Spell> _spell;

    /// Makes a procedure the parent of its own spell and of further ones.
    void HandOver(ProcedureNode* procedure, const std::vector<Ptr<Spell>>& spells) const;

private:
    bool _invert = false;
};

using DamageConditions = std::vector<Ptr<DamageCondition>>;

/// Returns whether the hit passes every condition.
bool CheckAll(const DamageConditions& conditions, const Damage& damage);
/// Returns the sum of their counts, whatever their thresholds.
int CountAll(const DamageConditions& conditions, const Damage& damage);

/// Returns the first answer that one of some conditions or affectors has for an attribute, or else the null attribute.
template<class T>
std::string FindAttribute(const std::vector<Ptr<T>>& parts, std::string_view name, ItemQuality quality) {
    for (const T* part : parts) {
        if (!part) continue;
        if (std::string text = part->GetAttribute(name, quality); text != SkillComponent::NullAttribute) return text;
    }
    return std::string(SkillComponent::NullAttribute);
}

/// Counts buffs on the target. The last listed one that it finds becomes the parent of its spells.
class BuffDamageCondition : public DamageCondition {
    ZORVAN_CLASS(BuffDamageCondition, DamageCondition)
public:
    int CountCondition(const Damage& damage) override;
    std::string GetAttribute(std::string_view name, ItemQuality quality) const override;

private:
    std::vector<Ptr<Buff>> _buffs; ///< Templates.
    std::vector<Ptr<Spell>> _procedureSpells;
    int _requestStack = 0; ///< The stack that a listed buff must have; below 0, its maximum.
    std::vector<BuffCategory> _categories;
    std::vector<DamageFlag> _damageFlags; ///< Flags of the buffs' attackers.
};

/// Counts the listed categories that the hit has.
class CategoryDamageCondition : public DamageCondition {
    ZORVAN_CLASS(CategoryDamageCondition, DamageCondition)
public:
    int CountCondition(const Damage& damage) override;

private:
    std::vector<DamageCategory> _category;
};

/// Passes by chance, anew at each question.
class ChanceDamageCondition : public DamageCondition {
    ZORVAN_CLASS(ChanceDamageCondition, DamageCondition)
public:
    float chance = 0; ///< Percent.

    int CountCondition(const Damage& damage) override;
    std::string GetAttribute(std::string_view name, ItemQuality quality) const override;

private:
    float _procedureScale = 0; ///< The percentage by which the chance follows the hero's procedure rate.
};

/// Tests the target's health or mana. A property affix on its node moves the threshold.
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

/// Counts the listed elements that the hit has.
class ElementDamageCondition : public DamageCondition {
    ZORVAN_CLASS(ElementDamageCondition, DamageCondition)
public:
    int CountCondition(const Damage& damage) override;

private:
    std::vector<ElementType> _elements;
};

/// Counts the listed flags that the hit has.
class FlagDamageCondition : public DamageCondition {
    ZORVAN_CLASS(FlagDamageCondition, DamageCondition)
public:
    int CountCondition(const Damage& damage) override;

private:
    std::vector<DamageFlag> _flags;
};

/// Counts 1 when the hit comes from a skill in one of its slots.
class GroupDamageCondition : public DamageCondition {
    ZORVAN_CLASS(GroupDamageCondition, DamageCondition)
public:
    int CountCondition(const Damage& damage) override;

private:
    SkillGroupId _group = SkillGroupId::body;
    std::vector<SkillGroupId> _extraGroups;
};

/// Counts when a copy of one of its templates delivers the hit; that procedure becomes the parent of its spells.
class ProcedureDamageCondition : public DamageCondition {
    ZORVAN_CLASS(ProcedureDamageCondition, DamageCondition)
public:
    int CountCondition(const Damage& damage) override;

private:
    std::vector<Ptr<ProcedureNode>> _procedures;
    std::vector<Ptr<Spell>> _procedureSpells;
};

/// Asks how well the hit has landed. A direct and critical hit is neither "direct" nor "critical" here.
class StateDamageCondition : public DamageCondition {
    ZORVAN_CLASS(StateDamageCondition, DamageCondition)
public:
    int CountCondition(const Damage& damage) override;

private:
    std::vector<DamageState> _states;
};

/// Counts the other conditions that the hit passes. It does not initialise them.
class UnionDamageCondition : public DamageCondition {
    ZORVAN_CLASS(UnionDamageCondition, DamageCondition)
public:
    int CountCondition(const Damage& damage) override;

private:
    DamageConditions _conditions;
};

} // namespace Zorvan::Game::Earlier
