/*
 * Arms the hero from JSON written in the tests, lets the running game fire, and reads what comes
 * out: live bullets, reported hits and the poses of actors. A test calls Enter first, sets up
 * dummies if it needs targets, and then fires with Wield and Use. Game time is moved on by
 * Driver::Play, PlayUntil or TimeUntil, so a check straight after Use sees the shot before another
 * frame is played. Reported hits gather in the list `hits`, which outlives a single shot. Several
 * tests compare ratios or times, so that the hero's own attributes cancel out.
 */
#include <map>
#include <set>

#include "engine/render/Material.h"
#include "engine/render/SpriteRenderer.h"
#include "engine/render/WorldText.h"
#include "engine/scene/Time.h"
#include "game/ammo/PracticeGround.h"
#include "game/emitters/BattleBarrel.h"
#include "game/items/wands/CardWand.h"
#include "game/spells/CooldownCondition.h"
#include "game/stats/EmbedAttribute.h"
#include "game/stats/VesselBattle.h"

// These tests put builders, conditions and tasks into a wand, and fire it.

namespace Zorvan::Game {

namespace {

class SpellTest : public PracticeGround {
protected:
    /// Adds a modifier to the wand, as a rune does.
    void Raise(const HeroWandLeaf* wand, const std::string& symbol, float value) {
        // The symbol picks the number of the barrel that the value is added to, so it is set
        // before the barrel receives the element.
        auto* modifier = hero->NewLeaf<EmbedAttribueLeaf>(value);
        modifier->SetSymbol(symbol);
        wand->GetBarrel()->AddPortElement(modifier, nullptr);
    }
    // Counts the live bullets of the whole scene, whichever wand fired them. A test that fires
    // twice must let the first bullets go before it counts again.
    static std::size_t CountBullets() { return FindLive<CommonBulletBranch>().size(); }
    // Measures game time, in seconds, and is only as fine as the frames that PlayUntil plays. The
    // subtraction is done in double and narrowed afterwards, so a clock that has run for long
    // costs no precision.
    static float TimeUntil(const std::string& what, const std::function<bool()>& isSo) {
        const double begin = Time::GetNow();
        PlayUntil(what, isSo);
        return static_cast<float>(Time::GetNow() - begin);
    }
};

} // namespace

TEST_F(SpellTest, ARingOfMoreOrOfFasterBulletsFillsFaster) {
    Enter();
    struct Case {
        const char* symbol;
        float rise;
        std::size_t bullets;
        /// Seconds between two shots.
        float seconds;
    };
    // Three bullets share one turn of the ring at a period of 0.6 s. Six places halve the gap to
    // 0.3 s, and a speed of 200 + 400 = 600 is three times the old one, which gives 0.2 s.
    for (const Case& c : {Case{"muzzleCount", 0, 3, 0.6f}, {"muzzleCount", 3, 6, 0.3f}, {"emitSpeed", 400, 3, 0.2f}}) {
        HeroWandLeaf* wand = Wield(R"("bulletClass": "ammo/hero/wisp.json", "movement": {"emitSpeed": 200},
            "machine": {"type": "MachineTicker", "period": 0.6}, "revolve": {"emitCount": 1, "muzzleCount": 0},
            "ammoTicker": {"duration": 2.5}, "builders": [{"type": "SurroundAmmoBehavior", "muzzleCount": 3}])");
        Raise(wand, c.symbol, c.rise);
        wand->Use(nullptr);
        // The first bullet comes with the shot itself, so two gaps lie before the third: 1.2 s,
        // 0.6 s or 0.4 s.
        EXPECT_NEAR(TimeUntil("the third bullet", [] { return CountBullets() == 3; }), 2 * c.seconds, 0.08f);
        // In the slowest case this ends at 1.2 + 1.1 = 2.3 s, while the first bullet still lives,
        // as its duration is 2.5 s. The count is thus that of a full ring, and a place too many
        // would show.
        Driver::Play(1.1f, 30);
        EXPECT_EQ(CountBullets(), c.bullets) << c.symbol << " " << c.rise;
        // The next case counts from zero, so this ring has to be gone first.
        PlayUntil("the end of the ring", [] { return CountBullets() == 0; });
    }
}

TEST_F(SpellTest, ACirclingBulletHitsHarderWithEachRound) {
    Enter();
    SetUpDummies({{-1.5f, 0}});
    TakeLuckAway();
    Wield(R"("bulletClass": "ammo/hero/wisp.json", "movement": {"emitSpeed": 360}, "revolve": {"muzzleCount": 0},
        "ammoTicker": {"duration": 3}, "builders": [
            {"type": "SurroundAmmoBehavior", "muzzleCount": 1, "radius": 1.8, "invertRotation": true},
            {"type": "CommonBulletBuilder", "enter": [{"type": "HeroAttacker", "attack": 10, "attackHigh": 10,
                "affixes": [{"source": {"type": "SurroundBulletAttackHigh", "attackHigh": 5}}]}]}])")
        ->Use(nullptr);
    Driver::Play(3.5f);
    ASSERT_GE(hits.size(), 3u);
    // The attack is 10 at both ends of its range, so no random pick blurs the ratios. Each round
    // adds 5: the hits stand at 10, 15 and 20, which makes 1.5 and 2 times the first.
    EXPECT_NEAR(hits[1].result / hits[0].result, 1.5f, 1e-3);
    EXPECT_NEAR(hits[2].result / hits[0].result, 2, 1e-3);
}

TEST_F(SpellTest, ABulletCountsTheLevelsOfTheBuffThatSentItAndNotOfALaterOne) {
    Enter();
    const auto dummies = SetUpDummies({{1.5f, 0}, {6.5f, 0}});
    TakeLuckAway();
    // Both dummies get a debuff. On its only tick it fires a slow bullet at the other dummy.
    HeroWandLeaf* wand = Wield(R"("bulletClass": "ammo/hero/needle.json", "ammoTicker": {"duration": 1},
        "movement": {"emitSpeed": 20}, "builders": [{"type": "CommonBulletBuilder", "enter": [{
            "type": "CommonBuffBarrel", "buffClass": "ammo/buffs/burn.json", "attachSlot": "heroes/slots.json#pivot",
            "refreshType": "grow", "stack": {"stackStep": 1, "stackMax": 9},
            "ammoTicker": {"type": "AmmoTicker", "duration": 1.5, "period": 1, "commonTicker": {"delayOnePeriod": true}},
            "builders": [
                {"type": "CommonAffectBuilder", "tick": [{"type": "HeroAttacker", "attack": 1}]},
                {"type": "AttackBuilder", "usual": [{
                    "type": "CommonBulletBarrel", "bulletClass": "ammo/hero/spark.json",
                    "worldMuzzle": "cards/runes/parts.json#AtVictim",
                    "localMuzzle": {"type": "RandomEnemyMuzzle", "slot": "heroes/slots.json#pivot"},
                    "ammoTicker": {"duration": 2}, "movement": {"emitSpeed": 4}, "penetrate": {"count": 1},
                    "builders": [{"type": "CommonBulletBuilder", "enter": [{"type": "HeroAttacker", "attack": 10,
                        "affixes": [{"source": {"type": "CreatorBuffStackAttackPower", "power": 1}}]}]}]}]}]}]}])");
    wand->Use(nullptr);
    Driver::Play(0.5f);
    // Half a second in, both debuffs are there but have not ticked, since the tick is delayed by a
    // period of 1 s. The refresh raises the first dummy's debuff to two levels, and the second
    // keeps one.
    dummies[0]->GetBuffBoard()->GetDebuffs().at(0)->GetAmmoRoot()->Refresh();
    // A spark needs 5 / 4 = 1.25 s for the way between the dummies. The pause leaves time for the
    // tick and for that flight.
    Driver::Play(2.2f);

    // The list also holds the hits of the debuff itself, so the name of the ammo filters them out.
    // As emplace keeps an entry that exists, the first spark on a target counts and later ones
    // change nothing.
    std::map<const BattleRoleBranch*, float> firstSparks;
    for (const Hit& hit : hits)
        if (hit.ammo.starts_with("spark")) firstSparks.emplace(hit.target, hit.result);
    ASSERT_EQ(firstSparks.size(), 2u);
    // The sparks cross: the one that hits the second dummy was sent by the first dummy's debuff
    // with two levels, and the other way round with one.
    EXPECT_FLOAT_EQ(firstSparks[dummies[1]], 2 * firstSparks[dummies[0]]);
}

TEST_F(SpellTest, AListenerAnswersAmmoThatAHitSendsOffButNotTheSameFromAWand) {
    Enter();
    const auto dummies = SetUpDummies({{2, 0}});
    content.Write("card_trial.json", R"({"from": "cards/card.json", "CardSourceBranch": {"rune": "#"},
        "BuilderRuneSourceBranch": {"group": "cards/groups.json#plant", "builders": [{"builder": {
            "type": "CommonAmmoEmitListener", "listener": {"ammoClasses": ["ammo/hero/spark.json"]},
            "onPlay": [{"type": "HeroAttacker", "attack": 1}]}}]}})");
    PracticeModeBranch::Get()->Grant(Assets::Load<CardChunk>("card_trial.json"));
    // Returns the fields without braces around them, so that the same text fits into the wand and
    // into the barrel nested in its bullet.
    auto bolt = [](const std::string& name) {
        return R"("bulletClass": "ammo/hero/)" + name + R"(.json", "ammoTicker": {"duration": 0.5},
            "movement": {"emitSpeed": 10}, "penetrate": {"count": 1})";
    };
    // The wand fires a spark in both cases, and just the ammo sent off by its hit differs. No
    // attack is configured on either bolt, so the one reported hit stems from the listener. The
    // empty result for the needle shows that the wand's own spark does not wake it.
    for (const auto& [sentOff, expected] : {std::pair("needle", ""), std::pair("spark", "0")}) {
        Wield(bolt("spark") + R"(, "builders": [{"type": "CommonBulletBuilder", "enter": [
            {"type": "CommonBulletBarrel", )" +
              bolt(sentOff) + "}]}]")
            ->Use(nullptr);
        Driver::Play(1, 30);
        EXPECT_EQ(TakeHits(dummies), expected) << sentOff;
    }
}

