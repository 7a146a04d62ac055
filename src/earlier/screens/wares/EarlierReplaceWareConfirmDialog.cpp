/*
 * Fills the dialog with the ware's tile and its owner's small head picture.
 */
#include "earlier/screens/wares/EarlierReplaceWareConfirmDialog.h"

#include "earlier/player/Role.h"
#include "earlier/screens/wares/EarlierWareSlot.h"
#include "earlier/wares/Ware.h"
#include "game/screens/Screens.h"

namespace Zorvan::Game::Earlier {

ZORVAN_REGISTER(EarlierReplaceWareConfirmDialog);

void EarlierReplaceWareConfirmDialog::SetWare(Ware& ware) {
    Ptr(Cast<EarlierWareSlot>(_wareSlot))->SetWare(&ware);
    // For a ware without an owner, the icon is left as it was.
    if (ware.owner) Widgets::ShowSprite(_ownerIcon, ware.owner->roleInfo->smallHeadPicture);
}

} // namespace Zorvan::Game::Earlier
