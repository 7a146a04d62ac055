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

/// Shows messages about an arena to the player.
class DungeonWidgetStream : public WidgetStream {
    ZORVAN_CLASS(DungeonWidgetStream, WidgetStream)
public:
    void AnnotateArenaClear(const std::string& message, FProbe* probe);
};

/// Base class for arenas of this game.
class CommonArenaLeaf : public ArenaLeaf {
    ZORVAN_CLASS(CommonArenaLeaf, ArenaLeaf)
};

/// An arena is a room of a run and what happens in it, such as a fight. The arena is created together with the gate
/// that leads to it. The room is created when the hero uses the gate. After the hero has left, the arena and the room
/// are kept and reused. When the hero uses a gate, the rooms slide past the camera. The functions are called in this
/// order:
///
///     RoomVisibled ─ (slide) ─ GenerateNext ─ Start ─ Started ─ ... ─ Finished ─ Stopped ─ (next slide) ─ Ruin
class DungeonArenaLeaf : public CommonArenaLeaf {
    ZORVAN_CLASS(DungeonArenaLeaf, CommonArenaLeaf)
public:
    DungeonStageLeaf* stagePtr = nullptr;

    void Init(FProbe* probe = nullptr) override;
    /// Removes all objects from the room, such as bullets and chests.
    void Clear(FProbe* probe = nullptr) override;

    /// Called when the template of the room is loaded.
    virtual void RoomLoaded() {}
    /// Prepares the arena for use. `misc` is the kind of the arena. Do not take the kind from the arena's source,
    /// because an elite combat uses the source of a normal combat.
    virtual void Build(DungeonArenaMiscAsset* misc, FProbe* probe) { Init(probe); }
    /// Makes the hero appear, and then calls Started. If the start effect is enabled, both happen during this effect.
    virtual void Start(FProbe* probe);
    virtual void Started(FProbe* probe) {}
    /// Called by the debug command "clear", for example to end a fight early.
    virtual void Finish(FProbe* probe) {}
    virtual void Finished(FProbe* probe) {}
    virtual void Suspend(FProbe* probe) {}
    virtual void Stopped(FProbe* probe) {}
    /// Called on the arena in which a run begins or is resumed. Creates the arenas behind its gates.
    virtual void InitNext(FProbe* probe) {}
    /// Creates the arenas that can follow this arena.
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
    /// Returns where the camera stands after the room has moved into view.
    virtual Vec3 GetCameraPosition() const;
    /// Returns the timer, or null if the arena has no time limit.
    virtual BattleTimerLeaf* GetBattleTimer() const { return nullptr; }
    virtual float GetSpawnFieldSize() const { return 1; }
    /// Returns the effect that moves the camera while the hero arrives, or null if the camera does not move.
    virtual ArenaCameraShiftEffectLeaf* GetStartEffect() const { return startEffectLeaf; }
    virtual RewardAffixSourceAsset* GetRewardAffixSource() const { return nullptr; }
    virtual void SetRewardAffixSource(RewardAffixSourceAsset* value) {}
    virtual LegionRuneChunk* GetEliteAffixClass() const { return nullptr; }
    virtual void SetEliteAffixClass(LegionRuneChunk* value) {}

    /// Writes whether the fight was excellent, and the arenas that can follow. All other fields are written by the
    /// stage director.
    virtual void Serialize(FDungeonArenaArchive& archive, FProbe* probe);
    virtual void Deserialize(const FDungeonArenaArchive& archive, FProbe* probe);
    void SerializeArchive(FProbe* probe);
    void DeserializeArchive(FProbe* probe);
    /// Writes the names that are needed to create this arena again.
    void SerializeSource(FDungeonArenaClassArchive& sourceArchive, FProbe* probe) const;

    /// Plays the hero's flight into the room. Then calls `action`.
    void HeroFlyIn(FProbe* probe, Callback<> action = {});
    void ShowRoom();
    void HideRoom() { SetRoomVisible(false); }
    void SetRoomVisible(bool value);
    bool IsRoomVisible() const;

    FDungeonArenaData* GetData() const { return thisData; }
    void SetData(FDungeonArenaData* value);
    int GetStageId() const;
    /// Returns the arenas to which the gates lead. An entry is null for the gate that leaves the dungeon.
    const std::vector<DungeonArenaLeaf*>& GetNextArenas() const { return nextArenaList; }
    /// Returns the room. Returns null if the arena has never been visible yet, or if its room could not be loaded.
    DungeonRoomBranch* GetRoom() const { return roomEntity; }
    const FDungeonRoomData& GetRoomData() const;
    Node* GetRoomRootSlot() const;
    const std::string& GetRoomAssetGUID() const { return thisData->roomReference.GetId(); }
    void SetRoomLoader(RoomAsyncLoaderLeaf* value);
    DungeonWidgetStream* GetWidgetStream() const { return dungeonWidgetStreamLeaf; }

protected:
    std::vector<DungeonArenaLeaf*> nextArenaList;
    FDungeonArenaArchive arenaArchiveData;

    /// Returns the part of the save that identifies the latest fight or rest. All arenas use the same record.
    static FDungeonArenaClassArchive& GetCurrentRecord();
    /// Creates the effect that moves the camera while the hero arrives. If `isEnabled` is true, the effect is played at
    /// each arrival. Otherwise it is played only when a run starts or is resumed.
    void ConstructStartEffect(bool isEnabled);
    /// Plays the start effect. During the effect, calls `heroAppears` first and Started later.
    void PlayStartEffect(const Callback<FProbe*>& heroAppears, FProbe* probe);
    /// Changes the music. Pass null to stop it.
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
};

} // namespace Zorvan::Game
