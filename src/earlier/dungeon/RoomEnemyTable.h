#pragma once

#include <vector>

#include "earlier/Forward.h"
#include "engine/core/Object.h"
#include "framework/basics/RandRange.h"

namespace Zorvan::Game::Earlier {

/// One kind of enemy, and how many enemies of this kind are in a batch. If `stock` is below 1, this kind fills the rest
/// of the batch.
struct EnemyGenerateStock {
    Ptr<Enemy> enemy;
    RandInt stock;

    static void Describe(RecordBuilder<EnemyGenerateStock>& record);
};

/// Returns the enemy templates of one batch in random order. An entry whose stock is below 1 fills the batch up to
/// `total` enemies. Without such an entry, the batch may be smaller.
std::vector<Ptr<Enemy>> BuildEnemyBatch(const std::vector<EnemyGenerateStock>& stocks, int total);

/// A mix of enemies. A fight spawns the mix in batches, one after another.
class RoomEnemyGroup : public Asset {
    ZORVAN_CLASS(RoomEnemyGroup, Asset)
public:
    std::vector<EnemyGenerateStock> enemies;
    int prior = 100;     ///< Weight of this group when one is picked at random.
    RandInt total = 100; ///< How many enemies a batch has.
};

/// The enemy groups that a room may use. Each fight uses one of them.
class RoomEnemyTable : public Asset {
    ZORVAN_CLASS(RoomEnemyTable, Asset)
public:
    /// Returns a random group, picked by weight, or null if there is none.
    RoomEnemyGroup* GetEnemyGroup() const;

private:
    std::vector<Ptr<RoomEnemyGroup>> _enemyGroups;
};

} // namespace Zorvan::Game::Earlier
