#pragma once

#include <vector>

#include "game/roles/SurviveBehavior.h"

namespace Zorvan::Game {

class BattleKnockBackLeaf;
class EnemyBranch;
class EnemyIntellectLeaf;
class EnemyLeaf;
class EnemyWandLeaf;
class HeroBranch;
class HurtIntellectTransit;
class FEnemyWandData;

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

/// Takes the hits on an enemy. A heavy hit also interrupts the enemy and throws it back.
class EnemySurviveBehaviorLeaf : public BattleSurviveBehaviorLeaf {
    ZORVAN_CLASS(EnemySurviveBehaviorLeaf, BattleSurviveBehaviorLeaf)
public:
    /// The transit that a heavy hit opens from the present state of the enemy's mind. May be null.
    HurtIntellectTransit* hurtTransitLeaf = nullptr;

    EnemySurviveBehaviorLeaf();

    void Construct() override;
    void Hurt(FAmmoTargetProbeContext* context) override;

private:
    BattleKnockBackLeaf* knockBackLeaf;

    void BreakPoise(EnemyBranch& enemy, float knockBack, FProbe* probe);
};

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

/// Aims at the hero, whom an enemy sees within a cone around its aim.
class EnemyAimBehaviorLeaf : public AimBehaviorLeaf {
    ZORVAN_CLASS(EnemyAimBehaviorLeaf, AimBehaviorLeaf)
public:
    void Update(float deltaTime, FProbe* probe) override;
    void PreUpdateAim();

    Vec2 GetInputDirection() const override { return aimDirectionVector; }
    void SetInputDirection(Vec2 value) override { aimDirectionVector = value; }
    /// Returns the hero, whether the enemy sees it or not, and whether it is alive or not.
    CommonRoleBranch* GetTarget() const override;
    bool IsTargetInSight() const { return targetInSight; }

private:
    Ptr<HeroBranch> aimHeroTargetBranch;
    bool targetInSight = false;
};

} // namespace Zorvan::Game
