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

/// The stages of a role's life. A role enters each stage once, in this order, and never returns to an earlier one.
enum class ERoleStage { Spawned, Started, Finished, Dead };

/// Base class for all roles. It holds what every role has: slots, a main behaviour, a body, an aim and the role's
/// buffs.
class CommonRoleLeaf : public RoleLeaf, public IRoleSlotFinder {
    ZORVAN_CLASS(CommonRoleLeaf, RoleLeaf)
public:
    const FRoleSlotData* slotsData = nullptr;

    void Construct() override;
    void Init(FProbe* probe = nullptr) override;
    void Clear(FProbe* probe = nullptr) override;
    void Update(float deltaTime, FProbe* probe) override;
    /// Begins the role's life after its birth. Does nothing if the life has already begun, or if the role was finished
    /// during its birth.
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
    /// Returns the behaviour that controls the body's animator.
    FlipbookRoleModelBehaviorLeaf* GetBodyBehavior() const { return bodyModelBranch->GetFlipbookModelBehavior(); }
    AimBehaviorLeaf* GetAim() const { return aimBehaviorPointer; }
    RoleBuffBoardLeaf* GetBuffBoard() const { return buffBoardLeaf; }
    CommonRoleBranch* GetCommonRoleBranch() const;
    FlipbookRoleMovementRootBranch* GetMovementBranch() const;

    /// Returns the context that tells effects where the role is.
    FTransformProbeContext* GetTransformProcedure() const { return transformProbeContext; }
    /// Makes the role's effects play at the position and rotation of the given node. Returns the context that contains
    /// these two values.
    FTransformProbeContext* PlaceProcedure(const Node& node);

protected:
    CommonRoleBehaviorLeaf* roleBehaviorPointer = nullptr;
    AimBehaviorLeaf* aimBehaviorPointer = nullptr;

    /// Moves the role to the given stage of its life. Returns false if the role is already in this stage or a later
    /// one. Also returns false if `next` is Dead and the role is not in the stage Finished.
    bool EnterStage(ERoleStage next);

private:
    Ptr<FlipbookRoleModelBranch> bodyModelBranch;
    RoleBuffBoardLeaf* buffBoardLeaf = New<RoleBuffBoardLeaf>();
    Ref<FTransformProbeContext> transformProbeContext = MakeRef<FTransformProbeContext>();
    ERoleStage stage = ERoleStage::Spawned;
};

/// Base class for the root branches of all roles. Other code uses the root branch to access the parts of a role.
class CommonRoleBranch : public RoleBranch {
    ZORVAN_CLASS(CommonRoleBranch, RoleBranch)
public:
    FRoleSlotData _slots;
    /// The component that moves the role. If content does not set it, the component on the same node is used.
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
    /// Returns true while the role is alive, which means that it has started and has not finished.
    bool IsAlive() const;

protected:
    /// Sets the leaf of this role. Subclasses that have their own leaf call this in Edit.
    void EnrolLeaf(CommonRoleLeaf* leaf);
};

// ServantBranch, CivilianBranch and KingBranch add nothing to the base class, and no content uses them.

class ServantBranch : public CommonRoleBranch {
    ZORVAN_CLASS(ServantBranch, CommonRoleBranch)
};
class CivilianBranch : public CommonRoleBranch {
    ZORVAN_CLASS(CivilianBranch, CommonRoleBranch)
};
class KingBranch : public CommonRoleBranch {
    ZORVAN_CLASS(KingBranch, CommonRoleBranch)
};

} // namespace Zorvan::Game
