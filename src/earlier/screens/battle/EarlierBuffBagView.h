#pragma once

#include "earlier/Forward.h"
#include "game/screens/BuffBagView.h"

namespace Zorvan::Game::Earlier {

/// Shows the icon of one buff, with the number of stacks and the time that is left.
class EarlierBuffSlotWidget : public BuffSlotWidget {
    ZORVAN_CLASS(EarlierBuffSlotWidget, BuffSlotWidget)
public:
    /// Sets the buff that the slot shows, and redraws the slot.
    void SetBuff(Buff* value);
    void Refresh() override;

private:
    Ptr<Buff> _buff;
};

/// Shows the buffs of a fighter in a row. Buffs without an icon are left out. The widget that contains the row must
/// call Refresh every frame.
class EarlierBuffBagView : public BuffBagView {
    ZORVAN_CLASS(EarlierBuffBagView, BuffBagView)
public:
    Ptr<BattleCharacter> owner;

    void Refresh() override;
    /// Replaces all slots by new ones, and fills the new slots. Nothing calls this function.
    void RefreshList();
};

} // namespace Zorvan::Game::Earlier
