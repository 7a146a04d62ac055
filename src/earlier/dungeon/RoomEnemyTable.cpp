/*
 * Turns stock entries into a shuffled batch of enemy templates, and picks a group of such entries
 * by weight.
 */
#include "earlier/dungeon/RoomEnemyTable.h"

#include "earlier/monsters/Enemy.h"
#include "engine/core/Describe.h"
#include "engine/core/Log.h"
#include "framework/basics/CollectionExtention.h"

namespace Zorvan::Game::Earlier {

ZORVAN_RECORD(EnemyGenerateStock, enemy, stock);
ZORVAN_FIELDS(RoomEnemyGroup, enemies, prior, total);
ZORVAN_DESCRIBE(RoomEnemyTable) { ZORVAN_REQUIRED(_enemyGroups); }

std::vector<Ptr<Enemy>> BuildEnemyBatch(const std::vector<EnemyGenerateStock>& stocks, int total) {
    std::vector<Ptr<Enemy>> batch;
    Ptr<Enemy> filler;
    // If several entries roll below 1, the last of them becomes the filler.
    for (const EnemyGenerateStock& stock : stocks) {
        if (const int count = stock.stock.Get(); count < 1)
            filler = stock.enemy;
        else
            CollectionExtention::AddN(batch, stock.enemy, count);
    }
    // With a total of 10 and stocks of 3, 2 and 0, the filler is added 10 - 5 = 5 times. A null
    // filler goes in as null entries, which are erased below.
    CollectionExtention::AddN(batch, filler, total - static_cast<int>(batch.size()));
    // An empty batch is rebuilt in every frame, so a warning about it would flood the log.
    if (const auto dropped = std::erase(batch, nullptr); dropped > 0 && !batch.empty())
        Log::Warning("A batch of enemies is ", dropped, " short, for want of a template or a filler");
    CollectionExtention::Shuffle(batch);
    return batch;
}

RoomEnemyGroup* RoomEnemyTable::GetEnemyGroup() const {
    // A null entry has a weight of 0.
    return CollectionExtention::RandomElement(_enemyGroups,
                                              [](const RoomEnemyGroup* group) { return group ? group->prior : 0; });
}

} // namespace Zorvan::Game::Earlier
