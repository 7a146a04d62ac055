/*
 * Drives the earlier game from scene to scene through the same input a player has, and reads the
 * running game mode to learn where it has got. Most steps hand WaitUntil a condition that also
 * gives input, so it is tried again until the game shows the expected state. The ways out of the
 * title share FillIn or WaitForArrival, and those at home rest on UseStation, which in turn steers
 * with Use. The place checks are static and keep no state, so they can be asked at any time.
 */
#include "earlier_journey/Voyage.h"

#include "earlier/buildings/CultivationTrigger.h"
#include "earlier/dungeon/BattleGameMode.h"
#include "earlier/dungeon/HomeRoom.h"
#include "earlier/dungeon/RoomGenerator.h"
#include "earlier/heroes/Hero.h"
#include "earlier/player/PlayerController.h"
#include "earlier/player/Role.h"
#include "earlier/shell/EarlierLayer.h"
#include "earlier/shell/HomeGameMode.h"
#include "earlier/shell/TitleGameMode.h"
#include "engine/host/Driver.h"
#include "engine/input/Input.h"
#include "engine/scene/Scenes.h"
#include "engine/ui/Keyboard.h"
#include "game/screens/LoadingWindow.h"
#include "journey/Hands.h"
#include "journey/Logbook.h"
#include "journey/Ways.h"

