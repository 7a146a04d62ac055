/*
 * Plays two conversations through one window and one ConversationPlayer. The camera looks at the
 * captain, the first conversation runs, and Continue then spawns the friend.
 * PlayWelcomeConversation starts the second one, whose sentences call the CameraView functions by
 * name and wait until the camera arrives. When that conversation is over, Continue gives the
 * camera, the widgets and the controls back to the player.
 */
#include "earlier/guide/HomeCinema.h"

#include "earlier/buildings/CultivationTrigger.h"
#include "earlier/dungeon/HomeRoom.h"
#include "earlier/effects/CameraLookEffectPlayer.h"
#include "earlier/guide/ConversationPlayer.h"
#include "earlier/home/Friend.h"
#include "earlier/player/PlayerController.h"
#include "earlier/player/Role.h"
#include "earlier/scenery/MovieStage.h"
#include "earlier/screens/menus/CinemaWindow.h"
#include "earlier/screens/menus/ConversationWidget.h"
#include "earlier/screens/menus/EarlierHomeWindow.h"
#include "earlier/screens/menus/HomeCanvas.h"
#include "earlier/shell/EarlierCameraMovement.h"
#include "earlier/shell/Game_Deprecate.h"
#include "earlier/shell/HomeGameMode.h"
#include "engine/core/Describe.h"
#include "framework/timers/ComponentExtension.h"

