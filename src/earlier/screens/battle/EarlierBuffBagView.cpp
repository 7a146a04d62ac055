/*
 * Keeps a row of slots in step with the buffs of its owner that have an icon. Each Refresh
 * collects these buffs anew and assigns them to the slots by position, and each slot then draws
 * its own buff. Without an owner the row becomes empty.
 */
#include "earlier/screens/battle/EarlierBuffBagView.h"

#include "earlier/bodies/ProxySkill.h"
#include "earlier/buffs/Buff.h"
#include "earlier/buffs/BuffHandler.h"
#include "earlier/characters/BattleCharacter.h"
#include "engine/core/Describe.h"

namespace Zorvan::Game::Earlier {

ZORVAN_REGISTER(EarlierBuffSlotWidget, EarlierBuffBagView);

void EarlierBuffSlotWidget::SetBuff(Buff* value) {
    _buff = value;
    Refresh();
}

void EarlierBuffSlotWidget::Refresh() {
    if (!_buff) return Show(nullptr);
    Show(_buff->icon, _buff->GetStack(), _buff->GetDisplayDuration(), _buff->time);
    SetIconColor(_buff->iconColor);
}

void EarlierBuffBagView::Refresh() {
    const BuffHandler* handler = owner ? owner->proxySkill->buffHandler.Get() : nullptr;
    std::vector<Buff*> buffs;
    if (handler) buffs = handler->FindAll([](const Buff& buff) { return static_cast<bool>(buff.icon); });
    // Slots are rebuilt only when the number of buffs changes. If one buff replaces another, the
    // slot is reused and just gets the new buff.
    if (buffs.size() != slotList.size()) RebuildSlots(buffs.size());
    for (std::size_t i = 0; i < buffs.size(); ++i)
        if (auto* slot = Cast<EarlierBuffSlotWidget>(slotList[i])) slot->SetBuff(buffs[i]);
}

void EarlierBuffBagView::RefreshList() {
    // Dropping to zero slots makes the count differ in Refresh, which then creates new slots if
    // there are buffs to show.
    RebuildSlots(0);
    Refresh();
}

} // namespace Zorvan::Game::Earlier
