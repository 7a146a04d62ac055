/*
 * Draws one item square from a descriptor. SetItemChunk or SetDescriptor stores the source and
 * redraws at once: the descriptor writes its data into a view model, and the icon, texts and marks
 * are then read from that model. The model belongs to the item if it supplies one, and otherwise
 * to the slot, which reuses its own. Selection and highlight are independent of the item and
 * survive a redraw.
 */
#include "game/screens/wares/WareSlot.h"

#include "engine/core/Describe.h"
#include "engine/render/Sprite.h"
#include "engine/ui/Button.h"
#include "engine/ui/Image.h"
#include "framework/actors/PlayableComponent.h"
#include "framework/widgets/CultureTextWidget.h"
#include "game/items/descriptions/CultivateItemDescriptor.h"
#include "game/items/descriptions/DescribeContext.h"
#include "game/items/descriptions/ItemWidgetStream.h"
#include "game/items/descriptions/WareLevelDefinition.h"
#include "game/items/descriptions/WareQualityDefinition.h"
#include "game/items/equipment/CultivateItem.h"
#include "game/screens/Screens.h"
#include "game/screens/wares/BagView.h"
#include "game/screens/wares/WareLook.h"

namespace Zorvan::Game {

ZORVAN_DESCRIBE(WareSlot) {
    // The required fields are used without null checks in the code below, while the optional ones
    // are tested first or passed to the Widgets helpers.
    ZORVAN_REQUIRED(_wareLayout, _iconBackground, _icon, _infoBackground, _infoText, _digitalText);
    ZORVAN_REQUIRED(_qualityBackgroundDefinition, _wareLevelNameDefinition);
    ZORVAN_OPTIONAL(_newIcon, _largeIcon, _background, _selectionBorder, _selectionBackgroundSprite, _highlightBorder);
    ZORVAN_OPTIONAL(_ownerBackground, _ownerIcon, _lockIconLayout, _lockIcon, _wareQualityTextColorDefinition);
    ZORVAN_OPTIONAL(_spriteChangeEffect, _slotLocked);
}

WareSlot::WareSlot() : wareSlotProbeContext(MakeRef<FHeroItemDescribeProbeContext>()) {
    // Each slot has its own context, so callers can change its options through GetWareSlotContext
    // without affecting other slots. A change becomes visible at the next refresh.
    wareSlotProbeContext->showUnderline = false;
}

WareSlot::~WareSlot() = default;

void WareSlot::Init(BagView* bag) {
    _bag = bag;
    Widgets::Hide(_wareLayout, _lockIcon);
}

CultivateItemChunk* WareSlot::GetItemChunk() const {
    // The cast gives null if the descriptor's item is not a CultivateItemChunk, so a filled slot
    // can still return null here.
    return descriptorLeaf ? Cast<CultivateItemChunk>(descriptorLeaf->GetItem()) : nullptr;
}

void WareSlot::SetItemChunk(CultivateItemChunk* item) {
    // Must be set before SetDescriptor, which redraws immediately. In the other order, the new
    // item would be described into the view model of the previous one.
    serializerHandle = item ? item->GetCultivateDescribeSerializer() : nullptr;
    SetDescriptor(item ? item->GetCultivateItemDescriptor() : nullptr);
}

CultivateItemDescriptorBase* WareSlot::GetDescriptor() const { return descriptorLeaf; }

void WareSlot::SetDescriptor(CultivateItemDescriptorBase* value) {
    descriptorLeaf = value;
    RefreshRoot();
}

CultivateItemWidgetStream* WareSlot::GetSerializer() const { return serializerHandle; }
FHeroItemDescribeProbeContext* WareSlot::GetWareSlotContext() const { return wareSlotProbeContext; }
Button& WareSlot::GetButton() const { return *Ptr(Get<Button>()); }

bool WareSlot::IsDisplayInfo() const { return _infoBackground->IsActive(); }
void WareSlot::SetDisplayInfo(bool value) { _infoBackground->SetActive(value); }
Sprite* WareSlot::GetSlotIcon() const { return _icon->GetSprite(); }

void WareSlot::SetSlotIcon(Sprite* value) {
    // Refreshing an unchanged item sets the same sprite again, and this return keeps the effects
    // from playing each time.
    if (value == GetSlotIcon()) return;
    _icon->SetSprite(value);
    for (const auto& effect : _spriteChangeEffect)
        if (effect) effect->Play();
}

void WareSlot::SetSelected(bool value) {
    // Compares with the old state, so selecting a selected slot again is silent.
    if (value && !selectedState) Widgets::PlayClick();
    selectedState = value;
    Widgets::SetShown(_selectionBorder, value);
    if (!_selectionBackgroundSprite || !_background) return;
    // Remembers the normal sprite before it is first replaced. Later the background may already
    // hold the selection sprite, so it can't be read again then.
    if (!backgroundDefaultSprite) backgroundDefaultSprite = _background->GetSprite();
    _background->SetSprite(value ? _selectionBackgroundSprite : backgroundDefaultSprite);
}

void WareSlot::SetHighlight(bool value) { Widgets::SetShown(_highlightBorder, value); }

void WareSlot::SetSlotLocked(bool value) {
    _slotLocked = value;
    // The redraw is needed because RefreshEmpty applies this flag. In a filled slot, the lock icon
    // follows the item's own lock instead.
    Refresh();
}

void WareSlot::RefreshRoot() {
    if (descriptorLeaf)
        RefreshItem();
    else
        RefreshEmpty();
}

void WareSlot::RefreshItem() {
    // Creates the view model only when it is needed, because most slots of a bag are empty.
    if (!serializerHandle && !sourceSerializerLeaf) sourceSerializerLeaf = NewOwned<CultivateItemWidgetStream>(this);
    // The handle keeps pointing to the slot's own model until SetItemChunk replaces it, so the
    // model is created at most once.
    if (!serializerHandle) serializerHandle = sourceSerializerLeaf;
    CultivateItemWidgetStream& item = *serializerHandle;
    // Fills the view model, so it must run before anything below reads from it.
    descriptorLeaf->Describe(&item, wareSlotProbeContext);

    ShowIcon(item.GetIcon(), item.GetQuality(), item.largeIconFlag);
    // SetDisplayInfo does not redraw. After turning the info on, call RefreshRoot to get current
    // texts and marks.
    if (IsDisplayInfo()) RefreshInfo(item);
}

void WareSlot::ShowIcon(Sprite* icon, ItemQuality quality, bool isLarge) {
    // Without a large icon, the item falls back to the normal one. Only the normal icon goes
    // through SetSlotIcon and can play the change effects.
    isLarge = isLarge && _largeIcon;
    _wareLayout->SetActive(true);
    Widgets::SetShown(_largeIcon, isLarge);
    Widgets::SetShown(_icon, !isLarge);
    if (isLarge)
        _largeIcon->SetSprite(icon);
    else
        SetSlotIcon(icon);
    _iconBackground->SetSprite(_qualityBackgroundDefinition->GetSprite(quality));
    Widgets::SetShown(_iconBackground, true);
    // RefreshInfo shows the portrait again if the item is worn. Hiding it first keeps a reused
    // slot from showing the previous item's owner.
    Widgets::Hide(_ownerBackground);
}

void WareSlot::RefreshInfo(CultivateItemWidgetStream& item) {
    ChooseLine(item.IsCraft());
    Widgets::SetShown(_newIcon, item.newFlag && wareSlotProbeContext->showNew);
    Widgets::SetShown(_lockIcon, item.lockedFlag);
    if (item.IsCraft()) {
        // The meaning of mainValue depends on the item. A value of 12 is printed as "12" for a
        // craft, but for upgradable equipment it is the index of a main level's name.
        _digitalText->SetText(std::to_string(item.mainValue));
        return;
    }

    if (!HasLevelFormat())
        _infoText->SetText(item.GetTitle());
    else if (item.upgradableFlag)
        WareLook::ShowLevel(*_infoText, *_wareLevelNameDefinition, item.mainValue, item.subValue);
    ColorLine(item.GetQuality());
    if (item.equipableFlag && item.holderPawnClass) ShowOwner(WareLook::FindSmallHead(item.holderPawnClass));
}

void WareSlot::ChooseLine(bool showsNumber) {
    Widgets::SetShown(_infoText, !showsNumber);
    Widgets::SetShown(_digitalText, showsNumber);
}

bool WareSlot::HasLevelFormat() const { return _infoText->cultureText.IsValid(); }

void WareSlot::ColorLine(ItemQuality quality) {
    if (_wareQualityTextColorDefinition) _infoText->SetColor(_wareQualityTextColorDefinition->GetColor(quality));
}

void WareSlot::ShowOwner(Sprite* head) {
    Widgets::ShowSprite(_ownerIcon, head);
    Widgets::SetShown(_ownerBackground, true);
}

void WareSlot::RefreshEmpty() {
    Widgets::Hide(_wareLayout, _ownerBackground);
    _infoText->Clear();
    _digitalText->Clear();
    // If the lock layout is missing or inactive, the lock icon is left as it is.
    if (_lockIconLayout && _lockIconLayout->IsActive()) Widgets::SetShown(_lockIcon, _slotLocked);
}

} // namespace Zorvan::Game
