/*
 * Drops the unusable heroes after loading and loads the rest, so that FindHero can later read the
 * source of each remaining hero without testing it for null.
 */
#include "game/roles/heroes/HeroTable.h"

#include "engine/core/Describe.h"
#include "game/items/ItemChunk.h"
#include "game/roles/heroes/Hero.h"
#include "game/roles/heroes/HeroSource.h"
#include "game/shell/AssetRegistry.h"
#include "game/stats/RoleStatistic.h"

namespace Zorvan::Game {

ZORVAN_FIELDS(HeroTableAsset, _heroes, passiveItemClass, defaultStatisticAsset);

void HeroTableAsset::DataLoaded() {
    DataAsset::DataLoaded();
    // Removes heroes whose file is missing. The error was already logged when the table was read.
    std::erase_if(_heroes, [](const HeroPawnChunk* hero) { return !hero || !hero->_heroSource; });
    // Runs after the removal, so LoadData is called only on heroes that have a source.
    for (HeroPawnChunk* hero : _heroes) hero->LoadData();
}

// Searches from the front, so the first of two heroes with the same role name is returned.
HeroPawnChunk* HeroTableAsset::FindHero(std::string_view roleName) const {
    for (HeroPawnChunk* hero : _heroes)
        if (hero && hero->_heroSource->_roleName == roleName) return hero;
    return nullptr;
}

HeroTableAsset* HeroTableAsset::Get() { return FAssetRegistryData::Get()._cultivate.heroTable; }

} // namespace Zorvan::Game
