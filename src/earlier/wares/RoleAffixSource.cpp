/*
 * Turns the kinds of bonuses set in content into RoleAffixValues and texts.
 * RoleAffixGenerateData::Init gathers the sources of a list and gives them the generator, through
 * which they find names and lines of text. Spawn picks the value class that fits the source and
 * initializes it for one ware.
 */
#include "earlier/wares/RoleAffixSource.h"

#include <ranges>

#include "earlier/stats/PropertyNode.h"
#include "earlier/stats/PropertyValue.h"
#include "earlier/wares/RoleAffixGenerator.h"
#include "earlier/wares/WareSource.h"
#include "engine/core/Describe.h"

namespace Zorvan::Game::Earlier {

ZORVAN_DESCRIBE(RoleAffixSource) {
    type.Field("_type", &RoleAffixSource::type);
    ZORVAN_OPTIONAL(key, prior, _rankBase, _rankCoeff, operation);
}
ZORVAN_FIELDS(ChargeRoleAffixSource, range, levelGrow);
ZORVAN_FIELDS(RoleAffixGenerateData, _affixSources);
ZORVAN_FIELDS(RoleAffixSourceList, affixSources);

namespace {

template<class Value> Ref<RoleAffixValue> MakeAffixValue(RoleAffixSource& source, Ware& ware, int rank) {
    const Ref<RoleAffixValue> value = MakeRef<Value>();
    value->Init(source, ware, rank);
    return value;
}

} // namespace

Ref<RoleAffixValue> RoleAffixSource::Spawn(Ware& ware, int rank) {
    // Every type other than integer becomes a float bonus.
    if (type == PropertyType::integer) return MakeAffixValue<IntRoleAffixValue>(*this, ware, rank);
    return MakeAffixValue<FloatRoleAffixValue>(*this, ware, rank);
}

std::string RoleAffixSource::GetKeyText() const {
    const WareSource* source = _roleAffixGenerator ? _roleAffixGenerator->source.Get() : nullptr;
    return source && source->info ? source->info->GetPropertyText(key).GetText() : "";
}

std::string RoleAffixSource::FillRankDescription(int rank) const {
    if (!_roleAffixGenerator) return {};
    const CultureText& line = _roleAffixGenerator->propertyDescription;
    const float value = GetRankValue(rank);
    // IntRoleAffixValue uses ToInt as well, so the text matches the value on a ware. With a
    // _rankBase of 5 and a _rankCoeff of 0.25, rank 100 shows 30.
    return type == PropertyType::integer ? line.Fill(GetKeyText(), PropertyValue::ToInt(value))
                                         : line.Fill(GetKeyText(), value);
}

Ref<RoleAffixValue> ChargeRoleAffixSource::Spawn(Ware& ware, int rank) {
    return MakeAffixValue<ChargeRoleAffixValue>(*this, ware, rank);
}

void RoleAffixGenerateData::Init(RoleAffixGenerator& generator) {
    const std::vector<RoleAffixSource*> own = GetNode().GetAll<RoleAffixSource>();
    // The assignment drops the result of an earlier Init, so a repeated call doesn't double the
    // list. Null entries must be gone before the loop, which dereferences each source.
    affixes.assign(own.begin(), own.end());
    affixes.insert(affixes.end(), _affixSources.begin(), _affixSources.end());
    std::erase(affixes, nullptr);
    for (RoleAffixSource* source : affixes) source->Init(generator);
}

RoleAffixSource* RoleAffixGenerateData::GetItem(const std::string& key) const {
    // Searches from the end, so an entry of _affixSources wins over one on this node with the same
    // key.
    const auto found = std::find_if(affixes.rbegin(), affixes.rend(),
                                    [&](const RoleAffixSource* source) { return source->key == key; });
    return found == affixes.rend() ? nullptr : found->Get();
}

} // namespace Zorvan::Game::Earlier
