#pragma once

#include "earlier/Forward.h"
#include "earlier/wares/WareSourceCounter.h"
#include "game/screens/GachaDropSlot.h"

namespace Zorvan::Game {
class WareSlot;
} // namespace Zorvan::Game

namespace Zorvan::Game::Earlier {

class EarlierWareSlot;

/// Reveals a role, a ware or a number of wares that the player has won. Its tiles must be EarlierWareSlots.
class EarlierGachaDropSlot : public GachaDropSlot {
    ZORVAN_CLASS(EarlierGachaDropSlot, GachaDropSlot)
public:
    // Both redraw.
    void SetDropItem(Actor* roleOrWare);
    void SetDisplayItem(const WareSourceCounter& value);

    using GachaDropSlot::Show;
    /// These play the full or the short animation first, unless content has switched that off.
    void Show(Actor* roleOrWare, bool full);
    void Show(const WareSourceCounter& displayWare, bool full);
    void Refresh() override;

private:
    Ptr<Actor> _dropItem;
    WareSourceCounter _displayItem;

    WareSlot* FindTile(const Ware& ware) const;
    /// Shows a tile, or that for armor when content has left it out, and makes it the current one.
    EarlierWareSlot& UseTile(WareSlot* tile);
};

} // namespace Zorvan::Game::Earlier
