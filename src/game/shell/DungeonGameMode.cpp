/*
 * Builds the leaves of the dungeon and takes them through their start: Edit links them to this
 * object, Construct prepares them, and Init loads the saved run, starts the leaves and lets the
 * stage director generate the stage. After that, OnFrame drives the stage director alone. The hero
 * comes later, through GenerateHero, which also starts the clock for GetPlayedTime. A run is left
 * either by Quit, which clears the checkpoint, or by ReturnToTitle, which keeps it.
 */
#include "game/shell/DungeonGameMode.h"

#include "engine/core/Describe.h"
#include "engine/scene/Time.h"
#include "game/accounts/AccountProcessor.h"
#include "game/accounts/AnnouncementReceiver.h"
#include "game/cultivation/CultivateItemDirector.h"
#include "game/cultivation/CultivateState.h"
#include "game/dungeon/directors/ArenaDirector.h"
#include "game/dungeon/directors/CardDirector.h"
#include "game/dungeon/directors/ChestDirector.h"
#include "game/dungeon/directors/EnemyDirector.h"
#include "game/dungeon/directors/GateDirector.h"
#include "game/dungeon/directors/HeroDirector.h"
#include "game/dungeon/directors/StageDirector.h"
#include "game/dungeon/directors/TurretDirector.h"
#include "game/player/DungeonPlayerController.h"
#include "game/roles/heroes/Hero.h"
#include "game/screens/LoadingWindow.h"
#include "game/shell/DungeonGameState.h"
#include "game/shell/GameCameraMovement.h"
#include "game/tutorials/UserGuide.h"

namespace Zorvan::Game {

ZORVAN_DESCRIBE(DungeonGameModeBranch) {
    ZORVAN_REQUIRED(_heroCamera);
    ZORVAN_OPTIONAL(_hud, guidePlayerData);
}

DungeonGameModeBranch::DungeonGameModeBranch()
    : stateLeaf(New<DungeonGameStateLeaf>()), heroDirectorLeaf(New<HeroDirectorLeaf>()),
      enemyDirectorLeaf(New<EnemyDirectorLeaf>()), cardDirectorLeaf(New<CardDirectorLeaf>()),
      cultivateItemDirectorLeaf(New<CultivateItemDirectorLeaf>()), chestDirectorLeaf(New<ChestDirectorLeaf>()),
      gateDirectorLeaf(New<GateDirectorLeaf>()), turretDirectorLeaf(New<TurretDirectorLeaf>()),
      stageDirectorLeaf(New<StageDirectorLeaf>()), arenaDirectorLeaf(New<ArenaDirectorLeaf>()),
      dungeonHUDLeaf(New<DungeonHUDLeaf>()), userGuidePlayerLeaf(New<DungeonUserGuidePlayerLeaf>()) {}

DungeonGameModeBranch* DungeonGameModeBranch::Get() { return Cast<DungeonGameModeBranch>(GameModeRootBranch::Get()); }

// The player of the tutorial is not in this list, so Edit gives it no object and Construct has to
// construct it separately. A new director must be added here, and also in Init if it needs
// starting.
std::array<Leaf*, 11> DungeonGameModeBranch::GetLeaves() const {
    return {stateLeaf,          heroDirectorLeaf,  enemyDirectorLeaf, cardDirectorLeaf,  cultivateItemDirectorLeaf,
            turretDirectorLeaf, chestDirectorLeaf, gateDirectorLeaf,  stageDirectorLeaf, arenaDirectorLeaf,
            dungeonHUDLeaf};
}

void DungeonGameModeBranch::Edit() {
    CommonGameModeBranch::Edit();
    for (Leaf* leaf : GetLeaves()) leaf->SetObject(this);
    dungeonHUDLeaf->SetCanvas(_hud);
    hudPtr = dungeonHUDLeaf;
}

void DungeonGameModeBranch::Construct() {
    CommonGameModeBranch::Construct();
    if (DungeonPlayerControllerBranch* controller = GetPlayerControllerBranch())
        controller->SetCameraMovement(_heroCamera);
    CultivateStateLeaf::Get()->ConstructCultivations();
    for (Leaf* leaf : GetLeaves()) leaf->Construct();
    // The data must be set before the leaf is constructed on the next line.
    userGuidePlayerLeaf->userGuideData = guidePlayerData;
    ConstructLeaf(userGuidePlayerLeaf);
}

void DungeonGameModeBranch::Init(FProbe* probe) {
    CommonGameModeBranch::Init(probe);
    // Must come before the leaves start: the state leaf keeps a loaded seed and draws a new one
    // only if it finds 0.
    LoadRun(probe);
    // This order differs from GetLeaves. The state leaf goes first, because its Init seeds the
    // random numbers and the sequencers of the card, chest and stage directors. The hero director
    // and the cultivate item director are not started here.
    for (Leaf* leaf : std::initializer_list<Leaf*>{stateLeaf, cardDirectorLeaf, chestDirectorLeaf, gateDirectorLeaf,
                                                   stageDirectorLeaf, arenaDirectorLeaf, enemyDirectorLeaf,
                                                   turretDirectorLeaf, dungeonHUDLeaf})
        leaf->Init(probe);
    BeginRun(probe);
}

void DungeonGameModeBranch::LoadRun(FProbe* probe) {
    AccountProcessorLeaf::Get()->LoadPlayer();
    stateLeaf->LoadArchive(probe);
}

void DungeonGameModeBranch::BeginRun(FProbe* probe) { stageDirectorLeaf->Generate(probe); }

void DungeonGameModeBranch::OnFrame() { stageDirectorLeaf->Update(GetDeltaTime(), nullptr); }

void DungeonGameModeBranch::GenerateHero() {
    heroDirectorLeaf->Generate();
    // The played time counts from here, so the time spent on loading and on creating the room is
    // left out. Before this line has run, GetPlayedTime counts from 0.
    playStartTime = Time::GetNow();
    if (CultivateStateLeaf::Get()->GetUserGuide()->HasJob(UserGuideLeaf::FirstBattle)) userGuidePlayerLeaf->Play();
}

void DungeonGameModeBranch::Quit() {
    // A second call during the fade would otherwise clear the run again and start another change
    // of scene.
    if (IsLeaving()) return;
    CultivateStateLeaf::Get()->Clear();
    // Must run before the scene changes, since the state leaf belongs to this mode.
    stateLeaf->ClearArchive();
    AnnouncementReceiverLeaf::Get()->StartFetch();
    LeaveFor(EGameScene::Home, LoadingWindow::enterHomePercent, 1);
}

void DungeonGameModeBranch::ReturnToTitle() {
    CultivateStateLeaf::Get()->Clear();
    CommonGameModeBranch::ReturnToTitle();
}

// Subtracts first and narrows to float afterwards, so that short spans stay exact even when the
// clock has reached a large value.
float DungeonGameModeBranch::GetPlayedTime() const { return static_cast<float>(Time::GetNow() - playStartTime); }

HeroPawnChunk* DungeonGameModeBranch::GetHeroPawn() const { return Cast<HeroPawnChunk>(GetPlayerPawn()); }

DungeonPlayerControllerBranch* DungeonGameModeBranch::GetPlayerControllerBranch() const {
    return Cast<DungeonPlayerControllerBranch>(GetPlayerController());
}

} // namespace Zorvan::Game
