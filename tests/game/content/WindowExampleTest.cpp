// The window of docs/content.md, word for word, and that it does what it says.

#include "engine/core/Describe.h"
#include "engine/ui/Button.h"
#include "game/screens/AnimateWindow.h"

#include "engine/ui/Canvas.h"
#include "game/GameTest.h"

namespace Zorvan::Game {

// clang-format off
/// Asks whether a gift is taken. One button is wired by the class, the other by its file.
class GiftWindow : public AnimateWindow {
    ZORVAN_CLASS(GiftWindow, AnimateWindow)
public:
    bool isTaken = false;

    void Construct() override {
        AnimateWindow::Construct();
        _takeButton->onClick.AddListener(this, &GiftWindow::Take);
    }

private:
    Ptr<Button> _takeButton;

    void Take() {
        isTaken = true;
        Close();
    }
    void Leave() {
        isTaken = false;
        Close();
    }
};
// Tells content about the members of the class. Construct listens to _takeButton, so the file has
// to set it. Leave is listed because the file wires its button by that name, whereas Construct
// wires Take itself.
ZORVAN_DESCRIBE(GiftWindow) {
    ZORVAN_REQUIRED(_takeButton);
    ZORVAN_METHODS(Leave);
}
// clang-format on

namespace {

// Puts the window under a new canvas but does not construct it, which is left to the caller.
GiftWindow& MakeGiftWindow() {
    Assets::AddFolder(ZORVAN_TEST_DATA);
    Node& canvas = Node::Make("Canvas");
    canvas.Add<Canvas>();
    return Instantiate(*Assets::Load<GiftWindow>("examples/gift_window.json"), &canvas);
}

TEST_F(GameTest, TheWindowOfTheGuideIsTheOneThatIsTriedHere) {
    Assets::AddFolder(ZORVAN_TEST_DATA);
    const std::string tried = Assets::ReadText("WindowExampleTest.cpp") + Assets::ReadText("examples/gift_window.json");
    const std::string guide = Assets::ReadText("../docs/content.md");
    std::size_t at = guide.find("## A new window");
    for (int example = 0; example < 3; ++example) {
        // Begins after the line of the opening fence, so whatever follows the backticks there is
        // not compared.
        const std::size_t begin = guide.find('\n', guide.find("```", at)) + 1, end = guide.find("```", begin);
        EXPECT_NE(tried.find(guide.substr(begin, end - begin)), std::string::npos) << guide.substr(begin, end - begin);
        // Steps over the closing fence, which the next search would otherwise take for an opening
        // one.
        at = end + 3;
    }
}

TEST_F(GameTest, BothButtonsOfTheGiftWindowAnswerAndCloseIt) {
    GiftWindow& window = MakeGiftWindow();
    window.Construct();
    // The second round opens the same window without another Construct and finds isTaken still
    // true from the first, so Leave has to clear it.
    for (const bool takes : {true, false}) {
        window.Open();
        Driver::Play(0.6f);
        EXPECT_EQ(Driver::ReadText("Title"), "A Gift");
        Driver::Tap(takes ? "Take" : "Leave");
        Driver::Play(0.6f);
        EXPECT_EQ(window.isTaken, takes);
        EXPECT_FALSE(window.GetNode().IsActive());
    }
}

TEST_F(GameTest, AWindowThatIsOpenedUnconstructedSaysSo) {
    MakeGiftWindow().Open();
    EXPECT_NE(TakeErrors().find("calls Construct before Open"), std::string::npos);
}

} // namespace
} // namespace Zorvan::Game
