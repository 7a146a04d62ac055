/*
 * Checks the amounts and odds that final drops and the gacha machine give to a player. The reward
 * tests pass the name of a drop list to Take, which runs a fresh generator and turns its results
 * into text, so one comparison covers kinds, counts and order. The gacha tests make a machine of
 * their own, set its counters or the clock, roll, and read the counters again. The clock is static
 * state, so the fixture puts the real one back on destruction. The last test plays the full game
 * instead, and follows the roll history through dissolved pieces, a restart and ten dungeon
 * visits.
 */
#include <ranges>

#include "earlier/EarlierGameTest.h"
#include "earlier/PlayerTest.h"
#include "earlier/drops/FinalGenerator.h"
#include "earlier/drops/GachaMachine.h"
#include "earlier/player/RoleCultivation.h"
#include "earlier/wares/WareFormula.h"
#include "engine/platform/TimeZone.h"

namespace Zorvan::Game::Earlier {
namespace {

class RewardTest : public PlayerTest {
protected:
    ~RewardTest() override { DateTime::UseRealClock(); }

    static GachaMachine& MakeGacha() {
        GachaMachine& gacha = Instantiate(Load<GachaMachine>("drops/gacha"));
        gacha.Init();
        return gacha;
    }
    static void SetClock(int day, int hour, int minute) {
        // The parts are local time, turned to UTC here, so that a boundary such as four in the
        // morning is tested as the player's clock shows it.
        DateTime::SetUtcNow(TimeZone::ToUtc(DateTime::FromParts({2030, 6, day, hour, minute})));
    }
    /// Takes a reward, and returns what it has brought.
    std::string Take(const std::string& name) const {
        FinalGenerator& generator = Instantiate(Load<FinalGenerator>("drops/final_generator"));
        generator.Init();
        std::vector<FinalDropResult> results;
        generator.Generate(*Assets::Load<FinalSource>("earlier/drops/finals.json#" + name), results);
        std::string text;
        // A result with a ware is listed without its kind or count. One without shows both, as in
        // "exp 1386;".
        for (const auto& [ware, shown] : results)
            text += ware ? "piece;" : Concat(inventory->GetAssetId(shown.source), " ", shown.count, ";");
        return text;
    }
};

TEST_F(RewardTest, ARunPaysForAllThatHomeOffers) {
    EXPECT_EQ(Take("Exp"), "fate_token 1;exp 1386;fate 222;");
    Reload();
    const int suppliesInTheStore = 60;
    // Read after the reload, so the saved purse counts. One run has to cover ten rolls, a
    // fateRebornCost and the 60 for supplies together.
    EXPECT_GE(inventory->fate, 10 * MakeGacha().rollCost + inventory->fateRebornCost + suppliesInTheStore);
    EXPECT_GE(inventory->exp, role->cultivation->GetSubDivineRequire() + role->cultivation->subLevelUpCost);

    EXPECT_EQ(Take("Free"), "fate 222;");
    EXPECT_EQ(Take("Suite Dual"), "fate_token 1;piece;fate 222;fate_token 1;piece;fate 222;");
    // One token comes from Exp, before the reload, and two from Suite Dual; Free gives none.
    EXPECT_EQ(inventory->GetFateToken(), 3);
    Take("Weapon");
    EXPECT_NEAR(Count("ore"), 16, 2);
}

TEST_F(RewardTest, TheFirstTrialOfAHallPaysMoreThanTheLastOneOfTheHallAbove) {
    BeginRun();
    role->SelectDungeon(0, 19);
    EXPECT_EQ(Take("Free"), "fate 300;");
    // Hall and trial count from 0, so this is the very next trial after (0, 19), and the pay goes
    // on rising from 300 to 349.
    role->SelectDungeon(1, 0);
    EXPECT_EQ(Take("Free"), "fate 349;");
    role->SelectDungeon(4, 3);
    EXPECT_EQ(Take("Free"), "fate 894;");
}

TEST_F(RewardTest, ArmorGetsBetterFromTrialToTrial) {
    BeginRun();
    const struct {
        int mainLevel, subLevel;
        float quality; ///< The mean; 4 is legendary.
    } cases[] = {{0, 0, 0}, {0, 9, 1.4f}, {0, 19, 3}, {3, 19, 4}};
    for (const auto& [mainLevel, subLevel, quality] : cases) {
        constexpr int Runs = 25;
        role->SelectDungeon(mainLevel, subLevel);
        for (int run = 0; run < Runs; ++run) Take("Suite");
        int sum = 0;
        // New pieces stand at the end of the list, so the last 25 belong to this case and those of
        // earlier cases are left out. The tolerance of 0.4 allows the sum to be off by 10: for a
        // mean of 1.4 it may lie between 25 and 45.
        for (const Ware* piece : inventory->suite->wares | std::views::reverse | std::views::take(Runs))
            sum += static_cast<int>(piece->GetQuality());
        EXPECT_NEAR(static_cast<float>(sum) / Runs, quality, 0.4f) << mainLevel << " " << subLevel;
    }
}

TEST_F(RewardTest, BadLuckEndsAtTheNinthAndTheNinetyEighthRoll) {
    GachaMachine& gacha = MakeGacha();
    // The values fit a rate of 2 at roll 49 that gains 2 with each further roll: 2 + 49 × 2 = 100
    // at roll 98.
    EXPECT_EQ((std::vector{gacha.GetLegendRate(49), gacha.GetLegendRate(50), gacha.GetLegendRate(98)}),
              (std::vector{2.0f, 4.0f, 100.0f}));
    // With 97 rolls behind it, the next is number 98, whose rate of 100 makes the legend certain.
    gacha.legendRollCount = 97;
    gacha.epicRollCount = 5;
    const GachaResult legend = gacha.RollOnce();
    EXPECT_EQ(legend.winRollCount, 98);
    EXPECT_EQ(legend.dropItem, player->roles.at(1));
    EXPECT_TRUE(player->roles[1]->inventory->weapon);
    // A legend clears its own count, but neither raises nor resets the epic one.
    EXPECT_EQ(std::pair(gacha.legendRollCount, gacha.epicRollCount), std::pair(0, 5));

    // Starts at 5 like the machine's epic count. Three more normal results make 8, and then the
    // ninth roll has to be epic. A legend in between leaves plain as it is, just as it leaves
    // epicRollCount.
    int plain = 5, longest = 0;
    for (const GachaResult& result : gacha.Roll(200).gachaResults) {
        EXPECT_TRUE(result.dropItem);
        if (result.quality == ItemQuality::Epic) plain = 0;
        if (result.quality == ItemQuality::Normal) longest = std::max(longest, ++plain);
    }
    EXPECT_EQ(longest, 8);
    // With 201 rolls made, far more than the 50 of a day, the remainder stops at 0 instead of
    // going negative.
    EXPECT_EQ(gacha.GetDailyRollLeft(), 0);
}

// What matters is whether a four o'clock lies between the roll and the refresh, not the date or
// the hours passed. From 3:59 to 4:01 two minutes are enough, while 4:01 to 23:00 of the same date
// resets nothing.
TEST_F(RewardTest, TheDailyCountBeginsAnewAtFourInTheMorning) {
    const struct {
        int rollHour, rollMinute, day, hour, minute;
        bool resets;
    } cases[] = {{23, 0, 2, 0, 30, false}, {23, 0, 2, 3, 59, false}, {23, 0, 2, 4, 0, true}, {1, 0, 1, 2, 0, false},
                 {3, 59, 1, 4, 1, true},   {4, 1, 1, 23, 0, false},  {3, 0, 2, 1, 0, true}};
    for (const auto& [rollHour, rollMinute, day, hour, minute, resets] : cases) {
        SetClock(1, rollHour, rollMinute);
        GachaMachine& gacha = MakeGacha();
        gacha.Roll(3);
        SetClock(day, hour, minute);
        gacha.RefreshDailyRollCount();
        EXPECT_EQ(gacha.GetDailyRollLeft(), resets ? 50 : 47) << rollHour << " to " << hour << " of day " << day;
    }
}

TEST_F(RewardTest, AClockThatWasAheadDoesNotLockTheGacha) {
    // A roll on day 20 lies in the future once the clock is back at day 1, so the count is dropped
    // and 50 are left. A roll at 1:00 of day 2 still belongs to the game day that began at 4:00 of
    // day 1. Noon of day 1 is in that same game day, so the 10 rolls stay counted although the
    // clock went back.
    for (const auto& [rollDay, left] : {std::pair(20, 50), {2, 40}}) {
        SetClock(rollDay, 1, 0);
        GachaMachine& gacha = MakeGacha();
        gacha.Roll(10);
        SetClock(1, 12, 0);
        gacha.RefreshDailyRollCount();
        EXPECT_EQ(gacha.GetDailyRollLeft(), left) << rollDay;
    }
}

using HomeHistoryTest = EarlierGameTest;

TEST_F(HomeHistoryTest, ItOutlastsDissolvedPiecesAndVisitsLeaveNothingBehind) {
    const auto listHistory = [] {
        std::string text;
        for (const GachaResult& result : HomeGameMode::GetMain()->gachaMachine->history.results) {
            // A rolled role is no Ware: the cast gives null, and the line shows its node's name
            // and 0 as the uid.
            const Ware* ware = Cast<Ware>(result.dropItem);
            text += Concat(ware ? ware->GetTitle().GetText() : result.dropItem->GetNode().name,
                           ware ? ware->GetUid() : 0, result.GetDateText());
        }
        return text;
    };
    ReachHome().gachaMachine->Roll(10);
    const std::string rolled = listHistory();
    // A copy of the list, because Kill takes a piece out of the inventory's own list while the
    // loop below runs.
    const std::vector<Ptr<Ware>> pieces = PlayerInventory::GetMain()->suite->wares;
    ASSERT_FALSE(pieces.empty());
    for (Ware* piece : pieces) piece->Kill();
    Driver::Step(2);
    // Saves while the rolled pieces are gone, so the history must keep their titles and uids
    // without them.
    PlayerController::GetMain()->SaveGacha();
    Restart();
    EXPECT_EQ(ReachHome().gachaMachine->totalRollCount, 10);
    EXPECT_EQ(listHistory(), rolled);

    const auto visitDungeon = [] {
        Utility::InitRandomSeed(1); // Other rooms would load further templates, which stay.
        EnterDungeon();
        QuitDungeon();
        std::size_t nodes = 0;
        // The loop walks the siblings and the recursion goes down to the children. A lambda held
        // by auto could not call itself, hence std::function.
        const std::function<void(const Node*)> count = [&](const Node* node) {
            for (; node; node = node->GetNextSibling(), ++nodes) count(node->GetFirstChild());
        };
        count(Scenes::GetLasting().GetFirstRoot());
        count(Scenes::GetActive().GetFirstRoot());
        return std::pair(nodes, PlainHeap::GetCount());
    };
    const auto once = visitDungeon();
    // The first visit may load things that stay, so it is the baseline. With these eight and the
    // last one there are ten visits, and neither nodes nor heap objects may have grown since the
    // first.
    for (int visit = 2; visit < 10; ++visit) visitDungeon();
    const auto tenTimes = visitDungeon();
    EXPECT_LE(tenTimes.first, once.first);
    EXPECT_LE(tenTimes.second, once.second);
    EXPECT_EQ(listHistory(), rolled);
}

} // namespace
} // namespace Zorvan::Game::Earlier