TEST_F(SpellTest, NoShotBeginsBehindAWall) {
    Enter();
    Wield(R"("bulletClass": "ammo/hero/needle.json", "ammoTicker": {"duration": 1}, "revolve": {"muzzleCount": 3},
        "localMuzzle": {"type": "LineMuzzle", "width": 9}, "emitCondition": {"type": "RoomBlockDetector"})")
        ->Use(nullptr);
    // No frame is played between the shot and the count, so the missing bullets were never fired,
    // rather than fired and then stopped by a wall. The assertion also guards the index in the
    // next line.
    ASSERT_EQ(CountBullets(), 1u);
    EXPECT_LT(Length(FindLive<CommonBulletBranch>()[0]->GetNode().GetPosition()), 1);
}

TEST_F(SpellTest, BuildersMirrorAndTurnEachBulletByChanceWithinTheirLimits) {
    Enter();
    Wield(R"("bulletClass": "ammo/hero/needle.json", "ammoTicker": {"duration": 1}, "revolve": {"muzzleCount": 24},
        "builders": [{"type": "RandomFlipBuilder", "flipY": true},
                     {"type": "RandomRotateBuilder", "localRotate": true, "beginAngle": 30, "endAngle": 60}])")
        ->Use(nullptr);
    std::set<bool> flips;
    std::set<float> turns;
    for (const CommonBulletBranch* bullet : FindLive<CommonBulletBranch>()) {
        const auto* picture = Cast<SpriteRenderer>(bullet->GetLeaf()->GetBodyModel()->primitiveComponent.Get());
        EXPECT_FALSE(picture->isFlippedX);
        flips.insert(picture->isFlippedY);
        // The height of the unit vector to the right is the sine of the turn, so asin gives back
        // the angle, here in degrees.
        turns.insert(std::asin(bullet->GetNode().GetRight().y) / RadiansPerDegree);
    }
    EXPECT_EQ(flips.size(), 2u);
    // As many different angles as bullets means that each bullet drew its own. The set is sorted,
    // so its two ends are enough to check the limits.
    ASSERT_EQ(turns.size(), 24u);
    EXPECT_TRUE(*turns.begin() >= 30 && *turns.rbegin() <= 60);
}

