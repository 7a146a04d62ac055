/*
 * Loads the JSON templates of the interface from the real asset folders and makes instances of
 * them on the test canvas. The first test watches the log for errors, the second measures one
 * gauge. The folders are registered in static state, so the fixture adds them before and clears
 * them after each test.
 */
#include "UiTest.h"
#include "engine/content/Assets.h"
#include "engine/render/Sprite.h"
#include "engine/ui/Label.h"
#include "engine/ui/Slider.h"

namespace Zorvan {
namespace {

class DefaultLookTest : public UiTest {
protected:
    DefaultLookTest() {
        Assets::AddFolder(ZORVAN_ASSETS);
        Assets::AddFolder(ZORVAN_ASSETS "/art");
    }
    ~DefaultLookTest() override { Assets::Clear(); }
};

TEST_F(DefaultLookTest, AllTemplatesOfElementsLoad) {
    // Has to exist before the first load. The two steps below let the instances run, so that
    // errors from their first frames are caught too.
    LogCapture log;
    // The others in the folder name classes of the game, whose tests load them.
    for (const std::string name : {"button", "close_button", "drop_down", "gauge", "input_field", "joystick", "list",
                                   "panel", "scroll", "slider", "slot", "tab", "title", "toggle", "web_view"}) {
        const std::string path = "ui/" + name + ".json";
        const auto* node = Assets::Load<Node>(path);
        ASSERT_TRUE(node) << path;
        Instantiate(*node, canvas);
    }
    Step(2);
    EXPECT_EQ(log.GetErrors(), "");
}

TEST_F(DefaultLookTest, AGaugeIsWrittenInOneLine) {
    Node& gauge = Instantiate(*Assets::Load<Node>("ui/gauge.json"), canvas);
    const Node& fill = *gauge.FindChild("Fill Area/Fill");
    gauge.Get<Slider>()->SetShare(0.25f);
    // The full length is 234, so a quarter of it is 58.5.
    EXPECT_FLOAT_EQ(fill.Get<UiRect>()->GetSize().x, (240 - 6) * 0.25f);
    const Sprite* frame = fill.Get<Image>()->GetSprite();
    ASSERT_TRUE(frame);
    EXPECT_EQ(frame->border, (Sprite::Border{3, 3, 3, 3}));
    EXPECT_FALSE(Pointer::FindTarget({400, 300})) << "fingers reach through it";
}

} // namespace
} // namespace Zorvan
