#pragma once

#include "game/roles/BuffBoard.h"
#include "game/roles/RoleModel.h"
#include "game/roles/RoleMovement.h"
#include "game/roles/RoleSlot.h"
#include "game/roles/StateWidget.h"
#include "game/roles/SurviveBehavior.h"

namespace Zorvan::Game {

class CommonInputLeaf;

/// How far a role has got in one life. It only ever moves on, and each step is taken once.
enum class ERoleStage { Spawned, Started, Finished, Dead };

/// What every role is made of: slots, a main behaviour, a body, an aim and the buffs that lie on it.
class CommonRoleLeaf : public RoleLeaf, public IRoleSlotFinder {
    ZORVAN_CLASS(CommonRoleLeaf, RoleLeaf)
public:
    void Construct() override;
    void Init(FProbe* probe = nullptr) override;
    void Clear(FProbe* probe = nullptr) override;
    void Update(float deltaTime, FProbe* probe) override;
    /// Does nothing for a role that has started before, or has finished during its birth.
    void Started(FProbe* probe) override;
    void Finished(FProbe* probe) override;

    Node* GetSlotNode(const RoleSlotAsset* slot) const override;
    Node* GetSlotNode(std::string_view name) const override { return slotsData->GetSlotNode(name); }
    virtual SurviveBehaviorLeaf* GetSurvive() const { return nullptr; }
    virtual void SetSurvive(SurviveBehaviorLeaf* value) {}
    virtual FFlipbookEffectPlayerLeaf* GetBornEffectPlayer() const { return nullptr; }
    virtual FFlipbookEffectPlayerLeaf* GetDeadEffectPlayer() const { return nullptr; }

    ERoleStage GetStage() const { return stage; }
    const FRoleSlotData* slotsData = nullptr;
    RoleBehaviorLeaf* GetRoleBehavior() const { return roleBehaviorPointer; }
    CommonRoleBehaviorLeaf* GetCommonRoleBehavior() const { return roleBehaviorPointer; }
    FlipbookRoleModelBranch* GetBodyModel() const { return bodyModelBranch; }
    /// What the body is told through.
    FlipbookRoleModelBehaviorLeaf* GetBodyBehavior() const { return bodyModelBranch->GetFlipbookModelBehavior(); }
    AimBehaviorLeaf* GetAim() const { return aimBehaviorPointer; }
    RoleBuffBoardLeaf* GetBuffBoard() const { return buffBoardLeaf; }
    CommonRoleBranch* GetCommonRoleBranch() const;
    FlipbookRoleMovementRootBranch* GetMovementBranch() const;

    /// The probe that tells effects where the role is; PlaceProcedure moves it to a node and gives it.
    FTransformProbeContext* GetTransformProcedure() const { return transformProbeContext; }
    FTransformProbeContext* PlaceProcedure(const Node& node);

protected:
    CommonRoleBehaviorLeaf* roleBehaviorPointer = nullptr;
    AimBehaviorLeaf* aimBehaviorPointer = nullptr;

    /// Moves on to a stage. False when it lies behind, and for a death that no finish came before.
    bool EnterStage(ERoleStage next);

private:
    Ptr<FlipbookRoleModelBranch> bodyModelBranch;
    Ptr<Animator> rootAnimatorComponent;
    Ptr<AnimationNotify> rootAnimationNotifyComponent;
    RoleBuffBoardLeaf* buffBoardLeaf = New<RoleBuffBoardLeaf>();
    Ref<FTransformProbeContext> transformProbeContext = MakeRef<FTransformProbeContext>();
    ERoleStage stage = ERoleStage::Spawned;
};

/// The root of every character of the game, through which everybody else reaches its parts.
class CommonRoleBranch : public RoleBranch {
    ZORVAN_CLASS(CommonRoleBranch, RoleBranch)
public:
    FRoleSlotData _slots;
    /// Content may leave it out: it is then the one on the same node.
    Ptr<FlipbookRoleMovementRootBranch> movement;
    FRoleStateWidgetDefine _stateWidget;

    void Edit() override;
    void Construct() override;

    Node* GetSlotNode(const RoleSlotAsset* slot) const { return slot ? GetSlotNode(slot->GetSymbol()) : nullptr; }
    Node* GetSlotNode(std::string_view name) const { return _slots.GetSlotNode(name); }
    const FRoleSlotData* GetSlots() const { return &_slots; }
    Vec2 GetPivotPosition() const { return _slots._pivot->GetPosition(); }

    CommonRoleLeaf* GetRole() const { return static_cast<CommonRoleLeaf*>(RoleBranch::GetRole()); }
    FlipbookRoleModelBranch* GetBodyModel() const { return GetRole()->GetBodyModel(); }
    AimBehaviorLeaf* GetAim() const { return GetRole()->GetAim(); }
    RoleBuffBoardLeaf* GetBuffBoard() const { return GetRole()->GetBuffBoard(); }
    const FRoleStateWidgetDefine* GetStateWidget() const { return &_stateWidget; }
    FTransformProbeContext* GetTransformProcedure() const { return GetRole()->GetTransformProcedure(); }
    CommonRoleBehaviorLeaf* GetCommonRoleBehavior() const { return GetRole()->GetCommonRoleBehavior(); }
    CommonPawnChunk* GetCommonPawn() const { return Cast<CommonPawnChunk>(GetRolePawn()); }
    CommonInputLeaf* GetInput() const;
    /// Whether it has a survive behaviour, and that is alive.
    bool IsAlive() const;

protected:
    /// Makes a leaf the one that this branch stands for. A branch that brings its own calls it in Edit.
    void EnrolLeaf(CommonRoleLeaf* leaf);
};

} // namespace Zorvan::Game
