#pragma once

#include <string>

#include "game/dungeon/gadgets/InteractorAsset.h"
#include "game/roles/RoleSlot.h"
#include "tree/base/TransformProbe.h"
#include "tree/obstacle/Mechanism.h"

namespace Zorvan::Game {

class CommonInteractorBranch;
class FlipbookInteractorModelLeaf;
class InteractorDescriptorLeaf;

/// The nodes of an interactor that others need to know.
struct FInteractorSlotData {
    /// The body has the renderer, and is hidden with the interactor. The camera looks at the pivot, and shots leave
    /// from the arm. The figure is an additional animation.
    Ptr<Node> body, pivot, arm, figure;
    static void Describe(RecordBuilder<FInteractorSlotData>& record);
};

/// Something that the player walks up to and uses, such as a chest, a gate or an office. It rises when it is spawned,
/// and falls when it is finished. In between it can be opened and closed, which takes as long as the camera needs:
///
///     Interact ─ Open ─ zoom in ─ Opened        Close ─ zoom out ─ Closed
class CommonInteractorLeaf : public MechanismLeaf, public IRoleSlotFinder {
    ZORVAN_CLASS(CommonInteractorLeaf, MechanismLeaf)
public:
    FlipbookInteractorModelLeaf* modelPtr = nullptr;
    const FInteractorSlotData* slotsData = nullptr;
    const FInteractorDescribeDefine* descriptionData = nullptr;

    void Construct() override;
    void Clear(FProbe* probe = nullptr) override;
    void Spawned(FProbe* probe) override;
    void Finish(FProbe* probe) override;
    void Interact(FProbe* probe) override;
    /// Knows the slots "pivot" and "arm".
    Node* GetSlotNode(std::string_view name) const override;
    Node* GetSlotNode(const RoleSlotAsset* slotAsset) const override;

    /// Returns the role to which a collider belongs, or null if this interactor ignores it.
    virtual RoleBranch* GetColliderRole(Collider& collider) const;
    virtual void OnEnter(RoleBranch* role);
    virtual void OnExit(RoleBranch* role);
    virtual void Open(FProbe* probe);
    virtual void Opened(FProbe* probe) {}
    virtual void Close(FProbe* probe);
    virtual void Closed(FProbe* probe) {}
    virtual void RefreshVisibility();
    virtual InteractorDescriptorLeaf* GetDescriptor() const { return nullptr; }

    /// Returns false while the interactor is hidden. Nobody can use it then.
    bool IsVisible() const { return visibleValue; }
    void SetVisible(bool value);
    CommonInteractorBranch* GetObjectRoot() const;
    /// Takes the effects and the speeds of the body from an asset, which may be null.
    void SetModelAsset(FlipbookInteractorModelAsset* asset);
    const FInteractorEffectData* GetEffect() const { return effectData; }
    const FFlipbookInteractorArgument* GetBodyArgument() const { return bodyArgumentData; }
    /// Returns the context that tells effects where the interactor is.
    FTransformProbeContext* GetTransformContext() const { return transformContext; }
    AnimatorLeaf* GetFigureEffect() const { return figureEffectLeaf; }
    bool HasFigure() const { return figureEffectLeaf->playerObject != nullptr; }
    FProcedure* GetEnterProcedure() const { return enterProcedureLeaf; }
    FProcedure* GetExitProcedure() const { return exitProcedureLeaf; }

protected:
    void SetUp() override;
    /// Lets the role's use button open this interactor.
    void Arm(RoleBranch* role);
    /// Undoes Arm. Does nothing if the button opens another interactor.
    void Disarm(RoleBranch* role);
    InteractorDescriptorLeaf* MakeDescriptor();

private:
    bool visibleValue = true;
    Ref<FTransformProbeContext> transformContext = MakeRef<FTransformProbeContext>();
    const FInteractorEffectData* effectData = nullptr;
    const FFlipbookInteractorArgument* bodyArgumentData = nullptr;
    AnimatorLeaf* figureEffectLeaf = New<AnimatorLeaf>();
    FProcedure *enterProcedureLeaf = nullptr, *exitProcedureLeaf = nullptr;
};

/// The trigger around an interactor. It tells the leaf which roles come and go, and is switched off while the
/// interactor is hidden.
class CommonInteractorBranch : public MechanismBranch {
    ZORVAN_CLASS(CommonInteractorBranch, MechanismBranch)
public:
    FInteractorSlotData slots;

    void Construct() override;
    void OnEnable() override;
    void OnTriggerEnter(Collider& other) override;
    void OnTriggerStay(Collider& other) override;
    void OnTriggerExit(Collider& other) override;

    CommonInteractorLeaf* GetLeaf() const { return static_cast<CommonInteractorLeaf*>(MechanismBranch::GetLeaf()); }
    /// Returns the role that stands at the interactor, or null.
    RoleBranch* GetStayRoleObject() const { return stayRoleBranch; }

private:
    Ptr<RoleBranch> stayRoleBranch;
};

/// The object of an interactor. It is spawned, and returns to the pool when it is ruined.
class CommonInteractorChunk : public GadgetObstacle {
    ZORVAN_CLASS(CommonInteractorChunk, GadgetObstacle)
public:
    void OnConstruction() override;
    /// Finishes those of the given interactors that are still in the scene.
    template<class List> static void FinishAll(const List& interactors, FProbe* probe) {
        for (const GadgetObstacle* interactor : interactors)
            if (IsLive(interactor)) interactor->GetGadgetRoot()->Finish(probe);
    }
};

} // namespace Zorvan::Game
