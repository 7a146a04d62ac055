/*
 * Builds, loads, saves and lists the stats of a role's attributes. Most of the work is small
 * functions passed to ForEachRoleAttribute, which pairs the same attribute's fields in several
 * sets. The constructor creates the stats, and Init must then store them under their keys before a
 * lookup by key can find them.
 */
#include "earlier/wares/RolePropertyHandler.h"

#include "engine/core/Describe.h"
#include "framework/basics/NumberExtention.h"

namespace Zorvan::Game::Earlier {

ZORVAN_RECORD(RolePropertyHandlerArchive, power, sanity, mental, strength, intellect, spirit, majorBonus, minorBonus,
              luck, defence, stamina, healing, metalPower, woodPower, waterPower, firePower, earthPower, criticalRate,
              criticalPower, directRate);

RolePropertyDescription::RolePropertyDescription(std::string key, int number)
    : key(std::move(key)), value(NumberExtention::ToText(number)) {}
RolePropertyDescription::RolePropertyDescription(std::string key, float number)
    : key(std::move(key)), value(NumberExtention::ToPercent(number)) {}

RolePropertyHandler::RolePropertyHandler() {
    // The type of each field decides which stat is made: an IntPropertyNode for power, a
    // FloatPropertyNode for criticalRate.
    ForEachRoleAttribute([]<class Stat>(const char*, Ref<Stat>& stat) { stat = MakeRef<Stat>(); }, *this);
}

void RolePropertyHandler::Init() {
    ForEachRoleAttribute([&](const char* key, const auto& stat) { SetItem(key, stat); }, *this);
}

void RolePropertyHandler::Read(const RolePropertyHandlerArchive& archive) {
    ForEachRoleAttribute([](const char*, const auto& stat, auto value) { stat->Set(value); }, *this, archive);
}

void RolePropertyHandler::Write(RolePropertyHandlerArchive& archive) const {
    // Number comes from the archive's field, so criticalRate is read as a float and isn't cut to
    // an integer.
    ForEachRoleAttribute(
        []<class Number>(const char*, const auto& stat, Number& value) { value = PropertyValue::Read<Number>(*stat); },
        *this, archive);
}

std::vector<RolePropertyDescription> RolePropertyHandler::DescribeMainAttributes(const PropertyHandler& table) {
    std::vector<RolePropertyDescription> rows;
    // The rows appear in this order. A key that the table lacks gives no row.
    for (const char* key : {"power", "defence", "stamina", "intellect", "strength", "spirit", "sanity", "mental",
                            "healing", "majorBonus", "minorBonus", "luck"})
        if (PropertyNode* stat = table.GetItem(key)) rows.emplace_back(key, stat->GetInt());
    return rows;
}

} // namespace Zorvan::Game::Earlier
