/*
 * Draws two debug panels into an offscreen window and checks that a panel which throws midway
 * costs neither the frame nor the panel after it.
 */
#include <gtest/gtest.h>

#include "LogCapture.h"
#include "engine/debug/DebugGui.h"
#include "engine/host/Driver.h"
#include "engine/render/Picture.h"
#include "engine/render/Window.h"

namespace Zorvan {

namespace {

/// Returns how many pixels of the upper left corner, where panels open, are not black.
int CountPanelPixels() {
    const Picture picture = Window::ReadPicture();
    int count = 0;
    // Row 0 is the lowest, so the upper corner is the last 300 rows: 420 to 719 in a picture 720
    // high.
    for (int y = picture.GetSize().y - 300; y < picture.GetSize().y; ++y)
        for (int x = 0; x < 300; ++x) count += picture.At(x, y).r > 40;
    return count;
}

} // namespace

TEST(DebugGuiTest, APanelThatThrowsEndsNeitherTheFrameNorTheOtherPanels) {
    Driver::Open();
    Window::Open({.size = Int2(1280, 720), .isOffscreen = true});
    Driver::Step();
    LogCapture log;
    int shown = 0;
    double first = 1, second = 2;
    DebugGui::AddPanel("Broken", [] {
        // Both scopes are still open when the exception leaves, so the GUI has to end them itself
        // before the next panel draws.
        DebugGui::BeginScrollArea("List", 100);
        DebugGui::BeginStyle({1, 0, 0, 1});
        throw std::runtime_error("no such account");
    });
    DebugGui::AddPanel("Sound", [&] {
        ++shown;
        DebugGui::Label("实名 100%");
        DebugGui::SetNextWidth(60);
        DebugGui::NumberField("", first);
        DebugGui::StayInRow();
        DebugGui::SetNextWidth(60);
        DebugGui::NumberField("", second);
        DebugGui::Button("Press");
    });
    EXPECT_EQ(CountPanelPixels(), 0);
    for (int i = 0; i < 3; ++i) {
        Driver::Step();
        DebugGui::Draw();
    }
    EXPECT_GT(CountPanelPixels(), 500);
    EXPECT_EQ(shown, 3);
    // Three frames throw three times, but the message is expected once.
    EXPECT_EQ(log.GetErrors(), "Broken: no such account\n");
    DebugGui::Close();
    Driver::Close();
}

} // namespace Zorvan
