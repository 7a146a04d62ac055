/*
 * Connects the game's tables to content and loads them. The records list the fields for content,
 * PreConstruct then loads the tables group by group, and Get gives the rest of the game access to
 * them through the game instance. A table that is not set is skipped while loading and stays null
 * for its users.
 */
#include "game/shell/AssetRegistry.h"

#include "engine/core/Describe.h"
#include "framework/texts/StringTableList.h"
#include "game/cultivation/RoleCultivationLevelData.h"
#include "game/dungeon/cards/CardTable.h"
#include "game/dungeon/stages/HomeStageTable.h"
#include "game/dungeon/stages/StageSource.h"
#include "game/dungeon/stages/StageTable.h"
#include "game/effects/FloatingNumberEmission.h"
#include "game/items/descriptions/ItemColorDefinition.h"
#include "game/items/descriptions/PropertyTextColorDefineAsset.h"
#include "game/items/descriptions/SentenceDefineAsset.h"
#include "game/items/equipment/ArmorTable.h"
#include "game/items/equipment/CultivateCraft.h"
#include "game/items/equipment/CultivateCraftTable.h"
#include "game/items/equipment/Weapon.h"
#include "game/items/equipment/WeaponTable.h"
#include "game/roles/enemies/EnemyState.h"
#include "game/roles/enemies/EnemyVessel.h"
#include "game/roles/heroes/HeroSource.h"
#include "game/roles/heroes/HeroTable.h"
#include "game/screens/home/FateStore.h"
#include "game/shell/GameSystem.h"
#include "game/stats/AttributeTable.h"
#include "game/stats/VesselStatistic.h"

namespace Zorvan::Game {

ZORVAN_RECORD(FBattleData, cardTable, dungeonStageTable, enemyGenerationDefine, _floatingNumberEmissionGroup);
// A new table must be added to the record and, if it has a LoadData step, also to Load. The two
// lists are separate.
ZORVAN_RECORD(FCultivateData, heroTable, attributeTable, vesselGrow, weaponTable, armorTable, craftTable,
              homeStageTable, fateStore, cultivationLevelAsset);
ZORVAN_RECORD(FAssetRegistryData, _stringTableList, _itemKeywordTable, _sentenceDefineAsset,
              _propertyTextDarkColorAsset, _propertyTextLightColorAsset, qualityDarkColorTable, battle, _cultivate);
ZORVAN_RECORD(FGlobalSlotData, _cultivateItem);

namespace {

/// Loads the given tables in this order. Skips tables that are null.
template<class... Tables> void LoadTables(const Tables&... tables) { ((tables ? tables->LoadData() : void()), ...); }

} // namespace

void FBattleData::Load() {
    LoadTables(cardTable, dungeonStageTable, enemyGenerationDefine, _floatingNumberEmissionGroup);
}

void FCultivateData::Load() {
    // The fields vesselGrow, fateStore and cultivationLevelAsset are in the record but get no
    // LoadData call here.
    LoadTables(heroTable, attributeTable, weaponTable, armorTable, craftTable, homeStageTable);
}

const FAssetRegistryData& FAssetRegistryData::Get() {
    // Being static, this object outlives the call, so the returned reference stays valid without a
    // game instance. Callers then find null tables and must check for that.
    static const FAssetRegistryData empty;
    GameSystem* game = GameSystem::Get();
    return game ? game->GetAssetRegistry() : empty;
}

void FAssetRegistryData::PreConstruct() {
    // String tables are loaded before all others, followed by the text colors, the battle tables
    // and the cultivation tables.
    if (_stringTableList) _stringTableList->Load();
    LoadTables(_propertyTextDarkColorAsset, _propertyTextLightColorAsset);
    battle.Load();
    _cultivate.Load();
}

} // namespace Zorvan::Game
