/*
 * Plays runs in series, each from home and back. Each way of playing first prepares the hero; then
 * Enter fixes the seed before the dungeon is entered, and the journey plays. PlayLevels and
 * PlayCareer go through PlayRun, which fills the report, while TryCards sums up single fights
 * through PlayFirstFights and returns a table of its own. TryCards also changes tables that the
 * whole game shares, and the emptied card clusters stay empty afterwards.
 */
#include "journey/Series.h"

#include "engine/core/Text.h"
#include "game/cultivation/RoleCultivationLevelData.h"
#include "game/dungeon/cards/CardCluster.h"
#include "game/dungeon/cards/CardTable.h"
#include "game/dungeon/directors/StageDirector.h"
#include "game/dungeon/stages/StageTable.h"
#include "game/items/cards/Card.h"
#include "game/player/HeroInventory.h"
#include "game/shell/DungeonGameMode.h"
#include "game/shell/GameConfig.h"
#include "journey/Growth.h"
#include "journey/Journey.h"

namespace Zorvan::Game {

std::vector<Level> Series::ListLevels() {
    // The dungeon has as many depths and trials as the ladder has levels and steps.
    const RoleCultivationLevelData& ladder = *RoleCultivationLevelData::Get();
    std::vector<Level> levels;
    for (int main = 0; main < ladder.GetMainLevelMax(); ++main)
        for (int sub = 0; sub < ladder.GetSubLevelMax(); ++sub) levels.push_back({main, sub});
    return levels;
}

std::vector<Level> Series::ListLevels(std::optional<Level> last) const {
    const std::vector<Level> all = ListLevels();
    // Both ends are looked up in the one list above, since a range needs two iterators of the same
    // vector.
    const auto find = [&all](Level level) {
        const auto found = std::ranges::find(all, level);
        if (found == all.end()) throw std::out_of_range("there is no level " + level.GetName());
        return found;
    };
    // Copies from the first level up to and including the last, hence the + 1. Without a last
    // level it goes to the top of the ladder. The last must not come before the first.
    return {find(options.level), find(last.value_or(all.back())) + 1};
}

void Series::PrepareHero() const {
    // The option counts heroes from 1, the call from 0.
    Growth::ChooseHero(options.hero - 1);
    Growth::SetSteps(options.steps);
    GameConfigAsset::Get()->debug.hero.autoRevive = options.isImmortal || options.triesCards;
}

void Series::Enter(Level level, int number) {
    // Seed 2 and number 3 give 2503. The level has no part in it, so a number means the same seed
    // on each level, and numbers below 1000 never run into those of the next seed. The value is
    // captured by copy because the source outlives this call.
    CommonGameModeBranch::SetSeedSource([seed = options.seed * 1000 + 500 + number] { return seed; });
    journey.EnterDungeon(level);
}

bool Series::PlayRun(Level level, int number) {
    Enter(level, number);
    const RunResult run = journey.PlayRun(options.skill);
    journey.GoHome();
    tell(Concat("run of ", level.GetName(), " at step ", Growth::GetSteps(), " ", run.Tell(),
                options.tellsDetails ? "\n   " + run.TellDetails() + "; " + Growth::Tell() : ""));
    report.Add(level, Growth::GetSteps(), run);
    return run.isWon;
}

void Series::PlayLevels() {
    PrepareHero();
    // Without a last level only the first is played, unlike in PlayCareer, which then climbs to
    // the top.
    for (const Level level : ListLevels(options.lastLevel.value_or(options.level)))
        for (int number = 0; number < options.runs; ++number) PlayRun(level, number);
}

bool Series::PlayCareer() {
    constexpr int Patience = 12;
    PrepareHero();
    for (const Level level : ListLevels(options.lastLevel)) {
        for (int losses = 0;; ++losses) {
            // Losses are counted anew for each level; after the twelfth on one level the career
            // ends.
            if (losses == Patience) return false;
            Growth::Grow();
            // The number goes on across levels and losses, so another try gets a new seed instead
            // of the same run again.
            if (PlayRun(level, careerRuns++)) break;
        }
    }
    return true;
}

FightResult Series::PlayFirstFights(const std::string& card) {
    const auto isFighting = [] { return StageDirectorLeaf::Get()->IsFighting(); };
    FightResult sum;
    for (int number = 0; number < options.runs; ++number) {
        Enter(options.level, number);
        HeroInventoryLeaf::Get()->RetrieveCard(card);
        // Two waits: the first lasts until a fight begins, the second until it is over, and only
        // the second's record is used. With no fight in that record, at(0) throws.
        journey.PlayUntil(options.skill, isFighting);
        const FightResult fight = journey.PlayUntil(options.skill, std::not_fn(isFighting)).fights.at(0);
        // Sums time and damage separately, so a long fight weighs more: 100 in 5 seconds and 300
        // in 15 make 400 in 20. The other fields stay unset, as TellCards needs just these two.
        sum.seconds += fight.seconds;
        sum.damageDealt += fight.damageDealt;
        DungeonGameModeBranch::Get()->Quit();
        journey.WaitUntil("home", &Journey::IsAtHome);
    }
    return sum;
}

std::string Series::TryCards() {
    PrepareHero();
    // The empty name stands for the hero without a card, who goes through the same fights with the
    // same seeds as the measure for the rest.
    std::map<std::string, CardTrial> trials = {{"", {}}};
    for (const auto& [name, card] : CardTableAsset::Get()->GetCardClasses())
        if (!card->GetCardSource()->GetDefine()->consumeSource) trials[name] = {};
    // So that the lobby offers nothing but stones.
    for (CardClusterSourceAsset* shelf : CardTableAsset::Get()->clusters) shelf->cluster.roots.clear();

    StageDirectorLeaf::SetDungeonMainLevel(options.level.main);
    const DungeonStageTableAsset& table = *DungeonStageTableAsset::Get();
    auto& positions = table.GetOrderTable(0)->orders;
    // Moves the boss from the end of the order to the second position, so that it is the first
    // fight met. The same swap later puts it back for the crowd.
    std::swap(positions[1], positions.back());
    for (auto& [card, trial] : trials) trial.boss = PlayFirstFights(card);
    tell("tried the cards on a boss");

    // More and tougher beasts than anybody can kill, or all cards would do the same.
    std::swap(positions[1], positions.back());
    FEnemyGenerationData& first = table.enemyGenerations.front()->generation;
    first.spawnCountScale = 1.5f;
    first.enemyRank = 100;
    for (auto& [card, trial] : trials) trial.crowd = PlayFirstFights(card);
    tell("tried the cards on a crowd");

    // Taken out only after both rounds, so that the plain hero was tried like the cards but gets
    // no row.
    const CardTrial plain = trials.extract("").mapped();
    return Report::TellCards(plain, trials);
}

} // namespace Zorvan::Game
