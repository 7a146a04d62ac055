/*
 * Searches, merges and resets the handles of the spells that a bullet, area or buff plays. The
 * seven trigger lists share one type, so TriggerLists holds pointers to these members and the
 * methods loop over it; the groups in actSpells need a second loop. Reset goes through Find to
 * reach both kinds. Combine goes through AddRange, which makes new handles, so the two lists count
 * separately afterwards.
 */
#include "earlier/procedures/ProcedureSpellList.h"

#include <algorithm>
#include <array>

#include "earlier/spells/Spell.h"
#include "framework/basics/NumberExtention.h"

namespace Zorvan::Game::Earlier {

namespace {

/// The lists of spells in the order in which Find searches them.
constexpr std::array TriggerLists = {&ProcedureSpellList::emitSpells,     &ProcedureSpellList::hitSpells,
                                     &ProcedureSpellList::tickSpells,     &ProcedureSpellList::directSpells,
                                     &ProcedureSpellList::criticalSpells, &ProcedureSpellList::fadeSpells,
                                     &ProcedureSpellList::penerateSpells};

} // namespace

ProcedureSpellHandle::ProcedureSpellHandle(ProcedureSpell& procedureSpell) : procedure(&procedureSpell) {}
ProcedureSpellHandle::~ProcedureSpellHandle() = default;

Spell* ProcedureSpellHandle::GetSpell() const { return procedure->spell; }

ProcedureSpellHandle* FindHandle(const ProcedureSpellHandles& handles, const ProcedureSpellPredicate& predicate) {
    for (ProcedureSpellHandle* handle : handles)
        if (predicate(*handle)) return handle;
    return nullptr;
}

bool ProcedureSpellList::HasSpell() const {
    return !actSpells.empty() ||
           std::ranges::any_of(TriggerLists, [this](auto list) { return !(this->*list).empty(); });
}

void ProcedureSpellList::AddActSpell(int id, ProcedureSpellHandle& handle) {
    // With two groups, id 1 picks the second one, while id 5 appends a third group at index 2, not
    // at index 5.
    auto& group = NumberExtention::IsValidIndex(id, actSpells) ? actSpells[id] : actSpells.emplace_back();
    group.spells.emplace_back(&handle);
}

// A handle that is in several lists is visited once for each of them, so a predicate with side
// effects must bear repeated calls.
ProcedureSpellHandle* ProcedureSpellList::Find(const ProcedureSpellPredicate& predicate) const {
    for (const auto list : TriggerLists)
        if (ProcedureSpellHandle* found = FindHandle(this->*list, predicate)) return found;
    for (const AnimationProcedureSpellGroup& group : actSpells)
        if (ProcedureSpellHandle* found = FindHandle(group.spells, predicate)) return found;
    return nullptr;
}

void ProcedureSpellList::Combine(const ProcedureSpellList& other) {
    for (const auto list : TriggerLists) AddRange(other.*list, this->*list);
    // Grows actSpells to the longer of the two and never shrinks it, so that `i` is valid in both:
    // with 1 group here and 3 in `other`, it gets 3.
    actSpells.resize(std::max(actSpells.size(), other.actSpells.size()));
    for (std::size_t i = 0; i < other.actSpells.size(); ++i) AddRange(other.actSpells[i].spells, actSpells[i].spells);
}

// `from` and `to` must be different vectors, because push_back may move the elements that the loop
// is reading.
void ProcedureSpellList::AddRange(const ProcedureSpellHandles& from, ProcedureSpellHandles& to) const {
    for (const ProcedureSpellHandle* handle : from) {
        const Spell* spell = handle->GetSpell();
        // The test for null comes first, so a null creater excludes nothing more. The creater is
        // that of the receiving list, not that of the source.
        if (!spell || creater == spell || !spell->affection.inherit) continue;
        // The new handle shares the ProcedureSpell but starts with repeatCount 0 and isPlaying
        // false. Only affectCount is carried over.
        to.push_back(MakeRef<ProcedureSpellHandle>(*handle->procedure));
        to.back()->affectCount = handle->affectCount;
    }
}

void ProcedureSpellList::Reset() const {
    // Visits all handles, since the function always returns false.
    Find([](const ProcedureSpellHandle& handle) {
        if (Spell* spell = handle.GetSpell()) spell->Reset();
        return false;
    });
}

void ProcedureSpellList::Clear() {
    for (const auto list : TriggerLists) (this->*list).clear();
}

} // namespace Zorvan::Game::Earlier
