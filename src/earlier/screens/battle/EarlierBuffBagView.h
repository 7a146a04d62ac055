#pragma once

#include "earlier/Forward.h"
#include "game/screens/BuffBagView.h"

namespace Zorvan::Game::Earlier {

/// Shows the icon of one buff, with its stack and the time that is left.
class EarlierBuffSlotWidget : public BuffSlotWidget {
    ZORVAN_CLASS(EarlierBuffSlotWidget, BuffSlotWidget)
public:
    /// Sets the buff that the slot shows, and redraws it.
    void SetBuff(Buff* value);
    void Refresh() override;

private:
    Ptr<Buff> _buff;
};

/// Shows the buffs of a fighter in a row. A buff without an icon takes no place in it. The owner of the row refreshes
/// it every frame.
class EarlierBuffBagView : public BuffBagView {
    ZORVAN_CLASS(EarlierBuffBagView, BuffBagView)
public:
    Ptr<BattleCharacter> owner;

    void Refresh() override;
    /// Replaces all slots by new ones, and fills them.
    void RefreshList();
};

} // namespace Zorvan::Game::Earlier
