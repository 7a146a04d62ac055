#pragma once

#include "game/dungeon/directors/EnemyDirector.h"
#include "game/roles/enemies/Enemy.h"

namespace Zorvan::Game {

/// Calls `visit` with each enemy except for the given role.
template<class Visit> void ForEachOtherEnemy(const CommonRoleBranch* except, Visit&& visit) {
    const EnemyDirectorLeaf* director = EnemyDirectorLeaf::Get();
    if (!director) return;
    for (const EnemyPawnChunk* pawn : director->GetEnemyPawns())
        if (EnemyBranch* enemy = pawn ? pawn->GetEnemyObject() : nullptr; enemy && enemy != except) visit(*enemy);
}

/// Returns the living enemy whose pivot is nearest to a node, except for the given role. Returns null if there is none.
EnemyBranch* FindNearestEnemy(const Node& from, const CommonRoleBranch* except);

} // namespace Zorvan::Game
