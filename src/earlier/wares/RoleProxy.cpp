/*
 * Combines a role's own attributes with those from armor and elixirs. Init keys the three tables,
 * and BuildEquation loads the starting values and joins the tables' stats into `nodes`, from which
 * the getters read. Later changes go into the tables: FillProperties sets what depends on levels,
 * and AddProperty and RemoveProperty pick a table by the group of the property's origin.
 */
#include "earlier/wares/RoleProxy.h"

#include "earlier/player/ClassSkillTree.h"
#include "earlier/player/Role.h"
#include "earlier/player/RoleArchive.h"
#include "engine/core/Describe.h"
#include "engine/core/Log.h"

namespace Zorvan::Game::Earlier {

ZORVAN_RECORD(RoleProxy::LevelGrow, mainGrow, subGrow, constant);
ZORVAN_DESCRIBE(RoleProxy) {
    ZORVAN_OPTIONAL(_base, _powerGrowth, _classGrowth);
    type.Main("_base");
}

// Level 0 already counts as one step. With mainGrow 10, subGrow 2 and constant 5, levels 1 and 2
// give 5 + 10 * 2 + 2 * 3 = 31.
int RoleProxy::LevelGrow::Get(int mainLevel, int subLevel) const {
    return RoundToInt(constant +
                      (mainGrow * static_cast<float>(mainLevel + 1) + subGrow * static_cast<float>(subLevel + 1)));
}

// Works on stats, sums and plain numbers alike, because the three candidate fields have the same
// type within each set. The result is null without an owner or a skill tree.
template<class Attributes> auto* RoleProxy::FindClassAttribute(Attributes& attributes) const {
    const auto type =
        owner && owner->classSkillTree ? owner->classSkillTree->powerAffixType : classPowerAffixType::none;
    decltype(&attributes.strength) found = nullptr;
    if (type == classPowerAffixType::strength) found = &attributes.strength;
    if (type == classPowerAffixType::intellect) found = &attributes.intellect;
    if (type == classPowerAffixType::spirit) found = &attributes.spirit;
    return found;
}

void RoleProxy::Init(Role& newOwner) {
    owner = &newOwner;
    vesselProp->Init();
    equipProp->Init();
    elixirProp->Init();
    BuildEquation();
}

void RoleProxy::BuildEquation() {
    // This puts power and the class attribute back to their starting values, so FillProperties
    // must run afterwards to restore the growth from levels.
    vesselProp->Read(_base);
    const auto sum = [](std::string_view key, Ref<PropertyNode>& result, const auto& vessel, const auto& equip,
                        const auto& elixir) {
        // This matches majorBonus, minorBonus, criticalRate, directRate and luck. The key
        // criticalPower doesn't match, so elixirs count for it.
        const bool ignoresElixirs = key.ends_with("Bonus") || key.ends_with("Rate") || key == "luck";
        result = ignoresElixirs ? vessel + equip : vessel + equip + elixir;
    };
    ForEachRoleAttribute(sum, nodes, *vesselProp, *equipProp, *elixirProp);
}

void RoleProxy::FillProperties(int mainLevel, int subLevel) {
    // Growth is added to the value in _base, not to the current stat, so repeated calls don't pile
    // up.
    vesselProp->power->Set(_powerGrowth.Get(mainLevel, subLevel) + _base.power);
    // The lookup in _base needs no null check: it uses the same class, so it succeeds whenever
    // this one does.
    if (const Ref<IntPropertyNode>* stat = FindClassAttribute(*vesselProp))
        (*stat)->Set(_classGrowth.Get(mainLevel, subLevel) + *FindClassAttribute(_base));
}

RoleAttributes<int, float> RoleProxy::GetAttributes() const {
    RoleAttributes<int, float> values;
    ForEachRoleAttribute([]<class Number>(const char*, Number& value,
                                          PropertyNode* stat) { value = PropertyValue::Read<Number>(*stat); },
                         values, nodes);
    return values;
}

int RoleProxy::GetClassValue() const {
    const Ref<PropertyNode>* stat = FindClassAttribute(nodes);
    return stat ? (*stat)->GetInt() : 0;
}

std::vector<RolePropertyDescription> RoleProxy::GetPropertyDescriptions() const {
    // A temporary table gives the sums their keys, so the rows show totals and not the share of
    // one table.
    PropertyHandler sums;
    ForEachRoleAttribute([&](const char* key, const Ref<PropertyNode>& stat) { sums.SetItem(key, stat); }, nodes);
    return RolePropertyHandler::DescribeMainAttributes(sums);
}

RolePropertyHandler* RoleProxy::GetHandler(WareGroupId groupId) const {
    switch (groupId) {
    // Weapons share the table of the role's own attributes, so their luck, Bonus and Rate
    // properties count in the sums.
    case WareGroupId::weapon: return vesselProp;
    case WareGroupId::suite: return equipProp;
    case WareGroupId::elixir: return elixirProp;
    default: return nullptr;
    }
}

bool RoleProxy::AddProperty(Property& property, WareGroupId groupId) {
    RolePropertyHandler* handler = GetHandler(groupId);
    return handler && AddProperty(*handler, property.key, property);
}

bool RoleProxy::RemoveProperty(Property& property, WareGroupId groupId) {
    RolePropertyHandler* handler = GetHandler(groupId);
    return handler && RemoveProperty(*handler, property.key, property);
}

bool RoleProxy::AddProperty(RolePropertyHandler& handler, std::string_view key, Property& property) {
    if (handler.Add(key, property)) return true;
    Log::Error("Invalid role property key: ", key);
    return false;
}

bool RoleProxy::RemoveProperty(RolePropertyHandler& handler, std::string_view key, Property& property) {
    return handler.Remove(key, property);
}

// Write stores totals, and Read sets them as base values. Elixir properties already in a saved
// total must not be attached again after loading.
void RoleProxy::Read(const RolePropertyArchive& archive) { elixirProp->Read(archive.elixirProperty); }
void RoleProxy::Write(RolePropertyArchive& archive) const { elixirProp->Write(archive.elixirProperty); }

} // namespace Zorvan::Game::Earlier
