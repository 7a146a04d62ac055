/*
 * Runs the change from one scene to another and supplies what the game modes share. ReturnToTitle
 * goes through LeaveFor, which pauses the game and hands the real loading to the loading window as
 * a callback. The seed source belongs to the file and not to a mode, so it stays set when the
 * scene changes.
 */
#include "game/shell/CommonGameMode.h"

#include "engine/core/DateTime.h"
#include "engine/core/Describe.h"
#include "engine/scene/Scenes.h"
#include "game/accounts/AccountProcessor.h"
#include "game/accounts/AnnouncementReceiver.h"
#include "game/dungeon/stages/HomeStageTable.h"
#include "game/player/CommonPlayerController.h"
#include "game/screens/GameHUD.h"
#include "game/screens/title/CoverWindow.h"
#include "game/shell/CommonDirectorScriptLibrary.h"
#include "game/shell/GameSystem.h"

namespace Zorvan::Game {

ZORVAN_FIELDS(CoverGameModeBranch, coverWindow);

namespace {

std::function<int()> seedSource;

} // namespace

// An empty std::function converts to false, which is how passing null to SetSeedSource brings the
// clock back.
int CommonGameModeBranch::NewSeed() { return seedSource ? seedSource() : static_cast<int>(DateTime::Now().ticks); }

void CommonGameModeBranch::SetSeedSource(std::function<int()> source) { seedSource = std::move(source); }

CommonGameModeBranch* CommonGameModeBranch::Get() { return Cast<CommonGameModeBranch>(GameModeRootBranch::Get()); }

void CommonGameModeBranch::ReturnToTitle() {
    AccountProcessorLeaf::Get()->DropAccount();
    AnnouncementReceiverLeaf::Get()->StartFetch();
    LeaveFor(EGameScene::Title, 0, 0.5f);
}

void CommonGameModeBranch::LeaveFor(EGameScene scene, float fraction, float seconds) {
    isLeaving = true;
    if (CommonPlayerControllerBranch* controller = CommonPlayerControllerBranch::Get())
        controller->GetSymphonic()->FadeOut(seconds);
    // The pause is taken in the name of `this`, and the callback must resume with the same object
    // to end it.
    GameSystem::Get()->Pause(this);
    const auto load = [this, scene] {
        Scenes::Load(static_cast<int>(scene));
        GameSystem::Get()->Resume(this);
    };
    // Without a HUD there is no window to wait for, so the scene loads at once, whatever `seconds`
    // says.
    if (GameHUDLeaf* hud = CommonDirectorScriptLibrary::GetGameHUD())
        hud->OpenLoadingWindow(0, fraction, seconds, load);
    else
        load();
}

void CommonGameModeBranch::PlayHomeMusic() {
    const HomeStageTableAsset* table = HomeStageTableAsset::Get();
    CommonPlayerControllerBranch* controller = CommonPlayerControllerBranch::Get();
    if (table && controller) controller->GetSymphonic()->PlayMusic(table->home.music.background, 1, 0);
}

} // namespace Zorvan::Game
