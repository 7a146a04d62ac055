#include "earlier/monsters/Enemy.h"

#include "earlier/bodies/ProxySkill.h"
#include "earlier/dungeon/BattleGameMode.h"
#include "engine/core/Describe.h"
#include "engine/physics/Body.h"

namespace Zorvan::Game::Earlier {

ZORVAN_FIELDS(Enemy, supply);

void Enemy::OnFrame() {
    Monster::OnFrame();
    if (rigidbody && proxySkill && proxySkill->IsAttacking()) rigidbody->velocity = Vec2(0);
}

void Enemy::Kill() {
    Monster::Kill();
    // Whoever counts the enemies hears of an end through the same event as of a birth.
    if (BattleGameMode* mode = BattleGameMode::GetMain()) mode->InvokeEnemyBorn(this);
}

} // namespace Zorvan::Game::Earlier
