#pragma once

#include <vector>

#include "game/emitters/RoleSlotMuzzle.h"

namespace Zorvan::Game {

class EnemyBranch;

/// For shots that are fired when an enemy is hit: points them at another enemy, which is picked at random.
class RandomEnemyMuzzleLeaf : public SlottedMuzzle<MuzzleLeaf> {
    ZORVAN_CLASS(RandomEnemyMuzzleLeaf, SlottedMuzzle<MuzzleLeaf>)
public:
    Quat CalculateRotation(const FTransform& pivot, Node* attachSlot, Vec3 position, float band, float width,
                           FProbe* probe) override;

private:
    std::vector<EnemyBranch*> nextRoleList;
};

/// Creates muzzles that aim at a random enemy.
class RandomEnemyMuzzleSourceBranch : public RoleSlotMuzzleSource<RandomEnemyMuzzleLeaf> {
    ZORVAN_CLASS(RandomEnemyMuzzleSourceBranch, RoleSlotMuzzleSource<RandomEnemyMuzzleLeaf>)
};

} // namespace Zorvan::Game
