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

/// The main behaviour of an enemy: it lets the enemy's mind run from its start until it finishes.
class EnemyBehaviorLeaf : public BattleRoleBehaviorLeaf {
    ZORVAN_CLASS(EnemyBehaviorLeaf, BattleRoleBehaviorLeaf)
public:
    void Construct() override;
    void Init(FProbe* probe = nullptr) override;
    void Update(float deltaTime, FProbe* probe) override;
    void Started(FProbe* probe) override;
    void Finished(FProbe* probe) override;
    /// No enemy is thrown across a gap.
    int GetDashLayerMask() const override { return GapLayer | ObstacleLayers; }

    EnemyIntellectLeaf* GetIntellect() const { return intellectPointer; }
    EnemyBranch* GetEnemyBranch() const;
    EnemyLeaf* GetEnemy() const;

private:
    EnemyIntellectLeaf* intellectPointer = nullptr;
};

/// What a hit does to an enemy. One that breaks its poise also interrupts it and throws it back.
class EnemySurviveBehaviorLeaf : public BattleSurviveBehaviorLeaf {
    ZORVAN_CLASS(EnemySurviveBehaviorLeaf, BattleSurviveBehaviorLeaf)
public:
    EnemySurviveBehaviorLeaf();

    void Construct() override;
    void Hurt(FAmmoTargetProbeContext* context) override;

    /// The way out of the mind's present state that such a hit opens, when there is one.
    HurtIntellectTransit* hurtTransitLeaf = nullptr;

private:
    BattleKnockBackLeaf* knockBackLeaf;

    void BreakPoise(EnemyBranch& enemy, float knockBack, FProbe* probe);
};

/// The wands of an enemy by their index: 0 is its basic attack, its skills follow.
class EnemyFightBehaviorLeaf : public FightBehaviorLeaf {
    ZORVAN_CLASS(EnemyFightBehaviorLeaf, FightBehaviorLeaf)
public:
    EnemyFightBehaviorLeaf();

    void Construct() override;
    void Clear(FProbe* probe = nullptr) override;
    void InitAbilities(FProbe* probe);

    void StartAttack(FProbe* probe) override;
    /// A probe that names no wand stops all of them.
    void StopAttack(FProbe* probe) override;
    bool IsAttacking(FProbe* probe) override;

    EnemyWandLeaf* GetWand(FProbe* probe) const;
    EnemyWandLeaf* GetAttacker() const { return attackerLeaf; }
    EnemyBranch* GetEnemy() const;

    /// Makes a wand ready for whoever is to use it; a turret has no role.
    static void ConstructWand(EnemyWandLeaf* wand, FEnemyWandData* data, ObjectBase* owner, RoleBranch* role);

private:
    EnemyWandLeaf* attackerLeaf;
    std::vector<EnemyWandLeaf*> skillWandList;
};

/// An enemy has one target, the hero, and sees it within a cone around its aim.
class EnemyAimBehaviorLeaf : public AimBehaviorLeaf {
    ZORVAN_CLASS(EnemyAimBehaviorLeaf, AimBehaviorLeaf)
public:
    void Update(float deltaTime, FProbe* probe) override;
    void PreUpdateAim();

    Vec2 GetInputDirection() const override { return aimDirectionVector; }
    void SetInputDirection(Vec2 value) override { aimDirectionVector = value; }
    /// Seen or not, alive or not.
    CommonRoleBranch* GetTarget() const override;
    bool IsTargetInSight() const { return targetInSight; }

private:
    Ptr<HeroBranch> aimHeroTargetBranch;
    bool targetInSight = false;
};

} // namespace Zorvan::Game
