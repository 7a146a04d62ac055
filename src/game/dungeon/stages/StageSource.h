#pragma once

#include <map>
#include <string>
#include <vector>

#include "framework/texts/CultureText.h"
#include "game/effects/SoundEffect.h"
#include "tree/base/DataAsset.h"

namespace Zorvan {
class Sprite;
}

namespace Zorvan::Game {

class DungeonArenaMiscAsset;
class DungeonArenaSourceBranch;
class DungeonStageSourceAsset;
class FightArenaSourceBranch;
class LobbyArenaSourceBranch;
class OfficeChunk;
class RestArenaSourceBranch;
class RewardArenaSourceBranch;

struct FStageMusicData {
    FSoundEffectData* background = New<FSoundEffectData>();
    static void Describe(RecordBuilder<FStageMusicData>& record);
};

struct FDungeonStageMusicData : FStageMusicData {
    FSoundEffectData *middleBoss = New<FSoundEffectData>(), *finalBoss = New<FSoundEffectData>();
    static void Describe(RecordBuilder<FDungeonStageMusicData>& record);
};

struct FDungeonStageDescriptionData {
    /// Shown while the hero arrives: an ornament, and the name over it.
    Ptr<Sprite> titleSprite;
    CultureText title;
    static void Describe(RecordBuilder<FDungeonStageDescriptionData>& record);
};

/// One region of the dungeon: the arenas that it is put together from, and its music.
struct FDungeonStageData {
    using Sources = std::vector<Ptr<DungeonArenaSourceBranch>>;

    std::string stageName;
    FDungeonStageMusicData music;
    Sources arenas;
    FDungeonStageDescriptionData description;

    // Known after Load.
    Ptr<LobbyArenaSourceBranch> lobbyPointer;
    Ptr<RewardArenaSourceBranch> rewardPointer;
    Ptr<RestArenaSourceBranch> restPointer;
    std::vector<Ptr<FightArenaSourceBranch>> battleList;
    Ptr<DungeonStageSourceAsset> sourceAsset;
    std::map<std::string, Ptr<DungeonArenaSourceBranch>> arenaSourceDict;
    std::map<const DungeonArenaMiscAsset*, Sources> arenaMiscSourceDict;

    void Load();
    DungeonArenaSourceBranch* GetArena(const std::string& mazeName) const;
    /// None when the stage has no arena of that kind. Elite combats take place in the combat arenas.
    const Sources* GetArenas(const DungeonArenaMiscAsset* misc) const;
    static void Describe(RecordBuilder<FDungeonStageData>& record);
};

/// One of the stages from which a run is drawn.
class DungeonStageSourceAsset : public SkillAsset {
    ZORVAN_CLASS(DungeonStageSourceAsset, SkillAsset)
public:
    FDungeonStageData stage;

    void OnLoaded() override;
    void DataLoaded() override;
};

struct FHomeStageData {
    FStageMusicData music;
    std::vector<Ptr<OfficeChunk>> officeClasses;
    static void Describe(RecordBuilder<FHomeStageData>& record);
};

/// What the home and title scenes are furnished with.
class HomeStageTableAsset : public DataAsset {
    ZORVAN_CLASS(HomeStageTableAsset, DataAsset)
public:
    FHomeStageData home;

    void DataLoaded() override;
    static HomeStageTableAsset* Get();
};

} // namespace Zorvan::Game
