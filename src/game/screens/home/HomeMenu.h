#pragma once

#include <vector>

#include "game/screens/Screens.h"
#include "tree/widget/WindowRoot.h"

namespace Zorvan::Game {

/// Opens from the settings button at home. Content says what its buttons do, except for the one that leads to the
/// window of cards.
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

/// Carries the menu of the settings button at home.
class HomeWindowChunk : public WindowChunk {
    ZORVAN_CLASS(HomeWindowChunk, WindowChunk)
};

} // namespace Zorvan::Game
