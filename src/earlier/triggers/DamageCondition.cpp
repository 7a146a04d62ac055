/*
 * Tests a hit against configured criteria and counts how many of them it meets. The subclasses
 * differ in CountCondition; Check compares its result with `count` and applies _invert, while
 * CountAll adds up the raw results. Init supplies the spell that receives the parent procedure and
 * from which the chance bonus is read. Counting has side effects: buff and procedure conditions
 * change the parent procedure of spells, and the chance condition draws a random number.
 */
#include "earlier/triggers/DamageCondition.h"

#include <algorithm>

#include "earlier/affixes/PropertyAffix.h"
#include "earlier/bodies/ProxySkill.h"
#include "earlier/buffs/Buff.h"
#include "earlier/buffs/BuffHandler.h"
#include "earlier/damage/Attacker.h"
#include "earlier/spells/Spell.h"
#include "earlier/stats/CharacterPropertyHandler.h"
#include "engine/core/Describe.h"
#include "framework/basics/NumberExtention.h"

namespace Zorvan::Game::Earlier {

ZORVAN_FIELDS(DamageCondition, _invert, count);
ZORVAN_FIELDS(BuffDamageCondition, _buffs, _procedureSpells, _requestStack, _categories, _damageFlags);
ZORVAN_FIELDS(CategoryDamageCondition, _category);
ZORVAN_FIELDS(ChanceDamageCondition, chance, _procedureScale);
ZORVAN_FIELDS(CharacterStateDamageCondition, _state);
ZORVAN_FIELDS(ElementDamageCondition, _elements);
ZORVAN_FIELDS(FlagDamageCondition, _flags);
ZORVAN_FIELDS(GroupDamageCondition, _group, _extraGroups);
ZORVAN_FIELDS(ProcedureDamageCondition, _procedures, _procedureSpells);
ZORVAN_FIELDS(StateDamageCondition, _states);
ZORVAN_FIELDS(UnionDamageCondition, _conditions);

namespace {

/// Returns how many of the wanted values are in the list.
template<class T, class List> int CountListed(const std::vector<T>& wanted, const List& list) {
    // Walks through `wanted`, so only repeats in `wanted` add up: {a, a, b} against {a, b, b}
    // gives 3.
    return static_cast<int>(
        std::ranges::count_if(wanted, [&](T value) { return std::ranges::count(list, value) > 0; }));
}

} // namespace

std::string DamageCondition::GetAttribute(std::string_view, ItemQuality) const {
    return std::string(SkillComponent::NullAttribute);
}

void DamageCondition::HandOver(ProcedureNode* procedure, const std::vector<Ptr<Spell>>& spells) const {
    if (_spell) _spell->SetParentProcedure(procedure);
    for (Spell* spell : spells)
        if (spell) spell->SetParentProcedure(procedure);
}

bool CheckAll(const DamageConditions& conditions, const Damage& damage) {
    // Stops at the first condition that fails, so the ones after it neither hand over a procedure
    // nor draw a number. Null entries pass, and so does an empty list.
    return std::ranges::all_of(conditions, [&](DamageCondition* each) { return !each || each->Check(damage); });
}

int CountAll(const DamageConditions& conditions, const Damage& damage) {
    int sum = 0;
    // Count bypasses Check, so neither `count` nor _invert plays a part here, and a hit without a
    // target still reaches CountCondition.
    for (DamageCondition* condition : conditions)
        if (condition) sum += condition->Count(damage);
    return sum;
}

int BuffDamageCondition::CountCondition(const Damage& damage) {
    const BuffHandler* handler = damage.target ? damage.target->buffHandler.Get() : nullptr;
    if (!handler) return 0;
    int matches = 0;
    for (const Buff* source : _buffs) {
        Buff* buff = handler->Find(source);
        if (!buff) continue;
        // Runs before the stacks are tested, so a buff with too few stacks is handed over too. If
        // several buffs are found, the last one stays the parent.
        HandOver(buff, _procedureSpells);
        if (_requestStack < 0 ? buff->IsMaxStack() : buff->GetStack() >= _requestStack) ++matches;
    }
    // This pass ignores stacks and includes buffs that were counted above. Such a buff with one
    // listed category and two listed flags on its attacker adds 1 + 1 + 2 = 4 in total.
    for (const Buff* buff : handler->GetBuffs()) {
        matches += CountListed(_categories, buff->buffCategories);
        if (const Attacker* attacker = buff->GetAttacker())
            matches += CountListed(_damageFlags, attacker->GetDamageFlags());
    }
    return matches;
}

std::string BuffDamageCondition::GetAttribute(std::string_view name, ItemQuality quality) const {
    return name == "count" ? std::to_string(count) : DamageCondition::GetAttribute(name, quality);
}

int CategoryDamageCondition::CountCondition(const Damage& damage) { return CountListed(_category, damage.categories); }
int ElementDamageCondition::CountCondition(const Damage& damage) { return CountListed(_elements, damage.elements); }
int FlagDamageCondition::CountCondition(const Damage& damage) { return CountListed(_flags, damage.flags); }

int StateDamageCondition::CountCondition(const Damage& damage) {
    return static_cast<int>(std::ranges::count(_states, damage.state));
}

int ChanceDamageCondition::CountCondition(const Damage&) {
    float total = chance;
    if (_spell && _spell->GetHero() && _spell->heroProp) {
        // A procedureRate of 150 with a scale of 50 gives a bonus of 25, which turns a chance of
        // 20 into 25. With the same scale, a rate below 100 lowers the chance.
        const float bonus =
            NumberExtention::MulPercent(_spell->heroProp->procedureRate->GetFloat() - 100, _procedureScale);
        total += NumberExtention::MulPercent(chance, bonus);
    }
    return NumberExtention::RandPercent(total) ? 1 : 0;
}

std::string ChanceDamageCondition::GetAttribute(std::string_view name, ItemQuality quality) const {
    return name == "chance" ? NumberExtention::ToPercent(chance / 100) : DamageCondition::GetAttribute(name, quality);
}

void CharacterStateDamageCondition::Init(Spell* spell) {
    DamageCondition::Init(spell);
    _valueAffix = Get<PropertyAffix>();
    if (_valueAffix && spell && spell->skill) _valueAffix->InitFor(*spell->skill);
}

int CharacterStateDamageCondition::CountCondition(const Damage& damage) {
    // Works on a copy, so that the affix changes the threshold for this hit only and doesn't pile
    // up in _state.
    PercentInt threshold = _state.comparation;
    if (const Property* entry = _valueAffix ? _valueAffix->GetProperty() : nullptr) {
        _valueAffix->Refresh();
        // A float affix multiplies the percentage: 30 and 1.5 give 45, but a threshold with a max
        // of 0 stays as it is. Other affixes are added to the value: 30 and 5 give 35.
        if (!_valueAffix->Is<FloatAffix>())
            threshold.value += entry->GetInt();
        else if (threshold.max != 0)
            threshold.SetPercent(threshold.GetPercent() * entry->GetFloat());
    }
    return _state.Compare(damage.target, false, threshold, {}) ? 1 : 0;
}

std::string CharacterStateDamageCondition::GetAttribute(std::string_view name, ItemQuality quality) const {
    return name == "percent" ? NumberExtention::ToPercent(GetPercent() / 100)
                             : DamageCondition::GetAttribute(name, quality);
}

int GroupDamageCondition::CountCondition(const Damage& damage) {
    const SkillComponent* creator = damage.GetCreater();
    if (!creator || !creator->skill) return 0;
    const SkillGroupId group = creator->skill->GetGroupId();
    return group == _group || std::ranges::count(_extraGroups, group) > 0 ? 1 : 0;
}

int ProcedureDamageCondition::CountCondition(const Damage& damage) {
    const Skill* source = damage.skill ? damage.skill->GetPrefab() : nullptr;
    // Null entries are ruled out first, or they would match a hit without a skill, whose source is
    // null too.
    const auto matches =
        std::ranges::count_if(_procedures, [source](const Skill* each) { return each && each == source; });
    if (matches > 0) HandOver(damage.skill->As<ProcedureNode>(), _procedureSpells);
    return static_cast<int>(matches);
}

int UnionDamageCondition::CountCondition(const Damage& damage) {
    // Uses Check, so the `count` and _invert of the members apply. With three members and no
    // inversion here, a `count` of 0 demands one of them and a `count` of 2 demands all three.
    return static_cast<int>(
        std::ranges::count_if(_conditions, [&](DamageCondition* member) { return member && member->Check(damage); }));
}

} // namespace Zorvan::Game::Earlier
