/*
 * Draws a card for either an item or a reward, and the icon of an item that was just taken.
 * Setting one content of the card clears the other and redraws, so at most one of the two fields
 * is set. Refresh blanks the card first and then turns on the parts that the content needs.
 */
#include "earlier/screens/battle/EarlierDropItemSlot.h"

#include "earlier/drops/FinalSource.h"
#include "earlier/items/ProxyItem.h"
#include "earlier/screens/battle/ItemLines.h"
#include "engine/core/Describe.h"
#include "engine/ui/AnyLabel.h"
#include "engine/ui/Image.h"

namespace Zorvan::Game::Earlier {

ZORVAN_REGISTER(EarlierDropItemSlot, EarlierPickItemSlot);

void EarlierDropItemSlot::SetItem(Item* value) {
    itemActor = value;
    finalSource = nullptr;
    Refresh();
}

void EarlierDropItemSlot::SetFinal(FinalSource* value) {
    itemActor = nullptr;
    finalSource = value;
    Refresh();
}

// Items are judged by CanAttach and rewards by CanCost. A card with neither can't be picked.
bool EarlierDropItemSlot::CanBePicked() const {
    return itemActor ? itemActor->CanAttach() : finalSource && finalSource->CanCost();
}

void EarlierDropItemSlot::Refresh() {
    ShowBlank();
    // Qualities below Normal are drawn as Normal, and so are rewards and empty cards.
    ShowQuality(itemActor ? std::max(itemActor->currentQuality, ItemQuality::Normal) : ItemQuality::Normal);
    if (itemActor)
        ShowItem(*itemActor);
    else if (finalSource)
        ShowFinal(*finalSource);
}

void EarlierDropItemSlot::ShowItem(Item& item) {
    // An item that wraps a reward borrows the reward's icon and title, but its price still comes
    // from the item itself further down.
    if (const auto* filler = item.As<ItemFinalSourceWarpper>(); filler && filler->final) {
        Widgets::ShowItemIcon(filler->final->GetIcon(), false, _icon, _weaponIcon, _iconBorder);
        Widgets::ShowText(_title, filler->final->GetTitle().GetText());
    } else {
        const bool isWeapon = item.IsWeaponAttachItem();
        Widgets::ShowItemIcon(item.GetIcon(), isWeapon, _icon, _weaponIcon, _iconBorder);
        // Weapons use their own title widget if the card has one, and otherwise share the usual
        // title.
        Widgets::ShowText(isWeapon && _weaponTitle ? _weaponTitle : _title, GetShownTitle(item));
    }
    // The price and the stone icon stay blank for an item without itemAttachStoneCoster.
    if (!item.itemAttachStoneCoster) return;
    ShowPrice(std::to_string(item.GetStoneCost()), item.CanAttach());
    Widgets::SetShown(_stoneIconLayout, true);
}

void EarlierDropItemSlot::ShowFinal(FinalSource& source) {
    Widgets::ShowItemIcon(source.GetIcon(), false, _icon, _weaponIcon, _iconBorder);
    ShowPrice(std::to_string(source.GetWisdomCost()), source.CanCost());
    Widgets::SetShown(_wisdomIconLayout, true);
    Widgets::SetShown(_dualIconLayout, source.isDualDrop);
}

void EarlierPickItemSlot::SetSkill(Skill* value) {
    _skill = value;
    Refresh();
}

void EarlierPickItemSlot::Refresh() {
    // If the skill isn't an item, the icon isn't touched and keeps what it showed before.
    if (const auto* item = Cast<Item>(_skill)) Widgets::ShowItemIcon(item->GetIcon(), false, _icon, largeIcon, nullptr);
}

} // namespace Zorvan::Game::Earlier