namespace Zorvan::Game::Earlier {

namespace {

/// The account exists only in the saves of this journey.
constexpr const char *AccountName = "13800000000", *AccountPassword = "wanderer";

// The null check comes first, as there may be no such mode. A loading window counts as not
// running, so that waits last until it has gone.
template<class Mode> bool IsRunning() {
    return Mode::GetMain() && !Mode::GetMain()->IsLeaving() && !Voyage::IsLoading();
}

// Presses one button at most and returns whether it did, so the caller can leave its own press to
// a later try.
bool AgreeToTerms() { return Hands::Press("Terms/Board/Agree") || Hands::Press("Reminder/Board/Yes"); }

} // namespace

void Voyage::Reach(const std::string& station) const {
    const int number = Logbook::Note(station);
    if (pictureFolder.empty())
        Driver::Step(1, 0); // A picture takes a frame, and the same seed must give the same game without one.
    else
        Driver::SavePicture(Concat(pictureFolder, "/", Format("{0:D3}", number), ".png"));
}

// The text goes on from "expected", so it must read as "home to have each kind of station" does.
void Voyage::Expect(bool isSo, const std::string& what) {
    if (!isSo) throw Stuck("expected " + what);
}

// Where the player is.

bool Voyage::IsLoading() { return Scenes::Find<LoadingWindow>() != nullptr; }
bool Voyage::IsAtTitle() { return IsRunning<TitleGameMode>(); }
bool Voyage::IsAtHome() { return IsRunning<HomeGameMode>() && HomeGameMode::GetMain()->GetRole(); }
bool Voyage::IsInDungeon() { return IsRunning<BattleGameMode>() && BattleGameMode::GetMain()->hero; }
// Besides the waiting flag this looks for a cover at the middle of the window, so what lies
// elsewhere does not count.
bool Voyage::IsFreeAtHome() { return IsAtHome() && !PlayerController::GetMain()->waiting && !Hands::FindCover(); }

std::string Voyage::TellPlace() {
    if (!IsInDungeon()) return Scenes::GetActive().GetName();
    // Stages are stored from 0 but told from 1, while the room number stays as it is: stage 0 and
    // room 3 give "room 1-3".
    const RoomGenerator& rooms = *BattleGameMode::GetMain()->roomGenerator;
    return Concat("room ", rooms.stageId + 1, "-", rooms.roomId);
}

// The title.

void Voyage::Start() {
    // Closing first lets the same call serve as a restart in the middle of a journey.
    Driver::Close();
    Driver::Open();
    EarlierLayer::Install();
    Driver::Load(EarlierLayer::FirstScene);
    WaitUntil("the title", &IsAtTitle);
}

void Voyage::Register() { FillIn("Register", {AccountName, AccountPassword, AccountPassword}); }
void Voyage::LogIn() { FillIn("Log In", {AccountName, AccountPassword}); }

void Voyage::FillIn(const std::string& button, std::initializer_list<const char*> entries) {
    WaitUntil("the form behind \"" + button + "\"", [&] {
        // Each try either agrees or presses the button, not both. The wait ends when the password
        // field can be pressed, which shows that the form is open.
        if (!AgreeToTerms()) Hands::Press(button);
        return Hands::FindPressable("Board/Password") != nullptr;
    });
    Wait(0.5f);
    Press("Board/Account");
    for (const char* const& entry : entries) {
        Driver::PressKey(Key::End);
        // One Backspace for each character of the new entry, starting from the end, empties a
        // field whose old text is no longer than the new one.
        for (std::size_t i = 0; i < std::string_view(entry).size(); ++i) Driver::PressKey(Key::Backspace);
        Driver::Type(entry);
        // The entry must stay a reference into the list: its address tells whether it is the last,
        // which Enter sends, while Tab leads on from the others.
        Driver::PressKey(&entry + 1 == entries.end() ? Key::Enter : Key::Tab);
    }
    WaitForArrival();
}

void Voyage::QuickStart() {
    WaitUntil("the game to begin", [] {
        if (!AgreeToTerms()) Hands::Press("Quick Start");
        return !IsAtTitle();
    });
    WaitForArrival();
}

void Voyage::WaitForArrival() {
    // Either place will do, so registration, login and quick start can all share this wait.
    WaitUntil("the scene after the title", [] { return IsAtHome() || IsInDungeon(); });
}

// Home.

void Voyage::UseStation(CultivationType type) {
    const HomeGameMode& home = *HomeGameMode::GetMain();
    const CultivationTrigger* station = home.stage->room->GetCultivationiTrigger(type);
    Expect(station, "home to have each kind of station");
    Wait(1); // after a talk or a window the stations rest for a moment
    int frames = 0;
    // The button is let go at the start of each try, so that Use gives a fresh press if an earlier
    // one had no effect.
    WaitUntil("the walk to " + station->GetNode().name, [&] {
        Driver::Release("Interactive");
        // The ways lead around furniture but not around figures, so a long walk takes a step aside now and then.
        if (++frames % 150 == 0) {
            // The step leads towards x = 0: at x = -3 the stick goes right. It comes at every
            // 150th try.
            Driver::MoveStick(Vec2(home.GetRole()->GetNode().GetPosition().x < 0 ? 1 : -1, 0));
            Wait(0.5f);
        }
        return Use(*home.GetRole(), *home.playerController, *station);
    });
    // One frame has to pass with the button down, or the game would not see the press before
    // everything is released.
    Step();
    Input::ReleaseAll();
}

void Voyage::EnterDungeon() {
    UseStation(CultivationType::dungeon);
    Press("Dungeon Choice/Start");
    WaitUntil("the dungeon", &IsInDungeon);
}

void Voyage::LogOut() {
    Driver::PressBack();
    Press("Settings Window/Log Out");
    WaitUntil("the title", &IsAtTitle);
}

void Voyage::CloseWindows() {
    WaitUntil(
        "the windows to close",
        [this] {
            // Back is pressed only if no lesson or talk went on and something covers the middle.
            // With no window open it would bring up the settings, as LogOut makes use of.
            if (!PressOn() && Hands::FindCover()) Driver::PressBack();
            Wait(1);
            return IsFreeAtHome();
        },
        1);
}

// Input.

bool Voyage::PressOn() { return Hands::Press("Accept") || Hands::Press("Continue") || Hands::Press("Go On"); }

bool Voyage::Use(const Character& walker, CharacterPlayerController& controller, const InteractiveTrigger& trigger) {
    // Compares addresses, so standing at another trigger does not count even if it does the same
    // thing.
    const bool isThere = &controller.GetInteractiveAction() == &trigger.interactiveAction;
    const Vec2 feet = walker.GetNode().GetPosition(), goal = trigger.GetNode().GetPosition();
    // Once there, the stick goes back to the middle and the button goes down in the same call.
    // Until then the figure heads for the next waypoint and the button stays up.
    Driver::MoveStick(isThere ? Vec2(0) : Ways::Steer({feet, feet, 0}, Ways::FindWaypoint(feet, goal), nullptr));
    Hands::HoldWhile("Interactive", isThere);
    return isThere;
}

} // namespace Zorvan::Game::Earlier
