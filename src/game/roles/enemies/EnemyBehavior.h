#pragma once

#include "game/roles/RoleBehavior.h"

namespace Zorvan::Game {

class EnemyBranch;
class EnemyIntellectLeaf;
class EnemyLeaf;

/// The main behaviour of an enemy. It lets the enemy's mind run from its start until it finishes.
class EnemyBehaviorLeaf : public BattleRoleBehaviorLeaf {
    ZORVAN_CLASS(EnemyBehaviorLeaf, BattleRoleBehaviorLeaf)
public:
    void Construct() override;
    void Init(FProbe* probe = nullptr) override;
    void Update(float deltaTime, FProbe* probe) override;
    void Started(FProbe* probe) override;
    void Finished(FProbe* probe) override;
    /// Returns the layers that stop an enemy which is thrown back. Unlike a dash, that never leads across a gap in the
    /// floor.
    int GetDashLayerMask() const override { return GapLayer | ObstacleLayers; }

    EnemyIntellectLeaf* GetIntellect() const { return intellectPointer; }
    EnemyBranch* GetEnemyBranch() const;
    EnemyLeaf* GetEnemy() const;

private:
    EnemyIntellectLeaf* intellectPointer = nullptr;
};

} // namespace Zorvan::Game
