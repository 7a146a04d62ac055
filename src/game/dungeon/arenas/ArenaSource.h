#pragma once

#include <string>

#include "engine/content/AssetReference.h"
#include "game/dungeon/arenas/ArenaCameraShiftEffect.h"
#include "tree/base/DataAsset.h"
#include "tree/obstacle/Maze.h"

namespace Zorvan::Game {

class DungeonArenaLeaf;
class DungeonArenaSourceBranch;

/// The rules for one kind of arena, such as boss fights. Gates, offers and saves refer to a kind of arena by this
/// asset.
class DungeonArenaMiscAsset : public DataAsset {
    ZORVAN_CLASS(DungeonArenaMiscAsset, DataAsset)
public:
    /// The name of this kind of arena in saved games.
    std::string symbol;

    void OnLoaded() override;
};

/// Tells which room an arena uses.
struct FDungeonArenaData {
    AssetReference roomReference;
    Ptr<DungeonArenaSourceBranch> sourceBranch;
    static void Describe(RecordBuilder<FDungeonArenaData>& record);
};

/// Describes one arena of a stage: its kind, its room, and what happens in it.
class DungeonArenaSourceBranch : public MazeSourceBranch {
    ZORVAN_CLASS(DungeonArenaSourceBranch, MazeSourceBranch)
public:
    FDungeonArenaData arena;
    /// The name of the arena in saved games. Arenas of different stages must have different names, too, because a
    /// resumed run finds its stage by the name of the arena.
    std::string mazeName;

    void OnFieldsRead() override;
    MazeLeaf* CreateMaze(MazeLeaf* leaf, FProbe* probe) override;
    /// Creates an arena of this kind.
    virtual DungeonArenaLeaf* NewArena() { return nullptr; }
    /// Assigns the data of this source to an arena. The arena may have been used with another source before.
    virtual void Assign(DungeonArenaLeaf& leaf);
    virtual DungeonArenaMiscAsset* GetMisc() const { return nullptr; }
    /// Returns the settings for the camera movement while the hero arrives. Null if the camera does not move.
    virtual ArenaCameraShiftEffectSourceBranch* GetStartEffectSource() const { return nullptr; }
};

/// Base class for components that describe the room of a combat or a boss fight.
class FightArenaSourceBranch : public DungeonArenaSourceBranch {
    ZORVAN_CLASS(FightArenaSourceBranch, DungeonArenaSourceBranch)
};

/// Base class for components that describe a lobby, a reward arena or a rest.
class LootArenaSourceBranch : public DungeonArenaSourceBranch {
    ZORVAN_CLASS(LootArenaSourceBranch, DungeonArenaSourceBranch)
};

/// Adds settings for a camera movement to the class `Base`. The movement is played when the hero arrives.
template<class Base> class ShiftingArenaSource : public Base {
public:
    Ptr<ArenaCameraShiftEffectSourceBranch> startEffectSource;

    ArenaCameraShiftEffectSourceBranch* GetStartEffectSource() const override { return startEffectSource; }
};

/// A template that contains the source of an arena.
class DungeonArenaChunk : public MazeObstacle {
    ZORVAN_CLASS(DungeonArenaChunk, MazeObstacle)
public:
    Ptr<DungeonArenaSourceBranch> arenaSource;

    void DataLoaded() override;
};

} // namespace Zorvan::Game
