/*
 * Runs the home scene from loading to departure. Edit ties the parts to this mode and gives the
 * HUD its canvas, Construct readies them, and Init loads the player before it sets up the HUD.
 * Init then closes the loading window and passes SpawnLord as the callback, which brings in the
 * lord and, if it is due, the first guide. EnterDungeon leaves for the next scene.
 */
#include "game/shell/HomeGameMode.h"

#include "engine/core/Describe.h"
#include "engine/core/Random.h"
#include "game/accounts/AccountProcessor.h"
#include "game/analytics/TelemetrixClient.h"
#include "game/cultivation/CultivateItemDirector.h"
#include "game/cultivation/CultivateState.h"
#include "game/dungeon/directors/LordDirector.h"
#include "game/player/HomePlayerController.h"
#include "game/roles/heroes/Lord.h"
#include "game/screens/LoadingWindow.h"
#include "game/shell/GameCameraMovement.h"
#include "game/tutorials/UserGuide.h"

namespace Zorvan::Game {

ZORVAN_DESCRIBE(HomeGameModeBranch) {
    ZORVAN_REQUIRED(_lordCamera);
    ZORVAN_OPTIONAL(_hud, guidePlayerData);
}

void HomeGameStateLeaf::Init(FProbe* probe) {
    GameStateLeaf::Init(probe);
    Random::Seed(CommonGameModeBranch::NewSeed());
}

HomeGameModeBranch::HomeGameModeBranch()
    : stateLeaf(New<HomeGameStateLeaf>()), lordDirectorLeaf(New<LordDirectorLeaf>()),
      cultivateItemDirectorLeaf(New<CultivateItemDirectorLeaf>()), homeHUDLeaf(New<HomeHUDLeaf>()),
      userGuidePlayerLeaf(New<HomeUserGuidePlayerLeaf>()) {}

HomeGameModeBranch* HomeGameModeBranch::Get() { return Cast<HomeGameModeBranch>(GameModeRootBranch::Get()); }

void HomeGameModeBranch::Edit() {
    CommonGameModeBranch::Edit();
    // The list type is spelled out because the elements are pointers to different classes, from
    // which C++ cannot deduce a common type.
    for (Leaf* leaf : std::initializer_list<Leaf*>{stateLeaf, lordDirectorLeaf, cultivateItemDirectorLeaf, homeHUDLeaf})
        leaf->SetObject(this);
    homeHUDLeaf->SetCanvas(_hud);
    hudPtr = homeHUDLeaf;
}

void HomeGameModeBranch::Construct() {
    CommonGameModeBranch::Construct();
    stateLeaf->Construct();
    // The cast gives no controller if the scene uses another kind, and the camera is then not
    // assigned.
    if (HomePlayerControllerBranch* controller = GetPlayerControllerBranch())
        controller->SetCameraMovement(_lordCamera);
    CultivateStateLeaf::Get()->ConstructCultivations();
    lordDirectorLeaf->Construct();
    cultivateItemDirectorLeaf->Construct();
    homeHUDLeaf->Construct();
    // HomeUserGuidePlayerLeaf::Play returns at once if this data has no firstHome panel, so it
    // must be handed over before SpawnLord can run.
    userGuidePlayerLeaf->userGuideData = guidePlayerData;
    ConstructLeaf(userGuidePlayerLeaf);
}

void HomeGameModeBranch::Init(FProbe* probe) {
    CommonGameModeBranch::Init(probe);
    // The player is loaded before the HUD is set up and before SpawnLord asks the player's
    // progress whether the first guide is due.
    AccountProcessorLeaf::Get()->LoadPlayer();
    stateLeaf->Init(probe);
    homeHUDLeaf->Init(probe);
    PlayHomeMusic();
    homeHUDLeaf->CloseLoadingWindow({this, &HomeGameModeBranch::SpawnLord});
}

void HomeGameModeBranch::SpawnLord() {
    lordDirectorLeaf->Generate();
    // The lord is generated first, because accepting the guide calls OpenGate, which makes the
    // lord interact. The guide's handlers finish the FirstHome job.
    if (CultivateStateLeaf::Get()->GetUserGuide()->HasJob(UserGuideLeaf::FirstHome)) userGuidePlayerLeaf->Play();
}

void HomeGameModeBranch::EnterDungeon() {
    // Drops a repeated request while the scene is already being left, so that the start of the
    // dungeon is not reported twice and LeaveFor is not called again.
    if (IsLeaving()) return;
    TelemetrixClientLeaf::Get()->SendDungeonStart();
    LeaveFor(EGameScene::Dungeon, LoadingWindow::enterBattlePercent, 1);
}

LordPawnChunk* HomeGameModeBranch::GetLordPawn() const { return Cast<LordPawnChunk>(GetPlayerPawn()); }

HomePlayerControllerBranch* HomeGameModeBranch::GetPlayerControllerBranch() const {
    return Cast<HomePlayerControllerBranch>(GetPlayerController());
}

} // namespace Zorvan::Game
