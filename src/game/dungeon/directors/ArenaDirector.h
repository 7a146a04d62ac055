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

/// The kind and the room of an arena. Arenas in which both are the same can replace each other.
struct FArenaRoomHash {
    const DungeonArenaMiscAsset* misc = nullptr;
    std::string roomAssetGUID;
    auto operator<=>(const FArenaRoomHash&) const = default;
};

/// Creates the arenas of a run. It uses those again that the hero has left, and loads each room only once.
class ArenaDirectorLeaf : public GadgetDirectorLeaf {
    ZORVAN_CLASS(ArenaDirectorLeaf, GadgetDirectorLeaf)
public:
    /// Returns an arena that is ready to be entered, restored from the save. Returns null if the source is null or
    /// creates none.
    DungeonArenaLeaf* Generate(DungeonStageLeaf* stage, DungeonArenaSourceBranch* arenaSource, FProbe* probe);
    template<class T> T* Generate(DungeonStageLeaf* stage, DungeonArenaSourceBranch* arenaSource, FProbe* probe) {
        return Cast<T>(Generate(stage, arenaSource, probe));
    }
    LobbyArenaLeaf* GenerateLobby(DungeonStageLeaf* stage, FProbe* probe);
    RewardArenaLeaf* GenerateReward(DungeonStageLeaf* stage, FProbe* probe);
    RestArenaLeaf* GenerateRest(DungeonStageLeaf* stage, FProbe* probe);
    FightArenaLeaf* GenerateBattle(DungeonStageLeaf* stage, DungeonArenaSourceBranch* arenaSource, FProbe* probe);

    /// Returns the arena of that kind and room that was left last, or null.
    DungeonArenaLeaf* PopFreeArena(const DungeonArenaMiscAsset* misc, const std::string& roomAssetGUID);
    void PushFreeArena(DungeonArenaLeaf* arena);
    RoomAsyncLoaderLeaf* CreateRoomLoader(AssetReference& roomReference, FProbe* probe);

    /// Returns null outside the dungeon.
    static ArenaDirectorLeaf* Get();

private:
    std::map<std::string, RoomAsyncLoaderLeaf*> roomLoaderDict;
    std::map<FArenaRoomHash, std::vector<DungeonArenaLeaf*>> freeArenaList;
};

} // namespace Zorvan::Game
