/*
 * Turns a number of the owner into the scale of the item's property affix. Attach, SetValue and
 * ReceiveState all lead to Refresh, which asks FindScale for the scale that belongs to _type. Only
 * SetValue brings its own number, kept in changeValue; the other types read the body or the
 * inventory at that moment.
 */
#include "earlier/affixes/ValueChangeAffix.h"

#include <cmath>

#include "earlier/affixes/PropertyAffix.h"
#include "earlier/bodies/ProxySkill.h"
#include "earlier/player/HeroInventory.h"
#include "engine/core/Describe.h"
#include "framework/basics/NumberExtention.h"

namespace Zorvan::Game::Earlier {

ZORVAN_FIELDS(ValueChangeAffix, _type, _scale, _listenStateChange);

PropertyAffix* ValueChangeAffix::GetAttachedAffix() const {
    return skill->spell ? nullptr : skill->propertyAffix.Get();
}

void ValueChangeAffix::Attach(Skill* newParent) {
    FunctionAffix::Attach(newParent);
    PropertyAffix* affix = GetAttachedAffix();
    if (!affix) return;
    affix->Attach(newParent);
    Refresh();
    if (ProxySkill* body = GetProxy(); body && _listenStateChange)
        body->onStateChange.AddListener(this, &ValueChangeAffix::ReceiveState);
}

void ValueChangeAffix::Detach(Skill* oldParent) {
    if (PropertyAffix* affix = GetAttachedAffix()) affix->Detach(oldParent);
    if (ProxySkill* body = GetProxy()) body->onStateChange.RemoveListener(this, &ValueChangeAffix::ReceiveState);
}

void ValueChangeAffix::SetValue(PercentInt value) {
    changeValue = value;
    Refresh();
}

void ValueChangeAffix::Refresh() {
    // Reads propertyAffix directly and not through GetAttachedAffix, so the affix of an item with
    // a spell is rescaled too, although Attach and Detach leave it alone.
    if (!skill->propertyAffix) return;
    if (const std::optional<float> scale = FindScale()) skill->propertyAffix->SetScale(*scale);
}

std::optional<float> ValueChangeAffix::FindScale() const {
    // _scale is a percentage: an amount of 250 with a _scale of 40 gives 100.
    const auto scaled = [&](int amount) { return static_cast<float>(NumberExtention::MulPercent(amount, _scale)); };
    // A gauge whose maximum is 0, such as the default one used without a body, counts as 0
    // percent.
    const auto percentOf = [](const PercentInt& gauge) { return gauge.max != 0 ? gauge.GetPercent() : 0; };
    const ProxySkill* body = GetProxy();
    const PercentInt health = body ? body->health : PercentInt(), mana = body ? body->mana : PercentInt();
    switch (_type) {
    // The sign is dropped, so gains and losses count alike: a value of -3 with a _scale of 100
    // gives 300.
    case ValueType::changeValue: return scaled(std::abs(changeValue.value)) * 100;
    case ValueType::changePerecnt: return scaled(static_cast<int>(std::abs(percentOf(changeValue))));
    case ValueType::healthValue: return scaled(health.value);
    case ValueType::healthPercent: return NumberExtention::MulPercent(percentOf(health), _scale);
    case ValueType::manaValue: return scaled(mana.value);
    case ValueType::manaPercent: return NumberExtention::MulPercent(percentOf(mana), _scale);
    case ValueType::stoneValue: return GetInventory() ? scaled(GetInventory()->stone.value) * 100 : 0;
    }
    // Reached only if _type holds a number outside the enum. Refresh then leaves the affix's scale
    // as it is.
    return std::nullopt;
}

} // namespace Zorvan::Game::Earlier
