/*
 * Checks the real window in a second process, and the reading of picture files in this one. The
 * OnADisplay tests are disabled, so an ordinary run passes them over; the WindowTest cases start
 * them by name through PassesBehind, each with its own display. The PictureTest cases need no
 * window.
 */
#include <cstdio>
#include <filesystem>
#include <fstream>

#include "RenderTest.h"
#include "TemporaryFolder.h"
#include "engine/render/Light.h"

namespace Zorvan {

namespace {

/// A window is opened once in the life of a program, so these tests start the test program again, behind a command
/// that gives it its display. Returns whether the named test passed there.
bool PassesBehind(const std::string& command, const std::string& test) {
    // The link is resolved here, because inside the command /proc/self would stand for another
    // process.
    const std::string program = std::filesystem::read_symlink("/proc/self/exe");
    // env takes either a program to run or a variable to set at this place, so both xvfb-run and
    // DISPLAY=:4711 will do. The two variables are removed because they could lead SDL past the X
    // display.
    const std::string line = "env -u WAYLAND_DISPLAY -u SDL_VIDEODRIVER " + command + " '" + program +
                             "' --gtest_also_run_disabled_tests --gtest_filter=OnADisplay.DISABLED_" + test + " 2>&1";
    std::string output;
    FILE* pipe = popen(line.c_str(), "r");
    // The pipe is read to its end before pclose waits, or a child with much to say could block on
    // a full pipe.
    for (int letter; (letter = std::fgetc(pipe)) != EOF;) output += static_cast<char>(letter);
    pclose(pipe);
    // The count matters: a filter that matches nothing also ends in PASSED, but with 0 tests.
    const bool hasPassed = output.find("[  PASSED  ] 1 test") != std::string::npos;
    if (!hasPassed) std::cout << output;
    return hasPassed;
}

class OnADisplay : public SceneTest {};

} // namespace

TEST_F(OnADisplay, DISABLED_LightFallsAboveTheMiddle) {
    Window::Open({.size = Int2(160, 90)});
    Graphics::Install();
    Graphics::SetBloom(0);
    Graphics::SetVignette(0);
    // As in the game, the painter goes back and forth between the camera's picture and the window.
    Graphics::AddOverlay(0, [](Painter& painter) { painter.DrawSprite(Texture::GetWhite(), {0, 0, 8, 8}, Color()); });
    Node::Make("camera").Add<Camera>().orthographicSize = 4.5f;
    auto& floor = Node::Make("floor").Add<SpriteRenderer>();
    floor.sprite = &Texture::GetWhite();
    floor.SetSize(Vec2(16, 9));
    floor.SetSortingLayer("Floor");
    auto& dusk = Node::Make("dusk").Add<Light>();
    dusk.kind = LightKind::Everywhere;
    dusk.strength = 0.2f;
    Node& lamp = Node::Make("lamp");
    lamp.SetPosition(Vec3(0, 3, 0));
    lamp.Add<Light>().radius = 2;
    for (int frame = 0; frame < 3; ++frame) {
        Window::PollEvents();
        Step();
        const Picture screen = Window::ReadPicture();
        // Ten pixels make a unit, so the lamp at y = 3 shines around row 45 + 30 = 75 and reaches
        // 20 rows. Row 15 gets only the dusk, 0.2 * 255 = 51.
        EXPECT_GT(screen.At(80, 75).r, 200) << "frame " << frame;
        EXPECT_LT(screen.At(80, 15).r, 70) << "frame " << frame;
        Window::Present();
    }
}

TEST_F(OnADisplay, DISABLED_NoWindowOpens) { EXPECT_THROW(Window::Open({}), std::runtime_error); }

TEST(WindowTest, InARealWindowLightFallsWhereItsLampIs) {
    EXPECT_TRUE(PassesBehind("xvfb-run --auto-servernum", "LightFallsAboveTheMiddle"));
}

TEST(WindowTest, ADisplayThatCannotBeReachedIsAnErrorAndNotAnUnseenGame) {
    EXPECT_TRUE(PassesBehind("DISPLAY=:4711", "NoWindowOpens"));
}

TEST(PictureTest, TheSizeOfAJpegIsKnownBeforeItsPixels) {
    int files = 0;
    for (const auto& entry : std::filesystem::recursive_directory_iterator(ZORVAN_ART_FOLDER)) {
        // The count goes up for jpg files alone, as the first condition ends the test for others;
        // after five, the rest are counted but not opened.
        if (entry.path().extension() != ".jpg" || ++files > 5) continue;
        PictureFile file(entry.path());
        const Int2 promised = file.GetSize();
        EXPECT_EQ(file.Take().GetSize(), promised) << entry.path();
    }
    EXPECT_GT(files, 0);
}

TEST(PictureTest, APngThatBreaksOffAnywhereIsRefused) {
    const TemporaryFolder folder;
    Picture(Int2(4), {1, 2, 3, 255}).SavePng(folder / "whole.png");
    std::ifstream file(folder / "whole.png", std::ios::binary);
    const std::string whole(std::istreambuf_iterator<char>(file), {});
    EXPECT_EQ(Picture::Load(folder / "whole.png").GetSize(), Int2(4));
    // Every shorter length is tried, from the empty file to the one that lacks only its last byte.
    for (std::size_t length = 0; length < whole.size(); ++length) {
        folder.Write("cut.png", whole.substr(0, length));
        EXPECT_THROW(Picture::Load(folder / "cut.png"), std::runtime_error) << length << " bytes";
    }
}

} // namespace Zorvan
