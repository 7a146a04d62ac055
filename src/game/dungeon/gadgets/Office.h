#pragma once

#include "game/dungeon/gadgets/Interactor.h"

namespace Zorvan::Game {

class FFlipbookProcedure;

/// What the panel says of an office.
class OfficeAsset : public CommonInteractorAsset {
    ZORVAN_CLASS(OfficeAsset, CommonInteractorAsset)
};

/// An interactor at home, which only the lord can use. What it opens is bound to its hook by content; that window
/// closes it again.
class OfficeLeaf : public CommonInteractorLeaf {
    ZORVAN_CLASS(OfficeLeaf, CommonInteractorLeaf)
public:
    void Construct() override;
    void Init(FProbe* probe = nullptr) override;
    void OnEnter(RoleBranch* role) override;
    void OnExit(RoleBranch* role) override;
    void Opened(FProbe* probe) override;
    void Close(FProbe* probe) override;
    InteractorDescriptorLeaf* GetDescriptor() const override { return descriptorLeaf; }

    FProcedure* openProcedureLeaf = nullptr;

protected:
    void SetUp() override;

private:
    InteractorDescriptorLeaf* descriptorLeaf = nullptr;
};

/// The trigger of an office, with the hook that content binds to what it opens.
class OfficeBranch : public CommonInteractorBranch {
    ZORVAN_CLASS(OfficeBranch, CommonInteractorBranch)
public:
    Ptr<FlipbookInteractorModelAsset> modelAsset;
    FFlipbookProcedure* onOpen;

    OfficeBranch();
    void Edit() override;
    void Construct() override;
    /// Opens the window in which a dungeon is chosen.
    void OpenBattleGate(FProbe* probe = nullptr);
    OfficeLeaf* GetOffice() const { return officeLeaf; }

private:
    OfficeLeaf* officeLeaf = New<OfficeLeaf>();
};

/// An office stands in its scene from the start, and constructs itself there.
class OfficeChunk : public GadgetObstacle {
    ZORVAN_CLASS(OfficeChunk, GadgetObstacle)
public:
    /// The one on its own node, unless content names another.
    Ptr<OfficeBranch> office;
    Ptr<OfficeAsset> officeAsset;

    void OnConstruction() override;
    void OnStart() override { Init(nullptr); }
    OfficeLeaf* GetOffice() const { return office->GetOffice(); }
};

} // namespace Zorvan::Game
