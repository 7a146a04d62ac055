#pragma once

#include "earlier/Forward.h"
#include "earlier/wares/WareSourceCounter.h"
#include "game/screens/GachaDropSlot.h"

namespace Zorvan::Game {
class WareSlot;
} // namespace Zorvan::Game

namespace Zorvan::Game::Earlier {

class EarlierWareSlot;

/// Shows something that the player has won: a role, a ware, or a number of wares of one kind. All tiles in this slot
/// must be EarlierWareSlots.
class EarlierGachaDropSlot : public GachaDropSlot {
    ZORVAN_CLASS(EarlierGachaDropSlot, GachaDropSlot)
public:
    // The next two functions redraw the slot.
    void SetDropItem(Actor* roleOrWare);
    void SetDisplayItem(const WareSourceCounter& value);

    using GachaDropSlot::Show;
    /// Shows a role or a ware that the player has won. If _autoPlay is true, plays an animation: the long one if `full`
    /// is true, and otherwise the short one.
    void Show(Actor* roleOrWare, bool full);
    /// Shows a number of wares of one kind that the player has won. If _autoPlay is true, plays an animation: the long
    /// one if `full` is true, and otherwise the short one. Nothing calls this overload.
    void Show(const WareSourceCounter& displayWare, bool full);
    void Refresh() override;

private:
    Ptr<Actor> _dropItem;
    WareSourceCounter _displayItem;

    WareSlot* FindTile(const Ware& ware) const;
    /// Shows the given tile, and makes it the current one. Pass null to use the tile for armor.
    EarlierWareSlot& UseTile(WareSlot* tile);
};

} // namespace Zorvan::Game::Earlier
