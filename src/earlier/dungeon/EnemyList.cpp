/*
 * Filters, stuns and kills the enemies of a list passed in by the caller, and finds the enemy that
 * a damage record hit.
 */
#include "earlier/dungeon/EnemyList.h"

#include "earlier/bodies/MonsterProxySkill.h"
#include "earlier/damage/Damage.h"
#include "earlier/monsters/Enemy.h"

namespace Zorvan::Game::Earlier {

std::vector<Enemy*> EnemyList::GetLiving(const std::vector<Ptr<Enemy>>& enemies) {
    std::vector<Enemy*> living;
    for (Enemy* enemy : enemies)
        if (enemy && enemy->alive) living.push_back(enemy);
    return living;
}

void EnemyList::Stun(std::vector<Ptr<Enemy>> enemies) {
    for (const Enemy* enemy : enemies)
        if (enemy) enemy->GetProxy()->ManualStun();
}

// Takes a copy of the list, because a death can run listeners that erase the enemy from the
// caller's own list while this loop is still going.
void EnemyList::Kill(std::vector<Ptr<Enemy>> enemies) {
    for (const Enemy* enemy : enemies) {
        if (!enemy) continue;
        enemy->GetProxy()->Dead(*MakeRef<Damage>());
        // An enemy that hasn't appeared yet plays no death animation, so nothing else would destroy it.
        if (!enemy->GetNode().IsActive()) enemy->GetNode().Destroy();
    }
}

// Null if there is no record, if it has no target, or if the target's owner isn't an Enemy.
Enemy* EnemyList::GetVictim(const Damage* damage) {
    return damage && damage->target ? Cast<Enemy>(damage->target->GetOwner()) : nullptr;
}

} // namespace Zorvan::Game::Earlier
