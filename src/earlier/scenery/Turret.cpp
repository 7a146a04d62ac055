/*
 * Registers two turret components, of which the enemy one has a single field.
 */
#include "earlier/scenery/Turret.h"

#include "earlier/groups/MonsterSkill.h"
#include "engine/core/Describe.h"

namespace Zorvan::Game::Earlier {

ZORVAN_REGISTER(Turret);
ZORVAN_FIELDS(EnemyTurret, _monsterSkill);

} // namespace Zorvan::Game::Earlier
