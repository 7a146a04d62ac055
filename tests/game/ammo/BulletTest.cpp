/*
 * Fires wands that are described in JSON at dummies, and checks hits, live objects and debuffs at
 * chosen moments. The helpers build the JSON from the inside out: OnEnter wraps spells, Bolt puts
 * builders into the fields of a barrel, and Wield makes a wand of them, which Shoot uses once
 * before it lets time pass. Bullets are pooled, so several tests fire different wands in turn and
 * look for traces of the one before; the order of their shots matters. In the strings from
 * TakeHits a digit is the index of a dummy in the list given to SetUpDummies.
 */
#include <gmock/gmock.h>

#include "PracticeGround.h"
#include "engine/render/LineRenderer.h"
#include "game/ammo/FlipbookParticle.h"
#include "game/ammo/SurroundBulletMovement.h"
#include "game/emitters/BattleBarrel.h"
#include "game/roles/BuffBoard.h"
#include "game/stats/VesselBattle.h"

namespace Zorvan::Game {

namespace {

const std::string Strike = R"({"type": "HeroAttacker", "wandPower": 1})";

std::string OnEnter(const std::string& spells) {
    return R"({"type": "CommonBulletBuilder", "enter": [)" + spells + "]}";
}

/// Returns the fields of a barrel whose bolt flies ten units in one second.
std::string Bolt(const std::string& builders, const std::string& more = R"("penetrate": {"count": 1})") {
    // The result has no braces of its own, so that it can also be put inside another object, such
    // as a barrel within a hook. Passing `more` replaces the default penetration; a caller that
    // still wants a limit must name it again.
    return R"("bulletClass": "ammo/hero/needle.json", "ammoTicker": {"type": "AmmoTicker", "duration": 1},
              "movement": {"emitSpeed": 10}, "builders": [)" +
           builders + "], " + more;
}

/// Returns a hook that gives a debuff, which lasts 2.2 seconds and hurts every half second.
std::string Debuff(const std::string& members) {
    // The first tick comes after one period, so a debuff hurts at 0.5, 1, 1.5 and 2 seconds and
    // ends at 2.2: four times in all. `members` follows a comma and must therefore hold at least
    // one field.
    return R"({"type": "CommonBuffBarrel", "buffClass": "ammo/buffs/burn.json", "attachSlot": "heroes/slots.json#pivot",
        "ammoTicker": {"type": "AmmoTicker", "duration": 2.2, "period": 0.5, "commonTicker": {"delayOnePeriod": true}},
        "builders": [{"type": "CommonAffectBuilder", "tick": [
            {"type": "HeroAttacker", "wandPower": 0.2, "tags": ["stats/tags.json#dot"]}]}], )" +
           members + "}";
}

class BulletTest : public PracticeGround {
protected:
    BulletTest() { Enter(); }

    // Uses the wand once. The default of 1.5 seconds outlasts the one-second flight of a Bolt.
    static void Shoot(HeroWandLeaf* wand, float seconds = 1.5f, int frameRate = 60) {
        wand->Use(nullptr);
        Driver::Play(seconds, frameRate);
    }
    /// Writes the file of a bullet that lasts for as long as its barrel says. `movement` is its movement, as JSON.
    void WriteHeroBullet(const std::string& file, const std::string& movement) {
        content.Write(file, R"({"from": "ammo/hero_field.json", "BulletAmmoChunk": {"bulletSource": {
            "type": "HeroBulletSourceChunk", "bodyArgument": {"idleAnimation": {"length": 1, "loop": true}},
            "movement": )" + movement +
                                "}}}");
    }
};

} // namespace

