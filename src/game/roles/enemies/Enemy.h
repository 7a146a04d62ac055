#pragma once

#include "game/roles/BattleRole.h"
#include "game/roles/enemies/EnemyBehavior.h"
#include "game/roles/enemies/EnemyGrade.h"
#include "game/roles/enemies/EnemyState.h"

namespace Zorvan::Game {

/// A beast or a boss. Births and deaths of all enemies are played by their director, which hears of each end.
class EnemyLeaf : public BattleRoleLeaf {
    ZORVAN_CLASS(EnemyLeaf, BattleRoleLeaf)
public:
    EnemyLeaf();

    void Construct() override;
    void Clear(FProbe* probe = nullptr) override;
    void Spawned(FProbe* probe) override;
    /// Listeners hear of it first, while its buffs still lie on it. Nothing happens to one that is dying already.
    void Finish(FProbe* probe) override;
    void Dead(FProbe* probe) override;
    /// Gives the hero the stones that it is worth.
    void DropPrecious(FProbe* probe = nullptr);

    FFlipbookEffectPlayerLeaf* GetBornEffectPlayer() const override;
    FFlipbookEffectPlayerLeaf* GetDeadEffectPlayer() const override;

    EnemyRoleStateLeaf* GetEnemyState() const { return enemyRoleStateLeaf; }
    EnemyBehaviorLeaf* GetEnemyBehavior() const { return enemyBehaviorLeaf; }
    EnemySurviveBehaviorLeaf* GetEnemySurvive() const { return enemySurviveBehaviorLeaf; }
    EnemyFightBehaviorLeaf* GetEnemyFight() const { return enemyFightBehaviorLeaf; }
    EnemyAimBehaviorLeaf* GetEnemyAim() const { return static_cast<EnemyAimBehaviorLeaf*>(GetAim()); }
    /// The table that it was drawn from.
    const FEnemyGradeData* GetGradeData() const { return gradeData; }
    void SetGradeData(const FEnemyGradeData* value) { gradeData = value; }
    EnemyPawnChunk* GetEnemyPawn() const;
    EnemyBranch* GetEnemyObject() const;

private:
    EnemyRoleStateLeaf* enemyRoleStateLeaf = New<EnemyRoleStateLeaf>();
    EnemyBehaviorLeaf* enemyBehaviorLeaf = New<EnemyBehaviorLeaf>();
    EnemySurviveBehaviorLeaf* enemySurviveBehaviorLeaf = New<EnemySurviveBehaviorLeaf>();
    EnemyFightBehaviorLeaf* enemyFightBehaviorLeaf = New<EnemyFightBehaviorLeaf>();
    const FEnemyGradeData* gradeData = nullptr;
};

/// The object of an enemy. One template serves several variants: a copy is of the variant that the template is set to
/// at that moment, keeps it for good, and is parked and reused under it.
class EnemyPawnChunk : public CommonPawnChunk {
    ZORVAN_CLASS(EnemyPawnChunk, CommonPawnChunk)
public:
    /// The variant that it is when nobody sets another.
    Ptr<EnemySourceChunk> _enemySource;

    void OnConstruction() override;
    void DataLoaded() override;
    void SpawnEnd(const FTransform& transform, FProbe* probe = nullptr) override;
    Chunk* GetObjectClass() const override;
    CommonRoleSourceChunkBase* GetSource() const override;

    EnemySourceChunk* GetEnemySource() const { return enemySourcePointer ? enemySourcePointer : _enemySource; }
    void SetEnemySource(EnemySourceChunk* value) { enemySourcePointer = value; }
    void ResetSource() { enemySourcePointer = nullptr; }
    EnemyBranch* GetEnemyObject() const;
    EnemyLeaf* GetEnemy() const;

private:
    Ptr<EnemySourceChunk> enemySourcePointer;
};

/// The root of an enemy.
class EnemyBranch : public BattleRoleBranch {
    ZORVAN_CLASS(EnemyBranch, BattleRoleBranch)
public:
    void Edit() override;
    void Construct() override;
    /// Parks it.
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
