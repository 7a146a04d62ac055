#pragma once

#include <vector>

#include "earlier/Forward.h"
#include "engine/core/Object.h"
#include "framework/basics/RandRange.h"

namespace Zorvan::Game::Earlier {

/// How many of one enemy a batch holds. With a count below 1 the enemy fills the batch up to its total.
struct EnemyGenerateStock {
    Ptr<Enemy> enemy;
    RandInt stock;

    static void Describe(RecordBuilder<EnemyGenerateStock>& record);
};

/// Returns the templates of one batch in a random order. Without a filler the batch stays below its total.
std::vector<Ptr<Enemy>> BuildEnemyBatch(const std::vector<EnemyGenerateStock>& stocks, int total);

/// One mixture of enemies, which a fight spawns batch after batch.
class RoomEnemyGroup : public Asset {
    ZORVAN_CLASS(RoomEnemyGroup, Asset)
public:
    std::vector<EnemyGenerateStock> enemies;
    int prior = 100;
    RandInt total = 100; ///< The size of a batch.
};

/// The mixtures of enemies of which a fight gets one.
class RoomEnemyTable : public Asset {
    ZORVAN_CLASS(RoomEnemyTable, Asset)
public:
    /// Picks a group by weight; returns null when there is none.
    RoomEnemyGroup* GetEnemyGroup() const;

private:
    std::vector<Ptr<RoomEnemyGroup>> _enemyGroups;
};

} // namespace Zorvan::Game::Earlier
