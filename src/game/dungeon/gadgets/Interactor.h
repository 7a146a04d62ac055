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

/// The nodes with a special purpose in an interactor, such as its body.
struct FInteractorSlotData {
    /// `body` has the renderer, and is hidden together with the interactor. The camera looks at `pivot`. Shots begin at
    /// `arm`. `figure` has an additional animation.
    Ptr<Node> body, pivot, arm, figure;
    static void Describe(RecordBuilder<FInteractorSlotData>& record);
};

/// Base class for objects that the player can use when the hero is near, such as chests, gates and offices. Opening and
/// closing last as long as the camera movements:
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
    /// Returns the node for the names "pivot" and "arm", and null for all other names.
    Node* GetSlotNode(std::string_view name) const override;
    Node* GetSlotNode(const RoleSlotAsset* slotAsset) const override;

    /// Returns the role to which a collider belongs. Returns null if this role cannot use the interactor.
    virtual RoleBranch* GetColliderRole(Collider& collider) const;
    virtual void OnEnter(RoleBranch* role);
    virtual void OnExit(RoleBranch* role);
    virtual void Open(FProbe* probe);
    virtual void Opened(FProbe* probe) {}
    virtual void Close(FProbe* probe);
    virtual void Closed(FProbe* probe) {}
    virtual void RefreshVisibility();
    virtual InteractorDescriptorLeaf* GetDescriptor() const { return nullptr; }

    /// Returns false while the interactor is hidden. Hidden interactors cannot be used.
    bool IsVisible() const { return visibleValue; }
    void SetVisible(bool value);
    CommonInteractorBranch* GetObjectRoot() const;
    /// Takes the effects and the animation speeds from `asset`. If `asset` is null, changes nothing.
    void SetModelAsset(FlipbookInteractorModelAsset* asset);
    const FInteractorEffectData* GetEffect() const { return effectData; }
    const FFlipbookInteractorArgument* GetBodyArgument() const { return bodyArgumentData; }
    /// Returns the context that contains the interactor's position for effects.
    FTransformProbeContext* GetTransformContext() const { return transformContext; }
    AnimatorLeaf* GetFigureEffect() const { return figureEffectLeaf; }
    bool HasFigure() const { return figureEffectLeaf->playerObject != nullptr; }
    FProcedure* GetEnterProcedure() const { return enterProcedureLeaf; }
    FProcedure* GetExitProcedure() const { return exitProcedureLeaf; }

protected:
    void SetUp() override;
    /// After this call, the role's button for using objects opens this interactor.
    void Arm(RoleBranch* role);
    /// Undoes Arm: the role's button no longer opens this interactor. Does nothing if the button already opens another
    /// one.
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

/// The component for an interactor. Its node has a trigger. The component notifies the leaf when a role enters or
/// leaves the trigger. While the interactor is hidden, the component is disabled.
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
    /// Returns the role that is currently in the trigger, or null.
    RoleBranch* GetStayRoleObject() const { return stayRoleBranch; }

private:
    Ptr<RoleBranch> stayRoleBranch;
};

/// The top component of an interactor. It is spawned from a template, and returns to the pool at its end.
class CommonInteractorChunk : public GadgetObstacle {
    ZORVAN_CLASS(CommonInteractorChunk, GadgetObstacle)
public:
    void OnConstruction() override;
    /// Calls Finish on all given interactors that still exist.
    template<class List> static void FinishAll(const List& interactors, FProbe* probe) {
        for (const GadgetObstacle* interactor : interactors)
            if (IsLive(interactor)) interactor->GetGadgetRoot()->Finish(probe);
    }
};

} // namespace Zorvan::Game
