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

/// An enemy: a beast or a boss. Enemies share one player for the effects of their births and one for those of their
/// deaths, and so are told when their own has ended.
class EnemyLeaf : public BattleRoleLeaf {
    ZORVAN_CLASS(EnemyLeaf, BattleRoleLeaf)
public:
    /// The kind of enemy from whose table it was picked. May be null.
    const FEnemyGradeData* gradeData = nullptr;

    EnemyLeaf();

    void Construct() override;
    void Clear(FProbe* probe = nullptr) override;
    void Spawned(FProbe* probe) override;
    /// Ends the enemy's life. Listeners are told first, while the enemy still has its buffs. Does nothing for an enemy
    /// that is dying already.
    void Finish(FProbe* probe) override;
    void Dead(FProbe* probe) override;
    /// Gives the hero the stones that the enemy is worth.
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

/// The object of an enemy. One class of enemies serves several variants. A copy belongs to the variant that was set on
/// its class at that moment, and keeps it when it is pooled and reused.
class EnemyPawnChunk : public CommonPawnChunk {
    ZORVAN_CLASS(EnemyPawnChunk, CommonPawnChunk)
public:
    /// The variant of an enemy for which no other was set.
    Ptr<EnemySourceChunk> _enemySource;

    void OnConstruction() override;
    void DataLoaded() override;
    void SpawnEnd(const FTransform& transform, FProbe* probe = nullptr) override;
    Chunk* GetObjectClass() const override;
    CommonRoleSourceChunkBase* GetSource() const override;

    EnemySourceChunk* GetEnemySource() const { return enemySourcePointer ? enemySourcePointer : _enemySource; }
    /// Sets the variant of the copies that are spawned next.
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
    /// Puts the enemy back into its pool.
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
