#include <filesystem>

#include "UiTest.h"
#include "engine/content/Assets.h"
#include "engine/render/Sprite.h"
#include "engine/ui/Label.h"
#include "engine/ui/Slider.h"

namespace Zorvan {
namespace {

class DefaultLookTest : public UiTest {
protected:
    DefaultLookTest() { Assets::AddFolder(ZORVAN_ASSETS); }
    ~DefaultLookTest() override { Assets::Clear(); }
};

TEST_F(DefaultLookTest, AllTemplatesOfElementsLoad) {
    LogCapture log;
    int count = 0;
    for (const auto& entry : std::filesystem::directory_iterator(ZORVAN_ASSETS "/ui")) {
        if (entry.path().extension() != ".json") continue;
        const std::string path = "ui/" + entry.path().filename().string();
        const auto* node = Assets::Load<Node>(path);
        ASSERT_TRUE(node) << path;
        Instantiate(*node, canvas);
        ++count;
    }
    Step(2);
    EXPECT_GT(count, 5);
    EXPECT_EQ(log.GetErrors(), "");
}

TEST_F(DefaultLookTest, AGaugeIsWrittenInOneLine) {
    Node& gauge = Instantiate(*Assets::Load<Node>("ui/gauge.json"), canvas);
    const Node& fill = *gauge.FindChild("Fill Area/Fill");
    gauge.Get<Slider>()->SetShare(0.25f);
    EXPECT_FLOAT_EQ(fill.Get<UiRect>()->GetSize().x, (240 - 6) * 0.25f);
    const Sprite* frame = fill.Get<Image>()->GetSprite();
    ASSERT_TRUE(frame);
    EXPECT_EQ(frame->GetBorder(), (Sprite::Border{3, 3, 3, 3}));
    EXPECT_FALSE(Pointer::FindTarget({400, 300})) << "fingers reach through it";
}

} // namespace
} // namespace Zorvan
