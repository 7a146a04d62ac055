#pragma once

#include "game/dungeon/arenas/DungeonArena.h"

namespace Zorvan::Game {

/// An arena in which nothing happens. It is never used: a gate to an adventure leads to an elite combat instead.
class AdventureArenaLeaf : public DungeonArenaLeaf {
    ZORVAN_CLASS(AdventureArenaLeaf, DungeonArenaLeaf)
};

/// Stands for the arena kind "adventure" in the settings of gates.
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
