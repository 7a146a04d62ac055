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

/// Debug settings for the hero.
struct FDebugHeroGroup {
    bool spawnDebugHero = false; ///< If true, the first entry of `classes` replaces the active hero.
    std::vector<Ptr<HeroPawnChunk>> classes;
    bool autoRevive = false; ///< If true, a deadly hit restores the hero's full health instead.

    HeroPawnChunk* GetClass() const { return classes.empty() ? nullptr : classes.front().Get(); }
    static void Describe(RecordBuilder<FDebugHeroGroup>& record);
};

/// Defines the enemy that the console spawns: the first entry of `enemies`, with the given grade and rank.
struct FDebugEnemyGroup {
    float rank = 0;
    int grade = 0;
    std::vector<Ptr<EnemyGradeAsset>> enemies;
    /// These two settings have no effect.
    bool showHealthText = false, forbidEnemyGeneration = false;
    static void Describe(RecordBuilder<FDebugEnemyGroup>& record);
};

/// Defines the cards in an offer that is opened from the debug console.
struct FDebugChestLootData {
    bool enable = false; ///< If false, the cards are picked at random as usual.
    std::vector<Ptr<CardChunk>> cardClasses;
    static void Describe(RecordBuilder<FDebugChestLootData>& record);
};

/// Defines the cards that the console offers. There is one set of cards for each kind of chest, and one for the
/// console's command "user".
struct FDebugChestGroup {
    FDebugChestLootData feat, elemental, jade, crystal, stele, plant;
    std::vector<Ptr<CardChunk>> cardClasses; ///< The cards that the console's command "user" offers.
    static void Describe(RecordBuilder<FDebugChestGroup>& record);
};

/// Debug settings for the dungeon.
struct FDebugDungeonGroup {
    int stageId = 1, arenaId = 1; ///< The room to which the console's command "open" takes the hero.
    /// The settings below have no effect.
    int mainLevel = 0, subLevel = 0;
    bool overrideDungeonLevel = false, autoArchiveExcellent = false, enableUserSeed = false;
    int userSeed = 0;
    Ptr<DungeonStageSourceAsset> stage;
    static void Describe(RecordBuilder<FDebugDungeonGroup>& record);
};

/// The kinds of items that the console can add or remove.
enum class EDebugCultivateItemLootType { Weapon, Armor, Craft };

/// An item that the console adds or removes.
struct FDebugCultivateItemDropData {
    Ptr<CultivateItemChunk> itemClass;
    float value = 0; ///< The amount of a crafting material. Ignored for other items.
    static void Describe(RecordBuilder<FDebugCultivateItemDropData>& record);
};

/// Defines the item that the console adds or removes: the first entry of `items`.
struct FDebugCultivateLootData {
    bool enable = false; ///< If false, `items` is ignored, and a random item is used.
    std::vector<FDebugCultivateItemDropData> items;
    static void Describe(RecordBuilder<FDebugCultivateLootData>& record);
};

/// Defines the item that the console adds or removes. lootType decides whether `weapon`, `armor` or `craft` is used.
struct FDebugCultivateItemData {
    EDebugCultivateItemLootType lootType = EDebugCultivateItemLootType::Weapon;
    FDebugCultivateLootData weapon, armor, craft;
    static void Describe(RecordBuilder<FDebugCultivateItemData>& record);
};

/// Debug settings for home.
struct FDebugHomeGroup {
    FDebugCultivateItemData cultivateItem;
    static void Describe(RecordBuilder<FDebugHomeGroup>& record);
};

/// All debug settings. Content sets them in the field "debug" of the configuration.
struct FGameDebugSetting {
    bool _rootFramework = true; ///< If false, the consoles use the commands of the earlier game.
    FDebugHeroGroup hero;
    FDebugEnemyGroup enemy;
    FDebugChestGroup _chest;
    FDebugDungeonGroup dungeon;
    FDebugHomeGroup home;
    static void Describe(RecordBuilder<FGameDebugSetting>& record);
};

} // namespace Zorvan::Game
