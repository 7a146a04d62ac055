/*
 * Chooses which bonuses a new ware gets and writes the texts that describe them. Init has to run
 * first, because it stores `source` and makes the lists collect the candidates that Generate and
 * the descriptions read. Elixirs and armor draw random bonuses through BuildAffix, while weapons
 * take a whole list through FillAffixes, which can run again for a new level. The description of a
 * kind of ware goes to the generator's own `stream`, so a reference returned earlier shows the new
 * text after the next call.
 */
#include "earlier/wares/RoleAffixGenerator.h"

#include <algorithm>

#include "earlier/items/Legendry.h"
#include "earlier/skills/Weapon.h"
#include "earlier/wares/RoleAffix.h"
#include "earlier/wares/WareFormula.h"
#include "earlier/wares/WareSource.h"
#include "earlier/wares/WeaponWare.h"
#include "engine/core/Describe.h"
#include "engine/core/Log.h"
#include "framework/basics/CollectionExtention.h"

namespace Zorvan::Game::Earlier {

ZORVAN_FIELDS(RoleAffixGenerator, propertyDescription);
ZORVAN_FIELDS(ElixirRoleAffixGenerator, main, sub, _subCount);
ZORVAN_FIELDS(SuiteRoleAffixGenerateQuality, quality, mainCount, mainOverride, subCount, subOverride, hyperCount,
              hyperOverride);
ZORVAN_FIELDS(SuiteRoleAffixGenerator, main, sub, hyper, _qualities);
ZORVAN_FIELDS(WeaponRoleAffixGenerator, attackLow, attackHigh, sub, _promoSkillGroup, _mainPropertyDescription);
ZORVAN_FIELDS(StuffRoleAffixGenerator, dropLocationDescriptions);

ItemQuality RoleAffixGenerator::GetQuality() const {
    if (!source || !source->ware) return ItemQuality::Normal;
    // In a template, `source` isn't set yet, and GetQuality may need it.
    source->ware->source = source;
    return source->ware->GetQuality();
}

LegendrySource* RoleAffixGenerator::FindLegendrySource(const Item* item) const {
    return item ? Cast<LegendrySource>(item->GetSource()) : nullptr;
}

WareDescriptionStream& RoleAffixGenerator::GetDesciptionStream() {
    stream.Reset();
    return stream;
}

void RoleAffixGenerator::FillWareDescription(WareDescriptionStream& target,
                                             const std::vector<LegendrySource*>& legendries) {
    const Ware* ware = target.ware;
    if (!ware) return;
    for (LegendrySource* legendry : legendries) {
        if (!legendry->item || !legendry->IsPromoValid(ware->GetPromo())) continue;
        // The effect writes to a temporary stream first, so that its lines can be added with the
        // ware's own quality instead of Legend.
        DescriptionStream lines;
        lines.ware = target.ware;
        lines.legendrySource = legendry;
        lines.item = legendry->item;
        lines.SetPromo(ware->GetPromo());
        legendry->item->FillDescription(lines, ItemQuality::Legend);
        for (const PropertyText& line : lines) target.Add(target.hyperProperties, line.text, ware->GetQuality());
    }
}

// Draws without replacement, weighted by `prior`. With weights 100, 100 and 50, the third bonus
// has a chance of 50 in 250 on the first draw, and of 50 in 150 once one of the others is gone. A
// count of 0 or less adds nothing.
void RoleAffixGenerator::BuildAffix(Ware& ware, const RoleAffixGenerateData& data, int count, RandInt rankRange,
                                    RoleAffixValues& result, const RoleAffixValues& ignored) {
    // This is a copy, since the erasures below must not shorten the list from which later wares
    // draw.
    std::vector<Ptr<RoleAffixSource>> candidates = data.affixes;
    for (const RoleAffixValue* value : ignored)
        std::erase_if(candidates, [&](const RoleAffixSource* candidate) { return candidate->key == value->GetKey(); });
    for (; count > 0; --count) {
        const int index = CollectionExtention::RandomElementAt(
            candidates, [](const RoleAffixSource* candidate) { return candidate->prior; });
        // An empty pool ends the draw early, and the bonuses picked so far stay in `result`.
        if (index < 0) return Log::Warning(data.GetNode().GetPath(), " has too few affixes to pick from");
        result.push_back(candidates[index]->Spawn(ware, rankRange.Get()));
        candidates.erase(candidates.begin() + index);
    }
}

void RoleAffixGenerator::BuildAffix(Ware& ware, const RoleAffixGenerateData& data, const std::vector<int>& priorList,
                                    RandInt rankRange, RoleAffixValues& result) {
    // The index counts from 0, so 1 is added to get a number of bonuses. With the weights {70,
    // 30}, index 0 gives one bonus in 70 of 100 cases, and index 1 gives two in the other 30.
    BuildAffix(ware, data, CollectionExtention::RandomElementAt(priorList, std::identity()) + 1, rankRange, result);
}

void RoleAffixGenerator::FillAffixes(Ware& ware, const RoleAffixGenerateData& data, RandInt rankRange,
                                     RoleAffixValues& result) {
    for (RoleAffixSource* affixSource : data.affixes) {
        const int rank = rankRange.Get();
        // Matches by source and not by key, so two entries with the same key keep separate
        // bonuses. Reusing a bonus that is present keeps repeated calls from adding it twice.
        const auto present =
            std::ranges::find_if(result, [&](const RoleAffixValue* value) { return value->source == affixSource; });
        if (present == result.end())
            result.push_back(affixSource->Spawn(ware, rank));
        else
            (*present)->SetRank(rank);
    }
}

void ElixirRoleAffixGenerator::Init(WareSource& newSource) {
    RoleAffixGenerator::Init(newSource);
    for (RoleAffixGenerateData* data : {main, sub})
        if (data) data->Init(*this);
}

void ElixirRoleAffixGenerator::Generate(Ware& ware) {
    auto* affix = Cast<ElixirRoleAffix>(ware.roleAffix);
    if (!affix) return;
    // The count is the size of the list, so the draw asks for every entry and the weights only
    // affect the order.
    if (main)
        BuildAffix(ware, *main, static_cast<int>(main->affixes.size()), RoleAffixSource::baseMainRank, affix->main);
    if (sub) BuildAffix(ware, *sub, _subCount, RoleAffixSource::baseMainRank, affix->sub);
}

WareDescriptionStream& ElixirRoleAffixGenerator::GetDesciptionStream() {
    stream.Reset();
    if (!source || !source->formula || !main) return stream;
    const WareFormula& formula = *source->formula;
    const CultureText& own = source->info ? source->info->description : CultureText::emptyText;
    for (const RoleAffixSource* affix : main->affixes) {
        // The ware's own description takes only the value, as {0}, while the formula's line takes
        // the name and the value. The value is empty for a plain RoleAffixSource, and is the range
        // for a ChargeRoleAffixSource.
        const std::string line = own.GetText().empty()
                                     ? formula.mainPropertyDescription.Fill(affix->GetKeyText(), affix->GetValueText())
                                     : own.Fill(affix->GetValueText());
        stream.Add(stream.mainProperties, line, ItemQuality::Normal);
    }
    // The number of weights is also the largest number of sub bonuses: three weights show the
    // range from 1 to 3.
    const RandInt subCounts{1, static_cast<int>(_subCount.size())};
    stream.Add(stream.subProperties, formula.subPropertyDescription.Fill(subCounts.ToString()), ItemQuality::Normal);
    return stream;
}

void SuiteRoleAffixGenerator::Init(WareSource& newSource) {
    RoleAffixGenerator::Init(newSource);
    for (RoleAffixGenerateData* data : {main, sub, hyper})
        if (data) data->Init(*this);
}

void SuiteRoleAffixGenerator::Generate(Ware& ware) {
    auto* affix = Cast<SuiteRoleAffix>(ware.roleAffix);
    if (!affix) return;
    // The main bonus must be drawn first, because the draw of the sub bonuses leaves out the keys
    // found in affix->main. Its rank is fixed at 100, while the ranks of the sub bonuses vary from
    // 72 to 128.
    if (main) BuildAffix(ware, *main, 1, RoleAffixSource::baseMainRank, affix->main);
    if (sub)
        BuildAffix(ware, *sub, 2, {RoleAffixSource::baseSubRankLow, RoleAffixSource::baseSubRankHigh}, affix->sub,
                   affix->main);
}

WareDescriptionStream& SuiteRoleAffixGenerator::GetDesciptionStream() {
    stream.Reset();
    if (!source || !source->formula) return stream;
    stream.Add(stream.subProperties, source->formula->subPropertyDescription.GetText(), ItemQuality::Normal);
    stream.Add(stream.hyperProperties, source->formula->hyperPropertyDescription.GetText(), ItemQuality::Normal);
    return stream;
}

void WeaponRoleAffixGenerator::Init(WareSource& newSource) {
    RoleAffixGenerator::Init(newSource);
    if (sub) sub->Init(*this);
    _promoSkillGroup->Init(this);
}

void WeaponRoleAffixGenerator::Generate(Ware& ware) {
    if (auto* weapon = ware.As<WeaponWare>()) RefreshLevel(*weapon);
}

void WeaponRoleAffixGenerator::RefreshLevel(WeaponWare& weapon) const {
    const int rank = weapon.GetMainRank();
    // `value` is the weapon's own field: the first call fills it, and later calls only change the
    // rank of the bonus in it. If `kind` is null, an empty field stays empty.
    const auto refresh = [&](RoleAffixSource* kind, Ref<RoleAffixValue>& value) {
        if (value)
            value->SetRank(rank);
        else if (kind)
            value = kind->Spawn(weapon, rank);
    };
    refresh(attackLow, weapon.attackLowAffix);
    refresh(attackHigh, weapon.attackHighAffix);
    // The attack bonuses above use the bare main rank. The sub bonuses start from rank 100
    // instead, so a main rank of 50 gives them rank 150.
    if (auto* affix = Cast<WeaponRoleAffix>(weapon.roleAffix); affix && sub)
        FillAffixes(weapon, *sub, rank + RoleAffixSource::baseMainRank, affix->sub);
}

RandInt WeaponRoleAffixGenerator::GetBaseAttack() const {
    const Item* item = source && source->itemSource ? source->itemSource->item.Get() : nullptr;
    const Weapon* weapon = item ? item->Get<Weapon>() : nullptr;
    return weapon ? weapon->defaultAttack : RandInt();
}

WareDescriptionStream& WeaponRoleAffixGenerator::GetDesciptionStream() {
    stream.Reset();
    stream.Add(stream.mainProperties, _mainPropertyDescription.Fill(GetBaseAttack().ToString()), ItemQuality::Normal);
    if (!sub) return stream;
    // Shows the sub bonuses at rank 100, which is what RefreshLevel gives them at main rank 0.
    for (const RoleAffixSource* affix : sub->affixes)
        stream.Add(stream.subProperties, affix->FillRankDescription(RoleAffixSource::baseMainRank),
                   ItemQuality::Normal);
    return stream;
}

void WeaponRoleAffixGenerator::FillWareDescription(WareDescriptionStream& target) const {
    if (target.ware) FillWareDescription(target, _promoSkillGroup->GetLevelLegendries(target.ware->GetPromo()));
}

} // namespace Zorvan::Game::Earlier
