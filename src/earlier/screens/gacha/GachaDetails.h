#pragma once

#include <string>

#include "earlier/Forward.h"
#include "game/items/ItemQuality.h"

namespace Zorvan::Game {
class WareSlot;
} // namespace Zorvan::Game

namespace Zorvan::Game::Earlier {

class EarlierWarePropertyView;

/// Two panels that show the details of gacha prizes. skillView shows skills and roles, and itemView everything else.
/// Both may be the same panel.
struct GachaDetails {
    Ptr<EarlierWarePropertyView> itemView, skillView;

    void Init() const;
    /// Opens the panel that fits the prize on the given tile, and closes the other panel. Does nothing if `slot` is
    /// null.
    void Show(WareSlot* slot) const;
    void Close() const;
};

/// Returns the title of a role or a ware. Returns an empty text if `prize` is null.
std::string GetPrizeTitle(const Actor* prize);
/// Returns the quality of a role or a ware. Returns Normal if `prize` is null.
ItemQuality GetPrizeQuality(const Actor* prize);

} // namespace Zorvan::Game::Earlier
