#pragma once

#include "earlier/Forward.h"
#include "game/screens/wares/WareConfirmDialog.h"

namespace Zorvan::Game::Earlier {

/// Asks the player for a confirmation before a ware is taken away from the role that wears it.
class EarlierReplaceWareConfirmDialog : public ReplaceWareConfirmDialog {
    ZORVAN_CLASS(EarlierReplaceWareConfirmDialog, ReplaceWareConfirmDialog)
public:
    /// Shows the given ware, and the role that wears this ware.
    void SetWare(Ware& ware);
};

} // namespace Zorvan::Game::Earlier