TEST_F(BulletTest, ABulletGoesThroughAsManyOfARowAsItsBarrelSaysAtEveryFrameRate) {
    const auto row = SetUpDummies({{2, 0}, {3.5f, 0}, {5, 0}, {6.5f, 0}});
    // The count is the number of enemies hit, not of those passed through: 1 gives "0" and 3 gives
    // "012". With 9 there are more hits allowed than dummies, and the bolt's ten units reach
    // beyond the last one at 6.5.
    const std::pair<int, std::string> cases[] = {{1, "0"}, {3, "012"}, {9, "0123"}};
    for (const auto& [count, expected] : cases) {
        HeroWandLeaf* wand = Wield(Bolt(OnEnter(Strike), Concat(R"("penetrate": {"count": )", count, "}")));
        for (const int frameRate : {30, 144}) {
            Shoot(wand, 1.5f, frameRate);
            EXPECT_EQ(TakeHits(row), expected) << count << " at " << frameRate;
            EXPECT_TRUE(FindLive<CommonBulletBranch>().empty());
        }
    }
}

// Both dummies are touched at practically the same moment, so the single hit that the bolt has
// must be used up between one and the other. Which of them takes it is left open.
TEST_F(BulletTest, OfTwoThatStandInOnePlaceASpentBulletHitsOnlyOne) {
    SetUpDummies({{3, 0.01f}, {3, -0.01f}});
    Shoot(Wield(Bolt(OnEnter(Strike))));
    EXPECT_EQ(hits.size(), 1u);
}

TEST_F(BulletTest, ABouncingBulletTurnsToTheNearestOtherEnemyAndGrowsUpToItsLastHit) {
    TakeLuckAway();
    // From the first dummy the second is 2.5 away and the third about 2.9; from the second the
    // third is only 1.5 away. The nearest other enemy thus gives the order "012", and the fourth
    // stands far off on the other side.
    const auto dummies = SetUpDummies({{2, 0}, {2, 2.5f}, {3.5f, 2.5f}, {-8, 0}});
    Shoot(Wield(Bolt(R"({"type": "BulletBounceBuilder", "bounceCount": 3, "roleSlot": "heroes/slots.json#pivot"}, )" +
                     OnEnter(R"({"type": "HeroAttacker", "wandPower": 1,
                         "affixes": [{"source": {"type": "BulletPenetrateAttackPower", "power": 0.5}}]})"))));
    // With fewer hits the loop below would have little or nothing to compare and could pass for no
    // reason.
    ASSERT_GE(hits.size(), 3u);
    for (std::size_t i = 1; i < hits.size(); ++i) EXPECT_GT(hits[i].result, hits[i - 1].result) << i;
    EXPECT_EQ(TakeHits(dummies), "012");
}

TEST_F(BulletTest, ABulletThatAHitSendsOffSparesWhomThatHasHit) {
    const auto row = SetUpDummies({{2, 0}, {5, 0}});
    // The outer bolt carries no Strike, only a barrel that fires a second bolt where it hits.
    // Dummy 0 sets that off and must not be struck by it, so the one recorded hit belongs to dummy
    // 1.
    Shoot(Wield(Bolt(OnEnter(R"({"type": "CommonBulletBarrel",
        "worldMuzzle": {"type": "FaceNearTargetMuzzle", "slot": "heroes/slots.json#pivot"}, )" +
                             Bolt(OnEnter(Strike)) + "}"))));
    EXPECT_EQ(TakeHits(row), "1");
}

TEST_F(BulletTest, ABulletOfAnotherBarrelComesBackClean) {
    // Without luck the same attack does the same damage, which allows the exact comparison with
    // plainHit at the end.
    TakeLuckAway();
    const auto row = SetUpDummies({{2, 0}, {3.5f, 0}, {3.5f, 2}});
    HeroWandLeaf* plain = Wield(Bolt(OnEnter(Strike)));
    HeroWandLeaf* rich = Wield(Bolt(
        R"({"type": "BulletBounceBuilder", "bounceCount": 3},
           {"type": "CommonBulletBuilder", "emit": [{"type": "BulletDamagePlusSpell", "wandPower": 2}]}, )" +
        OnEnter(Debuff(R"("refreshType": "none")") + ", " + Strike)));
    Shoot(plain);
    const float plainHit = hits.at(0).result;
    const SkillBranch* bullet = plain->GetBarrel()->GetEntity();

    // Four seconds give the debuffs time to run out, so that none of their ticks lands after the
    // hits are cleared.
    Shoot(rich, 4);
    // The checks that follow mean something only if the rich wand got the very object that the
    // plain one had used.
    ASSERT_EQ(rich->GetBarrel()->GetEntity(), bullet) << "the pool was not used";
    // The debuff waits half a second before it first hurts, so hits.at(1) is the Strike, raised by
    // the emit hook.
    EXPECT_GT(hits.at(1).result, plainHit);
    hits.clear();

    plain->Use(nullptr);
    ASSERT_EQ(plain->GetBarrel()->GetEntity(), bullet);
    // Two frames after the shot a clean trail can hold only a few points; more would come from the
    // flight before.
    Driver::Step(2);
    EXPECT_LT(bullet->GetNode().Get<LineRenderer>()->GetPointCount(), 6) << "it drags its old trail";
    Driver::Play(3);
    EXPECT_EQ(hits.at(0).result, plainHit);
    EXPECT_EQ(TakeHits(row), "0");
}

