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

/// Arenas of one kind in one room can stand in for each other.
struct FArenaRoomHash {
    const DungeonArenaMiscAsset* misc = nullptr;
    std::string roomAssetGUID;
    auto operator<=>(const FArenaRoomHash&) const = default;
};

/// Turns arena sources into arenas. It uses again those that the hero has left, and loads each room once.
class ArenaDirectorLeaf : public GadgetDirectorLeaf {
    ZORVAN_CLASS(ArenaDirectorLeaf, GadgetDirectorLeaf)
public:
    /// Restored from the save and initialised; none without a source, or when the source makes none.
    DungeonArenaLeaf* Generate(DungeonStageLeaf* stage, DungeonArenaSourceBranch* arenaSource, FProbe* probe);
    template<class T> T* Generate(DungeonStageLeaf* stage, DungeonArenaSourceBranch* arenaSource, FProbe* probe) {
        return Cast<T>(Generate(stage, arenaSource, probe));
    }
    LobbyArenaLeaf* GenerateLobby(DungeonStageLeaf* stage, FProbe* probe);
    RewardArenaLeaf* GenerateReward(DungeonStageLeaf* stage, FProbe* probe);
    RestArenaLeaf* GenerateRest(DungeonStageLeaf* stage, FProbe* probe);
    FightArenaLeaf* GenerateBattle(DungeonStageLeaf* stage, DungeonArenaSourceBranch* arenaSource, FProbe* probe);

    /// The one that was parked last, or none.
    DungeonArenaLeaf* PopFreeArena(const DungeonArenaMiscAsset* misc, const std::string& roomAssetGUID);
    void PushFreeArena(DungeonArenaLeaf* arena);
    RoomAsyncLoaderLeaf* CreateRoomLoader(AssetReference& roomReference, FProbe* probe);

    /// None outside the dungeon.
    static ArenaDirectorLeaf* Get();

private:
    std::map<std::string, RoomAsyncLoaderLeaf*> roomLoaderDict;
    std::map<FArenaRoomHash, std::vector<DungeonArenaLeaf*>> freeArenaList;
};

} // namespace Zorvan::Game
