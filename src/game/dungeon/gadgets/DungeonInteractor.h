#pragma once

#include "game/dungeon/gadgets/Interactor.h"

namespace Zorvan::Game {

/// The base of chests and gates, which only the hero can use.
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
    /// Creates the leaf of this kind, still without its description. Returns null for a plain interactor.
    virtual DungeonInteractorLeaf* CreateInteractor() { return nullptr; }
};

/// The trigger of a chest or a gate, with the effects that it plays.
class DungeonInteractorBranch : public CommonInteractorBranch {
    ZORVAN_CLASS(DungeonInteractorBranch, CommonInteractorBranch)
public:
    Ptr<FlipbookInteractorModelAsset> modelAsset;

    void Construct() override;
    /// Takes the leaf that the asset creates.
    void EnrolLeafOf(DungeonInteractorAsset* asset);
};

/// The object of a chest or a gate. Its asset creates the leaf.
class DungeonInteractorChunk : public CommonInteractorChunk {
    ZORVAN_CLASS(DungeonInteractorChunk, CommonInteractorChunk)
public:
    /// The trigger. If content names none, it is the one on the object's own node.
    Ptr<DungeonInteractorBranch> interactor;

    void Edit() override;
    virtual DungeonInteractorAsset* GetInteractorAsset() const { return nullptr; }
};

} // namespace Zorvan::Game
