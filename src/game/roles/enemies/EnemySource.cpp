/*
 * Loads the parts of an enemy variant along with it, tests its field of view and finds its
 * strength settings. Empty skill slots are allowed and skipped.
 */
#include "game/roles/enemies/EnemySource.h"

#include "engine/core/Describe.h"
#include "framework/basics/AngleBetween.h"
#include "game/roles/enemies/EnemyIntellect.h"
#include "game/stats/RoleStatistic.h"

namespace Zorvan::Game {

ZORVAN_REGISTER(BossSourceChunk, SixFireCoreSourceChunk);
ZORVAN_RECORD(EnemySightDefine, _range, angle);
ZORVAN_FIELDS(EnemySourceBranch, enemy);
ZORVAN_FIELDS(EnemySourceChunk, enemySource, _intellect, _sight, attacker, skills);

bool EnemySightDefine::Sees(Vec2 aim, Vec2 offset) const {
    // Comparing squares saves a root. With the defaults, a point must be nearer than 8 units and
    // less than 120 degrees to either side of `aim`.
    return LengthSquared(offset) < _range * _range && AngleBetween(aim, offset) < angle / 2;
}

void EnemySourceChunk::DataLoaded() {
    BattleRoleSourceChunk::DataLoaded();
    if (enemySource) enemySource->LoadData();
    attacker->LoadData();
    for (EnemyWandSourceBranch* skill : skills)
        if (skill) skill->LoadData();
}

const FEnemyStatisticDefine* EnemySourceChunk::GetStatistic() const {
    const auto* statistic = Cast<EnemyRoleStatisticSourceBranch>(_statistic);
    return statistic ? statistic->_enemy : nullptr;
}

} // namespace Zorvan::Game
