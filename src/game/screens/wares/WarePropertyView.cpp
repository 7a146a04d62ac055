/*
 * Fills the details panel from a slot and keeps its buttons in step with the item. Init must run
 * before an item is shown, because it finds the description view and wires the listeners. ShowRoot
 * stores the slot, and RefreshRoot then chooses a header, lets it describe the item, and passes
 * the header's view model on to the description view. From then on the header, not the slot, is
 * the source for the dissolve button and the dissolve request.
 */
#include "game/screens/wares/WarePropertyView.h"

#include "engine/core/Describe.h"
#include "engine/ui/AnyLabel.h"
#include "engine/ui/Button.h"
#include "engine/ui/Image.h"
#include "engine/ui/Toggle.h"
#include "framework/widgets/CultureTextWidget.h"
#include "game/items/descriptions/ItemWidgetStream.h"
#include "game/items/descriptions/WareQualityDefinition.h"
#include "game/items/equipment/CultivateItem.h"
#include "game/screens/HomeHUD.h"
#include "game/screens/Screens.h"
#include "game/screens/home/HomeWindow.h"
#include "game/screens/wares/BagView.h"
#include "game/screens/wares/WareConfirmDialog.h"
#include "game/screens/wares/WareDescriptionSlot.h"
#include "game/screens/wares/WareDescriptionView.h"
#include "game/screens/wares/WareLook.h"
#include "game/screens/wares/WareSlot.h"

