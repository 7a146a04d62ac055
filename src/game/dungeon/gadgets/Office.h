#pragma once

#include "game/dungeon/gadgets/Interactor.h"

namespace Zorvan::Game {

class FFlipbookProcedure;

/// A file with the description of a kind of office. An office is an object at home, such as a shop.
class OfficeAsset : public CommonInteractorAsset {
    ZORVAN_CLASS(OfficeAsset, CommonInteractorAsset)
};

/// An object at home that only the lord can use, such as a shop. The hook openProcedureLeaf opens the window of the
/// office. When the player closes this window, the office closes, too.
class OfficeLeaf : public CommonInteractorLeaf {
    ZORVAN_CLASS(OfficeLeaf, CommonInteractorLeaf)
public:
    FProcedure* openProcedureLeaf = nullptr;

    void Construct() override;
    void Init(FProbe* probe = nullptr) override;
    void OnEnter(RoleBranch* role) override;
    void OnExit(RoleBranch* role) override;
    void Opened(FProbe* probe) override;
    void Close(FProbe* probe) override;
    InteractorDescriptorLeaf* GetDescriptor() const override { return descriptorLeaf; }

protected:
    void SetUp() override;

private:
    InteractorDescriptorLeaf* descriptorLeaf = nullptr;
};

/// The component for an office, which is an object at home such as a shop. Its node has the trigger that detects the
/// lord. The hook onOpen opens the window of the office.
class OfficeBranch : public CommonInteractorBranch {
    ZORVAN_CLASS(OfficeBranch, CommonInteractorBranch)
public:
    Ptr<FlipbookInteractorModelAsset> modelAsset;
    FFlipbookProcedure* onOpen;

    OfficeBranch();
    void Edit() override;
    void Construct() override;
    /// Opens the window in which the player chooses a dungeon.
    void OpenBattleGate(FProbe* probe = nullptr);
    OfficeLeaf* GetOffice() const { return officeLeaf; }

private:
    OfficeLeaf* officeLeaf = New<OfficeLeaf>();
};

/// The top component of an office. It is placed in the scene by content and not spawned.
class OfficeChunk : public GadgetObstacle {
    ZORVAN_CLASS(OfficeChunk, GadgetObstacle)
public:
    /// The component of the office. If content does not set it, the component on the same node is used.
    Ptr<OfficeBranch> office;
    Ptr<OfficeAsset> officeAsset;

    void OnConstruction() override;
    void OnStart() override { Init(nullptr); }
    OfficeLeaf* GetOffice() const { return office->GetOffice(); }
};

} // namespace Zorvan::Game
