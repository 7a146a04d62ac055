/*
 * Loads the settings of combats and selects prizes by dungeon level. CombatArenaSourceBranch loads
 * its enemy orders, creates the arena and points it to its data, while the shared assets supply
 * rules, prizes and runes. The runes must be divided by AssignList before GetRunes can return any,
 * so the DataLoaded methods take care of this.
 */
#include "game/dungeon/arenas/CombatArenaSource.h"

#include "engine/core/Describe.h"
#include "game/dungeon/arenas/CombatArena.h"
#include "game/dungeon/chests/RewardAffix.h"
#include "game/dungeon/legions/LegionRune.h"
#include "game/dungeon/stages/StageTable.h"

namespace Zorvan::Game {

ZORVAN_RECORD(FCombatArenaMiscData, timer, scoreboard, excellentAchievedMessage, enemySpawn, enemyClear);
ZORVAN_RECORD(FCombatRewardAffixData, juniorMajorAffixes, juniorMinorAffixes, seniorMajorAffixes, seniorMinorAffixes,
              professorMajorAffixes, professorMinorAffixes);
ZORVAN_RECORD(FCombatEliteAffixData, runes);
ZORVAN_FIELDS(CombatArenaMiscAsset, combat, rewardAffix);
ZORVAN_DESCRIBE(EliteCombatArenaMiscAsset) {
    // Required because CombatArenaLeaf::RefreshMisc reads the rules of the fight through this
    // pointer.
    ZORVAN_REQUIRED(combat);
    ZORVAN_OPTIONAL(rewardAffix, eliteAffix);
}
ZORVAN_DESCRIBE(CombatEliteAffixSourceBranch) {
    ZORVAN_OPTIONAL(eliteAffix);
    type.Main("eliteAffix");
}
ZORVAN_RECORD(FCombatArenaData, spawnFieldSize, enemyOrders, eliteAffixSouce);
ZORVAN_FIELDS(CombatArenaSourceBranch, combat);

// Joins the lists in a new vector and keeps duplicates: a prize in two lists appears twice.
FCombatRewardAffixData::Affixes FCombatRewardAffixData::IterateAll() const {
    Affixes all;
    for (const Affixes* list : {&juniorMajorAffixes, &juniorMinorAffixes, &seniorMajorAffixes, &seniorMinorAffixes,
                                &professorMajorAffixes, &professorMinorAffixes})
        all.insert(all.end(), list->begin(), list->end());
    return all;
}

const FCombatRewardAffixData::Affixes& FCombatRewardAffixData::GetMajorAffixes(int dungeonLevel) const {
    const FDungeonStageCommonData& common = DungeonStageTableAsset::GetCommon();
    // The highest range is tested first. If professorLevel is 20, level 20 gets the professor
    // list, and level 19 is left to IsSenior.
    if (dungeonLevel >= common.professorLevel) return professorMajorAffixes;
    return common.IsSenior(dungeonLevel) ? seniorMajorAffixes : juniorMajorAffixes;
}

const FCombatRewardAffixData::Affixes& FCombatRewardAffixData::GetMinorAffixes(int dungeonLevel) const {
    const FDungeonStageCommonData& common = DungeonStageTableAsset::GetCommon();
    if (dungeonLevel >= common.professorLevel) return professorMinorAffixes;
    return common.IsSenior(dungeonLevel) ? seniorMinorAffixes : juniorMinorAffixes;
}

void FCombatEliteAffixData::AssignList() {
    // Null entries are skipped. The lists are extended, not rebuilt, so this must run once per set
    // of runes; a second run would enter each rune twice.
    for (LegionRuneChunk* rune : runes)
        if (rune) (rune->GetRune().hard ? hardRuneList : easyRuneList).push_back(rune);
}

void CombatArenaMiscAsset::DataLoaded() {
    DungeonArenaMiscAsset::DataLoaded();
    // The barrel must be loaded before a fight, because the clearing spell uses it as its
    // definition. Elite combats share it through the asset that they wrap.
    combat.enemyClear.barrel->LoadData();
}

void EliteCombatArenaMiscAsset::DataLoaded() {
    DungeonArenaMiscAsset::DataLoaded();
    eliteAffix.AssignList();
}

void CombatEliteAffixSourceBranch::DataLoaded() {
    MazeSourceBranch::DataLoaded();
    eliteAffix.AssignList();
}

void FCombatArenaData::Load() {
    for (EnemyOrderSourceBranch* source : enemyOrders) {
        if (!source) continue;
        // Each source is loaded before its order enters the list that GetEnemyLegion searches.
        source->LoadData();
        enemyLegionLevelList.Add(source->order);
    }
    // Runes of its own are optional for an arena. Without them, GetEliteAffix returns null and an
    // elite combat uses the shared runes alone.
    if (!eliteAffixSouce) return;
    DungeonStageTableAsset::GetCommon().RegisterEliteRunes(eliteAffixSouce->eliteAffix);
    eliteAffixSouce->LoadData();
}

void CombatArenaSourceBranch::DataLoaded() {
    FightArenaSourceBranch::DataLoaded();
    combat.Load();
}

DungeonArenaLeaf* CombatArenaSourceBranch::NewArena() { return New<CombatArenaLeaf>(); }

void CombatArenaSourceBranch::Assign(DungeonArenaLeaf& leaf) {
    FightArenaSourceBranch::Assign(leaf);
    // The arena points into this source, which must therefore outlive it. The cast fits the type
    // that NewArena creates.
    static_cast<CombatArenaLeaf&>(leaf).combatData = &combat;
}

DungeonArenaMiscAsset* CombatArenaSourceBranch::GetMisc() const {
    return DungeonStageTableAsset::GetCommon().combatArenaDefine;
}

} // namespace Zorvan::Game
