/*
 * Fills the header of an item's details from a view model, and switches the item's lock. The view
 * model comes either directly from SetSerializer or from the slot after SetItemChunk, and
 * RefreshRoot then writes its values to the widgets. Many parts are optional, so the same code
 * serves layouts with and without a level, a career icon or a lock button. A click on the lock
 * changes the item's state, refreshes the affected widgets, notifies the listeners and then saves.
 */
#include "game/screens/wares/WareDescriptionSlot.h"

#include "engine/core/Describe.h"
#include "engine/render/Sprite.h"
#include "engine/ui/AnyLabel.h"
#include "engine/ui/Button.h"
#include "engine/ui/Image.h"
#include "framework/widgets/CultureTextWidget.h"
#include "game/cultivation/CultivateItemInventory.h"
#include "game/items/descriptions/DescribeContext.h"
#include "game/items/descriptions/ItemWidgetStream.h"
#include "game/items/descriptions/WareLevelDefinition.h"
#include "game/items/descriptions/WareQualityDefinition.h"
#include "game/items/equipment/CultivateItem.h"
#include "game/roles/heroes/Career.h"
#include "game/screens/Screens.h"
#include "game/screens/wares/WareDescriptionView.h"
#include "game/screens/wares/WareLook.h"
#include "game/screens/wares/WarePropertyView.h"
#include "game/screens/wares/WareSlot.h"

namespace Zorvan::Game {

ZORVAN_DESCRIBE(WareDescriptionSlot) {
    ZORVAN_REQUIRED(_wareSlot, _title, _levelDescription, _wareQualityNameDefinition, _levelNameDefinition);
    ZORVAN_OPTIONAL(_mainIconLayout, _levelIconLayout, _classIcon, _mainDescriptionText);
    ZORVAN_OPTIONAL(_lockIcon, _lockIconSprite, _unlockIconSprite, _lockButton);
}

void WareDescriptionSlot::Init(WarePropertyView* propertyView) {
    warePropertyView = propertyView;
    if (_lockButton) _lockButton->onClick.AddListener(this, &WareDescriptionSlot::ChangeLock);
}

void WareDescriptionSlot::SetSerializer(CultivateItemWidgetStream* value) {
    _wareSlot->SetItemChunk(nullptr); // otherwise the slot would change the view model of the previous item
    serializerHandle = value;
    RefreshRoot();
}

CultivateItemChunk* WareDescriptionSlot::GetItemChunk() const { return _wareSlot->GetItemChunk(); }

void WareDescriptionSlot::SetItemChunk(CultivateItemChunk* item) {
    _wareSlot->SetItemChunk(item);
    // The slot must receive the item first, because the view model is then read back from it. The
    // header and the slot thus share one view model.
    serializerHandle = _wareSlot->GetSerializer();
    RefreshRoot();
}

void WareDescriptionSlot::SetMainProperty(std::string text) {
    if (_mainDescriptionText) _mainDescriptionText->SetText(std::move(text));
}

void WareDescriptionSlot::RefreshRoot() {
    // Without a view model the widgets keep what they showed before; nothing is cleared.
    if (!serializerHandle) return;
    const CultivateItemWidgetStream& item = *serializerHandle;
    // The property view is null until Init, and a header without it still shows the item.
    if (warePropertyView)
        _wareSlot->GetWareSlotContext()->showSuiteCount = warePropertyView->GetDescriptionView()->IsShowSuiteCount();
    _wareSlot->SetDescriptor(item.descriptorPointer);
    _title->SetText(item.GetTitle());

    if (_levelIconLayout) {
        _levelIconLayout->SetActive(true);
        // An upgradable item shows its level even if it is also a craft item. Only a craft item
        // that can't be upgraded shows the name of its quality here.
        if (item.upgradableFlag)
            WareLook::ShowLevel(*_levelDescription, *_levelNameDefinition, item.mainValue, item.subValue);
        else if (item.IsCraft())
            _levelDescription->SetText(_wareQualityNameDefinition->GetName(item.GetQuality()).GetText());
    }

    const CareerSourceAsset* career = item.careerSourceAsset;
    Widgets::SetShown(_classIcon, career != nullptr);
    // The sprite is read from the career, so an item without one just has the icon hidden above.
    if (career) Widgets::ShowSprite(_classIcon, career->_description._skillTreeIcon);

    ShowLock(item.lockableFlag, item.lockedFlag);
}

void WareDescriptionSlot::ShowLock(bool isLockable, bool isLocked) {
    Widgets::ShowSprite(_lockIcon, isLocked ? _lockIconSprite : _unlockIconSprite);
    // The button needs both a main icon layout and a lockable item. In a layout without
    // _mainIconLayout it stays hidden even if the item can be locked.
    Widgets::SetShown(_lockButton, _mainIconLayout && isLockable);
}

void WareDescriptionSlot::ChangeLock() {
    // A header filled by SetSerializer has no item in its slot, so there is nothing to lock and
    // the click is ignored.
    const CultivateItemChunk* item = GetItemChunk();
    if (!item) return;
    Widgets::PlayClick();
    CultivateItemStateLeaf& state = *item->GetRoot()->GetState();
    // The flag belongs to the state of the root item. DissolveConfirmDialog::CanDissolve reads the
    // same flag, so locking an item here also keeps it from being dissolved.
    state.lockedFlag = !state.lockedFlag;
    // The listeners run before the save, so changes they make to the inventory come before
    // SaveArchive too.
    ReportLock();
    CultivateItemInventoryLeaf::Get()->SaveArchive();
}

void WareDescriptionSlot::ReportLock() {
    Refresh();
    // The property view must be set here. Init sets it and also connects the lock button, but the
    // property view may have no slot to refresh.
    if (WareSlot* tile = warePropertyView->GetSlot()) tile->Refresh();
    warePropertyView->GetOnChangeLock().Invoke();
}

} // namespace Zorvan::Game
