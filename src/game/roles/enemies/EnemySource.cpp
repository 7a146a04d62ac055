#include "game/roles/enemies/EnemySource.h"

#include "engine/core/Describe.h"
#include "game/roles/enemies/EnemyIntellect.h"
#include "game/stats/Statistic.h"

namespace Zorvan::Game {

ZORVAN_REGISTER(BossSourceChunk, SixFireCoreSourceChunk);
ZORVAN_RECORD(EnemySightDefine, _range, angle);
ZORVAN_FIELDS(EnemySourceBranch, enemy);
ZORVAN_FIELDS(EnemySourceChunk, enemySource, _intellect, _sight, attacker, skills);

bool EnemySightDefine::Sees(Vec2 aim, Vec2 offset) const {
    const float squared = LengthSquared(offset);
    if (squared >= _range * _range) return false;
    const float lengths = std::sqrt(LengthSquared(aim) * squared);
    const float degrees =
        lengths < 1e-15f ? 0 : std::acos(std::clamp(Dot(aim, offset) / lengths, -1.0f, 1.0f)) * DegreesPerRadian;
    return degrees < angle / 2;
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
    return statistic ? statistic->GetEnemy() : nullptr;
}

} // namespace Zorvan::Game
