#pragma once

#include <vector>

#include "game/emitters/RoleSlotMuzzle.h"

namespace Zorvan::Game {

class EnemyBranch;

/// Points the shots at a random enemy, but never at the one that was hit.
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
