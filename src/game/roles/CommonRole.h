#pragma once

#include "game/roles/AimBehavior.h"
#include "game/roles/BuffBoard.h"
#include "game/roles/CommonPawn.h"
#include "game/roles/RoleModel.h"
#include "game/roles/RoleMovement.h"
#include "game/roles/RoleSlot.h"
#include "game/roles/StateWidget.h"
#include "game/roles/SurviveBehavior.h"
#include "tree/base/TransformProbe.h"

namespace Zorvan::Game {

class CommonInputLeaf;

/// How far a role has come in its present life. Each stage is entered once, and none is gone back to.
enum class ERoleStage { Spawned, Started, Finished, Dead };

/// The base of all roles. It holds what every role has: slots, a main behaviour, a body, an aim, and the buffs that the
/// role has got.
class CommonRoleLeaf : public RoleLeaf, public IRoleSlotFinder {
    ZORVAN_CLASS(CommonRoleLeaf, RoleLeaf)
public:
    const FRoleSlotData* slotsData = nullptr;

    void Construct() override;
    void Init(FProbe* probe = nullptr) override;
    void Clear(FProbe* probe = nullptr) override;
    void Update(float deltaTime, FProbe* probe) override;
    /// Begins the role's life after its birth. Does nothing if it has begun already, or if the role finished during its
    /// birth.
    void Started(FProbe* probe) override;
    void Finished(FProbe* probe) override;

    Node* GetSlotNode(const RoleSlotAsset* slot) const override;
    Node* GetSlotNode(std::string_view name) const override { return slotsData->GetSlotNode(name); }
    virtual SurviveBehaviorLeaf* GetSurvive() const { return nullptr; }
    virtual void SetSurvive(SurviveBehaviorLeaf* value) {}
    virtual FFlipbookEffectPlayerLeaf* GetBornEffectPlayer() const { return nullptr; }
    virtual FFlipbookEffectPlayerLeaf* GetDeadEffectPlayer() const { return nullptr; }

    ERoleStage GetStage() const { return stage; }
    CommonRoleBehaviorLeaf* GetCommonRoleBehavior() const { return roleBehaviorPointer; }
    FlipbookRoleModelBranch* GetBodyModel() const { return bodyModelBranch; }
    /// Returns the behaviour that moves the body's animator.
    FlipbookRoleModelBehaviorLeaf* GetBodyBehavior() const { return bodyModelBranch->GetFlipbookModelBehavior(); }
    AimBehaviorLeaf* GetAim() const { return aimBehaviorPointer; }
    RoleBuffBoardLeaf* GetBuffBoard() const { return buffBoardLeaf; }
    CommonRoleBranch* GetCommonRoleBranch() const;
    FlipbookRoleMovementRootBranch* GetMovementBranch() const;

    /// Returns the context that tells effects where the role is.
    FTransformProbeContext* GetTransformProcedure() const { return transformProbeContext; }
    /// Tells effects that the role is at the place of a node, and returns the context that says so.
    FTransformProbeContext* PlaceProcedure(const Node& node);

protected:
    CommonRoleBehaviorLeaf* roleBehaviorPointer = nullptr;
    AimBehaviorLeaf* aimBehaviorPointer = nullptr;

    /// Enters the given stage. Returns false if the role has reached it already, or if it would die without having
    /// finished.
    bool EnterStage(ERoleStage next);

private:
    Ptr<FlipbookRoleModelBranch> bodyModelBranch;
    RoleBuffBoardLeaf* buffBoardLeaf = New<RoleBuffBoardLeaf>();
    Ref<FTransformProbeContext> transformProbeContext = MakeRef<FTransformProbeContext>();
    ERoleStage stage = ERoleStage::Spawned;
};

/// The base of the roots of all roles, through which everybody else reaches their parts.
class CommonRoleBranch : public RoleBranch {
    ZORVAN_CLASS(CommonRoleBranch, RoleBranch)
public:
    FRoleSlotData _slots;
    /// Moves the role. When content leaves it out, it is the one on the same node.
    Ptr<FlipbookRoleMovementRootBranch> movement;
    FRoleStateWidgetDefine _stateWidget;

    void Edit() override;
    void Construct() override;

    Node* GetSlotNode(const RoleSlotAsset* slot) const { return slot ? GetSlotNode(slot->GetSymbol()) : nullptr; }
    Node* GetSlotNode(std::string_view name) const { return _slots.GetSlotNode(name); }
    Vec2 GetPivotPosition() const { return _slots._pivot->GetPosition(); }

    CommonRoleLeaf* GetRole() const { return static_cast<CommonRoleLeaf*>(RoleBranch::GetRole()); }
    FlipbookRoleModelBranch* GetBodyModel() const { return GetRole()->GetBodyModel(); }
    AimBehaviorLeaf* GetAim() const { return GetRole()->GetAim(); }
    RoleBuffBoardLeaf* GetBuffBoard() const { return GetRole()->GetBuffBoard(); }
    FTransformProbeContext* GetTransformProcedure() const { return GetRole()->GetTransformProcedure(); }
    CommonRoleBehaviorLeaf* GetCommonRoleBehavior() const { return GetRole()->GetCommonRoleBehavior(); }
    CommonInputLeaf* GetInput() const;
    /// Tells whether the role is alive: it has started and not yet finished.
    bool IsAlive() const;

protected:
    /// Sets the role of this root. Subclasses with a role of their own call this in Edit.
    void EnrolLeaf(CommonRoleLeaf* leaf);
};

} // namespace Zorvan::Game
