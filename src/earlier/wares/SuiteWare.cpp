/*
 * Handles wearing, describing, saving and upgrading a piece of armor. Mount and Unload keep the
 * role's inventory and the piece's owner in agreement. The upgrade functions change the ranks of
 * the piece's main and sub bonuses, or add a new sub bonus, and record the texts for the player in
 * the result.
 */
#include "earlier/wares/SuiteWare.h"

#include <algorithm>

#include "earlier/player/Role.h"
#include "earlier/player/RoleInventory.h"
#include "earlier/wares/RoleAffix.h"
#include "earlier/wares/RoleAffixGenerator.h"
#include "earlier/wares/SuiteSource.h"
#include "earlier/wares/WareSource.h"
#include "engine/core/Describe.h"
#include "framework/basics/CollectionExtention.h"

namespace Zorvan::Game::Earlier {

ZORVAN_FIELDS(SuiteWare, suiteGroupId);

namespace {

/// The largest number of sub bonuses that a piece of armor can have. When it has that many, each new level raises one
/// of them.
constexpr std::size_t MaxSubAffixCount = 4;
constexpr RandInt NewSubAffixRanks{RoleAffixSource::baseSubRankLow, RoleAffixSource::baseSubRankHigh};

AffixUpgradeResult RaiseAffix(RoleAffixValue& value, int ranks) {
    // The old text must be taken before SetRank, which changes the value that it shows.
    std::string before = value.GetValueText();
    value.SetRank(value.GetRank() + ranks);
    return {value.GetKeyText(), std::move(before), value.GetValueText()};
}

} // namespace

// The quality is derived from the maximum, which this call also replaces, so the armor's quality
// can change too.
void SuiteWare::SetPotential(PercentInt value) { _potential = PercentInt(std::clamp(value.value, 0, potentialMax)); }
void SuiteWare::AddPotentialMax(int amount) { _potential = {_potential.value + amount, _potential.max + amount}; }

void SuiteWare::Mount(Role& role) {
    // Both pieces must come off before the new one goes on. Each Unload empties a slot, so a later
    // one could wipe the entry that SetSuite makes at the end.
    if (owner) Unload();
    if (SuiteWare* worn = role.inventory->GetSuite(suiteGroupId)) worn->Unload();
    EquipWare::Mount(role);
    role.inventory->SetSuite(suiteGroupId, this);
}

void SuiteWare::Unload() {
    // The slot is emptied while `owner` still points to the wearer, because Ware::Unload sets it
    // to null.
    if (owner) owner->inventory->SetSuite(suiteGroupId, nullptr);
    EquipWare::Unload();
}

void SuiteWare::FillDescriptionStream(WareDescriptionStream& stream) {
    stream.Reset();
    if (roleAffix) roleAffix->FillDescriptionStream(stream);
    if (source->suiteSource) source->suiteSource->FillWareDescription(stream);
}

void SuiteWare::Read(const SuiteWareArchive& archive) {
    EquipWare::Read(archive);
    _uid = archive.uid;
    _potential = archive.potential;
    locked = archive.locked;
    if (auto* affix = Cast<SuiteRoleAffix>(roleAffix)) affix->Read(archive.affix);
}

void SuiteWare::Write(SuiteWareArchive& archive) const {
    EquipWare::Write(archive);
    archive.uid = _uid;
    archive.potential = _potential;
    archive.locked = locked;
    if (const auto* affix = Cast<SuiteRoleAffix>(roleAffix)) affix->Write(archive.affix);
}

void SuiteWare::RaiseMainAffix(int ranks, EquipWareUpgradeResult& result) {
    const auto* affix = Cast<SuiteRoleAffix>(roleAffix);
    // Only the first main bonus is raised. Without one, mainResult stays as it was.
    if (affix && !affix->main.empty()) result.mainResult = RaiseAffix(*affix->main.front(), ranks);
}

void SuiteWare::UpgradeOneLevel(EquipWareUpgradeResult& result) {
    RaiseMainAffix(RoleAffixSource::upgradeMainRank, result);
}

void SuiteWare::UpgradeMainLevel(EquipWareUpgradeResult& result) {
    auto* affix = Cast<SuiteRoleAffix>(roleAffix);
    if (!affix) return;
    // A piece with four sub bonuses gets no fifth. One of the four is picked at random, weighted
    // by `prior`, and raised by a random number of ranks.
    if (affix->sub.size() >= MaxSubAffixCount) {
        const auto weight = [](const RoleAffixValue* value) { return value->source->prior; };
        if (RoleAffixValue* lucky = CollectionExtention::RandomElement(affix->sub, weight))
            result.subResults.push_back(RaiseAffix(*lucky, NewSubAffixRanks.Get()));
        return;
    }
    const auto* generator = Cast<SuiteRoleAffixGenerator>(source->roleAffixGenerator);
    if (!generator || !generator->sub) return;
    // `present` starts as a copy of the main bonuses and then takes the sub bonuses, so BuildAffix
    // receives all that the piece has. A piece with one main and three sub bonuses passes four,
    // and asks for one more.
    RoleAffixValues present = affix->main, added;
    present.insert(present.end(), affix->sub.begin(), affix->sub.end());
    RoleAffixGenerator::BuildAffix(*this, *generator->sub, 1, NewSubAffixRanks, added, present);
    for (const Ref<RoleAffixValue>& value : added) {
        affix->sub.push_back(value);
        // A worn piece must attach the new bonus now, since Ware::Attach ran earlier, at Mount. A
        // piece without an owner has no proxy, so its bonus waits.
        if (RoleProxy* wearer = GetProxy()) value->Attach(*wearer);
        // The empty middle text stands for the old value, which a new bonus doesn't have.
        result.newResults.push_back({value->GetKeyText(), {}, value->GetValueText()});
    }
}

void SuiteWare::UpgradeFinalLevel(EquipWareUpgradeResult& result) {
    RaiseMainAffix(RoleAffixSource::upgradeFullRank, result);
    if (const auto* affix = Cast<SuiteRoleAffix>(roleAffix))
        for (RoleAffixValue* sub : affix->sub)
            result.subResults.push_back(RaiseAffix(*sub, RoleAffixSource::upgradeFullRank));
}

} // namespace Zorvan::Game::Earlier
