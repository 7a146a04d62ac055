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

struct FInteractorSlotData {
    /// The body holds the renderer and is hidden with the interactor; the camera looks at the pivot; shots leave from
    /// the arm; the figure is an animated extra.
    Ptr<Node> body, pivot, arm, figure;
    static void Describe(RecordBuilder<FInteractorSlotData>& record);
};

/// Something that the player walks up to and uses. It rises when it is spawned and falls when it is finished; in
/// between it can be opened and closed, each of which takes as long as the camera needs.
///
///     Interact ─ Open ─ zoom in ─ Opened        Close ─ zoom out ─ Closed
class CommonInteractorLeaf : public MechanismLeaf, public IRoleSlotFinder {
    ZORVAN_CLASS(CommonInteractorLeaf, MechanismLeaf)
public:
    void Construct() override;
    void Clear(FProbe* probe = nullptr) override;
    void Spawned(FProbe* probe) override;
    void Finish(FProbe* probe) override;
    void Interact(FProbe* probe) override;
    /// "pivot" and "arm".
    Node* GetSlotNode(std::string_view name) const override;
    Node* GetSlotNode(const RoleSlotAsset* slotAsset) const override;

    /// The role behind a collider, when it is one that this interactor notices.
    virtual RoleBranch* GetColliderRole(Collider& collider) const;
    virtual void OnEnter(RoleBranch* role);
    virtual void OnExit(RoleBranch* role);
    virtual void Open(FProbe* probe);
    virtual void Opened(FProbe* probe) {}
    virtual void Close(FProbe* probe);
    virtual void Closed(FProbe* probe) {}
    virtual void RefreshVisibility();
    virtual InteractorDescriptorLeaf* GetDescriptor() const { return nullptr; }

    /// Nobody can enter one that is not.
    bool IsVisible() const { return visibleValue; }
    void SetVisible(bool value);
    CommonInteractorBranch* GetObjectRoot() const;
    FlipbookInteractorModelLeaf* modelPtr = nullptr;
    /// Takes the effects and the body's argument; the asset may be none.
    void SetModelAsset(FlipbookInteractorModelAsset* asset);
    const FInteractorEffectData* GetEffect() const { return effectData; }
    const FFlipbookInteractorArgument* GetBodyArgument() const { return bodyArgumentData; }
    const FInteractorSlotData* slotsData = nullptr;
    const FInteractorDescribeDefine* descriptionData = nullptr;
    /// Where its effects play.
    FTransformProbeContext* GetTransformContext() const { return transformContext; }
    AnimatorLeaf* GetFigureEffect() const { return figureEffectLeaf; }
    bool HasFigure() const { return figureEffectLeaf->GetPlayer() != nullptr; }
    FProcedure* GetEnterProcedure() const { return enterProcedureLeaf; }
    FProcedure* GetExitProcedure() const { return exitProcedureLeaf; }

protected:
    void SetUp() override;
    /// Makes it the one that the role's use button opens, or takes that back.
    void Arm(RoleBranch* role);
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

/// Stands on an interactor's trigger, and tells the leaf who comes and goes. It is switched off while the interactor
/// is invisible.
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
    /// The role that has entered since the interactor appeared.
    RoleBranch* GetStayRoleObject() const { return stayRoleBranch; }

private:
    Ptr<RoleBranch> stayRoleBranch;
};

/// The object of an interactor that is spawned, and parked when it is ruined.
class CommonInteractorChunk : public GadgetObstacle {
    ZORVAN_CLASS(CommonInteractorChunk, GadgetObstacle)
public:
    void OnConstruction() override;
};

} // namespace Zorvan::Game
