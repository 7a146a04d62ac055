/*
 * Decides which enemy a fight sends next and changes the mix of enemies as the battle timer
 * advances. An order entry picks a legion asset, and the asset creates the leaf that runs during
 * the fight. Init loads the first mix, and Update replaces it when a task is due. Generate draws a
 * grade and spawns an enemy from it, while Remove gives the weight back. All of them work on the
 * stacks in enemyDepotList.
 */
#include "game/dungeon/legions/EnemyLegion.h"

#include <algorithm>

#include "engine/core/Describe.h"
#include "engine/core/Log.h"
#include "framework/basics/CollectionExtention.h"
#include "game/dungeon/arenas/BattleTimer.h"
#include "game/dungeon/arenas/DungeonArena.h"
#include "game/dungeon/directors/EnemyDirector.h"
#include "game/dungeon/rooms/RoomSlotMuzzle.h"
#include "game/dungeon/stages/DungeonStage.h"
#include "game/dungeon/stages/StageTable.h"
#include "game/roles/enemies/Enemy.h"
#include "game/roles/enemies/EnemyGrade.h"

namespace Zorvan::Game {

ZORVAN_RECORD(FEnemyLegionDepotData, enemy, count);
ZORVAN_RECORD(FEnemyLegionTaskData, progress, depots, slot);
ZORVAN_RECORD(FEnemyLegionData, depots, tasks);
ZORVAN_DESCRIBE(EnemyLegionSourceAsset) {
    ZORVAN_OPTIONAL(legion);
    type.Main("legion");
}
ZORVAN_RECORD(FCombatArenaEnemyLegionPrior, source, prior);
ZORVAN_RECORD(FEnemyOrderData, stageLevel, arenaLevel, legions);
ZORVAN_DESCRIBE(EnemyOrderSourceBranch) {
    ZORVAN_OPTIONAL(order);
    type.Main("order");
}

void EnemyLegionLeaf::SetArena(DungeonArenaLeaf* value) {
    thisArena = value;
    SetObject(value->GetObject());
}

void EnemyLegionLeaf::Init(FProbe* probe) {
    SkillLeaf::Init(probe);
    ChangeDepots(thisData->depots);
    taskIndex = 0;
}

void EnemyLegionLeaf::ChangeDepots(const std::vector<FEnemyLegionDepotData>& depots) {
    // Moves the old list out first, because its remaining stacks are still needed below.
    const std::vector<FEnemyLegionDepotObject> previous = std::exchange(enemyDepotList, {});
    enemyTotalSupply = 0;
    for (const FEnemyLegionDepotData& depot : depots) {
        if (!depot.enemy) continue;
        enemyDepotList.push_back({depot});
        enemyTotalSupply += static_cast<float>(depot.count);
    }
    // Stops before the division by the total. The list stays empty, so RandGrade returns null and
    // Generate spawns nothing until a later task brings enemies.
    if (enemyTotalSupply <= 0) {
        enemyDepotList.clear();
        return Log::Warning("A legion of ", thisArena->GetData()->sourceBranch->mazeName, " has no enemies to send.");
    }
    const float share = EnemyDirectorLeaf::Get()->GetEnemySupplyMax() / enemyTotalSupply;
    for (FEnemyLegionDepotObject& depot : enemyDepotList) {
        // With a budget of 12 and counts of 3 and 1, the share is 12 / 4 = 3 and the stacks become
        // 9 and 3.
        depot.stack = share * static_cast<float>(depot.data.count);
        const auto before =
            std::ranges::find_if(previous, [&](const auto& old) { return old.data.enemy == depot.data.enemy; });
        // A new stack of 9 with 5 left from before becomes 4. A new stack of 3 would go below zero
        // and is held at 0.
        if (before != previous.end()) depot.stack = std::max(depot.stack - before->stack, 0.0f);
    }
}

void EnemyLegionLeaf::Update(float deltaTime, FProbe* probe) {
    SkillLeaf::Update(deltaTime, probe);
    const BattleTimerLeaf* timer = thisArena->GetBattleTimer();
    if (!timer || taskIndex >= thisData->tasks.size()) return;
    const FEnemyLegionTaskData& task = thisData->tasks[taskIndex];
    // Only the next task is checked, so tasks must be sorted by progress. With a duration of 60, a
    // progress of 0.5 takes effect once the timer passes 30. If several tasks are due, each Update
    // applies one.
    if (timer->timeValue <= task.progress * timer->durationValue) return;
    ChangeDepots(task.depots);
    ++taskIndex;
}

FEnemyGradeData* EnemyLegionLeaf::RandGrade() {
    if (enemyDepotList.empty()) return nullptr;
    const int index =
        CollectionExtention::RandomElementAt(enemyDepotList, [](const auto& depot) { return depot.stack; });
    // A negative index falls back to the first kind, so a list that is not empty always yields a
    // grade.
    FEnemyLegionDepotObject& depot = enemyDepotList[static_cast<std::size_t>(std::max(index, 0))];
    depot.stack = std::max(depot.stack - 1, 0.0f);
    // The grade lives in the asset, not in the list, so the pointer outlasts a call of
    // ChangeDepots.
    return &depot.data.enemy->grade;
}

void EnemyLegionLeaf::Generate(DungeonStageLeaf* stage, FProbe* probe) {
    const FEnemyGradeData* grade = RandGrade();
    if (!grade) return;
    const float rank = DungeonStageTableAsset::Get()->GetEnemyGeneration(*stage).enemyRank;
    const EnemyPawnChunk* enemy =
        EnemyDirectorLeaf::Get()->SpawnEnemy(thisArena, grade, stage->GetStageLevel(), rank, probe);
    if (enemy) enemy->GetEnemy()->gradeData = grade;
}

void EnemyLegionLeaf::Remove(const FEnemyGradeData* grade) {
    // Compares addresses, so a copy of a grade would not match. Grades whose kind a task has since
    // replaced are ignored.
    const auto depot =
        std::ranges::find_if(enemyDepotList, [&](const auto& each) { return &each.data.enemy->grade == grade; });
    if (depot != enemyDepotList.end()) depot->stack += 1;
}

void EnemyLegionSourceAsset::DataLoaded() {
    DataAsset::DataLoaded();
    auto load = [](const std::vector<FEnemyLegionDepotData>& depots) {
        for (const FEnemyLegionDepotData& depot : depots)
            if (depot.enemy) depot.enemy->LoadData();
    };
    load(legion.depots);
    // Loads the enemies of later tasks too, before Update switches to them.
    for (const FEnemyLegionTaskData& task : legion.tasks) load(task.depots);
}

EnemyLegionLeaf* EnemyLegionSourceAsset::CreateLegion(DungeonArenaLeaf* arena, FProbe*) {
    auto* leaf = NewOwned<EnemyLegionLeaf>(arena);
    leaf->SetArena(arena);
    // Init and Update read the data and the arena, so both are set before the leaf is handed out.
    // Init is left to the caller.
    leaf->thisData = &legion;
    leaf->Construct();
    return leaf;
}

EnemyLegionSourceAsset* FEnemyOrderData::RandLegion() const {
    // Entries without a source take part in the draw too, so the result can be null.
    return CollectionExtention::RandomElement(legions, [](const auto& legion) { return legion.prior; }).source;
}

void EnemyOrderSourceBranch::DataLoaded() {
    SkillSourceBranch::DataLoaded();
    for (const FCombatArenaEnemyLegionPrior& legion : order.legions)
        if (legion.source) legion.source->LoadData();
}

} // namespace Zorvan::Game
