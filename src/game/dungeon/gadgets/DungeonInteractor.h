#pragma once

#include "game/dungeon/gadgets/Interactor.h"

namespace Zorvan::Game {

/// Base class for chests and gates. Only the hero can use them.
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

/// Base class for files that define a kind of chest or gate.
class DungeonInteractorAsset : public CommonInteractorAsset {
    ZORVAN_CLASS(DungeonInteractorAsset, CommonInteractorAsset)
public:
    /// Creates the leaf for this kind of chest or gate, without its description. Returns null in this base class.
    virtual DungeonInteractorLeaf* CreateInteractor() { return nullptr; }
};

/// The component for a chest or a gate. Its node has the trigger that detects the hero.
class DungeonInteractorBranch : public CommonInteractorBranch {
    ZORVAN_CLASS(DungeonInteractorBranch, CommonInteractorBranch)
public:
    Ptr<FlipbookInteractorModelAsset> modelAsset;

    void Construct() override;
    /// Creates the leaf from the asset, and uses it as the leaf of this component.
    void EnrolLeafOf(DungeonInteractorAsset* asset);
};

/// The top component of a chest or a gate.
class DungeonInteractorChunk : public CommonInteractorChunk {
    ZORVAN_CLASS(DungeonInteractorChunk, CommonInteractorChunk)
public:
    /// The component of the chest or gate. If content does not set it, the component on the same node is used.
    Ptr<DungeonInteractorBranch> interactor;

    void Edit() override;
    virtual DungeonInteractorAsset* GetInteractorAsset() const { return nullptr; }
};

} // namespace Zorvan::Game
