/*
 * Detects roles in the trigger of an interactor, and drives its use, its visibility and its model.
 * The component asks the leaf which role a collider belongs to, remembers that role and reports it
 * through OnEnter and OnExit. Arm makes the role's input point to the leaf, and Interact opens the
 * leaf through its model. The component's Construct must run before the leaf's, because it
 * provides the slots.
 */
#include "game/dungeon/gadgets/Interactor.h"

#include "engine/animation/Animator.h"
#include "engine/core/Describe.h"
#include "engine/render/Renderer.h"
#include "game/dungeon/gadgets/InteractorDescriptor.h"
#include "game/dungeon/gadgets/InteractorModel.h"
#include "game/player/CommonInput.h"
#include "game/roles/CommonRole.h"
#include "tree/domain/PlayerController.h"
#include "tree/pool/ActorPool.h"

namespace Zorvan::Game {

ZORVAN_RECORD(FInteractorSlotData, body, pivot, arm, figure);
ZORVAN_FIELDS(CommonInteractorBranch, slots);
ZORVAN_REGISTER(CommonInteractorChunk);

namespace {

CommonInputLeaf* FindInputOf(RoleBranch* role) {
    return role ? Cast<CommonInputLeaf>(role->GetPlayerInput()) : nullptr;
}

} // namespace

void CommonInteractorLeaf::SetUp() {
    MechanismLeaf::SetUp();
    enterProcedureLeaf = NewHook<FFlipbookProcedure>();
    exitProcedureLeaf = NewHook<FFlipbookProcedure>();
}

void CommonInteractorLeaf::Construct() {
    MechanismLeaf::Construct();
    if (modelPtr) {
        // Assigned before the model is constructed, so that the renderer is already there at that
        // point. Body and figure are both optional.
        if (slotsData->body) modelPtr->primitiveComponent = slotsData->body->Get<Renderer>();
        ConstructLeaf(modelPtr);
        if (slotsData->figure) figureEffectLeaf->playerObject = slotsData->figure->Get<Animator>();
    }
    ConstructLeaf(figureEffectLeaf);
}

void CommonInteractorLeaf::Clear(FProbe* probe) {
    if (modelPtr) modelPtr->Clear(probe);
    MechanismLeaf::Clear(probe);
}

void CommonInteractorLeaf::SetModelAsset(FlipbookInteractorModelAsset* asset) {
    if (!asset) return;
    // Must run before the addresses below are taken. The leaf keeps pointers into the asset
    // instead of copies, so the asset has to outlive their use.
    asset->LoadData();
    effectData = &asset->effect;
    bodyArgumentData = &asset->bodyArgument;
}

InteractorDescriptorLeaf* CommonInteractorLeaf::MakeDescriptor() {
    auto* descriptor = NewLeaf<InteractorDescriptorLeaf>();
    descriptor->descriptionData = descriptionData;
    return descriptor;
}

void CommonInteractorLeaf::Spawned(FProbe* probe) {
    MechanismLeaf::Spawned(probe);
    if (modelPtr) modelPtr->PlayRise(probe);
}

void CommonInteractorLeaf::Finish(FProbe* probe) {
    MechanismLeaf::Finish(probe);
    if (modelPtr) modelPtr->PlayFall(probe);
}

void CommonInteractorLeaf::Interact(FProbe* probe) {
    MechanismLeaf::Interact(probe);
    // An interactor that is already open ignores further use, and one without a model does not
    // open this way.
    if (modelPtr && !modelPtr->openedFlag) Open(probe);
}

void CommonInteractorLeaf::Open(FProbe* probe) {
    if (modelPtr) modelPtr->PlayOpen(probe);
}

void CommonInteractorLeaf::Close(FProbe* probe) {
    if (modelPtr) modelPtr->PlayClose(probe);
}

Node* CommonInteractorLeaf::GetSlotNode(std::string_view name) const {
    if (name == "pivot") return slotsData->pivot;
    return name == "arm" ? slotsData->arm.Get() : nullptr;
}

Node* CommonInteractorLeaf::GetSlotNode(const RoleSlotAsset* slotAsset) const {
    return slotAsset ? GetSlotNode(slotAsset->GetSymbol()) : nullptr;
}

RoleBranch* CommonInteractorLeaf::GetColliderRole(Collider& collider) const {
    // A collider that belongs to no pawn gives null, which the trigger handlers treat as nobody.
    const auto* pawn = Cast<RolePawn>(SkillModelBranch::GetColliderChunk(collider));
    return pawn ? pawn->GetRoleRoot() : nullptr;
}

void CommonInteractorLeaf::OnEnter(RoleBranch*) { enterProcedureLeaf->Perform(MakeRef<FProbeContext>(this)); }
void CommonInteractorLeaf::OnExit(RoleBranch*) { exitProcedureLeaf->Perform(nullptr); }

void CommonInteractorLeaf::Arm(RoleBranch* role) {
    if (CommonInputLeaf* input = FindInputOf(role)) input->SetInteractor(this);
}

void CommonInteractorLeaf::Disarm(RoleBranch* role) {
    // Does nothing if the role has already reached another interactor.
    CommonInputLeaf* input = FindInputOf(role);
    if (input && input->GetInteractor() == this) input->SetInteractor(nullptr);
}

void CommonInteractorLeaf::SetVisible(bool value) {
    // The exchange stores the new value and returns the old one. Hiding a visible interactor
    // therefore refreshes it, but hiding it a second time does nothing.
    if (std::exchange(visibleValue, value) != value) RefreshVisibility();
}

void CommonInteractorLeaf::RefreshVisibility() {
    GetObjectRoot()->SetEnabled(visibleValue);
    if (slotsData->body) slotsData->body->SetActive(visibleValue);
}

CommonInteractorBranch* CommonInteractorLeaf::GetObjectRoot() const {
    return Cast<CommonInteractorBranch>(GetObject());
}

void CommonInteractorBranch::Construct() {
    MechanismBranch::Construct();
    // The leaf points to the slots inside this component, so it must not use them after the
    // component is gone.
    if (CommonInteractorLeaf* leaf = GetLeaf()) leaf->slotsData = &slots;
}

// While the component is disabled, OnTriggerExit returns early, so the remembered role may have
// left unnoticed. After the reset, OnTriggerStay reports a role that is still inside as a new one.
void CommonInteractorBranch::OnEnable() { stayRoleBranch = nullptr; }

void CommonInteractorBranch::OnTriggerEnter(Collider& other) {
    RoleBranch* role = IsEnabled() && GetLeaf() ? GetLeaf()->GetColliderRole(other) : nullptr;
    if (!role) return;
    // Stored before the notification, so that GetStayRoleObject already returns the role inside
    // OnEnter. It also keeps OnTriggerStay from entering the role again.
    stayRoleBranch = role;
    GetLeaf()->OnEnter(role);
}

void CommonInteractorBranch::OnTriggerStay(Collider& other) {
    if (!stayRoleBranch) OnTriggerEnter(other); // the role was already there when the interactor appeared
}

void CommonInteractorBranch::OnTriggerExit(Collider& other) {
    if (!IsActiveAndEnabled() || !GetLeaf() || !PlayerControllerRootBranch::Get()) return;
    RoleBranch* role = GetLeaf()->GetColliderRole(other);
    if (!role) return;
    // With two roles inside, the one that entered last is remembered. If A enters, then B, and A
    // leaves, B stays remembered, but OnExit is still called for A.
    if (stayRoleBranch == role) stayRoleBranch = nullptr;
    GetLeaf()->OnExit(role);
}

void CommonInteractorChunk::OnConstruction() {
    GadgetObstacle::OnConstruction();
    auto* entry = NewOwned<ActorPoolEntryLeaf>(this);
    entry->SetObject(GetGadgetRoot());
    SetActorPoolEntry(entry);
}

} // namespace Zorvan::Game
