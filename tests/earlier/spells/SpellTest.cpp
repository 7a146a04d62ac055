/*
 * Casts the game's own spells with the button of their slot and checks where the hero ends up,
 * whom they hurt and what they leave in the scene. Cast presses the button briefly and then plays
 * on, so the time given to it decides which phase of a spell is seen. Places and losses are
 * compared with bounds, because movement and hits fall on whole frames.
 */
#include "earlier/FightTest.h"
#include "earlier/bullets/Bullet.h"
#include "earlier/monsters/Servant.h"
#include "earlier/stats/CharacterPropertyHandler.h"

namespace Zorvan::Game::Earlier {

class SpellTest : public FightTest {
protected:
    /// Presses a button for a moment, and waits.
    void Cast(Button button, float seconds) const {
        Fire(button, 0.05f);
        Play(seconds);
    }
};

TEST_F(SpellTest, TheFireDashGoesTwiceAsFarAtAnyFrameRateAndThenHasToCoolDown) {
    for (const int rate : {30, 144}) {
        Begin();
        frameRate = rate;
        Give("items/spells/dash");
        Place(*hero, {-6, 0});
        // Each dash covers 2.6: from -6 to -3.4 and on to -0.8. The third press must not move the
        // hero, since both uses are spent and the spell is cooling down.
        for (const float expected : {-3.4f, -0.8f, -0.8f}) {
            Cast(DashSpell, 0.3f);
            EXPECT_NEAR(GetPlace(*hero).x, expected, 0.15f) << rate;
        }
    }
}

TEST_F(SpellTest, ADashHurtsOnlyTheFirstEnemyOnItsWayAndPassesThroughBoth) {
    Give("items/spells/dash");
    const Enemy &first = Spawn("monsters/dummy", {1, 0}), &second = Spawn("monsters/dummy", {1.8f, 0});
    Cast(DashSpell, 0.2f);
    EXPECT_GT(GetLoss(first), 0);
    EXPECT_EQ(GetLoss(second), 0);
    // The second dummy stands at 1.8, so a hero beyond 2.2 has passed through both.
    EXPECT_GT(GetPlace(*hero).x, 2.2f);
}

TEST_F(SpellTest, TheIceDashLeavesSplintersAndTheAfterglowAFlameThatCircles) {
    Give("items/spells/frost_dash");
    Give("items/amulets/echo");
    Cast(DashSpell, 0.1f);
    // The count is taken while the splinters still fly. After another 1.5 s a single bullet may be
    // left, and it has to be near the hero, as one that circles him would be.
    EXPECT_EQ(Scenes::FindAll<Bullet>().size(), 7u);
    Play(1.5f);
    const auto flames = Scenes::FindAll<Bullet>();
    ASSERT_EQ(flames.size(), 1u);
    EXPECT_LT(Length(GetPlace(*flames[0]) - GetPlace(*hero)), 2.2f);
}

TEST_F(SpellTest, ABlinkStopsAtTheWallAndFreesTheHeroEvenWhenItsItemGoesMidway) {
    Item& blink = Give("items/spells/teleport");
    Cast(DashSpell, 2);
    EXPECT_NEAR(GetPlace(*hero).x, 4.5f, 0.1f);
    Cast(DashSpell, 2);
    EXPECT_GT(GetPlace(*hero).x, 6);
    EXPECT_LT(GetPlace(*hero).x, 8);

    // The item is removed 0.03 s into the blink. If the hero were still held by it, the stick
    // could not move him by more than 1 in half a second.
    Fire(DashSpell, 0.03f);
    blink.Unload();
    Play(0.5f);
    const float before = GetPlace(*hero).x;
    Driver::MoveStick({-1, 0});
    Play(0.5f);
    EXPECT_LT(GetPlace(*hero).x, before - 1);
}

TEST_F(SpellTest, TheArcStrikesAtOnceAndPushes) {
    Give("items/spells/line");
    const Enemy& dummy = Spawn("monsters/dummy", {3, 0});
    Play(0.2f);
    Cast(SubSpell, 0.6f);
    EXPECT_GT(GetLoss(dummy), 0);
    EXPECT_GT(GetPlace(dummy).x, 3.1f);
}

TEST_F(SpellTest, TheBrandBurstsWhenItsClipHasEnded) {
    Give("items/spells/mark");
    const Enemy &branded = Spawn("monsters/dummy", {3, 0}), &beside = Spawn("monsters/dummy", {4, 0});
    Play(0.2f);
    Cast(SubSpell, 0.3f);
    // Nothing may be lost yet at 0.3 s, because the damage comes with the burst. That burst must
    // then reach the neighbour, which was one unit away, too.
    EXPECT_EQ(GetLoss(branded), 0);
    Play(0.8f);
    EXPECT_GT(GetLoss(branded), 0);
    EXPECT_GT(GetLoss(beside), 0);
}

TEST_F(SpellTest, NoMoreThanTwoBatsComeAndTheyFightAndAreStrengthenedForThemselves) {
    Give("items/spells/servant");
    const HeroPropertyHandler& stats = GetBody().GetHeroProp();
    const int ownPower = stats.attackScale->GetInt();
    const Enemy& dummy = Spawn("monsters/dummy", {3, 0});
    frameRate = 30;
    // The third cast comes while two bats are there and must not add another.
    for (int i = 0; i < 3; ++i) Cast(MagicSpell, 6.2f);
    EXPECT_EQ(Scenes::FindAll<Servant>().size(), 2u);
    EXPECT_GT(GetLoss(dummy), 0);
    // The strengthening goes to the stat for servants, so the hero's own attack scale has to stay
    // what it was.
    EXPECT_EQ(stats.attackScale->GetInt(), ownPower);
    EXPECT_EQ(stats.servantAttackPower->GetInt(), 50);

    Place(*hero, {-7, -3});
    Driver::MoveStick({1, 0});
    Play(2);
    EXPECT_NEAR(GetPlace(*hero).x, -7 + 2 * 4.4f, 0.2f) << "their shots do not hold him";
}

} // namespace Zorvan::Game::Earlier
