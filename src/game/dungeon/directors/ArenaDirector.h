#pragma once

#include <compare>
#include <map>
#include <string>
#include <vector>

#include "tree/domain/Directors.h"

namespace Zorvan {
class AssetReference;
}

namespace Zorvan::Game {

class DungeonArenaLeaf;
class DungeonArenaMiscAsset;
class DungeonArenaSourceBranch;
class DungeonStageLeaf;
class FightArenaLeaf;
class LobbyArenaLeaf;
class RestArenaLeaf;
class RewardArenaLeaf;
class RoomAsyncLoaderLeaf;

/// The key by which an unused arena is found again: its kind and its room.
struct FArenaRoomHash {
    const DungeonArenaMiscAsset* misc = nullptr;
    std::string roomAssetGUID;
    auto operator<=>(const FArenaRoomHash&) const = default;
};

/// Creates the arenas of a run. Reuses arenas that the hero has left, and loads each room only once.
class ArenaDirectorLeaf : public GadgetDirectorLeaf {
    ZORVAN_CLASS(ArenaDirectorLeaf, GadgetDirectorLeaf)
public:
    /// Returns an arena that the hero can enter. Restores the arena's state from the run's save record. Returns null if
    /// `arenaSource` is null or creates no arena.
    DungeonArenaLeaf* Generate(DungeonStageLeaf* stage, DungeonArenaSourceBranch* arenaSource, FProbe* probe);
    template<class T> T* Generate(DungeonStageLeaf* stage, DungeonArenaSourceBranch* arenaSource, FProbe* probe) {
        return Cast<T>(Generate(stage, arenaSource, probe));
    }
    LobbyArenaLeaf* GenerateLobby(DungeonStageLeaf* stage, FProbe* probe);
    RewardArenaLeaf* GenerateReward(DungeonStageLeaf* stage, FProbe* probe);
    RestArenaLeaf* GenerateRest(DungeonStageLeaf* stage, FProbe* probe);
    FightArenaLeaf* GenerateBattle(DungeonStageLeaf* stage, DungeonArenaSourceBranch* arenaSource, FProbe* probe);

    /// Returns an unused arena of the given kind and room, and removes it from the list of unused arenas. Returns null
    /// if there is none.
    DungeonArenaLeaf* PopFreeArena(const DungeonArenaMiscAsset* misc, const std::string& roomAssetGUID);
    void PushFreeArena(DungeonArenaLeaf* arena);
    RoomAsyncLoaderLeaf* CreateRoomLoader(AssetReference& roomReference, FProbe* probe);

    /// Returns the director of the current run, or null outside the dungeon.
    static ArenaDirectorLeaf* Get();

private:
    std::map<std::string, RoomAsyncLoaderLeaf*> roomLoaderDict;
    std::map<FArenaRoomHash, std::vector<DungeonArenaLeaf*>> freeArenaList;
};

} // namespace Zorvan::Game
