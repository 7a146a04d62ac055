/*
 * Plays monsters from their first sight of the hero to their death, and checks what their
 * controllers do on the way. Most scenes set a sensor or deliver a hit by hand, then let the game
 * run until the controller reports the expected state. LongFightTest plays whole minutes instead,
 * and compares their records to show that a seed repeats them. A last test, built just under the
 * address sanitizer, counts allocations while stats are read and a goblin walks.
 */
#include "AllocationCount.h"
#include "earlier/FightTest.h"
#include "earlier/damage/Attacker.h"
#include "earlier/monsters/MonsterAIControllers.h"
#include "earlier/monsters/Servant.h"
#include "earlier/stats/CharacterPropertyHandler.h"

namespace Zorvan::Game::Earlier {

class WarriorTest : public FightTest {
protected:
    /// Returns a plain hit of the hero's bolt.
    Ref<Damage> MakeHit(int value) {
        // The bolt is given once and kept, so that several hits in one test share the same
        // attacker.
        if (!bolt) bolt = &Give("items/spells/bolt");
        Ref<Damage> damage = MakeRef<Damage>();
        damage->SetCreater(bolt->GetAttacker());
        damage->baseValue = value;
        return damage;
    }
    static void WaitForState(const Enemy& enemy, AIState state) {
        PlayUntil("another state", [&] { return enemy.controller->GetState() == state; });
    }

private:
    Ptr<Item> bolt;
};

TEST_F(WarriorTest, ItGoesFromFirstSightToLosingTrack) {
    Enemy& goblin = Spawn("monsters/goblin", {-5, 0});
    Play(1);
    EXPECT_EQ(GetPlace(goblin), Vec2(-5, 0)) << "it rests until it is let loose";

    // The goblin stands 5 units off and sees only 2, so letting it loose must end in wandering.
    // With the range raised to 20, the same goblin must give chase.
    goblin.GetProxy()->sensor = {.sightRange = 2, .sightAngle = 400};
    goblin.StartControl();
    Play(1);
    EXPECT_EQ(goblin.controller->GetState(), AIState::wander);

    goblin.GetProxy()->sensor.sightRange = 20;
    WaitForState(goblin, AIState::chase);
    WaitForState(goblin, AIState::attack);
    // The length of its place is its distance from the hero only while he stands at the origin, so
    // this comes before he is moved.
    EXPECT_NEAR(Length(GetPlace(goblin)), 1.35f, 0.06f);
    PlayUntil("its thrust", [&] { return GetLoss(*hero) > 0; });
    EXPECT_GE(GetLoss(*hero), 55);
    EXPECT_LE(GetLoss(*hero), 70);

    Place(*hero, {7, 4});
    WaitForState(goblin, AIState::chase);
    goblin.GetProxy()->sensor.sightRange = 0.1f;
    WaitForState(goblin, AIState::wander);
    EXPECT_FALSE(goblin.currentSkill);
}

TEST_F(WarriorTest, AHitFromNowhereMakesItSeekTheAttacker) {
    Enemy& goblin = SpawnFighting("monsters/goblin", {5, 3});
    // Blind as it is, the goblin can learn of the hero through the hit alone.
    goblin.GetProxy()->sensor.sightRange = 0;
    goblin.proxySkill->Receive(*MakeHit(1));
    EXPECT_EQ(goblin.controller->GetState(), AIState::seek);
    Place(*hero, {-7, -4});
    WaitForState(goblin, AIState::wander);
    // It has gone to where the hero stood when he hit, and not to (-7, -4), where he went
    // afterwards.
    EXPECT_LT(Length(GetPlace(goblin)), 0.1f);
}

TEST_F(WarriorTest, TheArcherBacksOffAndTheAdeptKeepsThreeRats) {
    const Enemy& archer = SpawnFighting("monsters/archer", {1, 0});
    Play(6);
    EXPECT_GT(Length(GetPlace(archer)), 2.9f);
    EXPECT_GT(GetLoss(*hero), 0);

    Begin();
    GetBody().StopBattle();
    SpawnFighting("monsters/adept", {5, 0});
    Play(20);
    // The adept counts as one enemy, and its rats must have stopped at three.
    EXPECT_EQ(Scenes::FindAll<Enemy>().size(), 1u + 3u);
}

TEST_F(WarriorTest, ASummonersMindInAServantIsAnErrorAndNoCrash) {
    Node& node = Node::Make("Bat", room);
    node.Add<SummonerAIController>();
    node.Add<ServantProxySkill>();
    Servant& bat = node.Add<Servant>();
    bat.Init();
    EXPECT_THROW(bat.Born(), MissingObject);
}

TEST_F(WarriorTest, AFastWalkerArrivesInSpiteOfLongFrames) {
    frameRate = 30;
    Enemy& goblin = Spawn("monsters/goblin", {-6, 3});
    goblin.proxySkill->SetMoveSpeed(8); // A step of 0.267, which would miss this goal by 0.133 on either side.
    int arrivals = 0;
    // The way is 4.4 long: 16 steps of 0.267 end 0.133 short of the goal, and 17 end 0.133 beyond
    // it. A check of the distance after each step could thus miss the goal and let the goblin
    // swing about it for ever.
    goblin.controller->MoveToThen({-1.6f, 3, 0}, true, [&] { ++arrivals; });
    Play(1);
    EXPECT_EQ(arrivals, 1);
    EXPECT_FALSE(goblin.controller->moving);
}

TEST_F(WarriorTest, AChaseChoosesNoNewWayDuringAPause) {
    Enemy& goblin = SpawnFighting("monsters/goblin", {-6, 0});
    goblin.SetAimTarget(hero->proxySkill);
    Driver::Step();
    ASSERT_EQ(goblin.controller->GetState(), AIState::chase);
    Time::SetScale(0);
    // A hundred frames pass here but no game time, so a wait that counted frames would run out and
    // set the goblin moving.
    Driver::Step(100);
    Time::SetScale(1);
    EXPECT_FALSE(goblin.controller->moving);
}

TEST_F(WarriorTest, OneKillIsPaidOnce) {
    // A Ptr and not a reference, because the goblin is gone at the end and the last line asks for
    // just that.
    const Ptr<Enemy> goblin = &Spawn("monsters/goblin", {2, 0});
    goblin->GetProxy()->deadStone = 7;
    int deaths = 0;
    goblin->proxySkill->onDead.AddListener([&](Damage*) { ++deaths; });
    // The second and third blows hit a corpse, 0.15 and 0.3 seconds after the first. Paying for
    // each would give 21 stones instead of 7.
    for (int blow = 0; blow < 3; ++blow) {
        const Ref<Damage> hit = MakeHit(1000);
        hit->attackDead = true;
        goblin->proxySkill->Receive(*hit);
        Play(0.15f);
    }
    EXPECT_EQ(deaths, 1);
    EXPECT_EQ(hero->inventory->stone.value, 7);
    EXPECT_GT(GetPlace(*goblin).x, 3.9f) << "its corpse flies away from the hero";
    Play(1);
    EXPECT_FALSE(goblin);
}

TEST_F(WarriorTest, AMonsterWhoseDeathIsUndoneFightsOn) {
    const Ptr<Enemy> goblin = &SpawnFighting("monsters/goblin", {-3, 0});
    // The death is undone while it is being announced, so whatever follows the announcement must
    // look at alive again before it pays out or removes the goblin.
    goblin->proxySkill->onDead.AddListener([&](Damage*) {
        goblin->alive = true;
        goblin->proxySkill->SetHealth(5);
    });
    goblin->proxySkill->Receive(*MakeHit(1000));
    PlayUntil("its thrust", [&] { return GetLoss(*hero) > 0; });
    ASSERT_TRUE(goblin);
    EXPECT_EQ(hero->inventory->stone.value, 0);
}

/// The hero circles and fires all that he has at monsters that are replaced as they fall.
class LongFightTest : public FightTest {
protected:
    /// Returns a record of what has happened in each second.
    std::string FightForAMinute(int seed) {
        Begin(seed);
        for (const char* spell : {"bolt", "combo", "fire_pool"}) Give(std::string("items/spells/") + spell);
        const std::array kinds = {"goblin", "archer", "troll", "adept", "rat"};
        std::array<Ptr<Enemy>, kinds.size()> enemies;
        std::string record;
        // The test plays two fights for each rate, and totals carried over from the first would
        // make the second record differ.
        spawned = suffered = 0;
        for (int second = 0; second < 60; ++second) {
            for (std::size_t i = 0; i < kinds.size(); ++i) {
                // A slot is empty at the start and again once its monster has been destroyed, so
                // at most one of each kind from here is about.
                if (enemies[i]) continue;
                enemies[i] = &SpawnFighting(std::string("monsters/") + kinds[i], {3.0f * i - 6, i % 2 ? 3.5f : -3.5f});
                ++spawned;
            }
            Driver::MoveStick({std::cos(second * 2.0f), std::sin(second * 2.0f)});
            // In ten seconds this gives one MagicSpell at 9, two SubSpells at 3 and 8, and seven
            // MainSpells.
            Fire(second % 10 == 9 ? MagicSpell : second % 5 == 3 ? SubSpell : MainSpell, 1);
            suffered += GetLoss(*hero);
            record += Concat(spawned, " ", suffered, " ", hero->inventory->stone.value, " ", GetPlace(*hero).x, "\n");
            // The loss is read before this refill, which keeps the hero going and lets the next
            // second count its own loss.
            GetBody().FillProperties();
        }
        // The stick would otherwise stay tilted into whatever is played next.
        Driver::MoveStick({0, 0});
        return record;
    }
    // Both keep the totals of the latest fight, so that the test can tell that something really
    // happened in it.
    int spawned = 0, suffered = 0;
};

TEST_F(LongFightTest, ItRepeatsWithItsSeedAndLeavesNothingBehind) {
    for (const int rate : {30, 60, 144}) {
        SCOPED_TRACE(rate);
        frameRate = rate;
        const std::string first = FightForAMinute(7);
        EXPECT_GT(spawned, 15);
        EXPECT_GT(suffered, 0);
        // The comparison is between two fights at the same rate; records of different rates are
        // not compared.
        EXPECT_EQ(FightForAMinute(7), first);

        // Summoned rats are nobody's children here; in a dungeon they belong to the room.
        for (const Enemy* rat : Scenes::FindAll<Enemy>()) rat->GetNode().Destroy();
        room->Destroy();
        Play(8);
        // Gathering the names, and not just a count, lets a failure tell what was left behind.
        std::string left;
        for (const Node* root = Scenes::GetActive().GetFirstRoot(); root; root = root->GetNextSibling())
            if (root != camera.Get()) left += root->name + " ";
        EXPECT_EQ(left, "");
    }
}

#if defined(__SANITIZE_ADDRESS__)

TEST_F(WarriorTest, NeitherReadingAStatNorWalkingAllocates) {
    // Each call returns the allocations since the one before and starts again from zero, so this
    // one drops those of the setup.
    TakeAllocations();
    Enemy& goblin = SpawnFighting("monsters/goblin", {-7, 0});
    goblin.SetAimTarget(hero->proxySkill);
    HeroPropertyHandler& stats = *GetBody().GetHeroPropertyHandler();
    // The sum is put together before the counting that matters, as only reading it has to do
    // without allocations. The properties added afterwards must still reach it.
    const Ref<PropertyNode> damage = (stats.weaponMain + stats.arcane) * stats.attackScale;
    for (const PropertyOp operation : {PropertyOp::add, PropertyOp::scale, PropertyOp::scaleAdd, PropertyOp::highAdd})
        stats.weaponMain->AddProperty(*MakeRef<IntProperty>(120, operation));
    AddWall({-4, 0.5f}, {0.5f, 1});
    Play(0.5f);
    ASSERT_GT(TakeAllocations(), 0) << "the hook counts";

    const float sum = damage->GetFloat() + stats.GetItem("criticalRate")->GetFloat() + GetBody().GetMoveSpeed();
    EXPECT_EQ(TakeAllocations(), 0) << "reading";
    EXPECT_GT(sum, 120);

    // Long enough to choose several new ways and to meet the wall.
    const Vec2 start = GetPlace(goblin);
    TakeAllocations();
    // The two handlers are called directly, so that nothing but the goblin's own work falls into
    // the count.
    for (int frame = 0; frame < 90; ++frame) {
        goblin.controller->OnFrame();
        goblin.OnFrame();
    }
    EXPECT_EQ(TakeAllocations(), 0) << "walking";
    EXPECT_GT(Length(GetPlace(goblin) - start), 1);
}

#endif

} // namespace Zorvan::Game::Earlier
