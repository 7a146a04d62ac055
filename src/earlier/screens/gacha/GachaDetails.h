#pragma once

#include <string>

#include "earlier/Forward.h"
#include "game/items/ItemQuality.h"

namespace Zorvan::Game {
class WareSlot;
} // namespace Zorvan::Game

namespace Zorvan::Game::Earlier {

class EarlierWarePropertyView;

/// Names the two panels in which the gacha describes a prize: one for skills and roles, and one for all else. They may
/// be one and the same.
struct GachaDetails {
    Ptr<EarlierWarePropertyView> itemView, skillView;

    void Init() const;
    /// Opens the panel that fits a tile, and closes the other. The tile may be null.
    void Show(WareSlot* slot) const;
    void Close() const;
};

/// Returns the title of a role or a ware, or nothing for null.
std::string GetPrizeTitle(const Actor* prize);
/// Returns the quality of a role or a ware, and normal for null.
ItemQuality GetPrizeQuality(const Actor* prize);

} // namespace Zorvan::Game::Earlier
