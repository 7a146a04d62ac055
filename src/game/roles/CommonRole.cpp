/*
 * Builds a role from its scene components and leads it through its life. EnrolLeaf joins the leaf
 * to its branch and must run before Construct, which reads the slots through the leaf. Construct
 * finds the body and connects the parts, and later calls pass starts, updates and ends to the main
 * behaviour. The stage only moves forward during a life, until Init sets it back for the next one.
 */
#include "game/roles/CommonRole.h"

#include "engine/core/Describe.h"
#include "game/player/CommonInput.h"

namespace Zorvan::Game {

ZORVAN_FIELDS(CommonRoleBranch, _slots, movement, _stateWidget);
ZORVAN_REGISTER(ServantBranch, CivilianBranch, KingBranch);

void CommonRoleLeaf::Construct() {
    RoleLeaf::Construct();
    if (roleBehaviorPointer) roleBehaviorPointer->SetObject(GetObject());

    bodyModelBranch = slotsData->_body ? slotsData->_body->GetBelow<FlipbookRoleModelBranch>(false) : nullptr;
    // Fails here with the node's path, because later code such as Init and GetPivotPosition uses
    // these parts without a check.
    if (!bodyModelBranch || !slotsData->_pivot || !GetMovementBranch())
        throw std::runtime_error(GetObject()->GetNode().GetPath() +
                                 ": a role needs a FlipbookRoleMovementRootBranch, _slots._pivot, and _slots._body "
                                 "with a FlipbookRoleModelBranch on or below it");
    GetPawn()->skillModelRootBranch = bodyModelBranch;

    const Node* bodyRoot = slotsData->bodyRoot;
    if (const AnimationNotify* notify = bodyRoot ? bodyRoot->Get<AnimationNotify>() : nullptr)
        ConstructLeaf(notify->GetExecutor());
    ConstructLeaf(buffBoardLeaf);
    transformProbeContext->SetObject(GetObject());
}

void CommonRoleLeaf::Init(FProbe* probe) {
    RoleLeaf::Init(probe);
    // Assigned directly, because EnterStage would refuse the way back from Dead to Spawned.
    stage = ERoleStage::Spawned;
    // The role may come from a pool. If its previous life ended during a walk or a dash, this movement must not
    // continue.
    GetMovementBranch()->Stop();
    GetMovementBranch()->SetDashment(false);
    roleBehaviorPointer->Init(probe);
}

void CommonRoleLeaf::Clear(FProbe* probe) {
    // Also assigned directly: a role can be cleared at any stage, but EnterStage allows Dead only
    // after Finished.
    stage = ERoleStage::Dead;
    buffBoardLeaf->Clear(probe);
    RoleLeaf::Clear(probe);
}

void CommonRoleLeaf::Update(float deltaTime, FProbe* probe) {
    RoleLeaf::Update(deltaTime, probe);
    roleBehaviorPointer->Update(deltaTime, probe);
}

void CommonRoleLeaf::Started(FProbe* probe) {
    if (!EnterStage(ERoleStage::Started)) return;
    RoleLeaf::Started(probe);
    roleBehaviorPointer->Started(probe);
}

void CommonRoleLeaf::Finished(FProbe* probe) {
    RoleLeaf::Finished(probe);
    roleBehaviorPointer->Finished(probe);
}

bool CommonRoleLeaf::EnterStage(ERoleStage next) {
    // Stages compare in the order of the enum. From Finished, a late Started is refused because it
    // is the lower value. From Spawned, Finished is accepted although Started was skipped, but
    // Dead is refused.
    if (next <= stage || (next == ERoleStage::Dead && stage != ERoleStage::Finished)) return false;
    stage = next;
    return true;
}

Node* CommonRoleLeaf::GetSlotNode(const RoleSlotAsset* slot) const {
    return slot ? GetSlotNode(slot->GetSymbol()) : nullptr;
}

CommonRoleBranch* CommonRoleLeaf::GetCommonRoleBranch() const { return Cast<CommonRoleBranch>(GetObject()); }
FlipbookRoleMovementRootBranch* CommonRoleLeaf::GetMovementBranch() const { return GetCommonRoleBranch()->movement; }

// The role has a single context, so each call overwrites the position and rotation for everything
// that still uses it.
FTransformProbeContext* CommonRoleLeaf::PlaceProcedure(const Node& node) {
    transformProbeContext->SetWorldPosition(node.GetPosition());
    transformProbeContext->SetWorldRotation(node.GetRotation());
    return transformProbeContext;
}

void CommonRoleBranch::Edit() {
    RoleBranch::Edit();
    if (!movement) movement = Get<FlipbookRoleMovementRootBranch>();
}

void CommonRoleBranch::EnrolLeaf(CommonRoleLeaf* leaf) {
    leaf->SetObject(this);
    leaf->slotsData = &_slots;
    RoleBranch::EnrolLeaf(leaf);
    if (movement) movement->roleLeaf = leaf;
}

void CommonRoleBranch::Construct() {
    RoleBranch::Construct();
    if (movement && GetRole()) movement->Construct();
}

CommonInputLeaf* CommonRoleBranch::GetInput() const { return Cast<CommonInputLeaf>(GetPlayerInput()); }

bool CommonRoleBranch::IsAlive() const {
    // A role without a leaf or without a survive behaviour counts as not alive.
    const SurviveBehaviorLeaf* survive = GetRole() ? GetRole()->GetSurvive() : nullptr;
    return survive && survive->aliveFlag;
}

} // namespace Zorvan::Game
