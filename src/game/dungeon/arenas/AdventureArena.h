#pragma once

#include "game/dungeon/arenas/DungeonArena.h"

namespace Zorvan::Game {

/// An arena in which nothing happens. It is never used: if an offer contains an adventure, the hero gets an elite
/// combat instead.
class AdventureArenaLeaf : public DungeonArenaLeaf {
    ZORVAN_CLASS(AdventureArenaLeaf, DungeonArenaLeaf)
};

/// Represents the kind of arena "adventure" in offers.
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
