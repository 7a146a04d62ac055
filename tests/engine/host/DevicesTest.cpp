/*
 * Feeds hand-made SDL events to Devices and checks what the game, the canvas elements and the
 * components hear of them. Pointer listeners are called while Take runs, whereas the tests look at
 * Input after Driver::Step has run a frame. A press on an element stays with that element, and a
 * press on an empty place reaches the game. Losing the focus lets go of what is held, and the
 * tests send that loss themselves, as SDL would.
 */
#include <gtest/gtest.h>

#include <SDL.h>

#include "LogCapture.h"
#include "TemporaryFolder.h"
#include "engine/content/Assets.h"
#include "engine/core/Describe.h"
#include "engine/host/Devices.h"
#include "engine/host/Driver.h"
#include "engine/input/Input.h"
#include "engine/render/Window.h"
#include "engine/scene/Scenes.h"
#include "engine/ui/Button.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/PointerTrigger.h"
#include "engine/ui/UiRect.h"

namespace Zorvan {

namespace {

class Watcher : public Component {
    ZORVAN_CLASS(Watcher, Component)
public:
    std::string heard;
    void OnFocus(bool hasFocus) override { heard += hasFocus ? "back " : "away "; }
};
ZORVAN_REGISTER(Watcher);

class DevicesTest : public testing::Test {
protected:
    Devices devices;

    DevicesTest() {
        Assets::AddFolder(ZORVAN_ASSETS);
        Driver::Open();
    }
    // Runs before the member devices is destroyed, so the engine closes first.
    ~DevicesTest() override { Driver::Close(); }

    void Click(SDL_EventType type, Vec2 place) {
        SDL_Event event{};
        event.type = type;
        event.button.button = SDL_BUTTON_LEFT;
        event.button.x = static_cast<int>(place.x);
        // SDL counts y from the top and the engine from the bottom: in a window 720 high, place y
        // 400 becomes 320.
        event.button.y = Window::GetSize().y - static_cast<int>(place.y);
        devices.Take(event);
    }
    void TellWindow(SDL_WindowEventID what) {
        SDL_Event event{};
        event.type = SDL_WINDOWEVENT;
        event.window.event = static_cast<std::uint8_t>(what);
        devices.Take(event);
    }
};

} // namespace

TEST_F(DevicesTest, BindingsNameKeysAsTheyAreCalled) {
    const TemporaryFolder folder;
    folder.Write("input.json", "{\"buttons\": {\n\"Fire2\": [\"Left Shift\",\n\"Shift\"], \"Fire3\": [\"q\"]}}");
    LogCapture log;
    Input::LoadBindings(folder / "input.json", &Devices::IsKnown);
    const std::string errors = log.GetErrors();
    EXPECT_NE(errors.find("input.json:3: buttons.Fire2: expected the name of a key"), std::string::npos) << errors;
    EXPECT_NE(errors.find("found the text \"q\""), std::string::npos) << errors;
    EXPECT_EQ(std::ranges::count(errors, '\n'), 2) << errors;
    Input::LoadBindings(ZORVAN_ASSETS "/input.json", &Devices::IsKnown);
    // The log keeps earlier errors, so an unchanged text means that the second file added none.
    EXPECT_EQ(log.GetErrors(), errors);
}

TEST_F(DevicesTest, AClickOnAnElementOpensItAndDoesNotReachTheGame) {
    Node& canvas = Node::Make("Canvas");
    canvas.Add<Canvas>();
    auto& opener = *Instantiate(*Assets::Load<Node>("ui/button.json"), &canvas).Get<Button>();
    bool isOpen = false;
    opener.onClick.AddListener([&] { isOpen = true; });
    // The frame lets the canvas lay out the new button before its place is read.
    Driver::Step();
    const Vec2 button = UiRect::Of(opener.GetNode()).GetScreenRect().GetCenter();
    Click(SDL_MOUSEBUTTONDOWN, button);
    Driver::Step();
    EXPECT_FALSE(Input::IsDown("Mouse Left"));
    Click(SDL_MOUSEBUTTONUP, button);
    Driver::Step();
    EXPECT_TRUE(isOpen);
}

TEST_F(DevicesTest, WhoeverTurnsAwayLetsGoOfEverythingAndTheGameHearsOfIt) {
    auto& watcher = Node::Make("watcher").Add<Watcher>();
    Click(SDL_MOUSEBUTTONDOWN, Vec2(640, 400));
    Driver::Step(2);
    EXPECT_TRUE(Input::IsDown("Mouse Left"));
    TellWindow(SDL_WINDOWEVENT_FOCUS_LOST);
    // Both events arrive before the next frame, yet the loss still counts: the button is up and
    // the watcher hears of both.
    TellWindow(SDL_WINDOWEVENT_FOCUS_GAINED);
    Driver::Step();
    EXPECT_FALSE(Input::IsDown("Mouse Left"));
    EXPECT_EQ(watcher.heard, "away back ");

    Click(SDL_MOUSEBUTTONDOWN, Vec2(640, 400));
    // A removed controller lets go of the mouse button too, not just of its own inputs.
    SDL_Event unplugged{};
    unplugged.type = SDL_CONTROLLERDEVICEREMOVED;
    devices.Take(unplugged);
    Driver::Step(2);
    EXPECT_FALSE(Input::IsDown("Mouse Left"));
}

TEST_F(DevicesTest, WhoeverTurnsAwayFromAPressedButtonLetsGoOfItWithoutAClick) {
    Node& canvas = Node::Make("Canvas");
    canvas.Add<Canvas>();
    Node& button = Instantiate(*Assets::Load<Node>("ui/button.json"), &canvas);
    std::string heard;
    auto& trigger = button.Add<PointerTrigger>();
    trigger.onPress.AddListener([&](const PointerEvent&) { heard += "press "; });
    trigger.onRelease.AddListener([&](const PointerEvent&) { heard += "release "; });
    trigger.onClick.AddListener([&](const PointerEvent&) { heard += "click "; });
    Driver::Step();
    const Vec2 place = UiRect::Of(button).GetScreenRect().GetCenter();
    Click(SDL_MOUSEBUTTONDOWN, place);
    // Another window gets the release.
    TellWindow(SDL_WINDOWEVENT_FOCUS_LOST);
    // No frame has run since the press, so the listeners were called from within Take. The loss
    // gives a release but no click.
    EXPECT_EQ(heard, "press release ");
    TellWindow(SDL_WINDOWEVENT_FOCUS_GAINED);
    Click(SDL_MOUSEBUTTONDOWN, place);
    Click(SDL_MOUSEBUTTONUP, place);
    EXPECT_EQ(heard, "press release press release click ");
}

} // namespace Zorvan
