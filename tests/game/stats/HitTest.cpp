/*
 * Fires the main wand at enemies in a room and compares the recorded hits with numbers worked out
 * from the hero's attributes and the ranks of runes. A test enters a room, adds enemies, takes
 * runes or builders written as JSON, shoots, and then reads the hits or the health an enemy has
 * lost. The hits pile up in one shared list until a test empties it, and their order is part of
 * what is checked. Expected values are read from the live hero, so they hold only for the runes,
 * buffs and forced attributes of that moment.
 */
#include "StatsTest.h"
#include "engine/render/WorldText.h"
#include "game/ammo/CommonBuff.h"
#include "game/cultivation/HeroCultivation.h"
#include "game/items/cards/AdvanceRune.h"
#include "game/items/descriptions/HeroItemDescriptor.h"
#include "game/player/HeroInventory.h"
#include "game/shell/DungeonGameState.h"
#include "game/stats/Modifier.h"
#include "game/stats/Vessel.h"

// These tests fire the hero's real main wand, and look at what runes change about its hits.

namespace Zorvan::Game {

namespace {

class HitTest : public StatsTest {
protected:
    // Members are built before the constructor's body runs, so the folder exists when it is added
    // to the assets.
    const TemporaryFolder content;

    HitTest() { Assets::AddFolder(content.GetPath()); }

    /// Takes a card that adds these builders to the main wand.
    void PickBuilders(const std::string& builders) {
        // The text is placed inside a JSON array, so several builders are separated by commas and
        // need no brackets of their own.
        content.Write("card_trial.json", R"({"from": "cards/card.json", "CardSourceBranch": {"rune": "#"},
            "BuilderRuneSourceBranch": {"group": "cards/groups.json#main", "mountSlot": "heroes/slots.json#arm",
                                        "builders": [)" +
                                             builders + "]}}");
        Pick("card_trial.json");
    }
    // The attribute holds only the bonus, so 0.25 becomes a factor of 1.25.
    static float GetIncrease() { return 1 + Battle().GetDamageIncreaseAttribute()->GetValue(); }
    // Takes the upper end of the attack. The tests that use this call TakeLuckAway first, so that
    // a hit can be compared with one number.
    static float GetPlainHit() { return Battle().GetAttack().GetHigh() * GetIncrease(); }
    // Reads the value from an offer of the rune, at the rank the hero has reached, so call it
    // after the picks. The rune must be an AdvanceModifierLeaf.
    static float RankOf(const std::string& rune) {
        return Cast<AdvanceModifierLeaf>(Offer("cards/runes/card_" + rune + ".json")->cardItem->GetCard()->GetRune())
            ->GetValue();
    }
    static float WoundOf(const EnemyBranch* enemy) {
        // Counts all health lost, including what damage over time or AddHealth took away, and not
        // only the hits of the wand.
        return enemy->GetEnemyState()->GetHealthMax() - enemy->GetEnemyState()->GetHealth();
    }

    /// Returns all lines of a card's description.
    static std::string Describe(CommonItemChunk* item, bool isLoot) {
        const auto context = MakeRef<FHeroItemDescribeProbeContext>();
        context->isLoot = isLoot;
        item->Describe(context);
        const auto* stream = Cast<HeroItemWidgetStream>(item->GetDescribeSerializer());
        std::string text = stream->GetArticle().text;
        for (const PropertyText& line : stream->GetArticles()) text += " | " + line.text;
        // Checked here so that each text a test asks for also has its quality tested.
        EXPECT_LE(stream->GetQuality(), ItemQuality::Apex) << text;
        return text;
    }
    /// Returns the cards of runes; those that others depend on come first.
    static std::vector<std::string> ListRunes() {
        std::vector<std::string> files = Assets::List(".json");
        std::erase_if(files, [](const std::string& file) { return !file.starts_with("cards/runes/card_"); });
        // A stable partition moves the thunder card to the front and keeps the others in their
        // order.
        std::stable_partition(files.begin(), files.end(),
                              [](const std::string& file) { return file.ends_with("card_thunder.json"); });
        return files;
    }
};

} // namespace

TEST_F(HitTest, OneHitFromWandToNumberWithAllItsFactors) {
    EnterRoom();
    const EnemyBranch* enemy = AddEnemy({3, 0}, 10);
    // Taking edge twice raises one rune to its second rank, so the formula below counts
    // RankOf("edge") once.
    for (const char* rune : {"edge", "edge", "fury"}) PickRune(rune);
    PickBuilders(R"({"builder": {"type": "CommonBulletBuilder", "emit": [
                        {"type": "BulletDamagePlusSpell", "attack": 3, "attackHigh": 5, "wandPower": 0.5}]}},
                    {"builder": {"type": "AttackPlusAffix", "attack": 7}})");
    Force("attackHigh", 20);
    Force("attackPowerHigh", 0.5f);
    Force("directRate", 1);
    Force("criticalRate", 1);
    Force("criticalPower", 0.75f);
    const FVesselStatisticDefine& basic = *hero->GetHero()->GetCultivation()->vesselLeaf->basicAttributeData;
    // The forced power scales the forced 20 but not the vessel's basic attack, so it adds 20 * 1.5
    // = 30.
    const float attack = basic.attackHigh + 20 * 1.5f;
    // Each point of strength is worth one percent: a strength of 10 adds 0.1, in the same sum as
    // fury.
    const float increase = 1 + basic._strength * 0.01f + RankOf("fury");
    // The upper end of a bullet's additional damage is added to the lower one.
    const float plus = 7 + (3 + Battle().GetAttack().GetLow() * 0.5f) + (5 + attack * 0.5f);
    // Edge multiplies the attack apart from the increase. The additional damage gets neither, but
    // the critical factor covers both parts. With attack 40, edge 0.5, increase 1.2 and plus 20,
    // the hit is (40 * 1.5 * 1.2 + 20) * 1.75 = 161.
    const float expected = (attack * (1 + RankOf("edge")) * increase + plus) * 1.75f;

    Driver::Hold("Fire0");
    PlayUntil("a hit", [&] { return !hits.empty(); });
    // Letting go at the first hit keeps a second shot from spoiling the count below.
    Driver::Release("Fire0");
    ASSERT_EQ(hits.size(), 1u);
    EXPECT_NEAR(hits[0].result, expected, 1e-2);
    EXPECT_TRUE(hits[0].isDirect && hits[0].isCritical);
    EXPECT_NEAR(WoundOf(enemy), expected, 1e-2);
    Driver::Step(2);
    std::string numbers;
    for (const WorldText* number : Scenes::FindAll<WorldText>()) numbers += number->text + " ";
    // A direct critical hit is marked with "!!". The space added after each text makes sure that
    // the mark ends there.
    EXPECT_NE(numbers.find(NumberExtention::ToIntText(expected) + "!! "), std::string::npos) << numbers;
}

