#pragma once

#include "game/dungeon/gadgets/Interactor.h"
#include "game/items/wands/EnemyWand.h"

namespace Zorvan::Game {

class EnemyWandLeaf;
class FlipbookTurretModelLeaf;
class PeriodTickerLeaf;
class TurretSourceChunk;

struct FTurretData {
    FEnemyWandData* attacker = New<FEnemyWandData>();
    static void Describe(RecordBuilder<FTurretData>& record);
};

/// The wand of one kind of turret.
class TurretSourceBranch : public GadgetSourceBranch {
    ZORVAN_CLASS(TurretSourceBranch, GadgetSourceBranch)
public:
    FTurretData turret;

    void DataLoaded() override;
};

/// A hostile gadget with an enemy's wand. Its legion affix charges it and tells it when to fire.
class TurretLeaf : public CommonInteractorLeaf {
    ZORVAN_CLASS(TurretLeaf, CommonInteractorLeaf)
public:
    void Construct() override;
    void Init(FProbe* probe = nullptr) override;
    void Clear(FProbe* probe = nullptr) override;
    /// While the wand fires a burst, the energy runs down.
    void Update(float deltaTime, FProbe* probe) override;

    void StartAttack(FProbe* probe);
    void StopAttack(FProbe* probe);
    virtual void AttackFinished(FProbe* probe);
    /// From 0 to 1.
    void SetEnergy(float value);
    /// Its damage grows with the run as that of enemies does.
    float CalculateGetAttackScale() const;

    void SetDefine(FTurretData* value) { defineData = value; }
    FlipbookTurretModelLeaf* GetTurretModel() const;

private:
    EnemyWandLeaf* wandLeaf = nullptr;
    FTurretData* defineData = nullptr;

    PeriodTickerLeaf* GetMachine() const;
};

/// Gives a turret the wand of its kind, and updates it in every frame.
class TurretBranch : public CommonInteractorBranch {
    ZORVAN_CLASS(TurretBranch, CommonInteractorBranch)
public:
    void Edit() override;
    void Construct() override;
    void OnFrame() override;
    TurretLeaf* GetTurret() const { return turretLeaf; }

private:
    TurretLeaf* turretLeaf = New<TurretLeaf>();
};

/// The object of a turret.
class TurretChunk : public CommonInteractorChunk {
    ZORVAN_CLASS(TurretChunk, CommonInteractorChunk)
public:
    /// The one on its own node, unless content names another.
    Ptr<TurretBranch> turret;

    void Edit() override;
    TurretLeaf* GetTurret() const { return turret->GetTurret(); }
    /// The kind that it was spawned as.
    TurretSourceChunk* GetSourceClass() const;
};

/// A kind of turret: a wand, and the object that carries it. Several kinds may share one object.
class TurretSourceChunk : public TurretChunk {
    ZORVAN_CLASS(TurretSourceChunk, TurretChunk)
public:
    Ptr<TurretChunk> turretClass;
    Ptr<TurretSourceBranch> turretSource;

    void DataLoaded() override;
    GadgetObstacle* SpawnBegin(const FTransform& transform, Node* attachSlot = nullptr,
                               FProbe* probe = nullptr) override;
    GadgetObstacle* GetClassChunk() const override;
    void SetClassChunk(GadgetObstacle* value) override { turretClass = Cast<TurretChunk>(value); }
};

} // namespace Zorvan::Game
