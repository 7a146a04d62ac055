#pragma once

#include <string>
#include <vector>

#include "game/accounts/Account.h"
#include "tree/base/DataAsset.h"

namespace Zorvan::Game {

class CardChunk;
class CultivateItemChunk;
class DungeonStageSourceAsset;
class EnemyGradeAsset;
class HeroPawnChunk;

/// Who plays, and whether it can die.
struct FDebugHeroGroup {
    /// The first of the classes plays instead of the active hero.
    bool spawnDebugHero = false;
    std::vector<Ptr<HeroPawnChunk>> classes;
    /// A lethal hit gives the hero its full health back.
    bool autoRevive = false;

    HeroPawnChunk* GetClass() const { return classes.empty() ? nullptr : classes.front().Get(); }
    static void Describe(RecordBuilder<FDebugHeroGroup>& record);
};

/// The enemy that the console calls: the first of the list, at this grade and rank.
struct FDebugEnemyGroup {
    float rank = 0;
    int grade = 0;
    std::vector<Ptr<EnemyGradeAsset>> enemies;
    bool showHealthText = false;
    bool forbidEnemyGeneration = false;
    static void Describe(RecordBuilder<FDebugEnemyGroup>& record);
};

/// While it is enabled, a forced offer is drawn from these cards.
struct FDebugChestLootData {
    bool enable = false;
    std::vector<Ptr<CardChunk>> cardClasses;
    static void Describe(RecordBuilder<FDebugChestLootData>& record);
};

/// The forced offers, by the kind of chest.
struct FDebugChestGroup {
    FDebugChestLootData feat, elemental, jade, crystal, stele, plant;
    std::vector<Ptr<CardChunk>> cardClasses;
    static void Describe(RecordBuilder<FDebugChestGroup>& record);
};

/// Shortcuts through the dungeon.
struct FDebugDungeonGroup {
    int mainLevel = 0, subLevel = 0;
    bool overrideDungeonLevel = false;
    /// Where the console jumps to.
    int stageId = 1, arenaId = 1;
    bool autoArchiveExcellent = false;
    bool enableUserSeed = false;
    int userSeed = 0;
    Ptr<DungeonStageSourceAsset> stage;
    static void Describe(RecordBuilder<FDebugDungeonGroup>& record);
};

enum class EDebugCultivateItemLootType { Weapon, Armor, Craft };

/// One item that the console gives or takes.
struct FDebugCultivateItemDropData {
    Ptr<CultivateItemChunk> itemClass;
    /// How many, for a craft.
    float value = 0;
    static void Describe(RecordBuilder<FDebugCultivateItemDropData>& record);
};

/// While it is enabled, its first item is given or taken instead of a random one.
struct FDebugCultivateLootData {
    bool enable = false;
    std::vector<FDebugCultivateItemDropData> items;
    static void Describe(RecordBuilder<FDebugCultivateLootData>& record);
};

/// Which kind of item the console gives or takes, and the choice for each kind.
struct FDebugCultivateItemData {
    EDebugCultivateItemLootType lootType = EDebugCultivateItemLootType::Weapon;
    FDebugCultivateLootData weapon, armor, craft;
    static void Describe(RecordBuilder<FDebugCultivateItemData>& record);
};

/// Shortcuts at home.
struct FDebugHomeGroup {
    FDebugCultivateItemData cultivateItem;
    static void Describe(RecordBuilder<FDebugHomeGroup>& record);
};

/// The developers' switches.
struct FGameDebugSetting {
    bool _rootFramework = true;
    FDebugHeroGroup hero;
    FDebugEnemyGroup enemy;
    FDebugChestGroup _chest;
    FDebugDungeonGroup dungeon;
    FDebugHomeGroup home;
    static void Describe(RecordBuilder<FGameDebugSetting>& record);
};

/// Where events are reported to. Without an endpoint nothing is, and no time server is asked.
struct FTelemetrixSetting {
    std::string appId, endpoint, timeServer;
    static void Describe(RecordBuilder<FTelemetrixSetting>& record);
};

/// What may differ from one build of the game to the next.
class GameConfigAsset : public DataAsset {
    ZORVAN_CLASS(GameConfigAsset, DataAsset)
public:
    /// Stamped into every save.
    std::string archiveVersion = "0";
    FGameDebugSetting debug;
    FTelemetrixSetting telemetrix;
    /// The title offers to play as the built-in account, without a login. For builds without a back end only.
    bool quickStart = false;
    /// Accounts for testers that exist on every device.
    std::vector<FInnerAccountDefine> innerAccounts;

    /// That of the game instance; none while there is none.
    static GameConfigAsset* Get();
    /// Returns true in the live game, and false while another GameLayer is installed.
    static bool IsRootFramework();
};

} // namespace Zorvan::Game