TEST_F(BulletTest, APooledBulletKeepsNeitherTheLifetimeNorTheHooksNorThePenetrationOfItsLastBarrel) {
    const auto row = SetUpDummies({{2, 0}, {3.5f, 0}});
    // Sets neither a lifetime nor a penetration, so that whatever the bullet keeps from an earlier
    // barrel shows.
    const std::string needle = R"("bulletClass": "ammo/hero/needle.json", "movement": {"emitSpeed": 10},
        "builders": [)" + OnEnter(Strike) +
                               "]";
    // The hook ends the bolt at its first tick, long before it could reach the dummy at 2.
    HeroWandLeaf* first = Wield(needle + R"(, "penetrate": {"count": 1},
        "ammoTicker": {"type": "AmmoTicker", "duration": 0.6, "period": 0.05,
                       "affectCase": {"tick": [{"type": "AmmoFinishSpell"}]}})");
    Shoot(first);
    EXPECT_EQ(TakeHits(row), "") << "its first tick ends it";
    const SkillBranch* bullet = first->GetBarrel()->GetEntity();

    // A hook left over would give "" again, and a penetration of 1 left over would give "0". In
    // its half second the bolt flies five units, enough for both dummies.
    Shoot(Wield(needle + R"(, "ammoTicker": {"type": "AmmoTicker", "duration": 0.5, "period": 0.05})"));
    EXPECT_EQ(TakeHits(row), "01");
    HeroWandLeaf* endless = Wield(needle);
    // At 0.8 seconds a lifetime kept from either earlier barrel, 0.6 or 0.5, would have run out.
    // This barrel sets none, so the bullet must still fly.
    Shoot(endless, 0.8f);
    EXPECT_EQ(endless->GetBarrel()->GetEntity(), bullet) << "the pool was not used";
    EXPECT_EQ(FindLive<CommonBulletBranch>().size(), 1u);
}

TEST_F(BulletTest, EachWarningEndsInOneShotOfItsOwnBarrelHoweverOftenItWasUsed) {
    const auto warned = [&](const std::string& name) {
        return Wield(R"("bulletClass": "ammo/hero/)" + name + R"(.json", "ammoTicker": {"duration": 0.5},
            "indicator": {"ammoClass": "effects/warning_circle.json", "duration": 0.3})");
    };
    HeroWandLeaf *needles = warned("needle"), *sparks = warned("spark");
    // Both wands use the same class of warning. Coming back to the needles shows that a warning
    // which has served the other barrel fires one shot, and for its present owner.
    for (HeroWandLeaf* wand : {needles, sparks, needles}) {
        Shoot(wand, 0.2f);
        EXPECT_TRUE(FindLive<CommonBulletBranch>().empty());
        // Now 0.4 seconds after the use: the warning of 0.3 seconds is over and the bullet is 0.1
        // seconds old.
        Driver::Play(0.2f);
        const auto shots = FindLive<CommonBulletBranch>();
        ASSERT_EQ(shots.size(), 1u);
        EXPECT_EQ(shots[0]->GetBarrel(), wand->GetBarrel());
        Driver::Play(1);
        EXPECT_TRUE(FindLive<AmmoBranch>().empty());
    }
}

