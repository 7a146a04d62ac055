#pragma once

#include "earlier/Forward.h"
#include "framework/actors/Actor.h"
#include "game/items/ItemQuality.h"

namespace Zorvan::Game::Earlier {

/// The interface of everything that the player can win permanently: wares and roles.
class IDropableSource {
public:
    /// Gives the prize to the player and returns the new item. Returns null if there is no item to show.
    virtual Actor* Drop(ItemQuality quality) = 0;
    /// Gives the prize to the player with the given rank, and returns the new item or null. For materials, the rank is
    /// the amount.
    virtual Actor* DropByRank(int rank) = 0;
    /// Returns the weight with which this prize is picked from a list.
    virtual int GetDropPrior() const { return 100; }

protected:
    ~IDropableSource() = default;
};

} // namespace Zorvan::Game::Earlier
