#pragma once

#include "game/dungeon/gadgets/Interactor.h"
#include "game/items/wands/EnemyWand.h"

namespace Zorvan::Game {

class EnemyWandLeaf;
class FlipbookTurretModelLeaf;
class PeriodTickerLeaf;
class TurretSourceChunk;

/// The settings of a turret, which consist of its wand.
struct FTurretData {
    FEnemyWandData* attacker = New<FEnemyWandData>();
    static void Describe(RecordBuilder<FTurretData>& record);
};

/// The component with the settings of a kind of turret.
class TurretSourceBranch : public GadgetSourceBranch {
    ZORVAN_CLASS(TurretSourceBranch, GadgetSourceBranch)
public:
    FTurretData turret;

    void DataLoaded() override;
};

/// A turret that fires at the hero in some elite combats. It uses the wand of an enemy. An affix of the combat charges
/// the turret and makes it fire.
class TurretLeaf : public CommonInteractorLeaf {
    ZORVAN_CLASS(TurretLeaf, CommonInteractorLeaf)
public:
    FTurretData* defineData = nullptr;

    void Construct() override;
    void Init(FProbe* probe = nullptr) override;
    void Clear(FProbe* probe = nullptr) override;
    /// Called every frame. While the turret fires, lowers the energy that it shows.
    void Update(float deltaTime, FProbe* probe) override;

    void StartAttack(FProbe* probe);
    void StopAttack(FProbe* probe);
    virtual void AttackFinished(FProbe* probe);
    /// Sets the charge of the turret, from 0 to 1.
    void SetEnergy(float value);
    /// Returns the factor for the turret's damage. It grows during a run, like the factor for the damage of enemies.
    float CalculateGetAttackScale() const;

    FlipbookTurretModelLeaf* GetTurretModel() const;

private:
    EnemyWandLeaf* wandLeaf = nullptr;

    PeriodTickerLeaf* GetMachine() const;
};

/// The component for a turret. It sets the turret's wand, and updates the turret every frame.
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

/// The top component of a turret.
class TurretChunk : public CommonInteractorChunk {
    ZORVAN_CLASS(TurretChunk, CommonInteractorChunk)
public:
    /// The component of the turret. If content does not set it, the component on the same node is used.
    Ptr<TurretBranch> turret;

    void Edit() override;
    TurretLeaf* GetTurret() const { return turret->GetTurret(); }
    /// Returns the template that defines the kind of this turret.
    TurretSourceChunk* GetSourceClass() const;
};

/// Defines a kind of turret by a template, `turretClass`, and a wand. Several kinds can share one template.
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
