#pragma once

#include "game/dungeon/gadgets/Interactor.h"

namespace Zorvan::Game {

class FFlipbookProcedure;

/// A kind of office, with what the panel shows of it.
class OfficeAsset : public CommonInteractorAsset {
    ZORVAN_CLASS(OfficeAsset, CommonInteractorAsset)
};

/// A place at home, such as a shop, that only the lord can use. It opens a window, which content binds to its hook.
/// When the player closes the window, the office closes too.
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

/// The trigger of an office, with the hook that opens its window.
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

/// The object of an office. It is in its scene from the start, and constructs itself there.
class OfficeChunk : public GadgetObstacle {
    ZORVAN_CLASS(OfficeChunk, GadgetObstacle)
public:
    /// The trigger. If content names none, it is the one on the object's own node.
    Ptr<OfficeBranch> office;
    Ptr<OfficeAsset> officeAsset;

    void OnConstruction() override;
    void OnStart() override { Init(nullptr); }
    OfficeLeaf* GetOffice() const { return office->GetOffice(); }
};

} // namespace Zorvan::Game
