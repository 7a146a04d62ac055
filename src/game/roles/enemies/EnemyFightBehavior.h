#pragma once

#include <vector>

#include "game/roles/FightBehavior.h"

namespace Zorvan::Game {

class EnemyBranch;
class EnemyWandLeaf;
class FEnemyWandData;

/// Owns the wands of an enemy. The probe of a call contains the index of a wand: 0 is the basic attack, and the skills
/// begin at 1.
class EnemyFightBehaviorLeaf : public FightBehaviorLeaf {
    ZORVAN_CLASS(EnemyFightBehaviorLeaf, FightBehaviorLeaf)
public:
    EnemyFightBehaviorLeaf();

    void Construct() override;
    void Clear(FProbe* probe = nullptr) override;
    void InitAbilities(FProbe* probe);

    void StartAttack(FProbe* probe) override;
    /// Stops the attack with the wand whose index the probe contains. Stops all attacks if the probe is null or
    /// contains no valid index.
    void StopAttack(FProbe* probe) override;
    bool IsAttacking(FProbe* probe) override;

    EnemyWandLeaf* GetWand(FProbe* probe) const;
    EnemyWandLeaf* GetAttacker() const { return attackerLeaf; }
    EnemyBranch* GetEnemy() const;

    /// Constructs a wand that belongs to `owner`. `role` is null for a turret.
    static void ConstructWand(EnemyWandLeaf* wand, FEnemyWandData* data, ObjectBase* owner, RoleBranch* role);

private:
    EnemyWandLeaf* attackerLeaf;
    std::vector<EnemyWandLeaf*> skillWandList;
};

} // namespace Zorvan::Game