TEST_F(BulletTest, AWarningCanStayUntilItsBulletIsGone) {
    HeroWandLeaf* wand = Wield(R"("bulletClass": "ammo/hero/needle.json", "ammoTicker": {"duration": 0.5},
        "indicator": {"ammoClass": "effects/warning_circle.json", "duration": 0.3, "ruinOnStop": true})");
    for (int life = 0; life < 2; ++life) {
        // Half a second after the use the warning's own 0.3 seconds are over, but its bullet is
        // 0.2 seconds old and lives until 0.8, so both must be there. The second round repeats
        // this with whatever the first gave back.
        Shoot(wand, 0.5f);
        EXPECT_EQ(FindLive<CommonBulletBranch>().size(), 1u);
        EXPECT_EQ(FindLive<FlipbookParticleBranch>().size(), 1u);
        Driver::Play(0.5f);
        EXPECT_TRUE(FindLive<AmmoBranch>().empty());
    }
}

TEST_F(BulletTest, DamageOverTimeOutlivesItsBulletAndStaysWithItsVictim) {
    const auto dummies = SetUpDummies({{2, 0}, {-3, 0}});
    HeroWandLeaf* wand = Wield(Bolt(OnEnter(Debuff(R"("refreshType": "none")"))));
    Shoot(wand, 0.4f);
    ASSERT_TRUE(FindLive<CommonBulletBranch>().empty());
    ASSERT_EQ(dummies[0]->GetBuffBoard()->GetDebuffs().size(), 1u);

    // The pool gives the same bullet to another wand. What the first wand has added to it must be gone.
    dummies[0]->GetNode().SetPosition(Vec3(8, 0, 0));
    Driver::Step(3);
    // Dummy 1 is now the nearer one, and this bolt has no builders. A hook left from the first
    // wand would show as a "1" among the hits.
    Shoot(Wield(Bolt("")), 3);
    EXPECT_FALSE(hits.at(0).isImmediate);
    // The four ticks of the debuff, all on its first victim, although that has moved away and the
    // bullet is gone.
    EXPECT_EQ(TakeHits(dummies), "0000");
    EXPECT_TRUE(dummies[0]->GetBuffBoard()->GetDebuffs().empty());
    EXPECT_TRUE(FindLive<CommonBuffBranch>().empty());
}

TEST_F(BulletTest, LayingABuffAgainDoesWhatItsBarrelSays) {
    const EnemyBranch* dummy = SetUpDummies({{1.5f, 0}}).front();
    const struct {
        const char* members;
        std::size_t buffs;
        /// After the third shot, counted from 0.
        int stack;
        // Whether a debuff is left 2.8 seconds after the first shot. The shots come at 0, 0.5 and
        // 1 and land a little later: a debuff that counts from the first hit ends before about
        // 2.4, one that counts from the third ends after 3.
        bool lastsLonger;
    } cases[] = {
        {R"("refreshType": "none")", 1, 0, false},
        {R"("refreshType": "postpone")", 1, 0, true},
        {R"("refreshType": "grow", "stack": {"stackStep": 1, "stackMax": 9})", 1, 2, true},
        {R"("refreshType": "grow", "stack": {"stackStep": 1, "stackMax": 2})", 1, 1, true},
        {R"("multipleEntity": true)", 3, 0, true},
    };
    for (const auto& [members, buffs, stack, lastsLonger] : cases) {
        SCOPED_TRACE(members);
        HeroWandLeaf* wand = Wield(Bolt(OnEnter(Debuff(members))));
        for (int i = 0; i < 3; ++i) Shoot(wand, 0.5f);
        const auto& debuffs = dummy->GetBuffBoard()->GetDebuffs();
        ASSERT_EQ(debuffs.size(), buffs);
        const auto* levels = FindLive<CommonBuffBranch>().front()->GetLeaf()->stackBehaviorPointer;
        // A buff without a stack behavior counts as level 0.
        EXPECT_EQ(levels ? levels->GetStack() : 0, stack);
        Driver::Play(1.3f);
        EXPECT_EQ(!debuffs.empty(), lastsLonger);
        Driver::Play(1);
        EXPECT_TRUE(debuffs.empty());
    }
}

