#pragma once

#include "earlier/Forward.h"
#include "game/screens/AnimateWindow.h"

namespace Zorvan::Runtime {
class TabView;
} // namespace Zorvan::Runtime

namespace Zorvan::Game::Earlier {

/// The base of windows that explain something to the player on several tabs.
class InstructionWindowBase : public AnimateWindow {
    ZORVAN_CLASS(InstructionWindowBase, AnimateWindow)
public:
    void Init();

protected:
    Ptr<TabView> _instructionTab;
    int _startTab = 0; ///< The index of the tab that is shown first.
};

} // namespace Zorvan::Game::Earlier
