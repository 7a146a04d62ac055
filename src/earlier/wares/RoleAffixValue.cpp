/*
 * Holds the bonuses of single wares and applies them to a role. Init ties a value to its source
 * and ware, SetRank and Refresh compute the amount, and Attach and Detach pass it to a RoleProxy.
 * Number bonuses do this through a Property, while charge bonuses add or take points directly.
 */
#include "earlier/wares/RoleAffixValue.h"

#include "earlier/player/Role.h"
#include "earlier/player/RoleCultivation.h"
#include "earlier/wares/RoleProxy.h"
#include "earlier/wares/WareArchive.h"
#include "earlier/wares/WareSource.h"
#include "engine/core/Log.h"
#include "framework/basics/NumberExtention.h"

namespace Zorvan::Game::Earlier {

void RoleAffixValue::Init(RoleAffixSource& newSource, Ware& ware, int rank) {
    source = &newSource;
    _ware = &ware;
    // Must come last, since SetRank calls Refresh, which reads `source` and, for charge bonuses,
    // the ware's level.
    SetRank(rank);
}

void RoleAffixValue::Attach(RoleProxy& proxy) {
    if (Property* property = GetProperty()) proxy.AddProperty(*property, _ware->GetGroupId());
}

void RoleAffixValue::Detach(RoleProxy& proxy) {
    if (Property* property = GetProperty()) proxy.RemoveProperty(*property, _ware->GetGroupId());
}

void RoleAffixValue::SetRank(int value) {
    _rank = value;
    Refresh();
}

const std::string& RoleAffixValue::GetKey() const { return source->key; }

std::string RoleAffixValue::GetKeyText() const {
    ItemInfo* info = _ware && _ware->source ? _ware->source->info.Get() : nullptr;
    return info ? info->GetPropertyText(GetKey()).GetText() : "";
}

void RoleAffixValue::Write(RoleAffixValueArchive& archive) const { archive = {GetKey(), _rank}; }

template<class Number> void NumberRoleAffixValue<Number>::Init(RoleAffixSource& newSource, Ware& ware, int rank) {
    // Refresh only writes the value, so the key and the operation have to be set here.
    _property->key = newSource.key;
    _property->operation = newSource.operation;
    RoleAffixValue::Init(newSource, ware, rank);
}

template<class Number> void NumberRoleAffixValue<Number>::Refresh() {
    const float value = source->GetRankValue(GetRank());
    // With a base of 0 and a coefficient of 0.15, rank 72 gives 10.8, which an int bonus stores as
    // 10.
    if constexpr (std::is_integral_v<Number>)
        _property->value = PropertyValue::ToInt(value);
    else
        _property->value = value;
}

template<class Number> std::string NumberRoleAffixValue<Number>::GetValueText() const {
    return RolePropertyDescription(GetKey(), _property->value).value;
}

template class NumberRoleAffixValue<int>;
template class NumberRoleAffixValue<float>;

void ChargeRoleAffixValue::Refresh() {
    using NumberExtention::MulPercent;
    const auto* charge = Cast<ChargeRoleAffixSource>(source);
    if (!charge) return;
    const auto rank = static_cast<float>(GetRank());
    const RandInt& range = charge->range;
    const RandFloat& grow = charge->levelGrow;
    // At rank 50 and level 4, with a range of 10 to 20 and a growth of 1 to 3, perLevel is 1 + 1 =
    // 2, and the result is 10 + 5 + 2 * 4 = 23. The level is read only here, so a new level counts
    // after the next Refresh.
    const float perLevel = grow.GetLow() + MulPercent(grow.GetHigh() - grow.GetLow(), rank);
    _chargeValue = range.GetLow() + MulPercent(range.GetHigh() - range.GetLow(), rank) +
                   PropertyValue::ToInt(perLevel * static_cast<float>(_ware->GetLevel()));
}

void ChargeRoleAffixValue::Attach(RoleProxy& proxy) {
    // Detach subtracts _chargeValue as it is by then, so the points cancel out only if no Refresh
    // has changed it in between.
    if (!Charge(proxy, _chargeValue)) Log::Error("Invalid role charge key: ", GetKey());
}

bool ChargeRoleAffixValue::Charge(RoleProxy& proxy, int amount) const {
    if (GetKey() != "divine") return false;
    proxy.owner->cultivation->AddDivine(amount);
    return true;
}

std::string ChargeRoleAffixValue::GetValueText() const { return NumberExtention::ToText(_chargeValue); }

} // namespace Zorvan::Game::Earlier
