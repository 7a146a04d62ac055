#pragma once

#include <map>
#include <string>
#include <vector>

#include "game/dungeon/arenas/ArenaSlideEffect.h"
#include "game/dungeon/chests/ChestClusterCategory.h"
#include "game/dungeon/stages/ArenaOrder.h"
#include "game/dungeon/stages/EnemyGeneration.h"
#include "game/items/cards/ChestCategory.h"

namespace Zorvan::Game {

class AdventureArenaMiscAsset;
class BossArenaMiscAsset;
class ChestChunk;
class ChestClusterSourceAsset;
class CombatArenaMiscAsset;
class DungeonStageSourceAsset;
class EliteCombatArenaMiscAsset;
class FinalBossArenaMiscAsset;
class GateChunk;
class LegionRuneChunk;
class LobbyArenaMiscAsset;
class RestArenaMiscAsset;
class RewardAffixSourceAsset;
class RewardArenaMiscAsset;
struct FCombatEliteAffixData;
struct FCombatRewardAffixData;

/// What all stages share. By the names that a save contains, it also finds arenas, rewards and runes again.
struct FDungeonStageCommonData {
    std::vector<Ptr<ChestClusterSourceAsset>> chestClusters;
    /// The chest that replaces all chests of a round by others. It appears beside them as long as that is allowed.
    Ptr<ChestChunk> regenChestClass;
    std::vector<Ptr<GateChunk>> gateClasses;
    std::vector<Ptr<DungeonArenaMiscAsset>> arenaMiscs;
    FArenaSlideEffectData slideEffect;
    /// The dungeon levels from which on the senior and the professor data are used.
    int seniorLevel = 1, professorLevel = 4;

    // LoadData fills in these fields: the rules of each kind of arena, and the gate that ends a run.
    Ptr<CombatArenaMiscAsset> combatArenaDefine;
    Ptr<EliteCombatArenaMiscAsset> eliteCombatArenaMiscAsset;
    Ptr<AdventureArenaMiscAsset> adventureArenaMiscAsset;
    Ptr<BossArenaMiscAsset> bossArenaMiscAsset;
    Ptr<FinalBossArenaMiscAsset> finalBossArenaDefine;
    Ptr<RestArenaMiscAsset> restArenaMiscAsset;
    Ptr<LobbyArenaMiscAsset> lobbyArenaMiscAsset;
    Ptr<RewardArenaMiscAsset> rewardArenaMiscAsset;
    Ptr<GateChunk> exitDungeonGateClass;

    void LoadData();
    void RegisterRewardAffixes(const FCombatRewardAffixData& affixes);
    void RegisterEliteRunes(const FCombatEliteAffixData& affix);
    bool IsSenior(int dungeonLevel) const { return dungeonLevel >= seniorLevel; }

    // These return null if the content does not have what is asked for.
    DungeonArenaMiscAsset* GetArenaMisc(const std::string& symbol) const;
    RewardAffixSourceAsset* GetRewardAffix(const std::string& symbol) const;
    LegionRuneChunk* GetLegionRune(const std::string& symbol) const;
    ChestClusterSourceAsset* GetChestCluster(EChestClusterCategory category) const;
    ChestChunk* GetChestClass(EChestCategory category) const;
    GateChunk* GetGateClass(const DungeonArenaMiscAsset* misc) const;

    static void Describe(RecordBuilder<FDungeonStageCommonData>& record);

private:
    std::map<const DungeonArenaMiscAsset*, Ptr<GateChunk>> arenaDefineGateDict;
    std::map<EChestCategory, Ptr<ChestChunk>> chestClassDict;
    std::map<EChestClusterCategory, Ptr<ChestClusterSourceAsset>> chestClusterCategoryDict;
    std::map<std::string, Ptr<DungeonArenaMiscAsset>> arenaMiscDict;
    std::map<std::string, Ptr<RewardAffixSourceAsset>> rewardAffixDict;
    std::map<std::string, Ptr<LegionRuneChunk>> legionRuneDict;

    void LoadChests();
    void LoadGates();
    void LoadMisc(DungeonArenaMiscAsset& misc);
};

/// The root of the dungeon's content: its stages, the order of arenas in each stage of a run, and how fights get
/// harder.
class DungeonStageTableAsset : public DataAsset {
    ZORVAN_CLASS(DungeonStageTableAsset, DataAsset)
public:
    using OrderTables = std::vector<Ptr<DungeonArenaOrderTable>>;

    FDungeonStageCommonData common;
    std::vector<Ptr<DungeonStageSourceAsset>> stages;
    /// For beginners and for advanced players, one table for each stage of a run.
    OrderTables juniorOrderTables, seniorOrderTables;
    std::vector<Ptr<EnemyGenerationSourceBranch>> enemyGenerations;

    void DataLoaded() override;

    /// Returns the tables for the dungeon level that the player has chosen.
    const OrderTables& GetOrderTables() const;
    int GetOrderCount() const { return static_cast<int>(GetOrderTables().size()); }
    /// Returns null after the last stage of the run.
    DungeonArenaOrderTable* GetOrderTable(int stageId) const;
    /// Returns null after the last position of the stage.
    const FDungeonArenaOrderData* GetArenaOrder(int stageLevel, int arenaLevel) const;
    const FDungeonArenaOrderData* GetArenaOrder(const IStageOrder& stage) const {
        return GetArenaOrder(stage.GetStageLevel(), stage.GetArenaLevel());
    }
    /// Returns how hard the fights are at a position. Before the first entry of the table, nothing is changed.
    const FEnemyGenerationData& GetEnemyGeneration(const IStageOrder& stage) const;

    /// Returns the table of the running game.
    static DungeonStageTableAsset* Get();
    static FDungeonStageCommonData& GetCommon() { return Get()->common; }

private:
    StageOrderList<FEnemyGenerationData> enemyGenerationList;
};

} // namespace Zorvan::Game
