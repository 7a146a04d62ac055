#pragma once

#include <vector>

#include "engine/core/Object.h"
#include "tree/base/Names.h"

namespace Zorvan {
template<class R> class RecordBuilder;
}

namespace Zorvan::Game {

class CardChunk;
class CultivateItemChunk;
class DungeonStageSourceAsset;
class EnemyGradeAsset;
class HeroPawnChunk;

/// Replaces the hero, and keeps it alive.
struct FDebugHeroGroup {
    bool spawnDebugHero = false; ///< The first of the classes then plays instead of the active hero.
    std::vector<Ptr<HeroPawnChunk>> classes;
    bool autoRevive = false; ///< A lethal hit then gives the hero full health.

    HeroPawnChunk* GetClass() const { return classes.empty() ? nullptr : classes.front().Get(); }
    static void Describe(RecordBuilder<FDebugHeroGroup>& record);
};

/// Describes the enemy that the console calls. It takes the first of the list at this grade and rank.
struct FDebugEnemyGroup {
    float rank = 0;
    int grade = 0;
    std::vector<Ptr<EnemyGradeAsset>> enemies;
    /// Nothing reads these two.
    bool showHealthText = false, forbidEnemyGeneration = false;
    static void Describe(RecordBuilder<FDebugEnemyGroup>& record);
};

/// Replaces the cards of an offer that the console forces.
struct FDebugChestLootData {
    bool enable = false; ///< With false the cards are picked as always.
    std::vector<Ptr<CardChunk>> cardClasses;
    static void Describe(RecordBuilder<FDebugChestLootData>& record);
};

/// Replaces the cards of forced offers by the kind of their chest.
struct FDebugChestGroup {
    FDebugChestLootData feat, elemental, jade, crystal, stele, plant;
    std::vector<Ptr<CardChunk>> cardClasses; ///< The console can also offer these, whatever the chest.
    static void Describe(RecordBuilder<FDebugChestGroup>& record);
};

/// These are the developers' shortcuts through the dungeon.
struct FDebugDungeonGroup {
    int stageId = 1, arenaId = 1; ///< The room to which the console jumps.
    /// Nothing reads the other settings.
    int mainLevel = 0, subLevel = 0;
    bool overrideDungeonLevel = false, autoArchiveExcellent = false, enableUserSeed = false;
    int userSeed = 0;
    Ptr<DungeonStageSourceAsset> stage;
    static void Describe(RecordBuilder<FDebugDungeonGroup>& record);
};

/// Lists the kinds of items that the console can give or take.
enum class EDebugCultivateItemLootType { Weapon, Armor, Craft };

/// Names an item that the console gives or takes.
struct FDebugCultivateItemDropData {
    Ptr<CultivateItemChunk> itemClass;
    float value = 0; ///< The number of items, for a craft.
    static void Describe(RecordBuilder<FDebugCultivateItemDropData>& record);
};

/// Lets the console give or take the first item of the list.
struct FDebugCultivateLootData {
    bool enable = false; ///< With false the item is picked at random.
    std::vector<FDebugCultivateItemDropData> items;
    static void Describe(RecordBuilder<FDebugCultivateLootData>& record);
};

/// Says which kind of item the console gives or takes, and which one of each kind.
struct FDebugCultivateItemData {
    EDebugCultivateItemLootType lootType = EDebugCultivateItemLootType::Weapon;
    FDebugCultivateLootData weapon, armor, craft;
    static void Describe(RecordBuilder<FDebugCultivateItemData>& record);
};

/// These are the developers' shortcuts at home.
struct FDebugHomeGroup {
    FDebugCultivateItemData cultivateItem;
    static void Describe(RecordBuilder<FDebugHomeGroup>& record);
};

/// Holds the developers' switches, which the configuration authors under "debug".
struct FGameDebugSetting {
    bool _rootFramework = true; ///< False to give the consoles the commands of the earlier game.
    FDebugHeroGroup hero;
    FDebugEnemyGroup enemy;
    FDebugChestGroup _chest;
    FDebugDungeonGroup dungeon;
    FDebugHomeGroup home;
    static void Describe(RecordBuilder<FGameDebugSetting>& record);
};

} // namespace Zorvan::Game
