#pragma once

#include "earlier/Forward.h"
#include "game/screens/wares/WareConfirmDialog.h"

namespace Zorvan::Game::Earlier {

/// Asks before a ware is taken from the role that wears it.
class EarlierReplaceWareConfirmDialog : public ReplaceWareConfirmDialog {
    ZORVAN_CLASS(EarlierReplaceWareConfirmDialog, ReplaceWareConfirmDialog)
public:
    /// Shows the ware and its wearer.
    void SetWare(Ware& ware);
};

} // namespace Zorvan::Game::Earlier
