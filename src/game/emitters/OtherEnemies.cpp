/*
 * Finds the living enemy nearest to a node by comparing squared distances, which rank enemies just
 * as real distances do.
 */
#include "game/emitters/OtherEnemies.h"

#include <limits>

namespace Zorvan::Game {

EnemyBranch* FindNearestEnemy(const Node& from, const CommonRoleBranch* except) {
    const Vec2 position = from.GetPosition();
    EnemyBranch* nearest = nullptr;
    float least = std::numeric_limits<float>::infinity();
    ForEachOtherEnemy(except, [&](EnemyBranch& enemy) {
        const float distance = LengthSquared(enemy.GetPivotPosition() - position);
        // On a tie, the enemy visited first stays.
        if (distance >= least || !enemy.IsAlive()) return;
        least = distance;
        nearest = &enemy;
    });
    return nearest;
}

} // namespace Zorvan::Game
