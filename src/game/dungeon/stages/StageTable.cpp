/*
 * Prepares the tables of the dungeon after loading and answers lookups in them. DataLoaded first
 * fills the shared data, where chests, gates and kinds of arenas are entered in maps by category,
 * kind or symbol. Then it loads the stages and sorts the difficulty entries by position. The
 * lookups do not change these maps and lists, so they depend on loading being done. The order of
 * the arenas also depends on the current dungeon level, which selects one of two sets of tables at
 * each call.
 */
#include "game/dungeon/stages/StageTable.h"

#include "engine/core/Describe.h"
#include "framework/basics/CollectionExtention.h"
#include "framework/basics/FindOrNone.h"
#include "game/dungeon/arenas/AdventureArena.h"
#include "game/dungeon/arenas/BossArena.h"
#include "game/dungeon/arenas/CombatArenaSource.h"
#include "game/dungeon/arenas/LobbyArena.h"
#include "game/dungeon/arenas/RestArena.h"
#include "game/dungeon/arenas/RewardArena.h"
#include "game/dungeon/chests/Chest.h"
#include "game/dungeon/chests/RewardAffix.h"
#include "game/dungeon/directors/StageDirector.h"
#include "game/dungeon/gadgets/Gate.h"
#include "game/dungeon/legions/LegionRune.h"
#include "game/dungeon/stages/StageSource.h"
#include "game/shell/AssetRegistry.h"

