#pragma once

#include <string>

#include "engine/content/AssetReference.h"
#include "game/dungeon/arenas/ArenaCameraShiftEffect.h"
#include "tree/base/DataAsset.h"
#include "tree/obstacle/Maze.h"

namespace Zorvan::Game {

class DungeonArenaLeaf;
class DungeonArenaSourceBranch;

/// The rules of one kind of arena, such as all boss fights. Gates, offers and saves name a kind of arena by this asset.
class DungeonArenaMiscAsset : public DataAsset {
    ZORVAN_CLASS(DungeonArenaMiscAsset, DataAsset)
public:
    /// The name of the kind in a save.
    std::string symbol;

    void OnLoaded() override;
};

/// The room of an arena.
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
    /// The name of the arena in a save. A resumed run finds its stage by these names, so no two stages may share one.
    std::string mazeName;

    void OnFieldsRead() override;
    MazeLeaf* CreateMaze(MazeLeaf* leaf, FProbe* probe) override;
    /// Creates an arena of this kind.
    virtual DungeonArenaLeaf* NewArena() { return nullptr; }
    /// Gives this source's data to an arena of its kind, which may have served another source before.
    virtual void Assign(DungeonArenaLeaf& leaf);
    virtual DungeonArenaMiscAsset* GetMisc() const { return nullptr; }
    /// Returns null if the camera does not move while the hero arrives.
    virtual ArenaCameraShiftEffectSourceBranch* GetStartEffectSource() const { return nullptr; }
};

/// The base of the sources of combats and boss fights.
class FightArenaSourceBranch : public DungeonArenaSourceBranch {
    ZORVAN_CLASS(FightArenaSourceBranch, DungeonArenaSourceBranch)
};

/// The base of the sources of lobbies, reward arenas and rests.
class LootArenaSourceBranch : public DungeonArenaSourceBranch {
    ZORVAN_CLASS(LootArenaSourceBranch, DungeonArenaSourceBranch)
};

/// Gives the source of an arena a movement of the camera for the hero's arrival.
template<class Base> class ShiftingArenaSource : public Base {
public:
    Ptr<ArenaCameraShiftEffectSourceBranch> startEffectSource;

    ArenaCameraShiftEffectSourceBranch* GetStartEffectSource() const override { return startEffectSource; }
};

/// Holds the source of an arena as a template of its own.
class DungeonArenaChunk : public MazeObstacle {
    ZORVAN_CLASS(DungeonArenaChunk, MazeObstacle)
public:
    Ptr<DungeonArenaSourceBranch> arenaSource;

    void DataLoaded() override;
};

} // namespace Zorvan::Game
