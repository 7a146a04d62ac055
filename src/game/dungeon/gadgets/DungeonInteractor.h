#pragma once

#include "game/dungeon/gadgets/Interactor.h"

namespace Zorvan::Game {

/// An interactor that only the hero can use: a chest or a gate.
class DungeonInteractorLeaf : public CommonInteractorLeaf {
    ZORVAN_CLASS(DungeonInteractorLeaf, CommonInteractorLeaf)
public:
    void Finish(FProbe* probe) override;
    RoleBranch* GetColliderRole(Collider& collider) const override;
    void OnEnter(RoleBranch* role) override;
    void OnExit(RoleBranch* role) override;
    void Opened(FProbe* probe) override;

protected:
    void SetUp() override;
};

/// The base of the kinds of chests and gates.
class DungeonInteractorAsset : public CommonInteractorAsset {
    ZORVAN_CLASS(DungeonInteractorAsset, CommonInteractorAsset)
public:
    /// The leaf of its kind, without its description; none leaves the object a plain interactor.
    virtual DungeonInteractorLeaf* CreateInteractor() { return nullptr; }
};

/// The trigger of a chest or a gate, with the effects that it plays.
class DungeonInteractorBranch : public CommonInteractorBranch {
    ZORVAN_CLASS(DungeonInteractorBranch, CommonInteractorBranch)
public:
    Ptr<FlipbookInteractorModelAsset> modelAsset;

    void Construct() override;
    /// Takes the leaf that the asset makes.
    void EnrolLeafOf(DungeonInteractorAsset* asset);
};

/// The object of a chest or a gate; its asset makes its leaf.
class DungeonInteractorChunk : public CommonInteractorChunk {
    ZORVAN_CLASS(DungeonInteractorChunk, CommonInteractorChunk)
public:
    /// The one on its own node, unless content names another.
    Ptr<DungeonInteractorBranch> interactor;

    void Edit() override;
    virtual DungeonInteractorAsset* GetInteractorAsset() const { return nullptr; }
};

/// Tells ammo that it is removed because it has strayed.
class FAmmoDeadlineProbeContext : public FProbeContext {
    ZORVAN_CLASS(FAmmoDeadlineProbeContext, FProbeContext)
};

/// A trigger around the dungeon that ruins the ammo which reaches it.
class DungeonAmmoDeadline : public GadgetObstacle {
    ZORVAN_CLASS(DungeonAmmoDeadline, GadgetObstacle)
public:
    void OnTriggerEnter(Collider& other) override;

private:
    Ref<FAmmoDeadlineProbeContext> deadlineProbeContext = MakeRef<FAmmoDeadlineProbeContext>();
};

} // namespace Zorvan::Game
