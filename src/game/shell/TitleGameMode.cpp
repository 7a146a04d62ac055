/*
 * Runs the title scene, from the loading window through the title window to the start of the game.
 * Construct hides the title window and opens the loading window, and Init starts the loading
 * display with FinishLoading as its callback, which swaps the two windows. StartGame then picks
 * the next scene for the current account.
 */
#include "game/shell/TitleGameMode.h"

#include "engine/core/Describe.h"
#include "game/accounts/AccountProcessor.h"
#include "game/accounts/QuorliCentral.h"
#include "game/analytics/TelemetrixClient.h"
#include "game/screens/LoadingWindow.h"
#include "game/screens/title/PolicyWindow.h"
#include "game/screens/title/TitleWindow.h"

namespace Zorvan::Game {

ZORVAN_FIELDS(TitleGameModeBranch, hud);

TitleGameModeBranch* TitleGameModeBranch::Get() { return Cast<TitleGameModeBranch>(GameModeRootBranch::Get()); }

void TitleGameModeBranch::Edit() {
    CommonGameModeBranch::Edit();
    titleHUDLeaf->SetObject(this);
    titleHUDLeaf->SetCanvas(hud);
    hudPtr = titleHUDLeaf;
}

void TitleGameModeBranch::Construct() {
    CommonGameModeBranch::Construct();
    titleHUDLeaf->Construct();
    hud.titleWindow->Close();
    hud.loadingWindow->Open();
    // The condition captures `this`, so the mode must live as long as the window can evaluate it.
    // IsLeaving comes first, so a service that is still booting does not hold up a departure.
    if (QuorliCentral::Get()->IsUseQuorliLogin())
        hud.loadingWindow->AddWaitCondition([this] { return IsLeaving() || WaitAccountSystemInited(); });
}

void TitleGameModeBranch::Init(FProbe* probe) {
    CommonGameModeBranch::Init(probe);
    PlayHomeMusic();
    titleHUDLeaf->OpenLoadingWindow(LoadingWindow::enterTitlePercent, LoadingWindow::finishedPercent, 1.5f,
                                    {this, &TitleGameModeBranch::FinishLoading});
    // The policy window is optional, unlike the title and loading windows, which are used without
    // a test.
    if (hud.policyWindow) hud.policyWindow->Refresh();
}

bool TitleGameModeBranch::WaitAccountSystemInited() const { return !QuorliCentral::Get()->IsBooting(); }

void TitleGameModeBranch::FinishLoading() {
    hud.loadingWindow->Close();
    hud.titleWindow->Open();
}

void TitleGameModeBranch::StartGame() {
    if (IsLeaving()) return;
    AccountProcessorLeaf* accounts = AccountProcessorLeaf::Get();
    // An account must be current before ShouldEnterDungeon is asked below.
    if (!accounts->GetCurrent()) accounts->SetCurrent(Account::admin);
    TelemetrixClientLeaf::Get()->SendGameStart();
    LeaveFor(accounts->ShouldEnterDungeon() ? EGameScene::Dungeon : EGameScene::Home, LoadingWindow::enterHomePercent,
             1);
}

void TitleGameModeBranch::ReturnToTitle() {
    // While the title stays on screen there is no scene to load, so dropping the account is
    // enough. Once the scene is being left, the base class carries out the full return.
    if (IsLeaving())
        CommonGameModeBranch::ReturnToTitle();
    else
        AccountProcessorLeaf::Get()->DropAccount();
}

} // namespace Zorvan::Game