TEST_F(SpellTest, AnAmuletCoolsDownOnlyInAFightAndItsLanternStrikesFasterWithTheHerosHands) {
    Enter(R"("cards": ["cards/wands/card_storm_lantern.json"])");
    SetUpDummies({{3, 0}});
    auto timeBetweenStrikes = [&] {
        // Asks whether anything was hit since the last call, and empties the list in the same
        // step. The bare call below uses this to drop old hits.
        auto strikes = [&] { return !std::exchange(hits, {}).empty(); };
        strikes();
        // Waiting for one strike before the clock starts leaves the rest of a running cooldown out
        // of the measurement.
        PlayUntil("lightning", strikes);
        return TimeUntil("more lightning", strikes);
    };
    const auto* card =
        HeroInventoryLeaf::Get()->FindItem(Assets::Load<CardChunk>("cards/wands/card_storm_lantern.json"));
    CooldownConditionLeaf* cooldown = card->GetCard()->GetWand()->GetCooldownBehavior();
    const float usual = timeBetweenStrikes();
    ASSERT_FALSE(cooldown->CanUse());

    hero->GetHeroFight()->StopFight(nullptr);
    // This is a second longer than the whole cooldown, so it would be over if it ran outside a
    // fight.
    Driver::Play(cooldown->GetDuration() + 1, 30);
    EXPECT_FALSE(cooldown->CanUse());
    Force("attackSpeed", 200);
    hero->GetHeroFight()->StartFight();
    EXPECT_NEAR(timeBetweenStrikes(), usual / 2, 0.07f);
}

