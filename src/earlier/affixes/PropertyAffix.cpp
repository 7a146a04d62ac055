/*
 * Turns a configured amount into a Property and adds it to the stats of a skill or spell.
 * PropertyAffix finds the target, remembers what it has changed in affectSkills and affectSpells,
 * and removes the Property again on detaching. TypedAffix supplies the Property and works out its
 * number: changes to the stack, scale or value end in Refresh, which writes into the same object
 * without adding it again. Init has to run before Attach, because it gives the Property its key.
 */
#include "earlier/affixes/PropertyAffix.h"

#include <cstdlib>

#include "earlier/casting/Caster.h"
#include "earlier/items/DescriptionStream.h"
#include "earlier/items/Item.h"
#include "earlier/items/Legendry.h"
#include "earlier/items/PromoChannelData.h"
#include "earlier/player/HeroInventory.h"
#include "earlier/spells/Spell.h"
#include "earlier/stats/PropertyValue.h"
#include "engine/animation/HashName.h"
#include "engine/core/Describe.h"
#include "framework/basics/CollectionExtention.h"
#include "framework/basics/NumberExtention.h"

namespace Zorvan::Game::Earlier {

ZORVAN_FIELDS(PropertyAffix, key, extraKeys, _attach, _attachName);
ZORVAN_FIELDS(FloatAffix, _value, qualityValues, _stackValue, _operation, _percentData);
ZORVAN_FIELDS(IntAffix, _value, qualityValues, _stackValue, _operation, _percentData);
ZORVAN_FIELDS(RandIntAffix, _value, qualityValues, _stackValue, _operation);

void PropertyAffix::Init() {
    Affix::Init();
    if (!_attachName.empty()) attachNameId = HashName(_attachName);
}

// A name takes precedence over _attach, and if the hero has no such spell, both pointers stay null
// and no stat changes. A spellIndex of -1 selects the skill itself. With no valid source in
// _attach and a spellIndex of 1, the parent is asked for the spell at index 1.
PropertyAffix::Target PropertyAffix::FindTarget(Skill* ofParent) const {
    if (!_attachName.empty()) {
        const HeroInventory* inventory = GetInventory();
        return {.spell = inventory ? inventory->GetSpell(attachNameId) : nullptr};
    }
    Skill* found = _attach.IsValid() ? _attach.GetAttach(skill) : ofParent;
    return _attach.spellIndex == -1 ? Target{.skill = found} : Target{.spell = _attach.GetSpell(found)};
}

void PropertyAffix::Attach(Skill* newParent) {
    Affix::Attach(newParent);
    // Other affixes may have changed the node from HandleProperty, so its result is taken over
    // before the Property reaches the target.
    if (_propertyNode) GetProperty()->Assign(*_propertyNode);
    const Target target = FindTarget(newParent);
    Caster* caster = nullptr;
    if (target.skill) {
        Affect(target.skill);
        caster = target.skill->GetCaster();
    } else if (target.spell) {
        Affect(target.spell);
        caster = target.spell->GetCaster();
    }
    // A caster copies some of its stats into plain numbers, which Reset updates.
    if (caster) caster->Reset();
}

// Removes the change only from the target that FindTarget returns now. Other targets that were
// passed to Affect keep it until DetachAll.
void PropertyAffix::Detach(Skill* oldParent) {
    const Target target = FindTarget(oldParent);
    Defect(target.skill);
    Defect(target.spell);
}

void PropertyAffix::DetachAll() {
    // The list is emptied first and the loop runs over the old contents, so changes to the member
    // list cannot disturb it.
    for (Spell* spell : std::exchange(affectSpells, {}))
        if (spell) DefectSpell(*spell);
    for (Skill* target : std::exchange(affectSkills, {}))
        if (target) DefectSkill(*target);
}

template<class T> bool PropertyAffix::AddTo(T* target, std::vector<Ptr<T>>& affected) {
    Property* property = GetProperty();
    if (!target || !property || key.empty()) return false;
    std::erase(affected, nullptr);
    // A target that is already listed is not changed again. With an amount of 5, a second Affect
    // returns false and the stat does not rise by 10.
    if (!CollectionExtention::AddUnique(affected, Ptr<T>(target))) return false;
    target->AddProperty(*property);
    for (const std::string& extraKey : extraKeys) target->AddProperty(extraKey, *property);
    return true;
}

template<class T> void PropertyAffix::RemoveFrom(T& target) {
    Property* property = GetProperty();
    if (!property) return;
    target.RemoveProperty(*property);
    for (const std::string& extraKey : extraKeys) target.RemoveProperty(extraKey, *property);
}

bool PropertyAffix::Affect(Skill* target) { return AddTo(target, affectSkills); }
bool PropertyAffix::Affect(Spell* target) { return AddTo(target, affectSpells); }
void PropertyAffix::DefectSkill(Skill& target) { RemoveFrom(target); }
void PropertyAffix::DefectSpell(Spell& target) { RemoveFrom(target); }

// Tries the removal even if the target is not listed. The result tells whether it was.
bool PropertyAffix::Defect(Skill* target) {
    if (!target) return false;
    DefectSkill(*target);
    return std::erase(affectSkills, target) > 0;
}

bool PropertyAffix::Defect(Spell* target) {
    if (!target) return false;
    DefectSpell(*target);
    return std::erase(affectSpells, target) > 0;
}

void PropertyAffix::SetStack(int value) {
    _stackNum = value;
    Refresh();
}

void PropertyAffix::SetScale(float value) {
    _scale = value;
    Refresh();
}

PropertyNode* PropertyAffix::HandleProperty(PropertyHandler& propertyHandler) {
    Property* property = GetProperty();
    if (!property) return nullptr;
    // The node is kept so that the next Attach can copy its amount back into the Property.
    _propertyNode = property->NewNode();
    propertyHandler.SetItem(key, _propertyNode);
    return _propertyNode;
}

void PropertyAffix::Read(const PropertyAffix& source) {
    key = source.key;
    extraKeys = source.extraKeys;
    _attach = source._attach;
    _stackNum = source._stackNum;
    _scale = source._scale;
}

std::string PropertyAffix::GetAttribute(DescriptionStream* stream, std::string_view name, int index,
                                        ItemQuality quality) {
    const bool isStackValue = name == "stackValue";
    if (const PromoChannelData* ranks = stream ? stream->GetPromoChannelData() : nullptr)
        return GetRankValueText(ranks->GetRankRange(name, index, stream->GetPromo()), ranks->GetOperation(name, index),
                                isStackValue);
    return isStackValue ? GetStackValueText(quality) : GetValueText(quality);
}

// The qualified name skips virtual dispatch, so the override in TypedAffix is not used here.
std::string PropertyAffix::GetValueText() const { return GetValueText(Affix::GetMaxQuality()); }

std::string PropertyAffix::GetFloatValueText(RandFloat value) const { return NumberExtention::ToText(value.GetLow()); }

template<class Value> void TypedAffix<Value>::Init() {
    PropertyAffix::Init();
    // Only the first Init with a key fills the Property. Later calls keep its number, which
    // Refresh may have changed since.
    if (!_property->key.empty()) return;
    _property->key = key;
    _property->value = _value;
    _property->operation = _operation;
    _property->affix = this;
}

template<class Value> void TypedAffix<Value>::SetValue(Value value) {
    _value = value;
    Refresh();
}

template<class Value> bool TypedAffix<Value>::IsOnOtherSkillThanItsItem() const {
    return GetItem() && parent && parent.Get() != GetItem();
}

// Needs an item. With base quality 1, quality 3 gives step 1 and so the second entry. The base
// quality gives step -1, which is no valid index, so _value is used, as it is for qualities beyond
// the list.
template<class Value> Value TypedAffix<Value>::GetValueAt(ItemQuality quality) const {
    const int step = static_cast<int>(quality) - static_cast<int>(GetItem()->baseQuality) - 1;
    return NumberExtention::IsValidIndex(step, qualityValues) ? qualityValues[step] : _value;
}

// Whole numbers follow the item's quality only while the affix is on another skill, and the other
// types need just an item. A base of 10 with 3 stacks of 2 gives 16, to which the scale is then
// applied.
template<class Value> void TypedAffix<Value>::Refresh() {
    const bool followsQuality = std::is_same_v<Value, int> ? IsOnOtherSkillThanItsItem() : GetItem() != nullptr;
    const Value base = followsQuality ? GetValueAt(GetItem()->currentQuality) : _value;
    _property->value = NumberExtention::MulPercent(static_cast<Value>(base + _stackValue * _stackNum), _scale);
}

template<class Value> void TypedAffix<Value>::ApplyRank(std::string_view, RandFloat rankValue, PropertyOp operation) {
    // Descriptions and Refresh read _value, so both copies of the number must change.
    for (Value* value : {&_value, &_property->value})
        *value = PromoRankFunction::CalculateRank(*value, rankValue, operation);
}

// Matches the index in GetValueAt: base quality 1 and three entries give 4, whose step is 2, the
// last entry.
template<class Value> ItemQuality TypedAffix<Value>::GetMaxQuality() const {
    const Item* item = GetItem();
    return static_cast<ItemQuality>((item ? static_cast<int>(item->baseQuality) : 0) + std::ssize(qualityValues));
}

// The base class copies the stack count and scale first, since Refresh needs them. If the source
// has another type of amount, the amount here stays as it is.
template<class Value> void TypedAffix<Value>::Read(const PropertyAffix& source) {
    PropertyAffix::Read(source);
    const auto* twin = dynamic_cast<const TypedAffix*>(&source);
    if (!twin) return;
    _value = twin->_value;
    qualityValues = twin->qualityValues;
    _stackValue = twin->_stackValue;
    _operation = twin->_operation;
    Refresh();
}

// Numbers lose their sign, so -5 is shown as 5.
template<class Value> std::string TypedAffix<Value>::ToText(Value value) const {
    if constexpr (std::is_arithmetic_v<Value>)
        return _percentData ? PercentText(static_cast<float>(std::abs(value)))
                            : NumberExtention::ToText(std::abs(value));
    else
        return value.ToString();
}

template<class Value> std::string TypedAffix<Value>::GetValueText(ItemQuality quality) const {
    if (!IsOnOtherSkillThanItsItem()) return ToText(_value);
    const Item& item = *GetItem();
    // For a Legendry, the requested quality has no effect on the text.
    if (item.Is<Legendry>()) return ToText(_property->value);
    // The shown value includes the upgrades that are attached to the item.
    Value shown = GetValueAt(quality);
    if (const AffixHandler* handler = item.GetAffixHandler())
        for (const Affix* affix : handler->GetAffixes())
            if (const auto* twin = dynamic_cast<const TypedAffix*>(affix); twin && twin->key == key)
                shown = shown + twin->_property->value;
    return ToText(shown);
}

template<class Value>
std::string TypedAffix<Value>::GetRankValueText(RandFloat rankValue, PropertyOp operation, bool isStackValue) const {
    const Value ranked = PromoRankFunction::CalculateRank(isStackValue ? _stackValue : _value, rankValue, operation);
    // Whole numbers bypass ToText, so they are passed on with their sign and _percentData is
    // ignored.
    if constexpr (std::is_same_v<Value, int>)
        return NumberExtention::ToText(ranked);
    else
        return ToText(ranked);
}

template<class Value> std::string TypedAffix<Value>::GetFloatValueText(RandFloat value) const {
    if constexpr (!std::is_arithmetic_v<Value>) return PropertyAffix::GetFloatValueText(value);
    const float size = std::abs(value.GetLow());
    return _percentData ? PercentText(size) : NumberExtention::ToText(size);
}

// Leaves out the base amount and the scale, so 3 stacks of 2 give 6.
template<class Value> RandFloat TypedAffix<Value>::GetStackFloatValue(int stack) const {
    return PropertyValue::ToRandFloat(static_cast<Value>(_stackValue * stack));
}

// The members are defined in this source file, so a further type of amount needs its own line
// here, or code that uses it fails to link. These lines have to follow the definitions.
template class TypedAffix<float>;
template class TypedAffix<int>;
template class TypedAffix<RandInt>;

} // namespace Zorvan::Game::Earlier
