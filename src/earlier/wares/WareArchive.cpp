/*
 * Lists the fields of the saved ware records, limits saved numbers to a range, and keeps one
 * ware's record in one of five lists. Fields of a base record, such as source and level, are
 * repeated in the line of each derived record, so a new base field has to be added to those lines
 * too. WareGroupSlotArchive::Add picks a list by group id, and GetItem finds the record again by
 * looking for a list with exactly one entry.
 */
#include "earlier/wares/WareArchive.h"

#include <algorithm>

#include "earlier/wares/Ware.h"
#include "engine/core/Describe.h"
#include "engine/core/Log.h"

namespace Zorvan::Game::Earlier {

ZORVAN_RECORD(RoleAffixValueArchive, key, rank);
ZORVAN_RECORD(ElixirRoleAffixArchive, main, sub);
ZORVAN_RECORD(SuiteRoleAffixArchive, main, sub, hyper);
ZORVAN_RECORD(StuffWareArchive, source, stack);
ZORVAN_RECORD(ElixirWareArchive, source, affix);
ZORVAN_RECORD(SkillWareArchive, source, promo);
ZORVAN_RECORD(WeaponWareArchive, source, level, subLevel, promo);
ZORVAN_RECORD(SuiteWareArchive, source, level, subLevel, uid, potential, locked, affix);
ZORVAN_RECORD(WareGroupSlotArchive, weapon, equip, elixir, stuff, skill);

template<class Archive> void WareGroupArchive<Archive>::Describe(RecordBuilder<WareGroupArchive>& record) {
    record.Field("wares", &WareGroupArchive::wares);
}
// Describe is defined only here, so a new kind of saved ware needs its own instantiation in this
// block to link.
template struct WareGroupArchive<WeaponWareArchive>;
template struct WareGroupArchive<SuiteWareArchive>;
template struct WareGroupArchive<ElixirWareArchive>;
template struct WareGroupArchive<StuffWareArchive>;
template struct WareGroupArchive<SkillWareArchive>;

// The maximum is applied last, so `low` wins if `high` is smaller. For example, 7 in the range 0
// to 5 becomes 5 and logs a warning, while 5 passes silently.
std::int64_t ClampSaved(std::int64_t value, std::int64_t low, std::int64_t high, std::string_view what) {
    const std::int64_t clamped = std::max(std::min(value, high), low);
    if (clamped != value) Log::Warning("A save gives ", what, " as ", value, "; it is taken as ", clamped);
    return clamped;
}

// Clears only the chosen list, so that it holds exactly one record, as GetItem requires. The
// pointer refers into the vector, and another Add for the same group invalidates it.
WareArchive* WareGroupSlotArchive::Add(WareGroupId id) {
    const auto renew = [](auto& list) -> WareArchive* {
        list.clear();
        return &list.emplace_back();
    };
    switch (id) {
    case WareGroupId::weapon: return renew(weapon);
    case WareGroupId::suite: return renew(equip);
    case WareGroupId::elixir: return renew(elixir);
    case WareGroupId::stuff: return renew(stuff);
    case WareGroupId::skill: return renew(skill);
    default: return nullptr;
    }
}

// A list with two or more records counts as empty. If several lists hold one record, the first in
// the order below wins.
WareArchive* WareGroupSlotArchive::GetItem() {
    const auto only = [](auto& list) -> WareArchive* { return list.size() == 1 ? &list.front() : nullptr; };
    for (WareArchive* record : {only(weapon), only(equip), only(elixir), only(stuff), only(skill)})
        if (record) return record;
    return nullptr;
}

} // namespace Zorvan::Game::Earlier
