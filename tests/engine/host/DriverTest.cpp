/*
 * Opens the engine at 160 by 90 for each test and checks what a plain frame does and leaves out:
 * it delivers posted functions and platform messages, but draws nothing.
 */
#include "engine/host/Driver.h"

#include "SceneTest.h"
#include "TemporaryFolder.h"
#include "engine/platform/PlatformMessages.h"
#include "engine/render/Camera.h"
#include "engine/render/Graphics.h"
#include "engine/tasks/MainThread.h"

namespace Zorvan {
namespace {

class DriverTest : public testing::Test {
protected:
    DriverTest() { Driver::Open({160, 90}); }
    ~DriverTest() override { Driver::Close(); }
};

TEST_F(DriverTest, FramesBringWhatOtherThreadsAndThePlatformHaveSent) {
    std::string heard;
    PlatformMessages::SetReceiver([&](auto&, auto&, const std::string& text) { heard += text; });
    MainThread::Post([&] { heard += "posted "; });
    PlatformMessages::Send("Agent", "Hear", "sent");
    Driver::Step();
    // The receiver refers to the local text, so it is taken away before that text goes.
    PlatformMessages::SetReceiver(nullptr);
    EXPECT_EQ(heard, "posted sent");
}

TEST_F(DriverTest, OnlyPicturesAreDrawn) {
    // Static, so the overlay can count without a capture and the counter outlives the test.
    static int drawn = 0;
    Graphics::AddOverlay(0, [](Painter&) { ++drawn; });
    const TemporaryFolder folder;
    Driver::SavePicture(folder / "picture.png");
    Driver::Step(3);
    EXPECT_EQ(drawn, 1);
}

} // namespace
} // namespace Zorvan
