/*
 * Closes the window in a fixed order: the listeners of onClose run before the node is switched
 * off.
 */
#include "earlier/screens/battle/BattleClearWindow.h"

#include "engine/core/Describe.h"

namespace Zorvan::Game::Earlier {

ZORVAN_DESCRIBE(BattleClearWindow) {
    ZORVAN_OPTIONAL(onClose);
    ZORVAN_METHODS(Close);
}

void BattleClearWindow::Close() {
    onClose.Invoke();
    GetNode().SetActive(false);
}

} // namespace Zorvan::Game::Earlier
