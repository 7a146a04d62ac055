#pragma once

#include <string>
#include <vector>

#include "game/dungeon/arenas/ArenaSource.h"
#include "game/saves/BattleStateArchive.h"
#include "tree/obstacle/Arena.h"
#include "tree/stat/Descriptor.h"

namespace Zorvan::Game {

class ArenaCameraShiftEffectLeaf;
class BattleTimerLeaf;
class DungeonRoomBranch;
class DungeonStageLeaf;
class EnemyPawnChunk;
class FSoundEffectData;
class LegionRuneChunk;
class RewardAffixSourceAsset;
class RoomAsyncLoaderLeaf;
struct FDungeonRoomData;

/// Tells the player what an arena has brought.
class DungeonWidgetStream : public WidgetStream {
    ZORVAN_CLASS(DungeonWidgetStream, WidgetStream)
public:
    void AnnotateArenaClear(const std::string& message, FProbe* probe);
};

/// The base of the arenas of this game.
class CommonArenaLeaf : public ArenaLeaf {
    ZORVAN_CLASS(CommonArenaLeaf, ArenaLeaf)
};

/// One room of a run, with what happens in it. The arena is created when a gate offers it, and its room when the hero
/// sets out for it. After the hero has left, both are kept for another use.
///
///     RoomVisibled ─ the slide ─ GenerateNext ─ Start ─ Started ─ ... ─ Finished ─ Stopped ─ the next slide ─ Ruin
class DungeonArenaLeaf : public CommonArenaLeaf {
    ZORVAN_CLASS(DungeonArenaLeaf, CommonArenaLeaf)
public:
    DungeonStageLeaf* stagePtr = nullptr;

    void Init(FProbe* probe = nullptr) override;
    /// Removes everything that stands or flies in the room.
    void Clear(FProbe* probe = nullptr) override;

    /// Called when the template of the room is loaded.
    virtual void RoomLoaded() {}
    /// Prepares the arena as one of the given kind, which can differ from that of its source.
    virtual void Build(DungeonArenaMiscAsset* misc, FProbe* probe) { Init(probe); }
    /// Lets the hero appear. Started follows at once or, if there is a start effect, when that says so.
    virtual void Start(FProbe* probe);
    virtual void Started(FProbe* probe) {}
    /// Ends the arena before its time.
    virtual void Finish(FProbe* probe) {}
    virtual void Finished(FProbe* probe) {}
    virtual void Suspend(FProbe* probe) {}
    virtual void Stopped(FProbe* probe) {}
    /// Prepares the gates of the arena in which a run begins or is resumed.
    virtual void InitNext(FProbe* probe) {}
    /// Creates the arenas that can follow this one.
    virtual void GenerateNext(FProbe* probe) { nextArenaList.clear(); }
    /// Called when the room becomes visible, before it slides in.
    virtual void RoomVisibled(FProbe* probe) {}
    /// Called when an enemy appears.
    virtual void EnemyBorned(EnemyPawnChunk* enemyPawn, FProbe* probe) {}
    /// Called when an enemy has been killed.
    virtual void EnemyFinished(EnemyPawnChunk* enemyPawn, FProbe* probe) {}
    /// Called when the body of an enemy vanishes.
    virtual void EnemyRuined(EnemyPawnChunk* enemyPawn, FProbe* probe) {}
    /// Clears and hides the arena, and keeps it for another use.
    virtual void Ruin(FProbe* probe);

    virtual DungeonArenaMiscAsset* GetMisc() const;
    /// Returns where the camera is when the slide ends.
    virtual Vec3 GetCameraPosition() const;
    /// Returns null if the arena has no time limit.
    virtual BattleTimerLeaf* GetBattleTimer() const { return nullptr; }
    virtual float GetSpawnFieldSize() const { return 1; }
    /// Returns null if the camera does not move while the hero arrives.
    virtual ArenaCameraShiftEffectLeaf* GetStartEffect() const { return startEffectLeaf; }
    virtual RewardAffixSourceAsset* GetRewardAffixSource() const { return nullptr; }
    virtual void SetRewardAffixSource(RewardAffixSourceAsset* value) {}
    virtual LegionRuneChunk* GetEliteAffixClass() const { return nullptr; }
    virtual void SetEliteAffixClass(LegionRuneChunk* value) {}

    /// Writes whether the fight was excellent, and which arenas can follow. The stage director writes the rest.
    virtual void Serialize(FDungeonArenaArchive& archive, FProbe* probe);
    virtual void Deserialize(const FDungeonArenaArchive& archive, FProbe* probe);
    void SerializeArchive(FProbe* probe);
    void DeserializeArchive(FProbe* probe);
    /// Writes the names from which this arena can be created again.
    void SerializeSource(FDungeonArenaClassArchive& sourceArchive, FProbe* probe) const;

    /// Lets the hero fly in, and then calls the action.
    void HeroFlyIn(FProbe* probe, Callback<> action = {});
    /// Removes the bullets in the room, as the hero leaves. What stands there stays until the room is out of sight.
    void ClearBullets(FProbe* probe);
    void ShowRoom();
    void HideRoom() { SetRoomVisible(false); }
    void SetRoomVisible(bool value);
    bool IsRoomVisible() const;

    FDungeonArenaData* GetData() const { return thisData; }
    void SetData(FDungeonArenaData* value);
    int GetStageId() const;
    /// Returns the arenas to which the gates lead. Null stands for the way out of the dungeon.
    const std::vector<DungeonArenaLeaf*>& GetNextArenas() const { return nextArenaList; }
    /// Returns null before the arena is first shown, and if the room could not be loaded.
    DungeonRoomBranch* GetRoom() const { return roomEntity; }
    const FDungeonRoomData& GetRoomData() const;
    Node* GetRoomRootSlot() const;
    const std::string& GetRoomAssetGUID() const { return thisData->roomReference.GetId(); }
    void SetRoomLoader(RoomAsyncLoaderLeaf* value);
    DungeonWidgetStream* GetWidgetStream() const { return dungeonWidgetStreamLeaf; }

protected:
    std::vector<DungeonArenaLeaf*> nextArenaList;
    FDungeonArenaArchive arenaArchiveData;

    /// Returns the part of the save that names the last fight or rest. All arenas share it.
    static FDungeonArenaClassArchive& GetCurrentRecord();
    /// Creates the effect that moves the camera while the hero arrives.
    void ConstructStartEffect(bool isEnabled);
    /// Plays the start effect. The hero appears at its finish, and the arena begins at its stop.
    void PlayStartEffect(const Callback<FProbe*>& heroAppears, FProbe* probe);
    /// Changes the music. Pass null for silence.
    static void PlayMusic(const FSoundEffectData* music);
    void PlayBackgroundMusic();

private:
    FDungeonArenaData* thisData = nullptr;
    Ptr<DungeonRoomBranch> roomEntity;
    RoomAsyncLoaderLeaf* roomAsyncLoaderLeaf = nullptr;
    ArenaCameraShiftEffectLeaf* startEffectLeaf = nullptr;
    DungeonWidgetStream* dungeonWidgetStreamLeaf = New<DungeonWidgetStream>();
    std::vector<Ptr<Chunk>> pendingRuinCache;

    void AssignStartEffect();
    void ClearRoom(FProbe* probe);
    /// Removes the objects in the room for which the test returns true.
    template<class Test> void RuinChildren(const Test& isDue, FProbe* probe);
};

} // namespace Zorvan::Game