namespace Zorvan::Game {

// The pointers that LoadData sets are not listed, because they are derived from the fields that
// are.
ZORVAN_RECORD(FDungeonStageCommonData, chestClusters, regenChestClass, gateClasses, arenaMiscs, slideEffect,
              seniorLevel, professorLevel);
ZORVAN_FIELDS(DungeonStageTableAsset, common, stages, juniorOrderTables, seniorOrderTables, enemyGenerations);

void FDungeonStageCommonData::LoadData() {
    LoadChests();
    LoadGates();
    for (DungeonArenaMiscAsset* misc : arenaMiscs)
        if (misc) LoadMisc(*misc);
}

void FDungeonStageCommonData::LoadChests() {
    for (ChestClusterSourceAsset* source : chestClusters) {
        if (!source) continue;
        source->LoadData();
        // The category is the key, so of two clusters with the same category the later one is
        // found.
        chestClusterCategoryDict[source->cluster.GetCategory()] = source;
        // A chest from this list replaces an earlier chest of its category, while a pinned chest
        // only fills a category that is still free.
        for (const FChestPriority& chest : source->cluster.chests)
            if (chest.chestClass) chestClassDict[chest.chestClass->GetCategory()] = chest.chestClass;
        // Adds the pinned chests, too, because a saved run can refer to them by their categories.
        for (ChestChunk* chest : source->cluster.pinChests)
            if (chest) chestClassDict.try_emplace(chest->GetCategory(), chest);
    }
    if (regenChestClass) regenChestClass->LoadData();
}

void FDungeonStageCommonData::LoadGates() {
    for (GateChunk* gate : gateClasses) {
        if (!gate || !gate->sourceAsset) continue;
        gate->sourceAsset->LoadData();
        // A gate that names no kind of arena leads nowhere within the run, so it becomes the exit.
        // GetGateClass cannot return it, because the loop below adds no key for it.
        if (gate->sourceAsset->arenaDefines.empty()) exitDungeonGateClass = gate;
        for (const DungeonArenaMiscAsset* misc : gate->sourceAsset->arenaDefines) arenaDefineGateDict[misc] = gate;
    }
}

void FDungeonStageCommonData::LoadMisc(DungeonArenaMiscAsset& misc) {
    misc.LoadData();
    arenaMiscDict[misc.symbol] = &misc;
    // The type of the slot decides which class is tested. The slot changes only if the cast
    // succeeds, so one call per slot sorts an arena kind into the right place, and the result
    // tells whether its affixes need to be registered.
    auto takes = [&]<class T>(Ptr<T>& slot) {
        T* ofThatKind = Cast<T>(&misc);
        if (ofThatKind) slot = ofThatKind;
        return ofThatKind != nullptr;
    };
    if (takes(combatArenaDefine)) RegisterRewardAffixes(combatArenaDefine->rewardAffix);
    if (takes(eliteCombatArenaMiscAsset)) {
        RegisterRewardAffixes(eliteCombatArenaMiscAsset->rewardAffix);
        RegisterEliteRunes(eliteCombatArenaMiscAsset->eliteAffix);
    }
    takes(adventureArenaMiscAsset);
    takes(bossArenaMiscAsset);
    takes(finalBossArenaDefine);
    takes(restArenaMiscAsset);
    takes(rewardArenaMiscAsset);
    takes(lobbyArenaMiscAsset);
}

void FDungeonStageCommonData::RegisterRewardAffixes(const FCombatRewardAffixData& affixes) {
    // The same affix can be listed by several kinds of arenas. The insertion succeeds only for a
    // new symbol, so the first affix with a symbol is kept and only that one is loaded here.
    for (RewardAffixSourceAsset* affix : affixes.IterateAll())
        if (affix && rewardAffixDict.try_emplace(affix->symbol, affix).second) affix->LoadData();
}

void FDungeonStageCommonData::RegisterEliteRunes(const FCombatEliteAffixData& affix) {
    // Works like the rewards above: the symbol comes from the source of the rune, and the first
    // rune with that symbol stays.
    for (LegionRuneChunk* rune : affix.IterateAll())
        if (rune && legionRuneDict.try_emplace(rune->runeSource->symbol, rune).second) rune->LoadData();
}

DungeonArenaMiscAsset* FDungeonStageCommonData::GetArenaMisc(const std::string& symbol) const {
    return FindOrNone(arenaMiscDict, symbol);
}

RewardAffixSourceAsset* FDungeonStageCommonData::GetRewardAffix(const std::string& symbol) const {
    return FindOrNone(rewardAffixDict, symbol);
}

LegionRuneChunk* FDungeonStageCommonData::GetLegionRune(const std::string& symbol) const {
    return FindOrNone(legionRuneDict, symbol);
}

ChestClusterSourceAsset* FDungeonStageCommonData::GetChestCluster(EChestClusterCategory category) const {
    return FindOrNone(chestClusterCategoryDict, category);
}

ChestChunk* FDungeonStageCommonData::GetChestClass(EChestCategory category) const {
    return FindOrNone(chestClassDict, category);
}

GateChunk* FDungeonStageCommonData::GetGateClass(const DungeonArenaMiscAsset* misc) const {
    return FindOrNone(arenaDefineGateDict, misc);
}

void DungeonStageTableAsset::DataLoaded() {
    DataAsset::DataLoaded();
    common.LoadData();
    for (DungeonStageSourceAsset* stage : stages)
        if (stage) stage->LoadData();
    // The list stores the address of each entry, not a copy. The branches must therefore stay
    // alive as long as the list, and their positions must not change after sorting. If two entries
    // have the same position, the later one in the file is used.
    for (const EnemyGenerationSourceBranch* source : enemyGenerations)
        if (source) enemyGenerationList.Add(source->generation);
}

const DungeonStageTableAsset::OrderTables& DungeonStageTableAsset::GetOrderTables() const {
    // With the default senior level of 1, dungeon level 0 uses the junior tables and level 1
    // already uses the senior ones.
    return common.IsSenior(StageDirectorLeaf::GetDungeonMainLevel()) ? seniorOrderTables : juniorOrderTables;
}

DungeonArenaOrderTable* DungeonStageTableAsset::GetOrderTable(int stageId) const {
    return CollectionExtention::Get(GetOrderTables(), stageId);
}

const FDungeonArenaOrderData* DungeonStageTableAsset::GetArenaOrder(int stageLevel, int arenaLevel) const {
    const DungeonArenaOrderTable* table = GetOrderTable(stageLevel);
    // Both indexes count from 0. In a table with 8 orders, arena levels 0 to 7 are valid, and
    // level 8 returns null.
    if (!table || !NumberExtention::IsValidIndex(arenaLevel, table->orders)) return nullptr;
    return &table->orders[static_cast<std::size_t>(arenaLevel)];
}

const FEnemyGenerationData& DungeonStageTableAsset::GetEnemyGeneration(const IStageOrder& stage) const {
    // This entry is static because the function returns a reference. Its defaults are factors of 1
    // and rank 0.
    static const FEnemyGenerationData unscaled;
    // With entries at stage 0, arena 0 and at stage 1, arena 2, the position stage 1, arena 1
    // still gets the first entry.
    const FEnemyGenerationData* generation = enemyGenerationList.Find(stage);
    return generation ? *generation : unscaled;
}

DungeonStageTableAsset* DungeonStageTableAsset::Get() { return FAssetRegistryData::Get().battle.dungeonStageTable; }

} // namespace Zorvan::Game
