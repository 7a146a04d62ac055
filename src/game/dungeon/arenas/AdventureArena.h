#pragma once

#include "game/dungeon/arenas/DungeonArena.h"

namespace Zorvan::Game {

/// An arena in which nothing happens. Offers can name adventures, but the hero finds an elite combat in their place.
class AdventureArenaLeaf : public DungeonArenaLeaf {
    ZORVAN_CLASS(AdventureArenaLeaf, DungeonArenaLeaf)
};

/// The kind of arena that an offer names to ask for an adventure.
class AdventureArenaMiscAsset : public DungeonArenaMiscAsset {
    ZORVAN_CLASS(AdventureArenaMiscAsset, DungeonArenaMiscAsset)
};

/// Describes the room of an adventure.
class AdventureArenaSourceBranch : public FightArenaSourceBranch {
    ZORVAN_CLASS(AdventureArenaSourceBranch, FightArenaSourceBranch)
public:
    DungeonArenaLeaf* NewArena() override;
    DungeonArenaMiscAsset* GetMisc() const override;
};

} // namespace Zorvan::Game
