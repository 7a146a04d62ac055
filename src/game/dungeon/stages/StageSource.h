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
    /// Plays in every boss fight, also in the last one of a run.
    FSoundEffectData* middleBoss = New<FSoundEffectData>();
    FSoundEffectData* finalBoss = New<FSoundEffectData>(); ///< Content may set it, but nothing plays it.
    static void Describe(RecordBuilder<FDungeonStageMusicData>& record);
};

/// What the player reads when the hero arrives in a stage: its name over an ornament.
struct FDungeonStageDescriptionData {
    Ptr<Sprite> titleSprite;
    CultureText title;
    static void Describe(RecordBuilder<FDungeonStageDescriptionData>& record);
};

/// One region of the dungeon: the arenas that it consists of, and its music.
struct FDungeonStageData {
    using Sources = std::vector<Ptr<DungeonArenaSourceBranch>>;

    std::string stageName;
    FDungeonStageMusicData music;
    Sources arenas;
    FDungeonStageDescriptionData description;

    // Load fills in these fields.
    Ptr<LobbyArenaSourceBranch> lobbyPointer;
    Ptr<RewardArenaSourceBranch> rewardPointer;
    Ptr<RestArenaSourceBranch> restPointer;
    std::vector<Ptr<FightArenaSourceBranch>> battleList;
    Ptr<DungeonStageSourceAsset> sourceAsset;
    std::map<std::string, Ptr<DungeonArenaSourceBranch>> arenaSourceDict;
    std::map<const DungeonArenaMiscAsset*, Sources> arenaMiscSourceDict;

    void Load();
    /// Returns null if the stage has no arena of that name.
    DungeonArenaSourceBranch* GetArena(const std::string& mazeName) const;
    /// Returns the arenas of a kind, or null if the stage has none. Elite combats take place in the arenas of plain
    /// combats.
    const Sources* GetArenas(const DungeonArenaMiscAsset* misc) const;
    static void Describe(RecordBuilder<FDungeonStageData>& record);
};

/// Holds one of the stages from which the stages of a run are picked.
class DungeonStageSourceAsset : public SkillAsset {
    ZORVAN_CLASS(DungeonStageSourceAsset, SkillAsset)
public:
    FDungeonStageData stage;

    void OnLoaded() override;
    void DataLoaded() override;
};

} // namespace Zorvan::Game
