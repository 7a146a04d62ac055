/*
 * Describes the debug settings field by field. The records are nested: the last one holds the
 * groups for hero, enemy, chest, dungeon and home. A new field in a struct must be added to its
 * list here as well.
 */
#include "game/shell/GameDebugSetting.h"

#include "engine/core/Describe.h"
#include "game/dungeon/stages/StageSource.h"
#include "game/items/cards/Card.h"
#include "game/items/equipment/CultivateItem.h"
#include "game/roles/enemies/EnemyGrade.h"
#include "game/roles/heroes/Hero.h"

namespace Zorvan::Game {

ZORVAN_RECORD(FDebugHeroGroup, spawnDebugHero, classes, autoRevive);
ZORVAN_RECORD(FDebugEnemyGroup, rank, grade, enemies, showHealthText, forbidEnemyGeneration);
ZORVAN_RECORD(FDebugChestLootData, enable, cardClasses);
// The first six fields are sets with their own `enable` switch, while `cardClasses` is a plain
// list without one.
ZORVAN_RECORD(FDebugChestGroup, feat, elemental, jade, crystal, stele, plant, cardClasses);
ZORVAN_RECORD(FDebugDungeonGroup, mainLevel, subLevel, overrideDungeonLevel, stageId, arenaId, autoArchiveExcellent,
              enableUserSeed, userSeed, stage);
ZORVAN_RECORD(FDebugCultivateItemDropData, itemClass, value);
ZORVAN_RECORD(FDebugCultivateLootData, enable, items);
ZORVAN_RECORD(FDebugCultivateItemData, lootType, weapon, armor, craft);
ZORVAN_RECORD(FDebugHomeGroup, cultivateItem);
ZORVAN_RECORD(FGameDebugSetting, _rootFramework, hero, enemy, _chest, dungeon, home);

} // namespace Zorvan::Game
