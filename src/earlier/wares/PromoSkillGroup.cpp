/*
 * Collects the bonus effects that promotions unlock. Init stores the generator and passes it on to
 * the effects. Init and Find both walk the list that GetLevelLegendries builds for the highest
 * level, so they meet each effect once and no null entries.
 */
#include "earlier/wares/PromoSkillGroup.h"

#include "earlier/items/Legendry.h"
#include "earlier/player/RoleCultivation.h"
#include "engine/core/Describe.h"
#include "engine/render/Sprite.h"
#include "framework/basics/CollectionExtention.h"

namespace Zorvan::Game::Earlier {

ZORVAN_RECORD(PromoLevelLegendryList, legendries);
ZORVAN_FIELDS(PromoSkillGroup, skillName, description, summary, skillIcon, _levelLegendries);

void PromoSkillGroup::Init(RoleAffixGenerator* generator) {
    roleAffixGenerator = generator;
    for (LegendrySource* legendry : GetAllLegendries()) legendry->Init(generator);
}

Role* PromoSkillGroup::GetRole() const {
    // Before Init, roleAffixGenerator is null, and so is the result.
    const auto* cultivation = Cast<RoleCultivation>(roleAffixGenerator);
    return cultivation ? cultivation->owner.Get() : nullptr;
}

std::vector<LegendrySource*> PromoSkillGroup::GetLevelLegendries(int level) const {
    std::vector<LegendrySource*> unlocked;
    // Level 2 reads the entries 0 and 1. A level of 0 or less gives an empty list, and one beyond
    // the last entry gives all effects.
    for (int i = 0; i < level && i < std::ssize(_levelLegendries); ++i)
        for (LegendrySource* legendry : _levelLegendries[i].legendries)
            if (legendry) CollectionExtention::AddUnique(unlocked, legendry);
    return unlocked;
}

std::vector<LegendrySource*> PromoSkillGroup::GetAllLegendries() const {
    return GetLevelLegendries(static_cast<int>(_levelLegendries.size()));
}

LegendrySource* PromoSkillGroup::Find(const Item* item) const {
    for (LegendrySource* legendry : GetAllLegendries())
        if (legendry->item == item) return legendry;
    return nullptr;
}

} // namespace Zorvan::Game::Earlier
