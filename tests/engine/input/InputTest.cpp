#include "engine/input/Input.h"

#include "SceneTest.h"
#include "TemporaryFolder.h"

namespace Zorvan {

namespace {

class InputTest : public SceneTest {
protected:
    InputTest() {
        LogCapture log;
        Input::LoadBindings(ZORVAN_ASSETS "/input.json");
        EXPECT_EQ(log.GetErrors(), "");
        Step();
    }
    ~InputTest() override { Input::ReleaseAll(); }

    /// Returns what each of the next frames sees of a button: "d" and "u" for down and up, "-" for neither.
    static std::string Watch(const char* button, int frames) {
        std::string seen;
        for (int i = 0; i < frames; ++i) {
            Step();
            const bool down = Input::WentDown(button), up = Input::WentUp(button);
            seen += down && up ? "b" : down ? "d" : up ? "u" : "-";
        }
        return seen;
    }
};

} // namespace

TEST_F(InputTest, EachPressAndReleaseIsSeenInExactlyOneFrame) {
    Input::Press("Space");
    Input::Press("Space"); // the keyboard repeats held keys
    EXPECT_EQ(Watch("Fire2", 3), "d--");
    EXPECT_TRUE(Input::IsDown("Fire2"));
    // A second key of the same button changes nothing until both are up.
    Input::Press("3");
    Input::Release("Space");
    EXPECT_EQ(Watch("Fire2", 2), "--");
    Input::Release("3");
    EXPECT_EQ(Watch("Fire2", 2), "u-");
    EXPECT_FALSE(Input::IsDown("Fire2"));
}

TEST_F(InputTest, ATapWithinOneFrameIsADownAndThenAnUp) {
    Input::Press("F");
    Input::Release("F");
    EXPECT_EQ(Watch("Interactive", 3), "du-");
    // Pressed again at once, the button stays down.
    Input::Press("F");
    Input::Release("F");
    Input::Press("F");
    EXPECT_EQ(Watch("Interactive", 3), "d--");
}

TEST_F(InputTest, WhatHappensAtTheInputMomentCountsForThatFrame) {
    static int framesToGo;
    framesToGo = 2;
    FrameLoop::AddHook(FrameLoop::Moment::Input, [] {
        if (framesToGo-- != 1) return;
        Input::Press("Mouse Left");
    });
    EXPECT_EQ(Watch("Fire0", 2), "-d");
}

TEST_F(InputTest, KeysAndSticksMoveAnAxis) {
    Input::Tilt("Pad Left X", 0.5f);
    EXPECT_EQ(Input::GetAxis("Horizontal"), 0.5f);
    Input::Tilt("Pad Left Y", 0.1f); // a stick at rest is never quite still
    EXPECT_EQ(Input::GetAxis("Vertical"), 0);
    Input::Press("A");
    EXPECT_EQ(Input::GetAxis("Horizontal"), -1);
    Input::Press("Right");
    EXPECT_EQ(Input::GetAxis("Horizontal"), 0.5f);
    Input::ReleaseAll();
    EXPECT_EQ(Input::GetAxis("Horizontal"), 0);
    Input::Tilt("Vertical", 1);
    EXPECT_EQ(Input::GetAxis("Vertical"), 1);
}

TEST_F(InputTest, BrokenBindingsLeaveThePresentOnes) {
    const TemporaryFolder folder;
    const std::string file = folder / "input.json";
    for (const char* text : {"{\"buttons\": ", "{\n\"buttons\": {\"Fire2\": \"Q\"}}"}) {
        folder.Write("input.json", text);
        LogCapture log;
        Input::LoadBindings(file);
        EXPECT_NE(log.GetErrors().find(file), std::string::npos);
    }
    Input::Press("Space");
    EXPECT_EQ(Watch("Fire2", 1), "d");
}

} // namespace Zorvan
