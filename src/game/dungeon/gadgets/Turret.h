#pragma once

#include "game/dungeon/gadgets/Interactor.h"
#include "game/items/wands/EnemyWand.h"

namespace Zorvan::Game {

class EnemyWandLeaf;
class FlipbookTurretModelLeaf;
class PeriodTickerLeaf;
class TurretSourceChunk;

/// The wand of a turret.
struct FTurretData {
    FEnemyWandData* attacker = New<FEnemyWandData>();
    static void Describe(RecordBuilder<FTurretData>& record);
};

/// Holds the wand of one kind of turret.
class TurretSourceBranch : public GadgetSourceBranch {
    ZORVAN_CLASS(TurretSourceBranch, GadgetSourceBranch)
public:
    FTurretData turret;

    void DataLoaded() override;
};

/// A turret that fires at the hero in some elite fights. It has the wand of an enemy. The rune of the fight charges it,
/// and decides when it fires.
class TurretLeaf : public CommonInteractorLeaf {
    ZORVAN_CLASS(TurretLeaf, CommonInteractorLeaf)
public:
    FTurretData* defineData = nullptr;

    void Construct() override;
    void Init(FProbe* probe = nullptr) override;
    void Clear(FProbe* probe = nullptr) override;
    /// Lets the energy run down while the wand fires a burst.
    void Update(float deltaTime, FProbe* probe) override;

    void StartAttack(FProbe* probe);
    void StopAttack(FProbe* probe);
    virtual void AttackFinished(FProbe* probe);
    /// Sets how far the turret is charged, from 0 to 1.
    void SetEnergy(float value);
    /// Returns the factor of the turret's damage. It grows during a run, as that of enemies does.
    float CalculateGetAttackScale() const;

    FlipbookTurretModelLeaf* GetTurretModel() const;

private:
    EnemyWandLeaf* wandLeaf = nullptr;

    PeriodTickerLeaf* GetMachine() const;
};

/// The trigger of a turret. It gives the turret the wand of its kind, and updates it in every frame.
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
    /// The trigger. If content names none, it is the one on the object's own node.
    Ptr<TurretBranch> turret;

    void Edit() override;
    TurretLeaf* GetTurret() const { return turret->GetTurret(); }
    /// Returns the kind of which the turret is.
    TurretSourceChunk* GetSourceClass() const;
};

/// A kind of turret: a wand, and the object that carries it. Several kinds can share one object.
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
