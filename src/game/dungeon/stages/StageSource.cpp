/*
 * Describes the data of a stage and prepares it for lookups. When the asset is loaded, Load goes
 * through the arenas once and sorts them by type, by name and by kind. GetArena and GetArenas only
 * read the resulting maps, so they find nothing before that.
 */
#include "game/dungeon/stages/StageSource.h"

#include "engine/core/Describe.h"
#include "engine/render/Sprite.h"
#include "framework/basics/FindOrNone.h"
#include "game/dungeon/arenas/CombatArenaSource.h"
#include "game/dungeon/arenas/LobbyArena.h"
#include "game/dungeon/arenas/RestArena.h"
#include "game/dungeon/arenas/RewardArena.h"
#include "game/items/descriptions/AutoFillDescription.h"

namespace Zorvan::Game {

ZORVAN_RECORD(FStageMusicData, background);
ZORVAN_RECORD(FDungeonStageMusicData, background, middleBoss, finalBoss);
ZORVAN_RECORD(FDungeonStageDescriptionData, titleSprite, title);
ZORVAN_RECORD(FDungeonStageData, stageName, music, arenas, description);
ZORVAN_DESCRIBE(DungeonStageSourceAsset) {
    ZORVAN_OPTIONAL(stage);
    type.Main("stage");
}

void FDungeonStageData::Load() {
    for (DungeonArenaSourceBranch* source : arenas) {
        if (!source) continue;
        source->LoadData();
        // If a stage lists several arenas of one of these types, the last one stays in the
        // pointer. Fights are all collected.
        if (auto* lobby = Cast<LobbyArenaSourceBranch>(source)) lobbyPointer = lobby;
        if (auto* reward = Cast<RewardArenaSourceBranch>(source)) rewardPointer = reward;
        if (auto* rest = Cast<RestArenaSourceBranch>(source)) restPointer = rest;
        if (auto* fight = Cast<FightArenaSourceBranch>(source)) battleList.push_back(fight);
        // A later arena with the same name replaces the earlier one here, but both stay in the
        // list for their kind.
        arenaSourceDict[source->mazeName] = source;
        if (const DungeonArenaMiscAsset* misc = source->GetMisc()) arenaMiscSourceDict[misc].push_back(source);
    }
}

DungeonArenaSourceBranch* FDungeonStageData::GetArena(const std::string& mazeName) const {
    return FindOrNone(arenaSourceDict, mazeName);
}

const FDungeonStageData::Sources* FDungeonStageData::GetArenas(const DungeonArenaMiscAsset* misc) const {
    // Arenas are filed under the kind that they name themselves, so an elite kind is first
    // exchanged for its normal combat kind.
    if (const auto* elite = Cast<EliteCombatArenaMiscAsset>(misc)) misc = elite->combat;
    const auto found = arenaMiscSourceDict.find(misc);
    return found == arenaMiscSourceDict.end() ? nullptr : &found->second;
}

void DungeonStageSourceAsset::OnLoaded() {
    SkillAsset::OnLoaded();
    if (stage.stageName.empty()) stage.stageName = AutoFillDescriptionLibrary::GenerateName("Stage", GetName());
}

void DungeonStageSourceAsset::DataLoaded() {
    SkillAsset::DataLoaded();
    stage.sourceAsset = this;
    stage.Load();
}

} // namespace Zorvan::Game
