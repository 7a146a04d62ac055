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
    /// Becomes the model of its turret.
    void Construct() override;
    virtual void AttackStarted(FProbe* probe) { SetEnergy(1); }
    virtual void AttackFinished(FProbe* probe) { SetEnergy(0); }
    void SetEnergy(float value);

    Ptr<MaskPercentBuildingBar> energyBar;
    TurretChunk* GetTurretOwner() const;
    TurretBranch* GetTurretObject() const;
    TurretLeaf* GetTurret() const;

protected:
    CommonInteractorLeaf* FindInteractor() const override;
};

/// A turret whose ball is dull until it fires. The colour that content gives the ball is that of its attack.
class VoidTurretModelLeaf : public FlipbookTurretModelLeaf {
    ZORVAN_CLASS(VoidTurretModelLeaf, FlipbookTurretModelLeaf)
public:
    void Construct() override;
    void AttackStarted(FProbe* probe) override;
    void AttackFinished(FProbe* probe) override;

    Ptr<SpriteRenderer> ball;
    Color idleColor{1, 1, 1, 1};

private:
    Color attackColor{1, 1, 1, 1};
};

/// Hands the model of a turret its energy bar.
class FlipbookTurretModelBranch : public GadgetModelBranch {
    ZORVAN_CLASS(FlipbookTurretModelBranch, GadgetModelBranch)
public:
    Ptr<MaskPercentBuildingBar> energyBar;

    void Construct() override;
    FlipbookTurretModelLeaf* GetLeaf() const { return Cast<FlipbookTurretModelLeaf>(GadgetModelBranch::GetLeaf()); }
};

/// The body of a plain turret.
class FlipbookTurretModelConcreteBranch : public FlipbookTurretModelBranch {
    ZORVAN_CLASS(FlipbookTurretModelConcreteBranch, FlipbookTurretModelBranch)
public:
    void Edit() override;

private:
    FlipbookTurretModelLeaf* flipbookTurretModelLeaf = New<FlipbookTurretModelLeaf>();
};

/// The body of a turret whose ball lights up when it fires.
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
