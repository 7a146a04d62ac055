#pragma once

#include "earlier/Forward.h"
#include "game/screens/BuffBagView.h"

namespace Zorvan::Game::Earlier {

/// The icon of one buff of the earlier game, with its stack and the time that is left.
class EarlierBuffSlotWidget : public BuffSlotWidget {
    ZORVAN_CLASS(EarlierBuffSlotWidget, BuffSlotWidget)
public:
    /// Also redraws.
    void SetBuff(Buff* value);
    void Refresh() override;

private:
    Ptr<Buff> _buff;
};

/// The row of a fighter's buffs; those without an icon take no place in it. Its holder refreshes it every frame.
class EarlierBuffBagView : public BuffBagView {
    ZORVAN_CLASS(EarlierBuffBagView, BuffBagView)
public:
    Ptr<BattleCharacter> owner;

    void Refresh() override;
    /// Makes all slots anew.
    void RefreshList();
};

} // namespace Zorvan::Game::Earlier
