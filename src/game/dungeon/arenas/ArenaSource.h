#pragma once

#include <string>

#include "engine/content/AssetReference.h"
#include "game/dungeon/arenas/ArenaEffectData.h"
#include "tree/base/DataAsset.h"
#include "tree/obstacle/Obstacle.h"

namespace Zorvan::Game {

class DungeonArenaLeaf;
class DungeonArenaSourceBranch;

/// The rules of one kind of arena. Gates, order tables and saves name a kind by it.
class DungeonArenaMiscAsset : public DataAsset {
    ZORVAN_CLASS(DungeonArenaMiscAsset, DataAsset)
public:
    std::string symbol;

    void OnLoaded() override;
};

struct FDungeonArenaData {
    AssetReference roomReference;
    Ptr<DungeonArenaSourceBranch> sourceBranch;
    static void Describe(RecordBuilder<FDungeonArenaData>& record);
};

/// One arena of a stage as content describes it: its kind, its room, and what happens there.
class DungeonArenaSourceBranch : public MazeSourceBranch {
    ZORVAN_CLASS(DungeonArenaSourceBranch, MazeSourceBranch)
public:
    FDungeonArenaData arena;
    /// As it is saved. A resumed run finds its stage by these names, so no two stages should share one.
    std::string mazeName;

    void OnFieldsRead() override;
    MazeLeaf* CreateMaze(MazeLeaf* leaf, FProbe* probe) override;
    virtual DungeonArenaLeaf* NewArena() { return nullptr; }
    /// Hands an arena of its kind this source's data: a new one, and one that served another source before.
    virtual void Assign(DungeonArenaLeaf& leaf);
    virtual DungeonArenaMiscAsset* GetMisc() const { return nullptr; }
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

/// The source of an arena that may begin with a shift of the camera.
template<class Base> class ShiftingArenaSource : public Base {
public:
    Ptr<ArenaCameraShiftEffectSourceBranch> startEffectSource;

    ArenaCameraShiftEffectSourceBranch* GetStartEffectSource() const override { return startEffectSource; }
};

/// An arena source as a template of its own.
class DungeonArenaChunk : public MazeObstacle {
    ZORVAN_CLASS(DungeonArenaChunk, MazeObstacle)
public:
    Ptr<DungeonArenaSourceBranch> arenaSource;

    void DataLoaded() override;
};

} // namespace Zorvan::Game