TEST_F(BulletTest, ADebuffEndsWithItsVictimWhoComesBackWithoutIt) {
    EnemyBranch* dummy = SetUpDummies({{1.5f, 0}}).front();
    Shoot(Wield(Bolt(OnEnter(Debuff(R"("refreshType": "none")")))), 0.3f);
    // Leaves 0.1 of health, so the first tick of the debuff kills. It has not come yet: only 0.3
    // seconds have passed since the shot.
    dummy->GetEnemyState()->AddHealth(0.1f - dummy->GetEnemyState()->GetHealth());
    PlayUntil("its end", [&] { return !dummy->IsAlive(); });
    PlayUntil("its return", [&] { return dummy->IsAlive(); });
    // Longer than the rest of the debuff could last, so a tick that followed the victim into its
    // new life would add a second hit.
    Driver::Play(2);
    EXPECT_EQ(hits.size(), 1u);
    EXPECT_TRUE(dummy->GetEnemyState()->IsHealthFull());
    EXPECT_TRUE(FindLive<CommonBuffBranch>().empty());
}

TEST_F(BulletTest, ABuffLastsItsTimeWhetherItsBodyEffectStopsEarlyOrLate) {
    // Makes the buff's own node its body effect, so that the buff and the effect end up on one
    // object and either can finish first.
    content.Write("glow.json", R"({"from": "ammo/buffs/burn.json", "CommonBuffConcreteBranch": {"bodyAffector": "#"},
        "TimelineAffectorConcreteBranch": {}})");
    const EnemyBranch* dummy = SetUpDummies({{1.5f, 0}}).front();
    HeroWandLeaf* wand =
        Wield(Bolt(OnEnter(Replace(Debuff(R"("refreshType": "none")"), "ammo/buffs/burn.json", "glow.json"))));
    for (const bool stopsEarly : {true, false}) {
        SCOPED_TRACE(stopsEarly);
        Shoot(wand, 0.5f);
        AffectorBranch& effect = *FindLive<CommonBuffBranch>().at(0)->Get<AffectorBranch>();
        if (stopsEarly) effect.GetLeaf()->Stop(nullptr);
        // Two seconds after the shot the debuff must still be on the board, even if its effect was
        // stopped at 0.5. It runs out before the next check at three seconds.
        Driver::Play(1.5f);
        EXPECT_EQ(dummy->GetBuffBoard()->GetDebuffs().size(), 1u);
        Driver::Play(1);
        EXPECT_TRUE(dummy->GetBuffBoard()->GetDebuffs().empty());
        // The board drops the debuff on time in both cases, but the object stays live until its
        // effect has stopped too. That is why the late case needs the Stop below before nothing is
        // left.
        EXPECT_EQ(FindLive<CommonBuffBranch>().empty(), stopsEarly) << "an effect that still plays may fade";
        if (!stopsEarly) effect.GetLeaf()->Stop(nullptr);
        EXPECT_TRUE(FindLive<CommonBuffBranch>().empty());
    }
}