TEST_F(HitTest, AHitPlaysItsHooksInOrderAndAKillItsOwnAlone) {
    EnterRoom();
    EnemyBranch* enemy = AddEnemy({3, 0});
    Force("directRate", 1);
    Force("criticalRate", 1);
    // Each hook causes a hit of another element, by which the test recognises it.
    auto mark = [](const std::string& element) {
        // Builds a barrel that fires from the victim's place, with a weak hit of the given
        // element.
        return R"([{"type": "CommonBulletBarrel", "bulletClass": "ammo/hero/star.json",
                    "worldMuzzle": "cards/runes/parts.json#AtVictim", "builders": [{"type": "CommonBulletBuilder",
                    "firstEnter": [{"type": "HeroAttacker", "attack": 1, "elemental": ")" +
               element + "\"}]}]}]";
    };
    PickBuilders(R"({"builder": {"type": "AttackBuilder", "usual": )" + mark("earth") + R"(, "direct": )" +
                 mark("wind") + R"(, "critical": )" + mark("ice") + R"(, "kill": )" + mark("solar") + "}}");
    auto takeElements = [&] {
        std::vector<EElemental> elements;
        // The exchange empties the list, so each call tells only of the hits since the one before.
        for (const Hit& hit : std::exchange(hits, {})) elements.push_back(hit.elemental);
        return elements;
    };
    using enum EElemental;
    Shoot();
    // The wand's own hit has no element and comes first, followed by the usual, direct and
    // critical hooks.
    EXPECT_EQ(takeElements(), std::vector({None, Earth, Wind, Ice}));
    Force("criticalRate", 0);
    Force("directRate", 0);
    Shoot();
    EXPECT_EQ(takeElements(), std::vector({None, Earth}));

    // The hook of the kill fires where the victim died, so another enemy must stand close by to
    // receive its hit and make it visible.
    AddEnemy({0, 0})->GetNode().SetPosition(enemy->GetNode().GetPosition() + Vec3(1, 0, 0));
    // Leaves exactly 1 health, whatever it was: at 80 this adds -79.
    enemy->GetEnemyState()->AddHealth(1 - enemy->GetEnemyState()->GetHealth());
    Shoot();
    // Earth is absent, so a killing hit plays the kill hook in place of the usual one.
    EXPECT_EQ(takeElements(), std::vector({None, Solar}));
}

TEST_F(HitTest, ListenersThatHitDoNotAnswerThemselves) {
    EnterRoom();
    const EnemyBranch* enemy = AddEnemy({3, 0}, 10);
    TakeLuckAway();
    PickBuilders(R"(
        {"builder": {"type": "CommonBulletBuilder", "enter": [{"type": "HeroAttacker", "attack": 1, "elemental": "ice"}]}},
        {"builder": {"type": "ElementalHitListener", "elemental": "ice",
                      "onPlay": [{"type": "HeroAttacker", "attack": 10, "elemental": "ice"}]}},
        {"builder": {"type": "DamageHitListener", "tags": ["stats/tags.json#physical"],
                      "onPlay": [{"type": "HeroAttacker", "wandPower": 2}]}},
        {"builder": {"type": "DamageHitListener", "tags": ["stats/tags.json#positiveHit"],
                      "buffFilter": {"buffClasses": ["ammo/buffs/venom.json"]},
                      "onPlay": [{"type": "HeroAttacker", "attack": 1000}]}})");
    Shoot();
    // The wand's hit counts once and the physical listener's answer twice, which makes 3 plain
    // hits. The ice hit of 1 and its answer of 10 make 11. More would mean that a listener
    // answered its own hit, and the 1000 stays out because the target has no venom.
    EXPECT_NEAR(WoundOf(enemy), 3 * GetPlainHit() + 11 * GetIncrease(), 1e-2);
    const std::vector<float> ice = ResultsOf(EElemental::Ice);
    ASSERT_EQ(ice.size(), 2u);
    EXPECT_FLOAT_EQ(ice[0], GetIncrease()) << "listeners hear of a hit before what it sets off";
    EXPECT_FLOAT_EQ(ice[1], 10 * GetIncrease());
}

TEST_F(HitTest, AKillByAListenersHitIsToldOnce) {
    EnterRoom();
    EnemyBranch* victim = AddEnemy({3, 0});
    AddEnemy({4, 0});
    TakeLuckAway();
    PickBuilders(R"(
        {"builder": {"type": "DamageHitListener", "tags": ["stats/tags.json#physical"],
                      "onPlay": [{"type": "HeroAttacker", "attack": 100}]}},
        {"builder": {"type": "AttackBuilder", "kill": [{
            "type": "CommonBulletBarrel", "bulletClass": "ammo/hero/star.json",
            "worldMuzzle": "cards/runes/parts.json#AtVictim", "builders": [{"type": "CommonBulletBuilder",
            "enter": [{"type": "HeroAttacker", "attack": 1, "elemental": "solar"}]}]}]}})");
    // The wand's hit leaves 50 health, so the kill falls to the listener's hit of 100, which
    // happens while the first hit is still being told.
    victim->GetEnemyState()->AddHealth(GetPlainHit() + 50 - victim->GetEnemyState()->GetHealth());
    Shoot();
    EXPECT_FALSE(victim->IsAlive());
    // The second enemy is there to take the solar hit. Two of them would mean that both the outer
    // and the inner hit had reported the kill.
    EXPECT_EQ(ResultsOf(EElemental::Solar).size(), 1u);
}

TEST_F(HitTest, TheFinaleStrikesThoseBehindTheHeroWithEachThirdShot) {
    EnterRoom();
    AddEnemy({1, 0});
    // Stands on the far side of the hero, out of the line of fire, so only the blast can wound it.
    const EnemyBranch* behind = AddEnemy({-1.3f, 0}, 10);
    TakeLuckAway();
    PickRune("finale");
    Driver::Hold("Fire0");
    PlayUntil("two shots", [&] { return hits.size() == 2; });
    // The first two shots must leave it unharmed, and the short limit below allows time for the
    // third shot only.
    EXPECT_EQ(WoundOf(behind), 0);
    PlayUntil(
        "the blast", [&] { return WoundOf(behind) > 0; }, 0.7f);
    Driver::Release("Fire0");
    EXPECT_NEAR(WoundOf(behind) / GetPlainHit(), RankOf("finale"), 0.03f);
}

TEST_F(HitTest, ARingEchoesTheHardestHitWithinItOnAllWhoStandThere) {
    EnterRoom();
    AddEnemy({3, 0});
    AddEnemy({3.9f, 0});
    // Stands far from the other two, outside the ring, which is why only two echoes are expected.
    AddEnemy({0, 3.5f});
    TakeLuckAway();
    Force("criticalRate", 1);
    PickRune("knell");
    Driver::Hold("Fire0");
    Driver::Play(1.2f, 30);
    Driver::Release("Fire0");
    // Plays on without firing, so that the ring has time to end and send its echoes.
    Driver::Play(1.5f, 30);

    const std::vector<float> plain = ResultsOf(EElemental::None), echoes = ResultsOf(EElemental::Voidance);
    ASSERT_EQ(echoes.size(), 2u);
    // The echo repeats the hardest single hit and not the sum: hits of 10, 12 and 11 give 12 times
    // the rune's value. Both enemies in the ring receive the same amount.
    EXPECT_FLOAT_EQ(echoes[0], *std::max_element(plain.begin(), plain.end()) * RankOf("knell"));
    EXPECT_FLOAT_EQ(echoes[1], echoes[0]);
}

TEST_F(HitTest, ABuffLendsItsModifierToMatchingHitsWhileItLasts) {
    EnterRoom();
    AddEnemy({3, 0});
    TakeLuckAway();
    PickRune("fervor");
    PickBuilders(R"({"builder": {"type": "CommonBulletBuilder", "enter": [
        {"type": "HeroAttacker", "wandPower": 1, "elemental": "ice"}]}})");
    // The buff joins the sum of increases and does not multiply it. With an attack of 100, an
    // increase of 1.1 and a buff of 0.3, the hit is 110 + 30 = 140, not 143.
    const float plain = GetPlainHit(), lent = Battle().GetAttack().GetHigh() * RankOf("fervor");
    // The amulet is reported as used twice, yet the first hit below gains the buff's value only
    // once.
    for (int i = 0; i < 2; ++i) hero->GetHeroFight()->GetAmuletUseNotify()->Broadcast(hero, nullptr);
    Shoot();
    // Outlasts the buff, so the second shot shows the hit without it.
    Driver::Play(3, 30);
    Shoot();

    ASSERT_EQ(hits.size(), 4u);
    EXPECT_NEAR(hits[0].result, plain + lent, 1e-3);
    EXPECT_NEAR(hits[1].result, plain, 1e-3) << "it has an element";
    EXPECT_NEAR(hits[2].result, plain, 1e-3) << "the buff is over";
}

TEST_F(HitTest, AnOverriderBuildsTheHitsOfItsTicksAndTheFirstOneWins) {
    EnterRoom();
    AddEnemy({3, 0});
    TakeLuckAway();
    PickBuilders(R"({"builder": {"type": "CommonBulletBuilder", "emit": [{
        "type": "CommonBulletBarrel", "bulletClass": "ammo/hero/spark.json",
        "worldMuzzle": {"type": "CreatorBarrelMuzzle"},
        "machine": {"type": "MachineTicker", "period": 0.05, "tickMax": 3},
        "ammoTicker": {"type": "AmmoTicker", "duration": 1}, "movement": {"emitSpeed": 10}, "penetrate": {"count": 1},
        "builders": [{"type": "CommonBulletBuilder", "enter": [{
            "type": "HeroAttacker", "attack": 1, "elemental": "ice", "overriders": [
                {"type": "HeroFrameDamageOverrider", "attack": 50, "elemental": "ice"},
                {"type": "HeroFrameDamageOverrider", "attack": 10, "elemental": "ice", "frame": {"frames": [1]}},
                {"type": "HeroFrameDamageOverrider", "attack": 20, "elemental": "ice", "frame": {"frames": [1, 2]}}]
        }]}]}]}})");
    Shoot();
    Driver::Play(0.5f, 30);
    const float increase = GetIncrease();
    // Frames count from zero. Tick 0 matches no overrider and keeps the attack of 1, since the one
    // without frames does not apply. Tick 1 matches the last two, and the earlier gives 10. Tick 2
    // matches only the last, with 20.
    EXPECT_EQ(ResultsOf(EElemental::Ice), std::vector({increase, 10 * increase, 20 * increase}));
}

