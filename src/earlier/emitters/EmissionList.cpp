/*
 * Keeps the procedures of an emitter in a map keyed by creation number, so the first entry is the
 * oldest. A destroyed procedure can leave a stale entry behind, so the methods that count, list or
 * take entries run DropGone before they answer.
 */
#include "earlier/emitters/EmissionList.h"

#include <algorithm>

#include "earlier/procedures/ProcedureNode.h"
#include "engine/core/Assert.h"

namespace Zorvan::Game::Earlier {

namespace {

/// Returns the creation number of a procedure. An older procedure has a smaller number.
std::uint32_t GetBirthOrder(const ProcedureNode& procedure) { return ObjectSlot::Of(&procedure).serial; }

} // namespace

void EmissionList::Add(ProcedureNode& procedure) {
    ZORVAN_ASSERT(!byAge.contains(GetBirthOrder(procedure)));
    // A procedure that was just created has the highest number, so the hint at the end makes the
    // insertion cheap. A wrong hint would only cost time, not order.
    byAge.emplace_hint(byAge.end(), GetBirthOrder(procedure), &procedure);
}

void EmissionList::Remove(const ProcedureNode& procedure) { byAge.erase(GetBirthOrder(procedure)); }

void EmissionList::Tidy() {
    if (byAge.size() >= tidySize) DropGone();
}

void EmissionList::DropGone() {
    std::erase_if(byAge, [](const auto& entry) { return !entry.second || entry.second->GetNode().IsDoomed(); });
    // With 10 entries left, Tidy next acts at 20 entries; with 3 left, at 8.
    tidySize = std::max(LeastTidySize, 2 * byAge.size());
}

int EmissionList::GetCount() {
    DropGone();
    return static_cast<int>(byAge.size());
}

std::vector<Ptr<ProcedureNode>> EmissionList::GetAll() {
    DropGone();
    std::vector<Ptr<ProcedureNode>> all;
    all.reserve(byAge.size());
    for (const auto& [order, procedure] : byAge) all.push_back(procedure);
    return all;
}

ProcedureNode* EmissionList::TakeOldest() {
    DropGone();
    return byAge.empty() ? nullptr : byAge.extract(byAge.begin()).mapped().Get();
}

} // namespace Zorvan::Game::Earlier
