/*
 * Runs the dialogs that ask before an item is dissolved or taken from its wearer. SetItemChunk
 * stores the item and refreshes the dialog through the virtual RefreshRoot, so a derived dialog
 * can add its own parts. The dissolve dialog does its work itself when confirmed, while the
 * replace dialog runs a callback that the caller sets.
 */
#include "game/screens/wares/WareConfirmDialog.h"

#include "engine/core/Describe.h"
#include "engine/ui/Button.h"
#include "engine/ui/Image.h"
#include "game/cultivation/CultivateItemDirector.h"
#include "game/cultivation/CultivateItemInventory.h"
#include "game/items/descriptions/DescribeContext.h"
#include "game/items/equipment/CultivateCraftTable.h"
#include "game/items/equipment/CultivateItem.h"
#include "game/screens/HomeHUD.h"
#include "game/screens/Screens.h"
#include "game/screens/home/HomeWindow.h"
#include "game/screens/home/PlayerInventoryWindow.h"
#include "game/screens/home/RoleStateView.h"
#include "game/screens/wares/WareLook.h"
#include "game/screens/wares/WareSlot.h"

namespace Zorvan::Game {

ZORVAN_DESCRIBE(WareConfirmDialog) { ZORVAN_REQUIRED(_wareSlot, _confirmButton, _cancelButton); }
ZORVAN_REGISTER(DissolveConfirmDialog);
ZORVAN_FIELDS(ReplaceWareConfirmDialog, _ownerIcon);

void WareConfirmDialog::SetItemChunk(CultivateItemChunk* item) {
    itemChunkObject = item;
    RefreshRoot();
}

void WareConfirmDialog::RefreshRoot() { _wareSlot->SetItemChunk(itemChunkObject); }

bool DissolveConfirmDialog::CanDissolve(CultivateItemChunk* item) {
    return item && item->GetRoot()->GetEquip() && !item->GetHolderClass() && !item->GetRoot()->GetState()->lockedFlag;
}

void DissolveConfirmDialog::Construct() {
    _confirmButton->onClick.AddListener(this, &DissolveConfirmDialog::Dissolve);
    _cancelButton->onClick.AddListener(this, &DissolveConfirmDialog::Close);
}

void DissolveConfirmDialog::Dissolve() {
    // The pointer is copied first, because SetItemChunk(nullptr) clears the field. Clearing it
    // also takes the item out of the slot before it is destroyed.
    CultivateItemChunk* item = itemChunkObject;
    SetItemChunk(nullptr);
    Close();
    // The check is repeated on confirmation, so a missing, worn or locked item is left alone. The
    // dialog is already closed by then.
    if (!CanDissolve(item)) return;

    CultivateItemDirectorLeaf& director = *Ptr(CultivateItemDirectorLeaf::Get());
    const auto reward = MakeRef<FCultivateDescribeContext>();
    director.RuinItem(item);
    // Each item gives the fixed DissolveExp of 100, whatever its level or quality. The save comes
    // after both the removal and the reward, so that it covers both.
    director.GenerateCraft(CultivateCraftTableAsset::Get()->GetExp(), DissolveExp, reward);
    CultivateItemInventoryLeaf::Get()->SaveDissolution();

    const HomeHUDProperty& screens = *HomeHUDLeaf::Get()->GetCanvas();
    screens._homeWindow->DisplayItems({reward});
    screens._inventoryWindow->ResetView();
    RoleStatePanel::RefreshAtHome();
}

void ReplaceWareConfirmDialog::Init() {
    // Until a caller sets an action, the confirm button has an empty one and just closes the
    // dialog.
    SetConfirmAction({});
    _cancelButton->onClick.AddListener(this, &ReplaceWareConfirmDialog::Close);
}

void ReplaceWareConfirmDialog::RefreshRoot() {
    WareConfirmDialog::RefreshRoot();
    // The item can be null, since SetItemChunk also accepts null to clear the dialog.
    if (itemChunkObject && itemChunkObject->GetHolderClass())
        Widgets::ShowSprite(_ownerIcon, WareLook::FindSmallHead(itemChunkObject->GetHolderClass()));
}

void ReplaceWareConfirmDialog::SetConfirmAction(Zorvan::Callback<> action) {
    // This removes the Close listener too, so it must be added again below. It goes last, so the
    // action runs while the dialog is still open.
    _confirmButton->onClick.RemoveAllListeners();
    _confirmButton->onClick.AddListener(std::move(action));
    _confirmButton->onClick.AddListener(this, &ReplaceWareConfirmDialog::Close);
}

} // namespace Zorvan::Game
