/*
 * Holds the bonuses of wares in separate lists, and applies, saves and describes them. Saving
 * reduces a bonus to an archive entry with a key and a rank; reading looks up the key in the
 * matching list of the ware's generator and spawns the bonus again. The subclasses choose which
 * lists take part, and the helpers of RoleAffix do the work for one list at a time.
 */
#include "earlier/wares/RoleAffix.h"

#include "earlier/wares/RoleAffixGenerator.h"
#include "earlier/wares/WareSource.h"
#include "engine/core/Describe.h"
#include "engine/core/Log.h"

namespace Zorvan::Game::Earlier {

ZORVAN_REGISTER(ElixirRoleAffix, SuiteRoleAffix, WeaponRoleAffix);

namespace {

// `first` is taken by value, so appending to it leaves the caller's list unchanged.
RoleAffixValues JoinAffixes(RoleAffixValues first, const RoleAffixValues& second) {
    first.insert(first.end(), second.begin(), second.end());
    return first;
}

} // namespace

void RoleAffix::AttachAffixes(const RoleAffixValues& affixes, RoleProxy& proxy) {
    for (RoleAffixValue* value : affixes) value->Attach(proxy);
}

void RoleAffix::DetachAffixes(const RoleAffixValues& affixes, RoleProxy& proxy) {
    for (RoleAffixValue* value : affixes) value->Detach(proxy);
}

void RoleAffix::RefreshAffixes(const RoleAffixValues& affixes) {
    for (RoleAffixValue* value : affixes) value->Refresh();
}

void RoleAffix::WriteList(const RoleAffixValues& values, Archives& archives) {
    // Without this, writing to an archive that was used before would save the old bonuses as well.
    archives.clear();
    for (const RoleAffixValue* value : values) value->Write(archives.emplace_back());
}

// Appends to `result` without clearing it. If `data` is null, nothing is restored. An unknown key
// costs just that one bonus: it is logged, and the loop goes on.
void RoleAffix::ReadList(const Archives& archives, const RoleAffixGenerateData* data, RoleAffixValues& result) const {
    if (!data) return;
    for (const auto& [key, rank] : archives) {
        if (RoleAffixSource* source = data->GetItem(key))
            result.push_back(source->Spawn(*ware, rank));
        else
            Log::Warning("RoleAffix '", key, "' not fount in ", ware->GetNode().name, ": ", ware->GetUid());
    }
}

void RoleAffix::FillDescription(WareDescriptionStream& stream, const RoleAffixValues& affixes,
                                WareDescriptionStream::Lines& properties, ItemQuality quality) const {
    const WareSource& source = *ware->source;
    // The general text comes from the generator. Without one, no line is added, even if the ware
    // has a description of its own.
    if (!source.roleAffixGenerator) return;
    // The ware's own description replaces the general text for main properties only. These are
    // recognized by the address of the list, so a caller must pass stream.mainProperties itself
    // and not a copy. The own description is filled with the value alone, the general text with
    // the name and the value.
    const bool hasOwnLine =
        &properties == &stream.mainProperties && source.info && !source.info->description.GetText().empty();
    for (const RoleAffixValue* value : affixes) {
        const std::string line =
            hasOwnLine
                ? source.info->description.Fill(value->GetValueText())
                : source.roleAffixGenerator->propertyDescription.Fill(value->GetKeyText(), value->GetValueText());
        stream.Add(properties, line, quality);
    }
}

RoleAffixValues ElixirRoleAffix::GetValues() const { return JoinAffixes(main, sub); }

void ElixirRoleAffix::FillDescriptionStream(WareDescriptionStream& stream) const {
    FillDescription(stream, main, stream.mainProperties, ItemQuality::Normal);
    FillDescription(stream, sub, stream.subProperties, ItemQuality::Rare);
}

void ElixirRoleAffix::Read(const ElixirRoleAffixArchive& archive) {
    // The cast gives null for a generator of another type, and the lists then stay as they are.
    const auto* generator = Cast<ElixirRoleAffixGenerator>(ware->source->roleAffixGenerator);
    if (!generator) return;
    ReadList(archive.main, generator->main, main);
    ReadList(archive.sub, generator->sub, sub);
}

void ElixirRoleAffix::Write(ElixirRoleAffixArchive& archive) const {
    WriteList(main, archive.main);
    WriteList(sub, archive.sub);
}

RoleAffixValues SuiteRoleAffix::GetValues() const { return JoinAffixes(JoinAffixes(main, sub), hyper); }

void SuiteRoleAffix::FillDescriptionStream(WareDescriptionStream& stream) const {
    FillDescription(stream, main, stream.mainProperties, ItemQuality::Normal);
    FillDescription(stream, sub, stream.subProperties, ItemQuality::Rare);
    FillDescription(stream, hyper, stream.hyperProperties, ItemQuality::Legend);
}

// Searches main, then sub, then hyper. If a key occurs in several lists, the first match wins, so
// main hides sub.
RoleAffixValue* SuiteRoleAffix::GetAffixValue(const std::string& key) const {
    for (const RoleAffixValues* list : {&main, &sub, &hyper})
        for (RoleAffixValue* value : *list)
            if (value->GetKey() == key) return value;
    return nullptr;
}

void SuiteRoleAffix::Read(const SuiteRoleAffixArchive& archive) {
    const auto* generator = Cast<SuiteRoleAffixGenerator>(ware->source->roleAffixGenerator);
    if (!generator) return;
    // Each list has its own source data, so a key is looked up only in the list under which it was
    // saved. The pairs must match those in Write.
    ReadList(archive.main, generator->main, main);
    ReadList(archive.sub, generator->sub, sub);
    ReadList(archive.hyper, generator->hyper, hyper);
}

void SuiteRoleAffix::Write(SuiteRoleAffixArchive& archive) const {
    WriteList(main, archive.main);
    WriteList(sub, archive.sub);
    WriteList(hyper, archive.hyper);
}

// The lines go to subProperties, so FillDescription uses the generator's general text here and not
// the ware's own description.
void WeaponRoleAffix::FillDescriptionStream(WareDescriptionStream& stream) const {
    FillDescription(stream, sub, stream.subProperties, ItemQuality::Rare);
}

} // namespace Zorvan::Game::Earlier
