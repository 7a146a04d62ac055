/*
 * Sets up a window with tabs: the window itself is constructed first, and then its tab view is
 * initialized.
 */
#include "earlier/screens/wares/InstructionWindowBase.h"

#include "engine/core/Describe.h"
#include "framework/widgets/TabView.h"

namespace Zorvan::Game::Earlier {

ZORVAN_DESCRIBE(InstructionWindowBase) {
    ZORVAN_REQUIRED(_instructionTab);
    ZORVAN_OPTIONAL(_startTab);
}

void InstructionWindowBase::Init() {
    Construct();
    _instructionTab->Init();
}

} // namespace Zorvan::Game::Earlier
