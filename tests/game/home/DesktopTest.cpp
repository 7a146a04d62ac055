/*
 * Feeds SDL window, key and mouse events to the host, as a desktop would, and checks how the game
 * reacts to double clicks, keyboard use of forms, loss of focus and input while a window is open.
 * The helpers build an event, hand it directly to Host::Take and, for clicks and struck keys, run
 * some frames so that the effect can be seen. Whether a key or button is held carries over from
 * one event to the next, and several tests leave one down on purpose.
 */
#include <SDL.h>

#include "HomeTest.h"
#include "engine/host/Host.h"
#include "engine/input/Input.h"
#include "engine/scene/Time.h"
#include "engine/tasks/MainThread.h"
#include "engine/ui/InputField.h"
#include "game/screens/home/FateItemSlot.h"

namespace Zorvan::Game {
namespace {

/// Mouse, keys and focus, with the events that a real window reports.
class DesktopTest : public HomeTest {
protected:
    // Gives the focus back even if a test stopped early, so that the next one does not begin with
    // a game that stands still.
    ~DesktopTest() override { TellWindow(SDL_WINDOWEVENT_FOCUS_GAINED); }

    // Runs frames of 0.05 seconds, rounded up to a whole frame: 0.5 seconds are 10 frames.
    static void RunFor(float seconds) {
        for (int frame = 0; frame < seconds * 20; ++frame) Host::StepAfter(0.05);
    }
    static void TellWindow(SDL_WindowEventID what) {
        SDL_Event event{.type = SDL_WINDOWEVENT};
        event.window.event = static_cast<std::uint8_t>(what);
        Host::Take(event);
    }
    static void TellKey(SDL_EventType type, SDL_Keycode key, SDL_Keymod modifiers = KMOD_NONE) {
        SDL_Event event{.type = type};
        event.key.keysym.sym = key;
        event.key.keysym.mod = modifiers;
        Host::Take(event);
    }
    // Both events arrive before the next frame, so even a press that is over at once must be
    // noticed. The 0.4 seconds leave panels time to open or close.
    static void Strike(SDL_Keycode key, SDL_Keymod modifiers = KMOD_NONE) {
        TellKey(SDL_KEYDOWN, key, modifiers);
        TellKey(SDL_KEYUP, key, modifiers);
        RunFor(0.4f);
    }
    static void TellLeftButton(SDL_EventType type, const std::string& route) {
        const Vec2 place = UiRect::Of(At(route)).GetScreenRect().GetCenter();
        SDL_Event event{.type = type};
        // SDL counts in milliseconds, so 1.5 seconds become 1500.
        event.button.timestamp = static_cast<std::uint32_t>(Time::GetRealNow() * 1000);
        event.button.button = SDL_BUTTON_LEFT;
        event.button.x = static_cast<int>(place.x);
        // SDL measures y from the top and the interface from the bottom: in a window 720 high, a
        // place at 700 is sent as 20.
        event.button.y = Zorvan::Window::GetSize().y - static_cast<int>(place.y);
        Host::Take(event);
        RunFor(0.1f);
    }
};

// A ware is moved to where the Buy button will appear, so the second click of a double click falls
// on Buy. At 0.4 seconds apart it must buy nothing; at 0.6 it is a click of its own and costs 120.
TEST_F(DesktopTest, TheSecondClickOfADoubleClickBuysNothingButCountsOnTheSameButton) {
    ReachHome();
    Purse().SetFate(100'000);
    Click("Store Button");
    const std::vector<FateItemSlot*> goods = At("Shelves").GetAllBelow<FateItemSlot>();
    Click(goods.front()->GetNode());
    // Whatever the layout, the goods now lie exactly where Buy will open.
    const Vec2 buy = UiRect::Of(At("Cart/Yes")).GetScreenRect().GetCenter();
    Escape();
    Node& ware = goods.front()->GetNode();
    ware.SetParent(&At("Store/Board"));
    ware.name = "Ware Under Buy";
    // Moves the ware by the distance between the two centres, so that they coincide.
    ware.SetPosition(ware.GetPosition() + Vec3(buy - UiRect::Of(ware).GetScreenRect().GetCenter(), 0));

    Driver::DoubleTap("Ware Under Buy", 0.4f);
    EXPECT_EQ(Purse().GetFate(), 100'000);
    ASSERT_TRUE(IsShown("Cart"));
    Escape();
    Driver::DoubleTap("Ware Under Buy", 0.6f);
    EXPECT_EQ(Purse().GetFate(), 100'000 - 120) << "two slow clicks are meant";
    Settle();
    Escape();

    Click(goods.back()->GetNode());
    // On one and the same button quick clicks both count: the amount goes from 1 to 3, and 3 times
    // 220 makes 660.
    Driver::DoubleTap(At("More").GetPath(), 0.1f);
    EXPECT_EQ(Read("Cart/Total"), "660");
}

TEST_F(DesktopTest, AFormIsFilledSentAndClosedByKeysAlone) {
    ReachTitle();
    Click("Log In");
    Driver::Type("123");
    Strike(SDLK_ESCAPE);
    EXPECT_FALSE(IsShown("Login Panel"));

    Click("Menu/Register");
    Driver::Type("12345678901");
    Strike(SDLK_TAB);
    Driver::Type("secret");
    Strike(SDLK_TAB);
    // One letter short on purpose, so that the form answers with the message about the repeated
    // password.
    Driver::Type("secre");
    Strike(SDLK_RETURN);
    EXPECT_EQ(Read("Message/Text"), CultureText("title.repeat.wrong").GetText());
    Strike(SDLK_TAB);
    EXPECT_FALSE(Keyboard::IsTyping()) << "the fields lie behind the message";
    // This Return closes the message and must not send the form behind it.
    Strike(SDLK_RETURN);
    EXPECT_FALSE(IsShown("Message"));

    Driver::PressKey(Key::Tab);
    Strike(SDLK_TAB, KMOD_LSHIFT); // from the first field round to the last
    Driver::Type("secret");        // replaces the text that the key has selected
    EXPECT_EQ(At("Register Panel/Account").Get<InputField>()->GetText(), "12345678901");
    Strike(SDLK_RETURN);
    // The form was sent with the corrected repetition, so the account exists and its first battle
    // begins.
    PlayUntil("the first battle", [] { return DungeonGameModeBranch::Get(); });
    EXPECT_EQ(AccountProcessorLeaf::Get()->GetCurrent()->_userName, "12345678901");
}

// While the focus is away, game time stops but real time and posted tasks go on, so an answer that
// arrives meanwhile is not held up.
TEST_F(DesktopTest, WithoutTheFocusTheGameStandsStillButTakesReplies) {
    const HeroBranch* hero = ReachDungeon();
    TellWindow(SDL_WINDOWEVENT_FOCUS_GAINED);
    // No release is ever sent for this key. Losing the focus has to let it go.
    TellKey(SDL_KEYDOWN, SDLK_d);
    RunFor(0.2f);
    TellWindow(SDL_WINDOWEVENT_FOCUS_LOST);
    const double gameTime = Time::GetNow(), realTime = Time::GetRealNow();
    bool hasReply = false;
    MainThread::Post([&] { hasReply = true; });
    RunFor(5);
    EXPECT_TRUE(hasReply);
    EXPECT_EQ(Time::GetNow(), gameTime);
    EXPECT_NEAR(Time::GetRealNow(), realTime + 5, 0.01);

    TellWindow(SDL_WINDOWEVENT_FOCUS_GAINED);
    RunFor(0.5f);
    const Vec3 place = hero->GetNode().GetPosition();
    RunFor(0.5f);
    // Just the two half seconds after the return count; the 5 seconds away add nothing.
    EXPECT_NEAR(Time::GetNow(), gameTime + 1, 0.01);
    EXPECT_EQ(hero->GetNode().GetPosition(), place) << "the key was let go in the other window";
}

// The avatar walks to the door first, where F would open the dungeon choice, so a key that slips
// past the store would show.
TEST_F(DesktopTest, KeysDoNotReachTheAvatarBehindAWindow) {
    const Node& avatar = ReachHome()->GetNode();
    TellKey(SDL_KEYDOWN, SDLK_w);
    PlayUntil("the door", [] { return IsShown("Prompt"); });
    TellKey(SDL_KEYUP, SDLK_w);
    Click("Store Button");
    const Vec3 place = avatar.GetPosition();
    TellKey(SDL_KEYDOWN, SDLK_s);
    TellKey(SDL_KEYDOWN, SDLK_f);
    RunFor(0.5f);
    EXPECT_EQ(avatar.GetPosition(), place);
    EXPECT_FALSE(IsShown("Dungeon Choice"));

    Strike(SDLK_ESCAPE);
    EXPECT_FALSE(IsShown("Store"));
    EXPECT_FALSE(IsShown("Dungeon Choice")) << "that press belonged to the store";
    // S is still held, so the avatar walks once the store is closed. F is held as well, but its
    // press came while the store was open and must not count now.
    EXPECT_LT(avatar.GetPosition().y, place.y);
}

TEST_F(DesktopTest, TheLeftButtonCastsThroughCountersAndOnceThePauseIsOver) {
    ReachDungeon();
    // The tip lets the press through to the attack, while the menu button keeps it for itself and
    // opens the pause.
    for (const auto& [route, casts] : {std::pair("Wisdom Tip", true), {"Menu Button", false}}) {
        TellLeftButton(SDL_MOUSEBUTTONDOWN, route);
        EXPECT_EQ(Input::IsDown("Fire0"), casts) << route;
        TellLeftButton(SDL_MOUSEBUTTONUP, route);
    }
    RunFor(0.5f);
    // The button is pressed during the pause and not let go, so it has to start casting as soon as
    // Escape ends the pause.
    TellLeftButton(SDL_MOUSEBUTTONDOWN, "Pause/Title");
    EXPECT_FALSE(Input::IsDown("Fire0"));
    Strike(SDLK_ESCAPE);
    EXPECT_TRUE(Input::IsDown("Fire0"));
}

} // namespace
} // namespace Zorvan::Game
