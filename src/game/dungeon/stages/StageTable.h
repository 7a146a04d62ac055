#pragma once

#include <map>
#include <string>
#include <vector>

#include "game/dungeon/arenas/ArenaEffectData.h"
#include "game/dungeon/chests/ChestClusterCategory.h"
#include "game/dungeon/stages/ArenaOrder.h"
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

/// What all stages share, and the directory in which a saved run finds things again by their symbols.
struct FDungeonStageCommonData {
    std::vector<Ptr<ChestClusterSourceAsset>> chestClusters;
    /// Stands beside the chests of a round while they may be drawn anew.
    Ptr<ChestChunk> regenChestClass;
    std::vector<Ptr<GateChunk>> gateClasses;
    std::vector<Ptr<DungeonArenaMiscAsset>> arenaMiscs;
    FArenaSlideEffectData slideEffect;
    /// The dungeon main levels from which the senior and the professor data count.
    int seniorLevel = 1, professorLevel = 4;

    // Known after LoadData: the rules of each kind of arena, and the gate that ends a run.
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

    // Each is none for a key that is not known.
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

/// The root of the dungeon's content: its stages, the order of arenas in each stage of a run, and how fights grow.
class DungeonStageTableAsset : public DataAsset {
    ZORVAN_CLASS(DungeonStageTableAsset, DataAsset)
public:
    using OrderTables = std::vector<Ptr<DungeonArenaOrderTable>>;

    FDungeonStageCommonData common;
    std::vector<Ptr<DungeonStageSourceAsset>> stages;
    /// One table for each stage of a run.
    OrderTables juniorOrderTables, seniorOrderTables;
    std::vector<Ptr<EnemyGenerationSourceBranch>> enemyGenerations;

    void DataLoaded() override;

    /// Those of the dungeon level that the player has chosen.
    const OrderTables& GetOrderTables() const;
    int GetOrderCount() const { return static_cast<int>(GetOrderTables().size()); }
    /// None beyond the end of the run, or of the stage.
    DungeonArenaOrderTable* GetOrderTable(int stageId) const;
    const FDungeonArenaOrderData* GetArenaOrder(int stageLevel, int arenaLevel) const;
    const FDungeonArenaOrderData* GetArenaOrder(const IStageOrder& stage) const {
        return GetArenaOrder(stage.GetStageLevel(), stage.GetArenaLevel());
    }
    /// Before the first entry nothing is scaled.
    const FEnemyGenerationData& GetEnemyGeneration(const IStageOrder& stage) const;

    /// The game's.
    static DungeonStageTableAsset* Get();
    static FDungeonStageCommonData& GetCommon() { return Get()->common; }

private:
    StageOrderList<FEnemyGenerationData> enemyGenerationList;
};

} // namespace Zorvan::Game
