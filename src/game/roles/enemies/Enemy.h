#pragma once

#include "game/roles/BattleRole.h"
#include "game/roles/CommonPawn.h"
#include "game/roles/enemies/EnemyAimBehavior.h"
#include "game/roles/enemies/EnemyBehavior.h"
#include "game/roles/enemies/EnemyFightBehavior.h"
#include "game/roles/enemies/EnemyGrade.h"
#include "game/roles/enemies/EnemyState.h"
#include "game/roles/enemies/EnemySurviveBehavior.h"

namespace Zorvan::Game {

/// An enemy: a beast or a boss.
class EnemyLeaf : public BattleRoleLeaf {
    ZORVAN_CLASS(EnemyLeaf, BattleRoleLeaf)
public:
    /// The kind of enemy from which this enemy's variant was picked. May be null.
    const FEnemyGradeData* gradeData = nullptr;

    EnemyLeaf();

    void Construct() override;
    void Clear(FProbe* probe = nullptr) override;
    void Spawned(FProbe* probe) override;
    /// Starts the enemy's death. Notifies the listeners before the enemy's buffs stop. Does nothing if the enemy is
    /// already dying.
    void Finish(FProbe* probe) override;
    void Dead(FProbe* probe) override;
    /// Gives the player the stones for killing this enemy.
    void DropPrecious(FProbe* probe = nullptr);

    FFlipbookEffectPlayerLeaf* GetBornEffectPlayer() const override;
    FFlipbookEffectPlayerLeaf* GetDeadEffectPlayer() const override;

    EnemyRoleStateLeaf* GetEnemyState() const { return enemyRoleStateLeaf; }
    EnemyBehaviorLeaf* GetEnemyBehavior() const { return enemyBehaviorLeaf; }
    EnemySurviveBehaviorLeaf* GetEnemySurvive() const { return enemySurviveBehaviorLeaf; }
    EnemyFightBehaviorLeaf* GetEnemyFight() const { return enemyFightBehaviorLeaf; }
    EnemyAimBehaviorLeaf* GetEnemyAim() const { return static_cast<EnemyAimBehaviorLeaf*>(GetAim()); }
    EnemyPawnChunk* GetEnemyPawn() const;
    EnemyBranch* GetEnemyObject() const;

private:
    EnemyRoleStateLeaf* enemyRoleStateLeaf = New<EnemyRoleStateLeaf>();
    EnemyBehaviorLeaf* enemyBehaviorLeaf = New<EnemyBehaviorLeaf>();
    EnemySurviveBehaviorLeaf* enemySurviveBehaviorLeaf = New<EnemySurviveBehaviorLeaf>();
    EnemyFightBehaviorLeaf* enemyFightBehaviorLeaf = New<EnemyFightBehaviorLeaf>();
};

/// The top component of an enemy. Several variants of an enemy share one template. SetEnemySource selects the variant
/// for the next copies. The pool reuses a copy only for the same variant.
class EnemyPawnChunk : public CommonPawnChunk {
    ZORVAN_CLASS(EnemyPawnChunk, CommonPawnChunk)
public:
    /// The default variant of the enemy, which is used if SetEnemySource has not set another one.
    Ptr<EnemySourceChunk> _enemySource;

    void OnConstruction() override;
    void DataLoaded() override;
    void SpawnEnd(const FTransform& transform, FProbe* probe = nullptr) override;
    Chunk* GetObjectClass() const override;
    CommonRoleSourceChunkBase* GetSource() const override;

    EnemySourceChunk* GetEnemySource() const { return enemySourcePointer ? enemySourcePointer : _enemySource; }
    /// Sets the variant for all copies that are spawned from now on. Call this on the template.
    void SetEnemySource(EnemySourceChunk* value) { enemySourcePointer = value; }
    void ResetSource() { enemySourcePointer = nullptr; }
    EnemyBranch* GetEnemyObject() const;
    EnemyLeaf* GetEnemy() const;

private:
    Ptr<EnemySourceChunk> enemySourcePointer;
};

/// The root branch of an enemy.
class EnemyBranch : public BattleRoleBranch {
    ZORVAN_CLASS(EnemyBranch, BattleRoleBranch)
public:
    void Edit() override;
    void Construct() override;
    /// Returns the enemy to its pool.
    void DeadNative(FProbe* probe) override;

    EnemyLeaf* GetEnemy() const { return enemyLeaf; }
    EnemyRoleStateLeaf* GetEnemyState() const { return enemyLeaf->GetEnemyState(); }
    EnemyBehaviorLeaf* GetEnemyBehavior() const { return enemyLeaf->GetEnemyBehavior(); }
    EnemySurviveBehaviorLeaf* GetEnemySurvive() const { return enemyLeaf->GetEnemySurvive(); }
    EnemyFightBehaviorLeaf* GetEnemyFight() const { return enemyLeaf->GetEnemyFight(); }
    EnemyAimBehaviorLeaf* GetEnemyAim() const { return enemyLeaf->GetEnemyAim(); }
    EnemyPawnChunk* GetEnemyPawn() const { return Cast<EnemyPawnChunk>(GetRolePawn()); }
    EnemySourceChunk* GetEnemySource() const { return GetEnemyPawn()->GetEnemySource(); }

private:
    EnemyLeaf* enemyLeaf = New<EnemyLeaf>();
};

} // namespace Zorvan::Game