namespace Zorvan::Game {

ZORVAN_DESCRIBE(WarePropertyView) {
    // The required fields are used without null checks in the code below. _descriptionView is
    // optional only because Init can look it up among the child nodes.
    ZORVAN_REQUIRED(_descriptionSlot, _qualityTextColorDefinition);
    ZORVAN_OPTIONAL(_weaponDescriptionSlot, _descriptionView, _ownerInfoLayout, _ownerIcon, _ownerInfoText);
    ZORVAN_OPTIONAL(_itemInfoLayout, _potentialText, _dropLocationLayout, _dropLocationListView);
    ZORVAN_OPTIONAL(_dropLocationTextSourceRoot, _buttonLayout, dissolveButton, showDissolveButtonFlag, _upgradeButton);
    ZORVAN_OPTIONAL(_mountButton, _mountReplaceButton, _unloadButton, _replaceButton, _compareButton);
    ZORVAN_OPTIONAL(_instructionButton, _closeButton, _parentView);
}
ZORVAN_REGISTER(EquipWarePropertyView, ElixirWarePropertyView, WareStuffSelectView);

void WarePropertyView::Init() {
    // std::exchange returns the old value, so the block runs on the first call only. A second call
    // would otherwise add each listener twice, and one click would then dismiss or dissolve twice.
    // Later calls just close the panel.
    if (!std::exchange(isWired, true)) {
        if (!_descriptionView) _descriptionView = GetNode().GetBelow<WareDescriptionView>();
        _descriptionSlot->Init(this);
        if (_weaponDescriptionSlot) _weaponDescriptionSlot->Init(this);
        if (_closeButton) _closeButton->onClick.AddListener(this, &WarePropertyView::Dismiss);
        if (dissolveButton) dissolveButton->onClick.AddListener(this, &WarePropertyView::DissolveItem);
        // Whoever changes the item's lock must invoke this event, which is available through
        // GetOnChangeLock. The dissolve button is otherwise updated only by RefreshRoot.
        changeLockEvent.AddListener(this, &WarePropertyView::RefreshDissolveButton);
    }
    Close();
}

void WarePropertyView::Open() {
    if (_parentView)
        _parentView->Open();
    else
        FloatingView::Open();
}

void WarePropertyView::Close() {
    if (_parentView)
        _parentView->Close();
    else
        FloatingView::Close();
}

void WarePropertyView::Dismiss() {
    Widgets::PlayClick();
    // Both the slot and its bag may be null, because a panel can show a slot that belongs to no
    // bag.
    if (BagView* bag = _wareSlot ? _wareSlot->GetBag() : nullptr) bag->Deselect();
    Close();
}

void WarePropertyView::ShowRoot(WareSlot* slot) {
    _wareSlot = slot;
    RefreshRoot();
}

void WarePropertyView::RefreshRoot() {
    // Runs before the check for an empty slot, so that buttons of the previous item do not stay
    // usable. The check returns without closing the panel or clearing its texts.
    Widgets::Hide(_buttonLayout, _dropLocationLayout, _instructionButton, dissolveButton);
    if (!_wareSlot || !_wareSlot->GetDescriptor()) return;
    Open();
    // Uses the view model of the header, because it also tells which bonuses of the suite are active.
    CultivateItemWidgetStream& item = *Ptr(ShowHeader(*_wareSlot->GetSerializer()).GetSerializer());
    Widgets::SetShown(_itemInfoLayout, item.IsSuite());
    Widgets::SetShown(_buttonLayout, item.equipableFlag);
    // Must come after ShowHeader, because GetShownItem reads the item from the header that was
    // chosen there.
    RefreshDissolveButton();

    const bool isWorn = item.equipableFlag && item.holderPawnClass;
    // The item must be equipable and also have a holder. The portrait is looked up only in that
    // case, and otherwise the whole owner layout is hidden.
    Widgets::SetShown(_ownerInfoLayout, isWorn);
    if (isWorn) Widgets::ShowSprite(_ownerIcon, WareLook::FindSmallHead(item.holderPawnClass));

    ShowPotential(item.potentialPercent, item.GetQuality());
    Widgets::Hide(_upgradeButton);
    // The layout was hidden at the start, so it stays hidden for everything that is not a craft.
    if (item.IsCraft() && _dropLocationLayout) {
        _dropLocationLayout->SetActive(true);
        _descriptionView->ShowObtainWay(_dropLocationTextSourceRoot, &item, _dropLocationListView);
    }
    Widgets::SetShown(_instructionButton, true);
    _descriptionView->Show(&item);
}

WareDescriptionSlot& WarePropertyView::ShowHeader(CultivateItemWidgetStream& item) {
    WareDescriptionSlot& header = ChooseHeader(item.largeIconFlag);
    // An item that the player owns is handed over itself, so that GetShownItem can return it
    // later. A slot that only shows a kind of item has no such object, and the header gets the
    // slot's view model instead.
    if (CultivateItemChunk* owned = _wareSlot->GetItemChunk())
        header.SetItemChunk(owned);
    else
        header.SetSerializer(&item);
    return header;
}

WareDescriptionSlot& WarePropertyView::ChooseHeader(bool isWeapon) {
    // A panel without a weapon header shows weapons in the common header. From here on, isWeapon
    // tells which header is used, not what the item is.
    isWeapon = isWeapon && _weaponDescriptionSlot;
    Widgets::SetShown(_weaponDescriptionSlot, isWeapon);
    Widgets::SetShown(_descriptionSlot, !isWeapon);
    WareDescriptionSlot& header = isWeapon ? *_weaponDescriptionSlot : *_descriptionSlot;
    // GetShownItem and the description view both depend on this pointer, so it must change
    // together with the visible header.
    _descriptionView->_wareDescriptionSlot = &header;
    return header;
}

void WarePropertyView::ShowPotential(const PercentInt& potential, ItemQuality quality) {
    // A maximum of 0 means that there is no potential to show, so the text is hidden. With a
    // maximum of 1 or more, it shows the fraction in the color of the quality.
    const bool hasPotential = potential.max >= 1;
    Widgets::SetShown(_potentialText, hasPotential);
    if (!_potentialText || !hasPotential) return;
    _potentialText->Fill(potential.ToFractionText());
    _potentialText->SetColor(_qualityTextColorDefinition->GetColor(quality));
}

CultivateItemChunk* WarePropertyView::GetShownItem() const {
    const WareDescriptionSlot* header = _descriptionView->_wareDescriptionSlot;
    return header ? header->GetItemChunk() : nullptr;
}

void WarePropertyView::RefreshDissolveButton() {
    Widgets::SetShown(dissolveButton, showDissolveButtonFlag && DissolveConfirmDialog::CanDissolve(GetShownItem()));
}

void WarePropertyView::DissolveItem() {
    Widgets::PlayClick();
    // Only asks for confirmation, so the item still exists after this call. Without a home HUD,
    // nothing happens except the click sound.
    if (const HomeHUDLeaf* hud = HomeHUDLeaf::Get()) hud->GetCanvas()->_homeWindow->ConfirmDissolve(GetShownItem());
}

void WarePropertyView::SetOwnerText(const CultureText& text) { Widgets::ShowText(_ownerInfoText, text.GetText()); }

} // namespace Zorvan::Game
