/*
 * Provides the arenas of a run together with their room loaders. The methods for lobby, reward,
 * rest and battle all lead to the first Generate, which takes a free arena or creates one,
 * connects it to a loader, and then restores and initializes it. PushFreeArena makes an arena
 * available for a later Generate with the same misc asset and room.
 */
#include "game/dungeon/directors/ArenaDirector.h"

#include "framework/basics/CollectionExtention.h"
#include "game/dungeon/arenas/FightArena.h"
#include "game/dungeon/arenas/LobbyArena.h"
#include "game/dungeon/arenas/RestArena.h"
#include "game/dungeon/arenas/RewardArena.h"
#include "game/dungeon/directors/StageDirector.h"
#include "game/dungeon/rooms/RoomLoader.h"
#include "game/dungeon/stages/DungeonStage.h"
#include "game/dungeon/stages/StageSource.h"
#include "game/shell/DungeonGameMode.h"

namespace Zorvan::Game {

DungeonArenaLeaf* ArenaDirectorLeaf::Generate(DungeonStageLeaf* stage, DungeonArenaSourceBranch* arenaSource,
                                              FProbe* probe) {
    if (!arenaSource) return nullptr;
    AssetReference& room = arenaSource->arena.roomReference;
    DungeonArenaLeaf* arena = PopFreeArena(arenaSource->GetMisc(), room.GetId());
    if (arena) {
        // A reused arena still has the stage and the source data of its last use, so both are
        // replaced.
        arena->stagePtr = stage;
        arenaSource->Assign(*arena);
    } else {
        arena = arenaSource->GetMaze<DungeonArenaLeaf>(stage, probe);
        if (!arena) return nullptr;
    }

    // The reference points into the dictionary, so assigning a new loader below also stores it for
    // later arenas with the same room.
    RoomAsyncLoaderLeaf*& loader = roomLoaderDict[room.GetId()];
    const bool isNewRoom = !loader;
    if (isNewRoom) loader = CreateRoomLoader(room, probe);
    arena->SetRoomLoader(loader);
    // Loading starts only once the arena has its loader. A known room is not loaded again.
    if (isNewRoom) loader->StartLoad();

    // The saved state is restored first, so Init already works with it.
    arena->Deserialize(*StageDirectorLeaf::Get()->GetArenaArchive(), probe);
    arena->Init(probe);
    return arena;
}

LobbyArenaLeaf* ArenaDirectorLeaf::GenerateLobby(DungeonStageLeaf* stage, FProbe* probe) {
    return Generate<LobbyArenaLeaf>(stage, stage->stageDataPointer->lobbyPointer, probe);
}

RewardArenaLeaf* ArenaDirectorLeaf::GenerateReward(DungeonStageLeaf* stage, FProbe* probe) {
    return Generate<RewardArenaLeaf>(stage, stage->stageDataPointer->rewardPointer, probe);
}

RestArenaLeaf* ArenaDirectorLeaf::GenerateRest(DungeonStageLeaf* stage, FProbe* probe) {
    return Generate<RestArenaLeaf>(stage, stage->stageDataPointer->restPointer, probe);
}

FightArenaLeaf* ArenaDirectorLeaf::GenerateBattle(DungeonStageLeaf* stage, DungeonArenaSourceBranch* arenaSource,
                                                  FProbe* probe) {
    return Generate<FightArenaLeaf>(stage, arenaSource, probe);
}

DungeonArenaLeaf* ArenaDirectorLeaf::PopFreeArena(const DungeonArenaMiscAsset* misc, const std::string& roomAssetGUID) {
    const auto found = freeArenaList.find({misc, roomAssetGUID});
    // Looks up with `find`, so a failed search adds no entry. A list can also be empty after its
    // last arena was taken.
    return found == freeArenaList.end() || found->second.empty() ? nullptr : CollectionExtention::Pop(found->second);
}

void ArenaDirectorLeaf::PushFreeArena(DungeonArenaLeaf* arena) {
    // The key must match the one that Generate builds from the source. The arena must no longer be
    // in use, since the next Generate may hand it out.
    freeArenaList[{arena->GetMisc(), arena->GetRoomAssetGUID()}].push_back(arena);
}

RoomAsyncLoaderLeaf* ArenaDirectorLeaf::CreateRoomLoader(AssetReference& roomReference, FProbe* probe) {
    auto* loader = NewLeaf<RoomAsyncLoaderLeaf>();
    // The loader stays in the dictionary and keeps this pointer, so the reference must outlive it.
    loader->roomReferenceData = &roomReference;
    loader->Init(probe);
    return loader;
}

ArenaDirectorLeaf* ArenaDirectorLeaf::Get() {
    const DungeonGameModeBranch* mode = DungeonGameModeBranch::Get();
    return mode ? mode->GetArenaDirector() : nullptr;
}

} // namespace Zorvan::Game