TEST_F(SpellTest, TheRingOfFrostTurnsTheHeroToNobodyAndRootsHerForAMoment) {
    Enter(R"("heroClass": "heroes/warden/hero.json")");
    SetUpDummies({{-4, 0}});
    auto isAimingLeft = [&] { return hero->_slots._aimSkill->GetRight().x < 0; };
    auto isFree = [&] { return hero->GetBattleRoleBehavior()->IsControllable(); };
    ASSERT_TRUE(isAimingLeft());
    HeroInventoryLeaf::Get()->GetGroup(EHeroItemGroupType::Sub)->Use();
    PlayUntil(
        "the recoil", [&] { return !isFree(); }, 1);
    // The dummy still stands to her left, so an aim that points elsewhere shows that she has let
    // go of her target.
    EXPECT_FALSE(isAimingLeft());
    EXPECT_LT(TimeUntil("her freedom", isFree), 0.3f);
    PlayUntil("her aim", isAimingLeft, 1);
}

TEST_F(SpellTest, ABatLeansIntoItsDiveAndIsUprightAfterwardsAlsoWhenItDiesInIt) {
    Enter(R"("rest": 0.1, "guests": [{"kind": "enemies/bat/grades.json", "place": [-2, 2]}])");
    // Gives null while there is no living bat, so the function itself can serve as the condition
    // to wait for.
    auto findBat = []() -> EnemyBranch* {
        const auto& pawns = EnemyDirectorLeaf::Get()->GetEnemyPawns();
        return !pawns.empty() && pawns[0]->GetEnemyObject()->IsAlive() ? pawns[0]->GetEnemyObject() : nullptr;
    };
    PlayUntil("a bat", findBat);
    EnemyBranch* bat = findBat();
    // A right vector with x below 0.99 is tilted by more than about 8 degrees, so small wobbles do
    // not count as a dive.
    auto leans = [&] { return bat->_slots.bodyRoot->GetRight().x < 0.99f; };
    PlayUntil("its dive", leans);
    EXPECT_LT(TimeUntil("the end of the dive", [&] { return !leans(); }), 0.5f);
    PlayUntil("its next dive", leans);
    // It dies while it leans. The same object is used for the next bat, so a tilt that was not
    // undone would show there.
    bat->Finish(nullptr);
    PlayUntil("the next bat", findBat);
    ASSERT_EQ(findBat(), bat) << "it comes from the pool";
    EXPECT_FALSE(leans());
}

TEST_F(SpellTest, AHitFlashesAndItsNumberRisesAndGoesAlsoWhileTheGameStandsStill) {
    Enter();
    const EnemyBranch* dummy = SetUpDummies({{2, 0}}).front();
    auto flash = [&] { return dummy->GetBodyModel()->GetPrimitive()->GetMaterial().GetFloat("_FlashStrength"); };
    Wield(R"("bulletClass": "ammo/hero/needle.json", "ammoTicker": {"duration": 1}, "movement": {"emitSpeed": 10},
        "penetrate": {"count": 1},
        "builders": [{"type": "CommonBulletBuilder", "enter": [{"type": "HeroAttacker", "attack": 5}]}])")
        ->Use(nullptr);
    PlayUntil(
        "a flash", [&] { return flash() > 0; }, 1);
    GameSystem::Get()->Pause(hero);
    // The game is paused by now, so whatever moves or fades from here on runs on a clock that the
    // pause does not stop.
    const std::vector<WorldText*> numbers = Scenes::FindAll<WorldText>();
    ASSERT_EQ(numbers.size(), 1u);
    const float height = numbers[0]->GetNode().GetPosition().y;
    Driver::Play(0.4f, 30);
    EXPECT_EQ(flash(), 0);
    EXPECT_GT(numbers[0]->GetNode().GetPosition().y, height);
    // The pointers in `numbers` must not be used after this, since the text is expected to be
    // gone.
    Driver::Play(1, 30);
    EXPECT_TRUE(Scenes::FindAll<WorldText>().empty());
    GameSystem::Get()->Resume(hero);
}

} // namespace Zorvan::Game
