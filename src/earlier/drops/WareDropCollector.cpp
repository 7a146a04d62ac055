/*
 * Gathers prizes from content lists and from the player's skill inventory into the lists of a
 * WareDropGroup. Each Collect method appends matching sources to one list, and then sets the
 * weight and quality of that list and registers it. When the asset or the player it needs is not
 * there, the method leaves the group as it was. Nothing is cleared here, so the caller must clear
 * the group before collecting again.
 */
#include "earlier/drops/WareDropCollector.h"

#include "earlier/items/ItemSource.h"
#include "earlier/player/ClassSkillTree.h"
#include "earlier/player/PlayerController.h"
#include "earlier/player/Role.h"
#include "earlier/player/SkillInventory.h"
#include "earlier/wares/SkillWare.h"
#include "earlier/wares/SuiteSource.h"
#include "earlier/wares/WareSource.h"
#include "engine/core/Describe.h"
#include "framework/basics/CollectionExtention.h"

namespace Zorvan::Game::Earlier {

ZORVAN_RECORD(WareDropCollector, _roleList, _weaponList, _amuletList, _suiteList);

namespace {

// Call this after filling the list: RegisterDropList turns away a list that is empty or whose
// weight is not above 0.01, so both the prizes and the weight must be in place.
void OfferDropList(WareDropGroup& group, WareDropList& list, float dropRate, ItemQuality quality) {
    list.dropRate = dropRate;
    list.quality = quality;
    group.RegisterDropList(list);
}

} // namespace

void WareDropCollector::CollectRole(WareDropGroup& group, float dropRate, ItemQuality quality) const {
    if (!_roleList) return;
    // Only sources whose own quality matches are added, so a list may stay empty and then remains
    // unregistered.
    for (const RoleSourceAssetGuid& entry : _roleList->roleSources)
        if (entry.source && entry.source->quality == quality) group.roleDropList.Add(entry.source.Get());
    OfferDropList(group, group.roleDropList, dropRate, quality);
}

void WareDropCollector::CollectWeapon(WareDropGroup& group, float dropRate, ItemQuality quality) const {
    if (!_weaponList) return;
    for (WareSource* source : _weaponList->wares)
        if (source && source->baseQuality == quality) group.weaponDropList.Add(source);
    OfferDropList(group, group.weaponDropList, dropRate, quality);
}

// Unlike roles and weapons, suite pieces are not filtered by quality. The same pieces enter the
// epic and the default group, and the quality stored in the list is passed to the source when one
// drops.
void WareDropCollector::CollectSuiteEquip(WareDropGroup& group, float dropRate, ItemQuality quality) const {
    if (!_suiteList) return;
    for (const SuiteSource* suite : _suiteList->suites)
        if (suite) group.suiteEquipDropList.AddDrops(suite->wares);
    OfferDropList(group, group.suiteEquipDropList, dropRate, quality);
}

void WareDropCollector::CollectSuiteKernel(WareDropGroup& group, float dropRate, ItemQuality quality) const {
    OfferDropList(group, group.suiteKernelDropList, dropRate, quality);
}

void WareDropCollector::CollectSkill(WareDropGroup& group, float dropRate) const {
    const PlayerController* player = PlayerController::GetMain();
    // Without a player there are no skill bags to read, so the skill list stays unregistered and
    // cannot be picked.
    if (!player) return;
    const SkillInventory& skills = *player->skillInventory;
    WareDropList& list = group.skillDropList;
    for (const ClassSkillInventoryBag* bag : skills.classSkillBags) {
        // A class whose skill tree lists no roles adds none of its skills.
        if (bag->skillTree->roles.empty()) continue;
        for (const WareGroup* wares : {bag->mainSkill, bag->subSkill, bag->passiveSkill}) ParseWareGroup(list, *wares);
    }
    const ElementSkillInventoryBag& elements = *skills.elementSkillBag;
    for (const WareGroup* wares : {skills.commonSkillBag->equipSkill, elements.metal, elements.wood, elements.water,
                                   elements.fire, elements.earth})
        ParseWareGroup(list, *wares);
    list.AddDrops(GetRoleSkills());
    // Passing the list's own quality leaves it unchanged, since the caller chooses no quality for
    // skills.
    OfferDropList(group, list, dropRate, list.quality);
}

// Looks only at the nodes directly after each role's skillList, and keeps those whose ware is a
// skill. Two roles that share a skill add it once, which keeps its weight from growing with the
// number of roles.
std::vector<Ptr<WareSource>> WareDropCollector::GetRoleSkills() const {
    std::vector<Ptr<WareSource>> sources;
    if (!_roleList) return sources;
    for (const RoleSourceAssetGuid& entry : _roleList->roleSources) {
        if (!entry.source || !entry.source->skillList) continue;
        for (const ItemSource* node : entry.source->skillList->nextNodes)
            if (node && node->wareSource && Cast<SkillWare>(node->wareSource->ware))
                CollectionExtention::AddUnique(sources, node->wareSource);
    }
    return sources;
}

void WareDropCollector::ParseWareGroup(WareDropList& list, const WareGroup& wareGroup) {
    for (const Ware* ware : wareGroup.wares)
        if (ware) list.Add(ware->source.Get());
}

} // namespace Zorvan::Game::Earlier
