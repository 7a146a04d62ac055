/*
 * Builds the properties of analytics reports from the running game. GetData creates a record and
 * lets the subclass fill it through Serialize, so game state is read at the time of that call and
 * not when the pack is created. Only the account and the clear type are kept from the
 * constructors. The helpers at the top give levels, arena types and numbers the same form in
 * different reports. The packs use several directors without a null check, so these must exist
 * when GetData is called.
 */
#include "game/analytics/TelemetrixPack.h"

#include <array>
#include <cmath>

#include "engine/platform/Platform.h"
#include "game/accounts/AccountProcessor.h"
#include "game/accounts/GameService.h"
#include "game/accounts/QuorliCentral.h"
#include "game/cultivation/CultivateState.h"
#include "game/cultivation/DungeonLevelState.h"
#include "game/dungeon/arenas/BossArena.h"
#include "game/dungeon/arenas/RewardArena.h"
#include "game/dungeon/directors/CardDirector.h"
#include "game/dungeon/directors/StageDirector.h"
#include "game/dungeon/legions/LegionRune.h"
#include "game/dungeon/stages/DungeonStage.h"
#include "game/dungeon/stages/StageTable.h"
#include "game/player/HeroInventory.h"
#include "game/roles/heroes/Hero.h"

namespace Zorvan::Game {

namespace {

// Both versions of ReportArenaType use these names, so a running arena and a saved one are
// reported alike.
constexpr const char *BossArenaType = "LegionRune_Boss", *PlainArenaType = "LegionRune_None";

/// Returns a level as a record for reports, where levels begin at 1.
Data ReportLevel(int main, int sub) {
    Data level = Data::Record();
    // Stored levels begin at 0: a main level of 0 and a sub level of 2 are reported as 1 and 3.
    level.Set("main_level", main + 1);
    level.Set("sub_level", sub + 1);
    return level;
}

Data ReportChosenLevel() {
    // This is the level that is selected now. The user profile reports the best level instead.
    const DungeonLevelStateLeaf* levels = CultivateStateLeaf::Get()->dungeonLevelStateLeaf;
    return ReportLevel(levels->mainLevelValue, levels->subLevelValue);
}

Data ReportStageId() {
    const DungeonStageLeaf* stage = StageDirectorLeaf::Get()->GetCurrentStage();
    // Between stages the id is an empty text, so the property is still present in the report.
    return stage ? stage->GetArenaTitle() : std::string();
}

std::string ReportArenaType(DungeonArenaLeaf* arena) {
    // The boss check comes first, so a boss arena that also has an elite rune is reported as a
    // boss arena. An arena with neither is plain, and so is a missing one.
    if (Cast<BossArenaLeaf>(arena)) return BossArenaType;
    const LegionRuneChunk* elite = arena ? arena->GetEliteAffixClass() : nullptr;
    return elite ? elite->runeSource->symbol : PlainArenaType;
}

std::string ReportArenaType(const FDungeonArenaArchive* saved) {
    if (!saved) return PlainArenaType;
    // A saved arena has no object to examine, so its entry in the common stage table tells whether
    // it is a boss arena. The elite text of the archive is reported unchanged.
    if (Cast<BossArenaMiscAsset>(DungeonStageTableAsset::GetCommon().GetArenaMisc(saved->current.misc)))
        return BossArenaType;
    return saved->current.elite.empty() ? PlainArenaType : saved->current.elite;
}

/// Rounds to an integer. A fraction of exactly 0.5 is rounded to the even number.
Data ReportWhole(float value) { return static_cast<std::int64_t>(std::llrint(value)); }

} // namespace

Data TelemetrixPack::GetData() const {
    Data properties = Data::Record();
    // The base class adds nothing, so a pack without its own Serialize gives an empty record.
    Serialize(properties);
    return properties;
}

void UserProfileTelemetrixPack::Serialize(Data& properties) const {
    // An account without a userState has no unique id, so an empty text takes its place.
    const std::string uniqueId = account.userState ? account.userState->uniqueId : "";
    const DungeonLevelStateLeaf* levels = CultivateStateLeaf::Get()->dungeonLevelStateLeaf;
    // The device id of the SDK takes precedence. The account's unique id is used only if the SDK
    // has none.
    properties.Set("device_id", QuorliCentral::Get()->GetSdk().GetLocalDeviceId().value_or(uniqueId));
    properties.Set("platform", Platform::Get().name);
    properties.Set("channel_name", "alpha_test");
    properties.Set("version_name", Platform::Get().version);
    properties.Set("player_id", account.playerId);
    properties.Set("best_dungeon_level", ReportLevel(levels->bestMainLevelValue, levels->bestSubLevelValue));
}

void GameStartTelemetrixPack::Serialize(Data& properties) const {
    properties.Set("is_new_player", AccountProcessorLeaf::Get()->IsNewPlayer());
}

void DungeonStartTelemetrixPack::Serialize(Data& properties) const {
    properties.Set("dungeon_level", ReportChosenLevel());
}

void ArenaLootTelemetrixPack::Serialize(Data& properties) const {
    Data rewards = Data::List();
    // Adds one entry for each pick, so a card that was picked twice appears twice. The card
    // director must exist, which SendArenaLoot checks beforehand.
    for (const FPickedCardArchive& picked : CardDirectorLeaf::Get()->GetPickedCards()) {
        Data reward = Data::Record();
        reward.Set("chest", picked.chest);
        reward.Set("card", picked.card);
        rewards.Append(std::move(reward));
    }
    properties.Set("dungeon_level", ReportChosenLevel());
    properties.Set("reward_list", std::move(rewards));
    properties.Set("arena_type", ReportArenaType(StageDirectorLeaf::Get()->GetCurrentArena()));
    properties.Set("stage_id", ReportStageId());
}

void ArenaClearTelemetrixPack::Serialize(Data& properties) const {
    // The names must have the same order as ClearType, whose value is the index: Defeat is 2 and
    // gives "defeat". If a value is added there without a name here, at() throws an exception.
    constexpr std::array clearTypeNames = {"clear", "win", "defeat", "quit"};
    const StageDirectorLeaf* stages = StageDirectorLeaf::Get();
    // The result is null in an arena that is not a reward arena, and is_excellent is then false.
    const auto* rewardArena = Cast<RewardArenaLeaf>(stages->GetCurrentArena());
    const HeroBranch* hero = HeroBranch::Get();
    Data rewards = Data::List();
    // Lists the hero's whole inventory of cards, unlike the loot report, which lists only the
    // recent picks.
    for (const std::string& card : HeroInventoryLeaf::Get()->GetCardArchives()) {
        Data reward = Data::Record();
        reward.Set("card", card);
        rewards.Append(std::move(reward));
    }
    properties.Set("dungeon_level", ReportChosenLevel());
    // The type comes from the saved arena and not from the current one, which the loot report
    // uses. Without an archive, the arena is reported as plain.
    properties.Set("arena_type", ReportArenaType(stages->GetArenaArchive()));
    properties.Set("stage_id", ReportStageId());
    properties.Set("is_excellent", rewardArena && rewardArena->IsExcellentAchieved());
    properties.Set("clear_type", clearTypeNames.at(static_cast<std::size_t>(clearType)));
    // The damage is a fraction in the game and a whole number in the report: 12.5 becomes 12, and
    // 13.5 becomes 14.
    properties.Set("total_damage", ReportWhole(stages->arenaDamageAnalyst));
    properties.Set("reward_list", std::move(rewards));
    // Without a hero, the reported health is 0.
    properties.Set("health_point", ReportWhole(hero ? hero->GetHeroState()->GetHealth() : 0));
}

} // namespace Zorvan::Game
