/*
 * Measures how hard the dungeon is and checks the tools that play it and report on it. Some tests
 * spawn enemies at a given position of a run and read their health and attack, so that
 * neighbouring levels can be compared without being played. Others let a Series or a RunRecorder
 * follow real fights and check what it tells. The last two need no game: they read options and sum
 * up results made by hand.
 */
#include <gmock/gmock.h>

#include "game/cultivation/HeroCultivation.h"
#include "game/dungeon/DungeonTest.h"
#include "game/dungeon/arenas/BossArena.h"
#include "game/dungeon/directors/EnemyDirector.h"
#include "game/items/wands/EnemyWand.h"
#include "game/roles/enemies/EnemySource.h"
#include "game/screens/home/SelectDungeonWindow.h"
#include "game/stats/WandStatistic.h"
#include "journey/Journey.h"
#include "journey/Series.h"

namespace Zorvan::Game {

namespace {

using testing::HasSubstr;

class BalanceTest : public DungeonTest {
protected:
    struct Strength {
        float health = 0, attack = 0;
    };

    /// Returns the numbers of an enemy that appears at a position of a run.
    static Strength Measure(const FEnemyGradeData& enemy, int stageLevel, int arenaLevel) {
        FStageOrderData position;
        position.stageLevel = stageLevel;
        position.arenaLevel = arenaLevel;
        const float rank = Table().GetEnemyGeneration(position).enemyRank;
        const EnemyPawnChunk* pawn = EnemyDirectorLeaf::Get()->SpawnEnemy(nullptr, &enemy, stageLevel, rank, nullptr);
        const EnemyRoleStateLeaf& state = *pawn->GetEnemy()->GetEnemyState();
        // The attack is that of the enemy's attacker times the scale of its state, so 10 at a
        // scale of 1.5 counts as 15.
        return {state.GetHealth(), pawn->GetEnemySource()->attacker->GetStatistic()->attack * state.GetAttackScale()};
    }
    static const FEnemyGradeData& FinalBoss() {
        const auto& lairs = *Table().stages.front()->stage.GetArenas(Table().common.finalBossArenaDefine);
        return Cast<BossArenaSourceBranch>(lairs.front())->boss.bosses.front();
    }
};

TEST_F(BalanceTest, WhoeverOnlyStandsInTheFirstFightHasTimeToLearn) {
    Begin();
    EnterFirstFight();
    // A hero who revives would go on fighting, and the time of the first fall would be missed.
    GameConfigAsset::Get()->debug.hero.autoRevive = false;
    float time = 0;
    PlayUntil(
        "the end of the fight or of the hero",
        [&] {
            // The end is tested first, because the timer belongs to the fight. So time keeps the
            // last value that was read while both the fight and the hero lasted.
            if (!Arena().Is<CombatArenaLeaf>() || !HeroBranch::Get()->IsAlive()) return true;
            time = Arena().GetBattleTimer()->timeValue;
            return false;
        },
        60);
    EXPECT_GT(time, 12);
}

TEST_F(BalanceTest, EveryLevelOfTheDoorIsHarderThanTheOneBeforeAndNoneIsAWall) {
    constexpr float LeastStep = 1.03f, GreatestStep = 1.5f;
    Begin();
    const auto* window = Assets::Load<SelectDungeonWindow>("screens/home/dungeon_window.json");
    std::size_t pairs = 1;
    // The dials multiply: two with 3 and 4 texts would give 12 pairs. A series must list as many
    // levels as the player can choose here.
    for (const auto* dial : window->GetNode().GetAllBelow<DungeonLevelListView>())
        pairs *= dial->GetNode().GetAllBelow<DungeonLevelText>().size();
    const std::vector<Level> levels = Series::ListLevels();
    ASSERT_EQ(levels.size(), pairs);

    const FEnemyGradeData& rat = Assets::Load<EnemyGradeAsset>("enemies/rat/grades.json")->grade;
    std::map<std::string, float> before;
    std::size_t positionsBefore = 0;
    for (const Level level : levels) {
        SCOPED_TRACE(level.GetName());
        StageDirectorLeaf::SetDungeonMainLevel(level.main);
        StageDirectorLeaf::SetDungeonSubLevel(level.sub);
        std::size_t positions = 0;
        for (const auto& stage : Table().GetOrderTables()) positions += stage->orders.size();
        // The exchange stores the new count and returns that of the level before, so a run may
        // grow longer from level to level but not shorter. The first level is compared with 0.
        EXPECT_GE(positions, std::exchange(positionsBefore, positions));

        const int lastArena = static_cast<int>(Table().GetOrderTables().back()->orders.size()) - 1;
        const Strength first = Measure(rat, 0, 1), last = Measure(FinalBoss(), Table().GetOrderCount() - 1, lastArena);
        const std::map<std::string, float> figures = {{"first beast's health", first.health},
                                                      {"first beast's attack", first.attack},
                                                      {"last boss's health", last.health},
                                                      {"last boss's attack", last.attack}};
        // At the first level the map is still empty and nothing is compared. After that, a figure
        // of 100 must be followed by one above 103 and below 150.
        for (const auto& [what, was] : std::exchange(before, figures)) {
            EXPECT_GT(figures.at(what), was * LeastStep) << what;
            EXPECT_LT(figures.at(what), was * GreatestStep) << what;
        }
    }
}

TEST_F(BalanceTest, ASeriesPlaysTheHeroAndTheLevelsThatItsOptionsNameWithTheSameSeeds) {
    ReachHome();
    // Fights of 0.2 seconds, and below only one table with two positions in each list, let the
    // runs end soon.
    Table().common.combatArenaDefine->combat.timer.duration = 0.2f;
    for (auto* tables : {&Table().juniorOrderTables, &Table().seniorOrderTables}) {
        tables->resize(1);
        tables->front()->orders.resize(2);
    }
    Journey journey;
    float health = 0;
    std::map<int, std::string> stages;
    journey.afterFrame = [&] {
        if (!Journey::IsInDungeon()) return;
        health = std::max(health, HeroBranch::Get()->GetHeroState()->GetHealthMax());
        // Each frame overwrites the entry of its rank, so what stays is the arena in which a level
        // was last seen. Level 1.4 has rank 3 and 2.1 has rank 4; with the same seeds both must
        // end in the same arena.
        stages[EnemyRoleStateLeaf::GetDungeonRank()] = NameOf(&Arena());
    };
    auto play = [&](const std::vector<std::string>& arguments) {
        Series series(journey, JourneyOptions::Read(arguments), [](const std::string&) {});
        series.PlayLevels();
        return series.GetReport().TellLevels();
    };

    const std::string table = play({"--runs", "1", "--level", "1.4", "--to", "2.1", "--hero", "2", "--steps", "13"});
    // The dots match the bars of the table, since a bar in a pattern would mean "or".
    EXPECT_THAT(table, testing::ContainsRegex("\n. 1.4 . 1 of 1 . 13 .*\n. 2.1 . 1 of 1 . 13 "));
    // The options count heroes from 1, so hero 2 is the entry at index 1.
    EXPECT_EQ(CultivateStateLeaf::Get()->GetActiveHeroClass(),
              CultivateStateLeaf::Get()->GetCultivations()[1]->heroClassChunk);
    EXPECT_GT(health, 200) << "the steps count in the dungeon";
    EXPECT_EQ(stages.size(), 2u);
    EXPECT_EQ(stages[3], stages[4]);
    // These have the right form but name something that the game does not have, so they throw
    // out_of_range and not the invalid_argument of options that cannot be read.
    for (const auto& [option, value] : {std::pair("--level", "1.9"), {"--hero", "9"}, {"--steps", "99"}})
        EXPECT_THROW(play({"--runs", "1", option, value}), std::out_of_range) << option;
}

TEST_F(BalanceTest, ADeathIsBlamedOnTheBeastThatDealtIt) {
    Begin();
    GameConfigAsset::Get()->debug.hero.autoRevive = false;
    Loot();
    RunRecorder recorder;
    Gates().front()->GetGate()->Interact(nullptr);
    PlayUntil("the fight", [] { return StageDirectorLeaf::Get()->IsFighting(); });
    recorder.Watch(1);
    // This stops the supply of enemies, and the loop then kills those that live, so that the
    // archer spawned at rank 1000 is the one to blame.
    EnemyDirectorLeaf::Get()->Finish(nullptr);
    while (KillOne()) {
    }
    const FEnemyGradeData* archer = &Assets::Load<EnemyGradeAsset>("enemies/archer/grades.json")->grade;
    EnemyDirectorLeaf::Get()->SpawnEnemy(&Arena(), archer, 0, 1000, nullptr);
    PlayUntil("the hero's fall", [] { return !HeroBranch::Get()->IsAlive(); });

    EXPECT_THAT(recorder.GetResult().Tell(), HasSubstr("lost to Archer at 1-1 after 1 fights"));
    EXPECT_GE(recorder.GetResult().GetHealthLost(), 1);
}

TEST(JourneyOptionsTest, WhatCannotBeReadIsRefused) {
    // Among these are a number with a letter behind it, a level without its second part, one whose
    // first part is 0, and a range that runs backwards.
    const std::vector<std::vector<std::string>> lines = {{"--fly"},
                                                         {"--runs"},
                                                         {"--runs", "0"},
                                                         {"--runs", "3x"},
                                                         {"--level", "2"},
                                                         {"--level", "0.1"},
                                                         {"--player", "ace"},
                                                         {"--level", "2.1", "--to", "1.4"},
                                                         {"--cards"},
                                                         {"--frames", "9-3"},
                                                         {"--runs", "1", "--random", "1"}};
    for (const auto& line : lines) EXPECT_THROW(JourneyOptions::Read(line), std::invalid_argument) << line.back();
}

TEST(ReportTest, CountsMinutesOfWinsAndBossesThatWereBeaten) {
    const FightResult room{.arena = "1-1", .seconds = 30, .healthLost = 0.2f};
    auto boss = [](float seconds) { return FightResult{.arena = "1-2", .isBoss = true, .seconds = seconds}; };
    Report report;
    report.Add({0, 1}, 2, {.isWon = true, .fights = {room, boss(40)}, .minutes = 10});
    report.Add({0, 1}, 2, {.isWon = true, .fights = {room, boss(60)}, .minutes = 13});
    report.Add({0, 1}, 2, {.fights = {room, boss(5)}, .minutes = 2, .killedBy = "Abbot"});
    for (int i = 0; i < 2; ++i) report.Add({0, 1}, 7, {.fights = {room}, .minutes = 1, .killedBy = "Rat"});

    // The steps 2, 2, 2, 7 and 7 make 4 on average, and 8 fights in 5 runs make 1.6. Minutes and
    // the boss's time count wins only: 10 and 13 make 11.5, and 40 and 60 make 50, without the 5
    // seconds of the lost fight. Rat comes before Abbot because it has killed more often.
    EXPECT_THAT(report.TellLevels(),
                HasSubstr("| 1.2 | 2 of 5 | 4 | 1.6 | 11.5 (10.0 to 13.0) | 50 | 20 | Rat 2, Abbot 1 |"));
    // Here lost fights count as well, so the boss's 40, 60 and 5 seconds make 35. A death is put
    // down to the fight in which the run ended.
    EXPECT_THAT(report.TellFights(),
                HasSubstr("| 1-1 | 5 | 30 | 20 | 0 | Rat 2 |\n| 1-2 boss | 3 | 35 | 0 | 0 | Abbot 1 |"));
}

} // namespace

} // namespace Zorvan::Game