TEST_F(HitTest, PowersCountTheTargetsBeforeAndTheLevelsOfADebuff) {
    EnterRoom();
    const EnemyBranch* first = AddEnemy({3, 0});
    const EnemyBranch* second = AddEnemy({4, 2});
    TakeLuckAway();
    PickRune("ricochet");
    PickBuilders(R"({"builder": {"type": "CommonBulletBuilder", "enter": ["wands/parts.json#Shock", {
        "type": "HeroAttacker", "attack": 10, "elemental": "ice", "affixes": [
            {"source": {"type": "BulletPenetrateAttackPower", "power": 0.5}},
            {"source": {"type": "TargetBuffStackAttackPower", "power": 2, "buffClasses": ["ammo/buffs/shock.json"]}}]
    }]}})");
    Shoot();
    Shoot();
    // Two shots reach two targets each, and each target takes the wand's hit and the ice hit.
    ASSERT_EQ(hits.size(), 8u);
    EXPECT_EQ(hits[0].target, first);
    EXPECT_EQ(hits[2].target, second);
    const float unit = 10 * GetIncrease();
    // The powers are added to 1 and not multiplied. The second target has one target before it, so
    // it takes 1 + 0.5. The shock of a shot does not yet count for its own ice hit, so only the
    // second shot gains 2 more, giving 3 and 3.5.
    EXPECT_EQ(ResultsOf(EElemental::Ice), std::vector({unit, 1.5f * unit, 3 * unit, 3.5f * unit}));
}