TEST_F(BulletTest, AMachineFiresItsVolleysInTimeAndTheirShotsFanOut) {
    // There are no dummies and each bolt flies for one second, so the number in flight depends on
    // time alone.
    HeroWandLeaf* wand = Wield(Bolt("", R"("machine": {"type": "MachineTicker", "period": 0.2, "tickMax": 3},
        "revolve": {"muzzleCount": 3},
        "localMuzzle": {"type": "ArcMuzzle", "angle": 20, "shape": {"emitType": "radiative", "emitVector": [0, 0, 0]}})"));
    Shoot(wand, 0.1f);
    std::vector<int> angles;
    for (const CommonBulletBranch* bullet : FindLive<CommonBulletBranch>()) {
        const Vec3 way = bullet->GetNode().GetRight();
        angles.push_back(RoundToInt(glm::degrees(std::atan2(way.y, way.x))));
    }
    EXPECT_THAT(angles, testing::UnorderedElementsAre(-20, 0, 20));
    // Volleys of three start at 0, 0.2 and 0.4 seconds and end at 1, 1.2 and 1.4. The samples at
    // 0.3, 0.5 and so on up to 1.5 lie halfway between these changes, so a frame more or less does
    // not matter.
    for (const std::size_t flying : {6, 9, 9, 9, 6, 3, 0}) {
        Driver::Play(0.2f);
        EXPECT_EQ(FindLive<CommonBulletBranch>().size(), flying);
    }
}

TEST_F(BulletTest, AnElementChangesTheBoltUnlessAnAffixHasReplacedIt) {
    const auto shotBy = [](HeroWandLeaf* wand) {
        // No time passes here: the name is read from the bullet that Use has just made.
        wand->Use(nullptr);
        return wand->GetBarrel()->GetEntity()->GetNode().name;
    };
    const std::string bolt = R"("bulletClass": "ammo/hero/splinter.json")";
    HeroWandLeaf* plain = Wield(bolt, "main");
    EXPECT_THAT(shotBy(plain), testing::StartsWith("splinter"));
    PracticeModeBranch::Get()->Grant(Assets::Load<CardChunk>("cards/runes/card_earth.json"));
    // The wand is the same as before; the card alone changes what it fires.
    EXPECT_THAT(shotBy(plain), testing::StartsWith("pebble"));
    // Wielded while the card is in force, so the affix has to win over the element.
    HeroWandLeaf* replaced =
        Wield(bolt + R"(, "affixes": [{"source": {"type": "AmmoReplaceAffix", "ammoClass": "ammo/hero/shade.json"}}])",
              "main");
    EXPECT_THAT(shotBy(replaced), testing::StartsWith("shade"));
}

TEST_F(BulletTest, ATrailFollowsItsBulletAndIsNeverLongerThanItShouldBe) {
    Wield(Bolt(""))->Use(nullptr);
    Driver::Play(0.5f, 30);
    const Node& bullet = FindLive<CommonBulletBranch>().at(0)->GetNode();
    const LineRenderer& line = *bullet.Get<LineRenderer>();
    ASSERT_GE(line.GetPointCount(), 2);
    EXPECT_LT(Length(line.GetPoint(0) - bullet.GetPosition()), 0.01f);
    // At 30 frames a second the bolt moves a third of a unit per frame, so the tolerance allows
    // the tail to be about one frame off.
    EXPECT_NEAR(Length(line.GetPoint(line.GetPointCount() - 1) - bullet.GetPosition()), 1.1f, 0.35f);
}

TEST_F(BulletTest, CirclingBulletsKeepTheirRingAroundAHeroWhoWalks) {
    PracticeModeBranch::Get()->Grant(Assets::Load<CardChunk>("cards/wands/card_circling_flames.json"));
    Driver::Play(1.5f);
    Driver::MoveStick({1, 0});
    Driver::Play(1);
    Driver::MoveStick({0, 0});
    Driver::Play(1.5f);
    // If the hero had not walked, a ring that stays where it began would pass as well.
    ASSERT_GT(hero->GetNode().GetPosition().x, 2);
    const auto flames = FindLive<CommonBulletBranch>();
    ASSERT_EQ(flames.size(), 3u);
    Vec2 middle(0);
    // The mean of three places spread evenly on a circle is its middle, so no flame needs to be
    // told from the others.
    for (const CommonBulletBranch* flame : flames) middle += Vec2(flame->GetNode().GetPosition()) / 3.0f;
    EXPECT_LT(Length(middle - hero->GetPivotPosition()), 0.5f);
    for (const CommonBulletBranch* flame : flames)
        EXPECT_NEAR(Length(Vec2(flame->GetNode().GetPosition()) - middle), 1.5f, 0.3f);
}

TEST_F(BulletTest, ARingTurnsAtTheSpeedThatItsBarrelSetsAndOtherwiseStandsStill) {
    WriteHeroBullet("ring.json", R"({"type": "SurroundBulletMovement", "rotateSpeed": 90})");
    const std::string ring = R"("bulletClass": "ring.json", "ammoTicker": {"duration": 1.2})";
    HeroWandLeaf *plain = Wield(ring), *slow = Wield(ring + R"(, "movement": {"emitSpeed": 30})");
    // The 90 in the file must not count: the barrel's 30 turns the ring by 30 degrees in a second,
    // and a barrel without a speed leaves it at 0. The plain wand fires again last, to show that
    // the speed of the slow one does not stay with a reused ring.
    for (const auto& [wand, degrees] : {std::pair(plain, 0.0f), {slow, 30.0f}, {plain, 0.0f}}) {
        Shoot(wand, 1);
        const auto bullets = FindLive<CommonBulletBranch>();
        ASSERT_EQ(bullets.size(), 1u);
        EXPECT_NEAR(Cast<SurroundBulletMovementLeaf>(bullets[0]->GetMovement())->GetAngleDistance(), degrees, 2);
        Driver::Play(1);
    }
}

TEST_F(BulletTest, ACompanionHoversBesideTheHeroAndChangesSidesWhenSheTurnsRound) {
    WriteHeroBullet("companion.json",
                    R"({"type": "FaceFollowMovement", "speed": 9, "faceSlot": "heroes/slots.json#pivot"})");
    const EnemyBranch* dummy = SetUpDummies({{4, 0}}).front();
    Wield(R"("bulletClass": "companion.json", "worldMuzzlePosition": [1, 1, 0])")->Use(nullptr);
    const Node& companion = FindLive<CommonBulletBranch>().at(0)->GetNode();
    const auto findPlace = [&] { return Vec2(companion.GetPosition()) - hero->GetPivotPosition(); };
    const Vec2 offset = findPlace();
    ASSERT_GT(offset.x, 0.5f);
    // Moving the dummy to the other side makes the hero turn. The place is then mirrored in x
    // only, so an offset of (1, 1) becomes (-1, 1), and the second round must bring the first one
    // back.
    for (const float side : {-1.0f, 1.0f}) {
        dummy->GetNode().SetPosition(Vec3(4 * side, 0, 0));
        Driver::Play(1);
        EXPECT_LT(Length(findPlace() - offset * Vec2(side, 1)), 0.11f);
        EXPECT_NEAR(companion.GetRight().x, side, 0.01f);
    }
}

TEST_F(BulletTest, AnEnemysShotPassesOtherEnemiesAndHurtsTheHero) {
    // Stands between the archer at 5 and the hero, in the way of the shots.
    const EnemyBranch* dummy = SetUpDummies({{2, 0}}).front();
    PracticeModeBranch::Get()->Invite({Assets::Load<EnemyGradeAsset>("enemies/archer/grades.json"), 0, {5, 0}});
    PlayUntil("a wound", [&] { return !hero->GetHeroState()->IsHealthFull(); });
    EXPECT_TRUE(dummy->GetEnemyState()->IsHealthFull());
}

} // namespace Zorvan::Game
