#pragma once

#include <vector>

#include "game/screens/Screens.h"
#include "tree/widget/WindowRoot.h"

namespace Zorvan::Game {

/// The menu that the settings button at home opens. Content defines the actions of its buttons, except for the button
/// that opens the window of cards.
class HomeMenuBranch : public WindowRootBranch {
    ZORVAN_CLASS(HomeMenuBranch, WindowRootBranch)
public:
    void Construct() override;
    void Close(FProbe* probe = nullptr) override;
    void OpenCardWindow();

private:
    Ptr<Button> _cardWindowButton;
    std::vector<Ptr<Button>> _closeButtons;
};

/// The top component of the menu that the settings button at home opens.
class HomeWindowChunk : public WindowChunk {
    ZORVAN_CLASS(HomeWindowChunk, WindowChunk)
};

} // namespace Zorvan::Game
