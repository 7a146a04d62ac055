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

/// The data that all stages share. Also finds the kinds of arenas, the prizes and the runes that a saved game names.
struct FDungeonStageCommonData {
    std::vector<Ptr<ChestClusterSourceAsset>> chestClusters;
    /// The extra chest with which the player can replace all other chests of a round. It appears only while the arena
    /// offers this service.
    Ptr<ChestChunk> regenChestClass;
    std::vector<Ptr<GateChunk>> gateClasses;
    std::vector<Ptr<DungeonArenaMiscAsset>> arenaMiscs;
    FArenaSlideEffectData slideEffect;
    /// From these dungeon levels on, the data named "senior" or "professor" is used.
    int seniorLevel = 1, professorLevel = 4;

    // The fields below are set by LoadData: the rules for each kind of arena, and the gate that ends a run.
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

    // The functions below return null if there is no matching entry.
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

/// The file that refers to all content of the dungeon: the stages, the order of arenas in each stage of a run, and the
/// difficulty of the fights.
class DungeonStageTableAsset : public DataAsset {
    ZORVAN_CLASS(DungeonStageTableAsset, DataAsset)
public:
    using OrderTables = std::vector<Ptr<DungeonArenaOrderTable>>;

    FDungeonStageCommonData common;
    std::vector<Ptr<DungeonStageSourceAsset>> stages;
    /// The order of the arenas for low and for high dungeon levels. There is one table for each stage of a run.
    OrderTables juniorOrderTables, seniorOrderTables;
    std::vector<Ptr<EnemyGenerationSourceBranch>> enemyGenerations;

    void DataLoaded() override;

    /// Returns juniorOrderTables or seniorOrderTables, depending on the dungeon level that the player has chosen.
    const OrderTables& GetOrderTables() const;
    int GetOrderCount() const { return static_cast<int>(GetOrderTables().size()); }
    /// Returns the order of the arenas in a stage, or null if the run has no such stage.
    DungeonArenaOrderTable* GetOrderTable(int stageId) const;
    /// Returns the gates and the loot for position `arenaLevel` of stage `stageLevel`, or null if there is no such
    /// position.
    const FDungeonArenaOrderData* GetArenaOrder(int stageLevel, int arenaLevel) const;
    const FDungeonArenaOrderData* GetArenaOrder(const IStageOrder& stage) const {
        return GetArenaOrder(stage.GetStageLevel(), stage.GetArenaLevel());
    }
    /// Returns the difficulty of the fights at a position. Positions before the first entry of the table have the
    /// normal difficulty.
    const FEnemyGenerationData& GetEnemyGeneration(const IStageOrder& stage) const;

    /// Returns the table of the running game.
    static DungeonStageTableAsset* Get();
    static FDungeonStageCommonData& GetCommon() { return Get()->common; }

private:
    StageOrderList<FEnemyGenerationData> enemyGenerationList;
};

} // namespace Zorvan::Game
