/*
 * Connects chests and gates to the hero's button for using objects, and creates their leaves. Edit
 * finds the component and lets it enrol a leaf, which Construct then equips and constructs. From
 * then on, entering the trigger arms the interactor, and leaving, opening or finishing disarms it.
 */
#include "game/dungeon/gadgets/DungeonInteractor.h"

#include "engine/core/Describe.h"
#include "engine/physics/Collider.h"
#include "game/dungeon/gadgets/InteractorModel.h"
#include "game/roles/heroes/Hero.h"

namespace Zorvan::Game {

ZORVAN_REGISTER(DungeonInteractorAsset);
ZORVAN_FIELDS(DungeonInteractorBranch, modelAsset);
ZORVAN_FIELDS(DungeonInteractorChunk, interactor);

void DungeonInteractorLeaf::SetUp() {
    CommonInteractorLeaf::SetUp();
    modelPtr = New<FlipbookInteractorModelLeaf>();
}

void DungeonInteractorLeaf::Finish(FProbe* probe) {
    Disarm(HeroBranch::Get()); // necessary because OnExit is not called for a hidden interactor
    CommonInteractorLeaf::Finish(probe);
}

RoleBranch* DungeonInteractorLeaf::GetColliderRole(Collider& collider) const {
    // Other roles become null here, and the trigger handlers of the component skip null roles.
    return Cast<HeroBranch>(CommonInteractorLeaf::GetColliderRole(collider));
}

void DungeonInteractorLeaf::OnEnter(RoleBranch* role) {
    CommonInteractorLeaf::OnEnter(role);
    modelPtr->PlayActive(true);
    Arm(role);
}

void DungeonInteractorLeaf::OnExit(RoleBranch* role) {
    CommonInteractorLeaf::OnExit(role);
    modelPtr->PlayActive(false);
    Disarm(role);
}

void DungeonInteractorLeaf::Opened(FProbe*) { Disarm(HeroBranch::Get()); }

void DungeonInteractorBranch::EnrolLeafOf(DungeonInteractorAsset* asset) {
    DungeonInteractorLeaf* leaf = asset ? asset->CreateInteractor() : nullptr;
    // A missing asset, or one that creates no leaf, still gets a plain leaf, so the component is
    // never left without one.
    if (!leaf) leaf = New<DungeonInteractorLeaf>();
    leaf->SetObject(this);
    if (asset) leaf->descriptionData = &asset->description;
    EnrolLeaf(leaf);
}

void DungeonInteractorBranch::Construct() {
    CommonInteractorBranch::Construct();
    GetLeaf()->SetModelAsset(modelAsset);
    // Must follow the base call above, which sets the slotsData that the leaf dereferences here.
    GetLeaf()->Construct();
}

void DungeonInteractorChunk::Edit() {
    CommonInteractorChunk::Edit();
    if (!interactor) interactor = Get<DungeonInteractorBranch>();
    interactor->EnrolLeafOf(GetInteractorAsset());
}

} // namespace Zorvan::Game
