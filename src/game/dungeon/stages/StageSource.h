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
class RestArenaSourceBranch;
class RewardArenaSourceBranch;

/// The music of a stage.
struct FStageMusicData {
    FSoundEffectData* background = New<FSoundEffectData>();
    static void Describe(RecordBuilder<FStageMusicData>& record);
};

/// The music of a stage of the dungeon, also for its bosses.
struct FDungeonStageMusicData : FStageMusicData {
    /// The music of all boss fights, including the last fight of a run.
    FSoundEffectData* middleBoss = New<FSoundEffectData>();
    FSoundEffectData* finalBoss = New<FSoundEffectData>(); ///< Has no effect: this music is never played.
    static void Describe(RecordBuilder<FDungeonStageMusicData>& record);
};

/// The title that is shown when the hero arrives in a stage: its name and the picture behind it.
struct FDungeonStageDescriptionData {
    Ptr<Sprite> titleSprite;
    CultureText title;
    static void Describe(RecordBuilder<FDungeonStageDescriptionData>& record);
};

/// The data of a stage, which is a region of the dungeon: its arenas, its music and its title.
struct FDungeonStageData {
    using Sources = std::vector<Ptr<DungeonArenaSourceBranch>>;

    std::string stageName;
    FDungeonStageMusicData music;
    Sources arenas;
    FDungeonStageDescriptionData description;

    // The fields below are set by Load.
    Ptr<LobbyArenaSourceBranch> lobbyPointer;
    Ptr<RewardArenaSourceBranch> rewardPointer;
    Ptr<RestArenaSourceBranch> restPointer;
    std::vector<Ptr<FightArenaSourceBranch>> battleList;
    Ptr<DungeonStageSourceAsset> sourceAsset;
    std::map<std::string, Ptr<DungeonArenaSourceBranch>> arenaSourceDict;
    std::map<const DungeonArenaMiscAsset*, Sources> arenaMiscSourceDict;

    void Load();
    /// Returns the arena with the given name, or null if the stage has none.
    DungeonArenaSourceBranch* GetArena(const std::string& mazeName) const;
    /// Returns the arenas of the given kind, or null if the stage has none. Elite combats use the arenas of normal
    /// combats.
    const Sources* GetArenas(const DungeonArenaMiscAsset* misc) const;
    static void Describe(RecordBuilder<FDungeonStageData>& record);
};

/// A file that contains a stage. The stages of a run are picked from these files.
class DungeonStageSourceAsset : public SkillAsset {
    ZORVAN_CLASS(DungeonStageSourceAsset, SkillAsset)
public:
    FDungeonStageData stage;

    void OnLoaded() override;
    void DataLoaded() override;
};

} // namespace Zorvan::Game
