#pragma once

#include "game/dungeon/gadgets/InteractorModel.h"

namespace Zorvan {
class SpriteRenderer;
}

namespace Zorvan::Game {

class MaskPercentBuildingBar;
class TurretBranch;
class TurretChunk;
class TurretLeaf;

/// The body of a turret, with the bar that shows its charge.
class FlipbookTurretModelLeaf : public FlipbookInteractorModelLeaf {
    ZORVAN_CLASS(FlipbookTurretModelLeaf, FlipbookInteractorModelLeaf)
public:
    Ptr<MaskPercentBuildingBar> energyBar;

    /// Constructs the model and sets it as the model of its turret.
    void Construct() override;
    virtual void AttackStarted(FProbe* probe) { SetEnergy(1); }
    virtual void AttackFinished(FProbe* probe) { SetEnergy(0); }
    /// Shows the charge of the turret, from 0 to 1.
    void SetEnergy(float value);

    TurretChunk* GetTurretOwner() const;
    TurretBranch* GetTurretObject() const;
    TurretLeaf* GetTurret() const;

protected:
    CommonInteractorLeaf* FindInteractor() const override;
};

/// The body of a turret with a ball that lights up when the turret fires.
class VoidTurretModelLeaf : public FlipbookTurretModelLeaf {
    ZORVAN_CLASS(VoidTurretModelLeaf, FlipbookTurretModelLeaf)
public:
    Ptr<SpriteRenderer> ball;
    /// The color of the turret's ball while the turret does not fire. During an attack, the ball has the color that
    /// content has set in the renderer.
    Color idleColor{1, 1, 1, 1};

    void Construct() override;
    void AttackStarted(FProbe* probe) override;
    void AttackFinished(FProbe* probe) override;

private:
    Color attackColor{1, 1, 1, 1};
};

/// Base class for components for the body of a turret.
class FlipbookTurretModelBranch : public GadgetModelBranch {
    ZORVAN_CLASS(FlipbookTurretModelBranch, GadgetModelBranch)
public:
    Ptr<MaskPercentBuildingBar> energyBar;

    void Construct() override;
    FlipbookTurretModelLeaf* GetLeaf() const { return Cast<FlipbookTurretModelLeaf>(GadgetModelBranch::GetLeaf()); }
};

/// The component for the body of a normal turret.
class FlipbookTurretModelConcreteBranch : public FlipbookTurretModelBranch {
    ZORVAN_CLASS(FlipbookTurretModelConcreteBranch, FlipbookTurretModelBranch)
public:
    void Edit() override;

private:
    FlipbookTurretModelLeaf* flipbookTurretModelLeaf = New<FlipbookTurretModelLeaf>();
};

/// The component for the body of a turret with a ball, which lights up when the turret fires.
class VoidTurretModelBranch : public FlipbookTurretModelBranch {
    ZORVAN_CLASS(VoidTurretModelBranch, FlipbookTurretModelBranch)
public:
    Ptr<SpriteRenderer> ball;
    Color idleColor{1, 1, 1, 1};

    void Edit() override;
    void Construct() override;

private:
    VoidTurretModelLeaf* voidTurretModelLeaf = New<VoidTurretModelLeaf>();
};

} // namespace Zorvan::Game
