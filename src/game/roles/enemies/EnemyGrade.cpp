/*
 * Sorts the variants of one kind of enemy into groups, where the position of a group is its grade.
 * Load fills the groups, and until then GetSources finds nothing. GetSource and CanSummon both go
 * through GetSources, so the check covers the same group from which the random draw is made.
 */
#include "game/roles/enemies/EnemyGrade.h"

#include <algorithm>

#include "engine/core/Describe.h"
#include "game/roles/enemies/Enemy.h"
#include "game/roles/enemies/EnemySource.h"
#include "game/stats/RoleStatistic.h"

namespace Zorvan::Game {

ZORVAN_RECORD(FEnemyGradeData, enemyClass, gradeSources);
ZORVAN_DESCRIBE(EnemyGradeAsset) {
    ZORVAN_OPTIONAL(grade);
    type.Main("grade");
}

void FEnemyGradeData::Load() {
    // Drops the old groups, so that a second Load does not list variants twice.
    gradeSourceGroupList.assign(1, {});
    if (enemyClass) enemyClass->LoadData();
    for (EnemySourceChunk* source : gradeSources) {
        if (!source) continue;
        const FEnemyStatisticDefine* statistic = source->GetStatistic();
        // A negative grade would turn into a huge index, so it counts as 0, as does a missing
        // statistic.
        const auto grade = static_cast<std::size_t>(statistic ? std::max(statistic->grade, 0) : 0);
        if (grade >= gradeSourceGroupList.size()) gradeSourceGroupList.resize(grade + 1);
        gradeSourceGroupList[grade].push_back(source);
        source->LoadData();
    }
}

const FEnemyGradeData::Sources* FEnemyGradeData::GetSources(int grade) const {
    // With variants of grades 0 and 3 only, grade 5 gives group 3 and grade 2 gives group 0. A
    // negative grade skips the loop.
    for (int i = std::min(grade, static_cast<int>(gradeSourceGroupList.size()) - 1); i >= 0; --i)
        if (const Sources& group = gradeSourceGroupList[static_cast<std::size_t>(i)]; !group.empty()) return &group;
    return nullptr;
}

EnemySourceChunk* FEnemyGradeData::GetSource(int grade) const {
    const Sources* group = GetSources(grade);
    return group ? CollectionExtention::RandomElement(*group).Get() : nullptr;
}

bool FEnemyGradeData::CanSummon(int grade) const {
    if (!enemyClass || !enemyClass->GetNode().IsActive()) return false; // inactive if loading has failed
    const auto isWhole = [](const EnemySourceChunk* source) { return source && source->GetStatistic(); };
    const Sources* sources = GetSources(grade);
    // Without any group, the template's own source decides.
    return sources ? std::ranges::all_of(*sources, isWhole) : isWhole(enemyClass->GetEnemySource());
}

void EnemyGradeAsset::DataLoaded() {
    DataAsset::DataLoaded();
    grade.Load();
}

} // namespace Zorvan::Game
