/*
 * Keeps one skill ware per source and finds it by that source. The bags and the roles add wares
 * here, and Promote changes their rank and then updates promoWares. Init must set the owner before
 * the bags create wares, because they reach the player's inventory through it.
 */
#include "earlier/player/SkillInventory.h"

#include <algorithm>

#include "earlier/wares/SkillWare.h"
#include "earlier/wares/WareSource.h"
#include "engine/core/Log.h"
#include "framework/basics/CollectionExtention.h"
#include "framework/basics/FindOrNone.h"

namespace Zorvan::Game::Earlier {

void SkillInventory::Init(PlayerController& controller) {
    owner = &controller;
    commonSkillBag->Init(*this);
    elementSkillBag->Init(*this);
}

ClassSkillInventoryBag* SkillInventory::GetSkillBag(const ClassSkillTree* tree) const {
    for (ClassSkillInventoryBag* bag : classSkillBags)
        if (bag->skillTree == tree) return bag;
    return nullptr;
}

// A second ware from the same source replaces the first in the lookup.
void SkillInventory::AddWare(SkillWare& ware) { sourceSkillDict[ware.source] = &ware; }
SkillWare* SkillInventory::GetWare(const WareSource* source) const { return FindOrNone(sourceSkillDict, source); }

SkillWare* SkillInventory::Promote(const WareSource& source, int value) {
    SkillWare* ware = GetWare(&source);
    if (!ware) {
        Log::Error(source.GetNode().name, " cannot be promoted: no class and no role has that skill");
        return nullptr;
    }
    ware->Promote(value);
    // The list must be updated after the rank has changed, because RegisterPromo reads the new
    // rank.
    RegisterPromo(*ware);
    return ware;
}

// Keeps promoWares free of duplicates and of skills whose rank has fallen below 1.
void SkillInventory::RegisterPromo(const SkillWare& ware) {
    if (ware.GetPromo() < 1)
        std::erase(promoWares, ware.source);
    else
        CollectionExtention::AddUnique(promoWares, ware.source);
}

void SkillInventory::RegisterRoleSkill(const SkillWare& ware) {
    CollectionExtention::AddUnique(roleSkillSourceSet, ware.source);
}
bool SkillInventory::IsRoleSkill(const SkillWare& ware) const {
    return std::ranges::count(roleSkillSourceSet, ware.source) > 0;
}

} // namespace Zorvan::Game::Earlier
