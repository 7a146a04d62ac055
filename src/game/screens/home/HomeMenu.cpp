/*
 * Connects the buttons of the settings menu at home: one opens the window of cards, and the others
 * close the menu through the close behavior of the base class.
 */
#include "game/screens/home/HomeMenu.h"

#include "engine/core/Describe.h"
#include "engine/ui/Button.h"
#include "game/screens/AnimateWindow.h"
#include "game/screens/HomeHUD.h"

namespace Zorvan::Game {

ZORVAN_FIELDS(HomeMenuBranch, _cardWindowButton, _closeButtons);
ZORVAN_REGISTER(HomeWindowChunk);

void HomeMenuBranch::Construct() {
    WindowRootBranch::Construct();
    if (_cardWindowButton) _cardWindowButton->onClick.AddListener(this, &HomeMenuBranch::OpenCardWindow);
    GetCloseWindowBehavior()->BindButtons(_closeButtons);
    GetCloseWindowBehavior()->Construct();
}

void HomeMenuBranch::OpenCardWindow() {
    const HomeHUDLeaf* hud = HomeHUDLeaf::Get();
    // Either the HUD or the card window may be absent; then the button just makes its click sound.
    if (AnimateWindow* window = hud ? hud->GetCanvas()->_cardWindow.Get() : nullptr) window->Open();
    Widgets::PlayClick();
}

void HomeMenuBranch::Close(FProbe* probe) {
    Widgets::PlayClick();
    WindowRootBranch::Close(probe);
}

} // namespace Zorvan::Game
