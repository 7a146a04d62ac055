#pragma once

#include <string>
#include <vector>

#include "game/dungeon/arenas/ArenaSource.h"
#include "game/saves/BattleStateArchive.h"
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

/// Where an arena tells the player what has been achieved.
class DungeonWidgetStream : public WidgetStream {
    ZORVAN_CLASS(DungeonWidgetStream, WidgetStream)
public:
    void AnnotateArenaClear(const std::string& message, FProbe* probe);
};

/// The base of this game's arenas.
class CommonArenaLeaf : public ArenaLeaf {
    ZORVAN_CLASS(CommonArenaLeaf, ArenaLeaf)
};

/// One room of a run with what happens in it. It is made when a gate offers it; its room is made when the hero sets out
/// for it, and both are parked for another use when the hero has left.
///
///     RoomVisibled ─ the slide ─ GenerateNext ─ Start ─ Started ─ ... ─ Finished ─ Stopped ─ the next slide ─ Ruin
class DungeonArenaLeaf : public CommonArenaLeaf {
    ZORVAN_CLASS(DungeonArenaLeaf, CommonArenaLeaf)
public:
    void Init(FProbe* probe = nullptr) override;
    /// Ruins all that stands or flies in the room.
    void Clear(FProbe* probe = nullptr) override;

    virtual void RoomLoaded() {}
    /// With the kind that was drawn for it, which may differ from its source's.
    virtual void Build(DungeonArenaMiscAsset* misc, FProbe* probe) { Init(probe); }
    /// The hero flies in. Started follows at once, or when the start effect says so.
    virtual void Start(FProbe* probe);
    virtual void Started(FProbe* probe) {}
    /// Ends it before its time.
    virtual void Finish(FProbe* probe) {}
    virtual void Finished(FProbe* probe) {}
    virtual void Suspend(FProbe* probe) {}
    virtual void Stopped(FProbe* probe) {}
    /// For the arena in which a run begins or goes on.
    virtual void InitNext(FProbe* probe) {}
    virtual void GenerateNext(FProbe* probe) { nextArenaList.clear(); }
    virtual void RoomVisibled(FProbe* probe) {}
    virtual void EnemyBorned(EnemyPawnChunk* enemyPawn, FProbe* probe) {}
    virtual void EnemyFinished(EnemyPawnChunk* enemyPawn, FProbe* probe) {}
    virtual void EnemyRuined(EnemyPawnChunk* enemyPawn, FProbe* probe) {}
    virtual void Ruin(FProbe* probe);

    virtual DungeonArenaMiscAsset* GetMisc() const;
    /// Where the camera stands when the slide ends.
    virtual Vec3 GetCameraPosition() const;
    virtual BattleTimerLeaf* GetBattleTimer() const { return nullptr; }
    virtual float GetSpawnFieldSize() const { return 1; }
    virtual ArenaCameraShiftEffectLeaf* GetStartEffect() const { return startEffectLeaf; }
    virtual RewardAffixSourceAsset* GetRewardAffixSource() const { return nullptr; }
    virtual void SetRewardAffixSource(RewardAffixSourceAsset* value) {}
    virtual LegionRuneChunk* GetEliteAffixClass() const { return nullptr; }
    virtual void SetEliteAffixClass(LegionRuneChunk* value) {}

    /// The excellent flag and the offer. The fighting flag is the stage director's; of the class record of the last
    /// fight or rest there is only one, in the save's record, which all arenas share.
    virtual void Serialize(FDungeonArenaArchive& archive, FProbe* probe);
    virtual void Deserialize(const FDungeonArenaArchive& archive, FProbe* probe);
    void SerializeArchive(FProbe* probe);
    void DeserializeArchive(FProbe* probe);
    /// The names from which this arena can be made again.
    void SerializeSource(FDungeonArenaClassArchive& sourceArchive, FProbe* probe) const;

    void HeroFlyIn(FProbe* probe, Callback<> action = {});
    void ShowRoom();
    void HideRoom() { SetRoomVisible(false); }
    void SetRoomVisible(bool value);
    bool IsRoomVisible() const;

    FDungeonArenaData* GetData() const { return thisData; }
    void SetData(FDungeonArenaData* value);
    DungeonStageLeaf* stagePtr = nullptr;
    int GetStageId() const;
    /// Where its gates lead; none stands for the way out of the dungeon.
    const std::vector<DungeonArenaLeaf*>& GetNextArenas() const { return nextArenaList; }
    /// None until it is first shown, and when it could not be loaded.
    DungeonRoomBranch* GetRoom() const { return roomEntity; }
    const FDungeonRoomData& GetRoomData() const;
    Node* GetRoomRootSlot() const;
    const std::string& GetRoomAssetGUID() const { return thisData->roomReference.GetId(); }
    void SetRoomLoader(RoomAsyncLoaderLeaf* value);
    DungeonWidgetStream* GetWidgetStream() const { return dungeonWidgetStreamLeaf; }

protected:
    std::vector<DungeonArenaLeaf*> nextArenaList;
    FDungeonArenaArchive arenaArchiveData;

    static FDungeonArenaClassArchive& GetCurrentRecord();
    /// For the kinds that have one.
    void ConstructStartEffect(bool isEnabled);
    /// Plays the start effect; the hero appears at its finish, and the arena is started at its stop.
    void PlayStartEffect(const Callback<FProbe*>& heroAppears, FProbe* probe);
    /// None for silence.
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

/// What combats and boss fights share: the run is saved when they begin, and loot follows when they are over.
class FightArenaLeaf : public DungeonArenaLeaf {
    ZORVAN_CLASS(FightArenaLeaf, DungeonArenaLeaf)
public:
    void Started(FProbe* probe) override;
    void Stopped(FProbe* probe) override;
    /// Saved with itself as the only next arena: a run that is resumed here begins in a lobby that leads back.
    void RecordSelfArena(FProbe* probe);

protected:
    void TeleportToReward(FProbe* probe);
};

// Order tables may name adventures, but an elite combat is offered in their place.

/// An arena in which nothing happens.
class AdventureArenaLeaf : public DungeonArenaLeaf {
    ZORVAN_CLASS(AdventureArenaLeaf, DungeonArenaLeaf)
};

/// What an order table names to ask for an adventure.
class AdventureArenaMiscAsset : public DungeonArenaMiscAsset {
    ZORVAN_CLASS(AdventureArenaMiscAsset, DungeonArenaMiscAsset)
};

/// The room of an adventure.
class AdventureArenaSourceBranch : public FightArenaSourceBranch {
    ZORVAN_CLASS(AdventureArenaSourceBranch, FightArenaSourceBranch)
public:
    DungeonArenaLeaf* NewArena() override;
    DungeonArenaMiscAsset* GetMisc() const override;
};

} // namespace Zorvan::Game
