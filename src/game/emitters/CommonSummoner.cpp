/*
 * Copies the summoner's rankValue into the state of a spawned enemy, once the base class has built
 * the entity.
 */
#include "game/emitters/CommonSummoner.h"

#include "game/roles/enemies/Enemy.h"

namespace Zorvan::Game {

void EnemySummonerLeaf::BuildEntity(SkillBranch* component, FProbe* probe) {
    CommonSummonerLeaf::BuildEntity(component, probe);
    if (auto* enemy = Cast<EnemyBranch>(component)) enemy->GetEnemyState()->rankValue = rankValue;
}

} // namespace Zorvan::Game
