/*
 * Keeps lists of wares and moves them to and from save records. Reading looks up each record's
 * source, has it restore the ware, and hands the result to the inventory. Skills work differently:
 * their records wait in skillWareList until PostLoad passes them to the SkillInventory, and
 * writing takes them from there too. The groups need their inventory set by Init before they read,
 * and the skill group also before it writes.
 */
#include "earlier/wares/WareGroup.h"

#include <algorithm>

#include "earlier/player/PlayerController.h"
#include "earlier/player/PlayerInventory.h"
#include "earlier/player/SkillInventory.h"
#include "earlier/wares/ElixirWare.h"
#include "earlier/wares/SkillWare.h"
#include "earlier/wares/SuiteSource.h"
#include "earlier/wares/WareGroupOrder.h"
#include "earlier/wares/WareSource.h"
#include "earlier/wares/WeaponWare.h"
#include "engine/core/Describe.h"

namespace Zorvan::Game::Earlier {

ZORVAN_FIELDS(WareGroup, space);
ZORVAN_REGISTER(WeaponWareGroup, ElixirWareGroup, StuffWareGroup, SkillWareGroup);
ZORVAN_FIELDS(SuiteWareGroup, _suiteSources);

void WareGroup::Add(Ware& ware) {
    wares.emplace_back(&ware);
    ware.group = this;
}

// Erases every entry for the ware, and clears its `group` even if the ware wasn't in this list.
void WareGroup::Remove(Ware& ware) {
    std::erase(wares, &ware);
    ware.group = nullptr;
}

void WareGroup::OrderBy(const WareGroupOrder& order) {
    // The comparison below dereferences both pointers, so null entries must go first.
    std::erase(wares, nullptr);
    std::ranges::stable_sort(wares, [&](const Ware* x, const Ware* y) { return order.Compare(*x, *y) < 0; });
}

// Skips a record if its source is unknown or restores nothing. Wares go in through the inventory's
// AddWare instead of this group's Add, and weapons then also register their promotion.
template<class Archive> void SavedWareGroup<Archive>::Read(const WareGroupArchive<Archive>& archive) {
    for (const Archive& record : archive.wares) {
        WareSource* source = inventory->GetWareSource(record.source);
        auto* ware = source ? source->Restore(*inventory, record) : nullptr;
        if (!ware) continue;
        inventory->AddWare(*ware);
        if constexpr (std::is_same_v<Archive, WeaponWareArchive>) inventory->RegisterPromo(*ware);
    }
}

template<class Archive> void SavedWareGroup<Archive>::Write(WareGroupArchive<Archive>& archive) const {
    archive.wares.clear();
    for (const Ware* ware : wares)
        if (const auto* saved = Cast<typename Archive::Kind>(ware)) saved->Write(archive.wares.emplace_back());
}

template class SavedWareGroup<WeaponWareArchive>;
template class SavedWareGroup<SuiteWareArchive>;
template class SavedWareGroup<ElixirWareArchive>;
template class SavedWareGroup<StuffWareArchive>;

void SuiteWareGroup::Init(PlayerInventory& owner) {
    WareGroup::Init(owner);
    if (_suiteSources) _suiteSources->Init();
}

void SkillWareGroup::PostLoad() {
    SkillInventory& skills = *inventory->owner->skillInventory;
    // The exchange empties skillWareList, so a second call doesn't apply the same promotions
    // again.
    for (const SkillWareArchive& record : std::exchange(skillWareList, {})) {
        SkillWare* ware = skills.GetWare(inventory->GetWareSource(record.source));
        if (!ware) continue;
        ware->Read(record);
        ware->PostLoad();
        skills.RegisterPromo(*ware);
    }
}

// Goes through the promoted sources of the SkillInventory, not through `wares`. Records still
// waiting in skillWareList are not looked at, so PostLoad has to run before this.
void SkillWareGroup::Write(SkillWareGroupArchive& archive) const {
    const SkillInventory& skills = *inventory->owner->skillInventory;
    archive.wares.clear();
    for (const WareSource* source : skills.promoWares)
        if (const SkillWare* ware = skills.GetWare(source)) ware->Write(archive.wares.emplace_back());
}

} // namespace Zorvan::Game::Earlier
