#pragma once

#include "earlier/Forward.h"
#include "framework/actors/Actor.h"
#include "game/items/ItemQuality.h"

namespace Zorvan::Game::Earlier {

/// A kind of thing that the player can win for good: a ware or a role.
class IDropableSource {
public:
    /// These give the default player one, and return it. They return null when there is nothing to show for it.
    virtual Actor* Drop(ItemQuality quality) = 0;
    virtual Actor* DropByRank(int rank) = 0;
    /// Returns its weight in a list.
    virtual int GetDropPrior() const { return 100; }

protected:
    ~IDropableSource() = default;
};

} // namespace Zorvan::Game::Earlier