TEST_F(HitTest, ADeathWithADebuffBurstsAndOneWithoutDoesNot) {
    EnterRoom();
    TakeLuckAway();
    PickRune("pyre");
    // Stands next to the victims to take the burst, which would otherwise have nobody left to hit.
    const EnemyBranch* neighbour = AddEnemy({4, 0});
    for (const bool isPoisoned : {false, true}) {
        EnemyBranch* victim = AddEnemy({3, 0});
        // The first victim dies without a debuff. The second is poisoned by a full shot before its
        // health is lowered, so that it carries the debuff when it dies.
        if (isPoisoned) {
            PickRune("poison");
            Shoot();
        }
        victim->GetEnemyState()->AddHealth(1 - victim->GetEnemyState()->GetHealth());
        Shoot();
        // The hits are not cleared between the rounds, so the 1 also confirms that the first death
        // added none.
        EXPECT_EQ(ResultsOf(EElemental::Fire).size(), isPoisoned ? 1u : 0u);
    }
    EXPECT_GE(WoundOf(neighbour), GetPlainHit() * RankOf("pyre"));
}

TEST_F(HitTest, ABrandThrowsSparksByItsLevelAndGoesOutWithTheBurn) {
    EnterRoom();
    const EnemyBranch* branded = AddEnemy({3, 0});
    // Stands away from the line of fire, so the hits it takes are the sparks.
    const EnemyBranch* other = AddEnemy({3.5f, 2.5f});
    TakeLuckAway();
    PickRune("brand");
    PickBuilders(R"({"builder": {"type": "CommonBulletBuilder", "enter": ["wands/parts.json#Burn"]}})");
    for (int shot = 0; shot < 4; ++shot) Shoot();

    // The first shot finds no burn. The second one brands the target, and the next two add stacks to the brand.
    ASSERT_EQ(branded->GetBuffBoard()->GetDebuffs().size(), 2u);
    float spark = 0;
    for (const Hit& hit : hits)
        if (hit.target == other) spark = hit.result;
    // The loop above keeps the last spark, thrown at the highest level. The two added stacks raise
    // it from 0.4 by the rune's value each: with 0.3 it is 0.4 + 2 * 0.3 = 1 plain hit.
    EXPECT_NEAR(spark, GetPlainHit() * (0.4f + 2 * RankOf("brand")), 1e-2);

    branded->GetBuffBoard()
        ->FindBuff(Assets::Load<BuffAmmoChunk>("ammo/buffs/burn.json"))
        ->GetCommonBuff()
        ->GetLeaf()
        ->Stop(nullptr);
    // Only the burn was stopped, so an empty list shows that the brand went with it.
    EXPECT_TRUE(branded->GetBuffBoard()->GetDebuffs().empty());
}

TEST_F(HitTest, TheSealsOfFireAndPoisonAddAFifthOrMoreToALongFight) {
    for (const char* seal : {"fire", "poison"}) {
        SCOPED_TRACE(seal);
        // Starts over, so that the first seal does not add to the damage of the second.
        Restart();
        EnterRoom();
        const EnemyBranch* enemy = AddEnemy({3, 0});
        TakeLuckAway();
        PickRune(seal);
        Driver::Hold("Fire0");
        // Gives the seal's debuff time to build up. The hits and wounds of this phase are left out
        // of the measurement.
        Driver::Play(4, 15);
        hits.clear();
        const float before = WoundOf(enemy);
        Driver::Play(3, 15);
        float direct = 0;
        for (const float result : ResultsOf(EElemental::None)) direct += result;
        // The wound holds the direct hits and the seal's share together. For direct hits of 100 it
        // must lie between 120 and 170, so the seal adds at least a fifth but does not outdo the
        // wand.
        EXPECT_GT(WoundOf(enemy) - before, 1.2f * direct);
        EXPECT_LT(WoundOf(enemy) - before, 1.7f * direct);
    }
}

TEST_F(HitTest, OfTwoBrandsEachGoesOutWithItsOwnBurn) {
    EnterRoom();
    EnemyBranch* first = AddEnemy({3, 0});
    EnemyBranch* second = AddEnemy({3.5f, 3.5f});
    TakeLuckAway();
    PickRune("brand");
    PickBuilders(R"({"builder": {"type": "CommonBulletBuilder", "enter": ["wands/parts.json#Burn"]}})");
    for (int shot = 0; shot < 4; ++shot) Shoot();
    // Kept before the first move overwrites it. The swap brings the second enemy into the line of
    // fire, while the first keeps its burn and brand.
    const Vec3 near = first->GetNode().GetPosition();
    first->GetNode().SetPosition(second->GetNode().GetPosition());
    second->GetNode().SetPosition(near);
    Driver::Step(3);
    // One shot sets the burn and the next one the brand, as with the first enemy.
    for (int shot = 0; shot < 2; ++shot) Shoot();
    ASSERT_EQ(first->GetBuffBoard()->GetDebuffs().size(), 2u);
    ASSERT_EQ(second->GetBuffBoard()->GetDebuffs().size(), 2u);

    first->GetBuffBoard()
        ->FindBuff(Assets::Load<BuffAmmoChunk>("ammo/buffs/burn.json"))
        ->GetCommonBuff()
        ->Stop(nullptr);
    EXPECT_TRUE(first->GetBuffBoard()->GetDebuffs().empty());
    // The second enemy keeps both debuffs, so a brand is tied to the burn on its own bearer and
    // not to burns in general.
    EXPECT_EQ(second->GetBuffBoard()->GetDebuffs().size(), 2u);
}

TEST_F(HitTest, AResumedRunHasTheRanksOfItsPiecesAgain) {
    // Sets up the enemy and the forced attributes itself, because both are gone after a restart
    // and the two strikes must happen under the same conditions. Returns the first fire hit, or 0
    // if there was none.
    auto strike = [&] {
        AddEnemy({3, 0});
        TakeLuckAway();
        Force("proficient", 200); // now lightning always strikes
        // Drops the earlier hits, so that the front of the list belongs to this strike.
        hits.clear();
        Shoot();
        Driver::Hold("Fire1");
        Driver::Play(1, 30);
        Driver::Release("Fire1");
        EXPECT_FALSE(ResultsOf(EElemental::Electric).empty());
        const std::vector<float> fan = ResultsOf(EElemental::Fire);
        return fan.empty() ? 0 : fan.front();
    };
    EnterRoom();
    for (const char* rune : {"thunder", "weight", "weight"}) {
        HeroInventoryLeaf::Get()->Record(Offer(std::string("cards/runes/card_") + rune + ".json")->cardItem);
        PickRune(rune);
    }
    // The cards and the state of the dungeon are stored by separate calls, and the resumed run
    // needs both.
    CardDirectorLeaf::Get()->SerializeArchive(nullptr);
    DungeonGameStateLeaf::Get()->SaveArchive(nullptr);
    const float before = strike();
    // Without this, two strikes that found no fire hit would return 0 and 0 and still count as
    // equal.
    EXPECT_GT(before, Battle().GetAttack().GetHigh() * RankOf("weight"));

    Restart();
    EnterRoom();
    EXPECT_FLOAT_EQ(strike(), before);
}

TEST_F(HitTest, EveryRuneTellsItsNumbersAtEveryRankAndAllFightTogether) {
    EnterRoom();
    const std::vector<std::string> runes = ListRunes();
    // An empty or shortened list would let the loop below pass without testing much.
    ASSERT_GE(runes.size(), 18u);
    for (const std::string& file : runes) {
        std::string before;
        // Takes the same rune again and again, one rank per round, until no rank is left, so the
        // fight at the end has each rune at its last rank.
        for (bool hasRank = true; hasRank;) {
            const Ref<FGeneratedCardContent> offer = Offer(file);
            // Must come before the pick, which would already change the rank that the offer
            // describes.
            const std::string offered = Describe(offer->cardItem, true);
            CardDirectorLeaf::Get()->ExecutePickCard(offer, nullptr);
            const std::string owned = Describe(offer->cardItem, false);
            // These are a format that is not known, placeholders left unfilled, and colored
            // numbers that came out as zero.
            for (const char* flaw : {"<null>", "{", "[", ">0%<", ">0<"})
                EXPECT_EQ((offered + owned).find(flaw), std::string::npos) << file << ": " << offered << owned;
            // The exchange returns the text of the rank before and stores the new one, so a rank
            // that changes nothing in the text fails here.
            EXPECT_NE(owned, std::exchange(before, owned)) << file;
            hasRank = offer->cardItem->GetCard()->HasNextRank();
            // Without the piece, the ranks would silently go to the wand.
            const auto* modifier = Cast<AdvanceModifierLeaf>(offer->cardItem->GetCard()->GetRune());
            const bool ranksAreForTheWand = file.ends_with("card_split.json");
            if (!modifier || !modifier->GetDefine()->piece || ranksAreForTheWand) continue;
            EXPECT_TRUE(SkillAddressLibrary::GetPort(modifier->GetDefine()->pieceAttachment)) << file;
        }
    }

    for (float y : {-1.0f, 0.0f, 1.0f}) AddEnemy({3, y}, y == 0 ? 3 : 5000);
    // The two buttons fire different attacks, and some runes show their element with only one of
    // them.
    for (const char* button : {"Fire0", "Fire1"}) {
        Driver::Hold(button);
        Driver::Play(3, 30);
        Driver::Release(button);
    }
    using enum EElemental;
    for (EElemental element : {None, Fire, Poison, Earth, Electric, Ice, Solar, Voidance})
        EXPECT_FALSE(ResultsOf(element).empty()) << "no hit of element " << static_cast<int>(element);
}

} // namespace Zorvan::Game
