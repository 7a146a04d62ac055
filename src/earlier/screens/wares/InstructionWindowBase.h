#pragma once

#include "earlier/Forward.h"
#include "game/screens/AnimateWindow.h"

namespace Zorvan::Runtime {
class TabView;
} // namespace Zorvan::Runtime

namespace Zorvan::Game::Earlier {

/// Explains a topic on a few tabs.
class InstructionWindowBase : public AnimateWindow {
    ZORVAN_CLASS(InstructionWindowBase, AnimateWindow)
public:
    void Init();

protected:
    Ptr<TabView> _instructionTab;
    int _startTab = 0; ///< The tab on which it opens.
};

} // namespace Zorvan::Game::Earlier
