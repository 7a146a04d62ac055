#include "earlier/monsters/Enemy.h"

#include "earlier/bodies/ProxySkill.h"
#include "earlier/dungeon/BattleGameMode.h"
#include "engine/core/Describe.h"
#include "engine/physics/Body.h"

namespace Zorvan::Game::Earlier {

ZORVAN_FIELDS(Enemy, supply);

void Enemy::OnFrame() {
    Monster::OnFrame();
    if (rigidbody && proxySkill->IsAttacking()) rigidbody->velocity = Vec2(0);
}

void Enemy::Kill() {
    Monster::Kill();
    // The event for births is also raised for deaths, so that its listeners count the enemies again.
    if (BattleGameMode* mode = BattleGameMode::GetMain()) mode->InvokeEnemyBorn(this);
}

} // namespace Zorvan::Game::Earlier
