#pragma once

#include "game/roles/RoleBehavior.h"

namespace Zorvan::Game {

class EnemyBranch;
class EnemyIntellectLeaf;
class EnemyLeaf;

/// The main behaviour of an enemy. It runs the enemy's artificial intelligence from its start until its death.
class EnemyBehaviorLeaf : public BattleRoleBehaviorLeaf {
    ZORVAN_CLASS(EnemyBehaviorLeaf, BattleRoleBehaviorLeaf)
public:
    void Construct() override;
    void Init(FProbe* probe = nullptr) override;
    void Update(float deltaTime, FProbe* probe) override;
    void Started(FProbe* probe) override;
    void Finished(FProbe* probe) override;
    /// Returns the physics layers that stop an enemy while it dashes or is thrown back. Unlike other roles, an enemy is
    /// also stopped by gaps in the floor.
    int GetDashLayerMask() const override { return GapLayer | ObstacleLayers; }

    EnemyIntellectLeaf* GetIntellect() const { return intellectPointer; }
    EnemyBranch* GetEnemyBranch() const;
    EnemyLeaf* GetEnemy() const;

private:
    EnemyIntellectLeaf* intellectPointer = nullptr;
};

} // namespace Zorvan::Game
