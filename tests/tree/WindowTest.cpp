#include "ContentFolder.h"
#include "TreeTest.h"
#include "engine/ui/Button.h"
#include "engine/ui/Label.h"
#include "tree/widget/WindowRoot.h"

namespace Zorvan::Game {

namespace {

class BagWindow : public WindowRootBranch {
    ZORVAN_CLASS(BagWindow, WindowRootBranch)
public:
    int closings = 0;
    void Construct() override {
        WindowRootBranch::Construct();
        GetCloseWindowBehavior()->BindButtons({GetNode().GetBelow<Button>()});
        GetCloseWindowBehavior()->Construct();
    }
    void Close(FProbe* probe) override {
        ++closings;
        WindowRootBranch::Close(probe);
    }
};
ZORVAN_REGISTER(BagWindow);

} // namespace

TEST_F(TreeTest, AWindowShowsItsTextsAndIsClosedByItsButtons) {
    ContentFolder content;
    content.Write("bag.json", R"({
        "components": [
            {"type": "WindowChunk", "window": "#"},
            {"type": "BagWindow", "cultureLabel": {"labels": [
                {"textBlock": "#Title", "cultureText": {"id": "bag", "zh": "Bag"}}]}}],
        "children": [{"name": "Title", "components": [{"type": "Label"}]}, {"name": "Close", "components": [{"type": "Button"}]}]
    })");
    WindowChunk& chunk = Instantiate(*Assets::Load<WindowChunk>("bag.json"));
    auto* window = Cast<BagWindow>(chunk.GetWindowBranch());
    ASSERT_TRUE(window);
    chunk.Construct();
    EXPECT_EQ(chunk.GetNode().GetBelow<Label>()->GetText(), "Bag");

    chunk.GetNode().GetBelow<Button>()->onClick.Invoke();
    EXPECT_EQ(window->closings, 1);
    EXPECT_FALSE(chunk.GetNode().IsActive());
    window->Open();
    EXPECT_TRUE(chunk.GetNode().IsActive());
}

} // namespace Zorvan::Game