namespace Zorvan::Game::Earlier {

ZORVAN_DESCRIBE(HomeCinema) {
    ZORVAN_REQUIRED(_firstHomeCinemaWindow, _cameraLook, _conversationFirstHome, _conversationWelcome,
                    _welcomeBoySource);
    ZORVAN_OPTIONAL(_conversationPlayer);
    // Sentences find these functions by name, so a renamed function must also be renamed in the
    // conversation tables.
    ZORVAN_METHODS(CameraViewGacha, CameraViewEquip, CameraViewDungeon, CameraViewCaptain);
}

namespace {

HomeGameMode& GetWelcomingHome() { return *Ptr(HomeGameMode::GetMain()); }
HomeRoom& GetWelcomingRoom() { return *GetWelcomingHome().stage->room; }

} // namespace

void HomeCinema::OnCreate() {
    if (!_conversationPlayer) _conversationPlayer = Get<ConversationPlayer>();
    if (_conversationPlayer) {
        // ConversationPlayer::Init adds its listener to the widget, so the widget must be set
        // first.
        _conversationPlayer->widget = _firstHomeCinemaWindow->conversationWidget;
        _conversationPlayer->Init();
    }
}

void HomeCinema::PlayFirstHomeCinema() {
    HomeGameMode& home = GetWelcomingHome();
    const Node& start = *GetWelcomingRoom().welcomeMovieStage->firstPlayerStart;
    Role& role = *home.GetRole();
    // The role has no name yet. An empty text would not count, and the role's title would be shown.
    role.anotherTitle = CultureText({}, " ");
    role.GetNode().SetPosition(start.GetPosition());
    role.GetNode().SetRotation(start.GetRotation());
    // If the role walked to a station, the station would take the camera away from this scene.
    home.playerController->waiting = true;
    home.cameraMovement->SetPosition2D(Vec2(start.GetPosition()));
    // Continue shows the widgets again and resets `waiting` after the second conversation.
    home.canvas->homeWindow->ShowWidgetsImmediately(false);
    _cameraLook->Init();
    ComponentExtension::Invoke(
        *this, [this] { CameraFirstViewCaptain(); }, 0.25f);
}

void HomeCinema::CameraFirstViewCaptain() {
    // The listener is added before the camera starts, so the end of the look can't be missed.
    _cameraLook->onLookIn.AddListener(this, &HomeCinema::PlayFirstHomeConversation);
    CameraViewTarget(GetWelcomingRoom().cushionTrigger->GetNode());
}

void HomeCinema::PlayFirstHomeConversation() {
    // The tour of the stations uses the same camera effect. If this listener stayed, each look at
    // a station would start the first conversation again.
    _cameraLook->onLookIn.RemoveListener(this, &HomeCinema::PlayFirstHomeConversation);
    firstHomeCinemaWindow = _firstHomeCinemaWindow;
    firstHomeCinemaWindow->cinema = this;
    firstHomeCinemaWindow->Clear();
    firstHomeCinemaWindow->Open();
    _conversationPlayer->SetTable(_conversationFirstHome);
    _conversationPlayer->Play();
}

void HomeCinema::Continue() {
    if (!firstHomeCinemaWindow) return;
    firstHomeCinemaWindow->Close();
    // Both conversations end here, and the table tells which one it was. After the first, the
    // scene goes on with the friend, and the player must not get control yet.
    if (_conversationFirstHome == _conversationPlayer->GetTable()) return PlayWelcomeMovie();

    HomeGameMode& home = GetWelcomingHome();
    home.cameraMovement->SetFreeMode(false);
    home.cameraMovement->ResetSpeed();
    // CameraViewTarget took the role away from the camera, so it is given back here.
    home.cameraMovement->SetRole(home.GetRole());
    home.canvas->homeWindow->ShowWidgets(true);
    home.playerController->waiting = false;
}

void HomeCinema::PlayWelcomeMovie() {
    const Node& start = *GetWelcomingRoom().welcomeMovieStage->welcomeBoyBornStart;
    welcomeBoy = &Instantiate(*_welcomeBoySource, start.GetPosition(), start.GetRotation());
    welcomeBoy->Init();
    welcomeBoy->UpdateFaceDirection();
}

void HomeCinema::PlayWelcomeConversation() {
    // Continue closed the window after the first conversation, but `cinema` still points to this
    // scene.
    firstHomeCinemaWindow->Open();
    // Both conversations share this widget and its finished event. Adding the listener only now
    // keeps the end of the first one from finishing the whole stage.
    _conversationPlayer->widget->finishedEvent.AddListener(this, &HomeCinema::WelcomeFinished);
    // The functions named by the sentences are looked up on this object, so it must be set before
    // Play shows the first sentence.
    _conversationPlayer->executer = this;
    _conversationPlayer->SetTable(_conversationWelcome);
    _conversationPlayer->Play();
}

void HomeCinema::WelcomeFinished() {
    const auto flyOut = [this] {
        // The friend is checked when the timer fires, since it may be gone after the delay.
        if (welcomeBoy) welcomeBoy->FlyOut();
    };
    ComponentExtension::Invoke(*this, flyOut, 0.5f);
    _conversationPlayer->widget->finishedEvent.RemoveListener(this, &HomeCinema::WelcomeFinished);
    // This removes the blank title from PlayFirstHomeCinema, so that the role's own title is shown
    // again.
    GetWelcomingHome().GetRole()->anotherTitle = {};
    Game_Deprecate::GetDefaultPlayer()->userGuide.FinishStage(UserGuide::FirstHome);
}

void HomeCinema::CameraViewTarget(Node& target) {
    GetWelcomingHome().cameraMovement->SetRole(nullptr);
    _cameraLook->target = &target;
    _cameraLook->Play();
}

void HomeCinema::TourTo(const Component* station) {
    // Without a station no look would end, and the sentence's lock would never be released.
    if (!station) return UnlockConversationPlayer();
    _cameraLook->onLookIn.AddListener(this, &HomeCinema::UnlockConversationPlayer);
    CameraViewTarget(station->GetNode());
}

void HomeCinema::CameraViewGacha() { TourTo(GetWelcomingRoom().GetCultivationiTrigger(CultivationType::gacha)); }
void HomeCinema::CameraViewEquip() { TourTo(GetWelcomingRoom().GetCultivationiTrigger(CultivationType::equip)); }
void HomeCinema::CameraViewDungeon() { TourTo(GetWelcomingRoom().GetCultivationiTrigger(CultivationType::dungeon)); }
void HomeCinema::CameraViewCaptain() { TourTo(GetWelcomingRoom().cushionTrigger); }

void HomeCinema::UnlockConversationPlayer() { _conversationPlayer->SetLockConversation(false); }

} // namespace Zorvan::Game::Earlier
