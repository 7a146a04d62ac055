/*
 * Checks which button the back key presses: the frontmost one marked isBack, provided that it is
 * interactable and not covered. Listeners add the button's name to a string that PressBack returns
 * and empties, so each check sees one key press.
 */
#include "UiTest.h"

namespace Zorvan {
namespace {

class BackKeyTest : public UiTest {
protected:
    std::string pressed;

    Button& MakeBackButton(const std::string& name, Vec2 position) {
        Button& button = MakeButton(name, position, {50, 50});
        button.isBack = true;
        button.onClick.AddListener([this, name] { pressed += name; });
        return button;
    }
    std::string PressBack() {
        Keyboard::PressBack();
        return std::exchange(pressed, "");
    }
};

TEST_F(BackKeyTest, PressesTheBackButtonInFrontThatAFingerCouldPress) {
    MakeBackButton("Menu", {300, 200});
    EXPECT_EQ(PressBack(), "Menu");

    Button& close = MakeBackButton("Close", {0, 0});
    EXPECT_EQ(PressBack(), "Close");
    close.isInteractable = false;
    EXPECT_EQ(PressBack(), "Menu");

    // The veil covers Menu, and Take lies in front but is not marked as a back button, so the key
    // finds nothing to press.
    MakeImage("Veil", *canvas, {0, 0}, {800, 600});
    MakeButton("Take", {0, 0}, {50, 50});
    EXPECT_EQ(PressBack(), "");
}

} // namespace
} // namespace Zorvan
