/*
 * Connects an office at home with its trigger, its model and its window. When the lord enters,
 * OnEnter plays the effect and arms the office; Opened later runs the hook and disarms it, and
 * Close arms it again for whoever is still there. OfficeBranch owns the leaf and gives it the
 * settings from content, and its OpenBattleGate is a method that content can call to open the
 * dungeon window.
 */
#include "game/dungeon/gadgets/Office.h"

#include "engine/core/Describe.h"
#include "game/ammo/FlipbookProcedure.h"
#include "game/dungeon/gadgets/InteractorModel.h"
#include "game/roles/heroes/Lord.h"
#include "game/screens/HomeHUD.h"
#include "game/screens/home/SelectDungeonWindow.h"

namespace Zorvan::Game {

ZORVAN_REGISTER(OfficeAsset);
ZORVAN_DESCRIBE(OfficeBranch) {
    ZORVAN_OPTIONAL(modelAsset, onOpen);
    ZORVAN_METHODS(OpenBattleGate);
}
ZORVAN_FIELDS(OfficeChunk, office, officeAsset);

void OfficeLeaf::SetUp() {
    CommonInteractorLeaf::SetUp();
    // OnEnter and OnExit use the model without a test, so an office needs one from the start.
    modelPtr = New<FlipbookInteractorModelLeaf>();
}

void OfficeLeaf::Construct() {
    CommonInteractorLeaf::Construct();
    ConstructProcedure(openProcedureLeaf);
    descriptorLeaf = MakeDescriptor();
}

void OfficeLeaf::Init(FProbe* probe) {
    CommonInteractorLeaf::Init(probe);
    InitProcedure(openProcedureLeaf, probe);
}

void OfficeLeaf::OnEnter(RoleBranch* role) {
    CommonInteractorLeaf::OnEnter(role);
    // Other roles can touch the trigger too. The base class hears of them, but they neither play
    // the effect nor arm the office.
    if (!Cast<LordBranch>(role)) return;
    modelPtr->PlayActive(true);
    Arm(role);
}

void OfficeLeaf::OnExit(RoleBranch* role) {
    CommonInteractorLeaf::OnExit(role);
    if (!Cast<LordBranch>(role)) return;
    modelPtr->PlayActive(false);
    Disarm(role);
}

void OfficeLeaf::Opened(FProbe* probe) {
    PerformProcedure(openProcedureLeaf, probe);
    // Keeps the office disarmed while its window is in use. Close arms it again.
    Disarm(LordBranch::Get());
}

void OfficeLeaf::Close(FProbe* probe) {
    CommonInteractorLeaf::Close(probe);
    Arm(GetObjectRoot()->GetStayRoleObject()); // null if the lord has left while the window was opening
}

OfficeBranch::OfficeBranch() : onOpen(New<FFlipbookProcedure>()) {}

void OfficeBranch::Edit() {
    CommonInteractorBranch::Edit();
    officeLeaf->SetObject(this);
    EnrolLeaf(officeLeaf);
}

void OfficeBranch::Construct() {
    CommonInteractorBranch::Construct();
    const auto* chunk = Cast<OfficeChunk>(GetOwner());
    // Points into the asset, which must outlive the leaf. Without an asset, the leaf keeps the
    // description it had.
    if (chunk && chunk->officeAsset) officeLeaf->descriptionData = &chunk->officeAsset->description;
    officeLeaf->openProcedureLeaf = onOpen;
    officeLeaf->SetModelAsset(modelAsset);
    // Comes last, because the leaf's Construct reads the hook that is assigned above.
    officeLeaf->Construct();
}

void OfficeBranch::OpenBattleGate(FProbe*) {
    const HomeHUDLeaf* hud = HomeHUDLeaf::Get();
    SelectDungeonWindow* window = hud ? hud->GetCanvas()->selectDungeonWindow.Get() : nullptr;
    if (!window) return;
    // The window must know its office before it opens. If there is no HUD or no window, nothing
    // happens.
    window->officePointer = officeLeaf;
    window->Open();
}

void OfficeChunk::OnConstruction() {
    GadgetObstacle::OnConstruction();
    // The lookup comes before Construct, so the component is known by then. A value set by content
    // is kept.
    if (!office) office = Get<OfficeBranch>();
    Construct();
}

} // namespace Zorvan::Game
