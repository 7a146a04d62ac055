/*
 * Picks a random prize in two steps: a WareDropGroup chooses a list, and the list then chooses a
 * source by its GetDropPrior weight. Prizes are added first, and lists are registered afterwards.
 * The group holds pointers to its own member lists, so a copied group would still point to the
 * lists of the original.
 */
#include "earlier/drops/WareDropList.h"

#include "earlier/player/Role.h"
#include "earlier/wares/WareSource.h"
#include "engine/core/Describe.h"
#include "engine/core/Log.h"
#include "framework/basics/CollectionExtention.h"

namespace Zorvan::Game::Earlier {

ZORVAN_RECORD(WareDropSource, roleSource, wareSource);

void WareDropList::Add(IDropableSource* source) {
    if (source) _dropSourceList.push_back(source);
}

void WareDropList::AddDrops(const std::vector<WareDropSource>& drops) {
    for (const WareDropSource& drop : drops) {
        if (drop.roleSource)
            Add(drop.roleSource.Get());
        else
            Add(drop.wareSource.Get());
    }
}

void WareDropList::AddDrops(const std::vector<Ptr<WareSource>>& sources) {
    for (WareSource* source : sources) Add(source);
}

void WareDropList::Clear() {
    _dropSourceList.clear();
    dropRate = 0;
}

IDropableSource* WareDropList::RandSource() const {
    return CollectionExtention::RandomElement(_dropSourceList, std::mem_fn(&IDropableSource::GetDropPrior));
}

Actor* WareDropList::Drop() const {
    IDropableSource* source = RandSource();
    return source ? source->Drop(quality) : nullptr;
}

void WareDropGroup::RegisterDropList(const WareDropList& list) {
    // Validity is tested only now, so a list that is filled later must be registered again.
    if (list.IsValid()) dropListPriorityQueue.push_back(&list);
}

const WareDropList* WareDropGroup::RandDropList() const {
    // With an upDropList rate of 50 and registered weights of 30 and 20, the up list is picked in
    // 50 percent of cases, and the others in 30 and 20 percent. If the up list is empty, the
    // weights alone decide, with 60 and 40 percent.
    if (upDropList.IsValid() && NumberExtention::RandPercent(upDropList.dropRate)) return &upDropList;
    if (dropListPriorityQueue.empty()) Log::Warning("A group of drops has no list, so nothing drops");
    return CollectionExtention::RandomElement(dropListPriorityQueue, std::mem_fn(&WareDropList::dropRate));
}

void WareDropGroup::Clear() {
    for (WareDropList* list : {&upDropList, &roleDropList, &weaponDropList, &amuletDropList, &suiteEquipDropList,
                               &suiteKernelDropList, &stuffDropList, &skillDropList})
        list->Clear();
    // The registrations must go together with the contents. Otherwise a refilled list would be
    // registered twice and picked twice as often.
    dropListPriorityQueue.clear();
}

} // namespace Zorvan::Game::Earlier
