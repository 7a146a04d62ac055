#pragma once

#include <vector>

#include "game/roles/FightBehavior.h"

namespace Zorvan::Game {

class EnemyBranch;
class EnemyWandLeaf;
class FEnemyWandData;

/// Holds the wands of an enemy. Their index is 0 for the basic attack, and counts from 1 for the skills.
class EnemyFightBehaviorLeaf : public FightBehaviorLeaf {
    ZORVAN_CLASS(EnemyFightBehaviorLeaf, FightBehaviorLeaf)
public:
    EnemyFightBehaviorLeaf();

    void Construct() override;
    void Clear(FProbe* probe = nullptr) override;
    void InitAbilities(FProbe* probe);

    void StartAttack(FProbe* probe) override;
    /// Stops the wand that the probe names, or all wands when it names none.
    void StopAttack(FProbe* probe) override;
    bool IsAttacking(FProbe* probe) override;

    EnemyWandLeaf* GetWand(FProbe* probe) const;
    EnemyWandLeaf* GetAttacker() const { return attackerLeaf; }
    EnemyBranch* GetEnemy() const;

    /// Constructs a wand for its owner. The role is null for a turret.
    static void ConstructWand(EnemyWandLeaf* wand, FEnemyWandData* data, ObjectBase* owner, RoleBranch* role);

private:
    EnemyWandLeaf* attackerLeaf;
    std::vector<EnemyWandLeaf*> skillWandList;
};

} // namespace Zorvan::Game
