/*
 * Drives the real game through fights, death and rebirth, and checks bullets, tick effects and
 * camera looks beside them. Fight tests enter a room through its gate and mostly restart it with
 * cheap dummies, so that spawn times and kill bonuses become exact numbers. From there they
 * advance simulated time and read the spawn area, the battle flag and the time scale. They share
 * the running game and its loaded assets, so settings have to be written before the generator or
 * effect that reads them is started.
 */
#include "earlier/bullets/Bullet.h"
#include "earlier/dungeon/DungeonTest.h"
#include "earlier/dungeon/EnemySummoner.h"
#include "earlier/dungeon/RoomEnemyTable.h"
#include "earlier/effects/CameraLookEffectPlayer.h"
#include "earlier/effects/TickEffectPlayer.h"
#include "earlier/player/PlayerInventory.h"
#include "earlier/screens/battle/DefeatPanel.h"
#include "engine/scene/Time.h"

namespace Zorvan::Game::Earlier {

namespace {

class BattleTest : public DungeonTest {
protected:
    // The fight room stands between an entrance and a mid-boss room. PassGate leaves the entrance
    // and returns once the camera follows the hero, so the fight is already under way when this
    // returns.
    static void BeginFight(RoomType type = RoomType::normal) {
        Begin({{RoomType::enter, {}}, {type, {{PickupGroup::major, 100}}}, {RoomType::midBoss, {}}});
        PassGate();
    }
    /// Begins the fight anew, with an endless supply of dummies that each take 10 of the room and pay 10.
    static void RestartWithDummies() {
        // Both tables get the same single entry. Its count of 0 marks a filler, which is what
        // keeps the supply from running out.
        for (const char* table : {"shallow", "deep"}) {
            auto& asset = Load<RoomEnemyTable>(Concat("stages/enemies.json#", table));
            for (RoomEnemyGroup* group : Authored<std::vector<Ptr<RoomEnemyGroup>>>(asset, "_enemyGroups"))
                group->enemies = {{&Load<Enemy>("monsters/dummy.json"), 0}};
        }
        EnemyGenerator& generator = *GetBattle().enemyGenerator;
        // The speeds are spawns per second: 5 gives one every 0.2 s, 0.5 one every 2 s. At 10 a
        // dummy, the low supply of 30 is reached with three in the room and the maximum of 50 with
        // five.
        Authored<float>(*generator.summoner, "_highSpawnSpeed") = 5;
        Authored<float>(*generator.summoner, "_lowSpawnSpeed") = 0.5f;
        GetArea().lowLivingSupply = 30;
        GetArea().maxLivingSupply = 50;
        GetArea().clearBonus = 30;
        // The enemies of the first start have to go before the new one, or they would count
        // towards the supply and the tests' head counts.
        generator.KillAll();
        generator.StartGenerate();
    }
};

TEST_F(BattleTest, TheSummonerSlowsDownInAFullRoomAndTheKillBonusEndsTheFight) {
    BeginFight();
    RestartWithDummies();
    // Three come 0.2 s apart after half a second, and the fourth after them. Then it takes 2 s, and five fill the room.
    float now = 0;
    for (const auto& [time, count] :
         {std::pair{0.4f, 0u}, {0.65f, 1u}, {1.6f, 4u}, {3.0f, 4u}, {3.8f, 5u}, {8.0f, 5u}}) {
        // The table holds absolute times, so each pass plays only the difference and stores the
        // new time: 0.4, then 0.25, then 0.95 s.
        Play(time - std::exchange(now, time));
        EXPECT_EQ(GetArea().enemyList.size(), count) << "after " << time << " s";
    }

    // With spawning paused, the two kills leave 5 - 2 = 3 enemies and a bonus of 20, short of the
    // 30 that clears the room. The third kill reaches 30 and ends the fight with two dummies still
    // standing.
    GetBattle().enemyGenerator->PauseGenerate();
    for (int kill = 0; kill < 2; ++kill) Slay(*GetArea().enemyList.front());
    Play(3);
    EXPECT_EQ(GetArea().enemyList.size(), 3u);
    EXPECT_EQ(GetArea().killBonus, 20);
    EXPECT_TRUE(GetBattle().isBattling);

    Slay(*GetArea().enemyList.front());
    Play(4);
    EXPECT_FALSE(GetBattle().isBattling);
    EXPECT_EQ(GetArea().killBonus, 30);
    EXPECT_EQ(GetRoom().chests.size(), 1u);
    // Searching the room's nodes, not just the enemy list, shows that the two survivors were
    // removed as well.
    EXPECT_TRUE(GetRoom().GetNode().GetAllBelow<Enemy>().empty());
    EXPECT_FALSE(GetHero().controller->waiting);
}

TEST_F(BattleTest, EnemiesThatAreStillRisingGoWithTheFight) {
    BeginFight();
    RestartWithDummies();
    // The first dummy comes after about half a second, so at 0.9 s at least one is listed but has
    // hardly begun to rise.
    Play(0.9f);
    ASSERT_FALSE(GetArea().enemyList.empty());
    GetRooms().KillStage();
    Play(5);
    EXPECT_TRUE(GetRoom().GetNode().GetAllBelow<Enemy>().empty());
}

TEST_F(BattleTest, AnEnemyWithoutAMonstersBodyIsReportedAndTheFightGoesOn) {
    BeginFight();
    RestartWithDummies();
    GetArea().AddEnemy(Node::Make("Husk").Add<Enemy>());
    EXPECT_NE(TakeErrors().find("Husk"), std::string::npos);
    // The husk has no proxy skill at all, while the shade has a plain one that is not a monster's.
    // Both have to be reported by name.
    Node& shade = Node::Make("Shade");
    shade.Add<ProxySkill>();
    GetArea().AddEnemy(shade.Add<Enemy>());
    EXPECT_NE(TakeErrors().find("Shade"), std::string::npos);
    // Dummies must still arrive after the two rejected enemies, which shows that the errors did
    // not stop the summoner.
    Play(2);
    EXPECT_FALSE(GetArea().enemyList.empty());
    GetRooms().KillStage();
    Play(5);
    EXPECT_FALSE(GetBattle().isBattling);
}

TEST_F(BattleTest, ABatchIsToppedUpByItsLastFillerAndHoldsNothingEmpty) {
    StartGame();
    Enemy *goblin = &Load<Enemy>("monsters/goblin.json"), *rat = &Load<Enemy>("monsters/rat.json");
    struct Case {
        std::vector<EnemyGenerateStock> stocks;
        int goblins, rats;
    };
    // The batch size is 5. A count of 0 marks a filler, and the last one wins: two goblins leave 5
    // - 2 = 3 places for rats. Fixed counts are not cut, so seven goblins stay seven and leave no
    // room for rats. A null enemy is dropped, and without a filler the batch stays short at two.
    for (const auto& [stocks, goblins, rats] :
         {Case{{{goblin, 0}, {goblin, 2}, {rat, 0}}, 2, 3}, Case{{{goblin, 7}, {rat, 0}}, 7, 0},
          Case{{{goblin, 2}, {nullptr, 1}}, 2, 0}}) {
        const std::vector<Ptr<Enemy>> batch = BuildEnemyBatch(stocks, 5);
        EXPECT_EQ(std::ssize(batch), goblins + rats);
        EXPECT_EQ(std::count(batch.begin(), batch.end(), rat), rats);
    }
}

TEST_F(BattleTest, TwoBossesEndTheirFightOnce) {
    BeginFight(RoomType::midBoss);
    // The room brings a boss of its own, and this call adds the second.
    GetBattle().enemyGenerator->SpawnBoss();
    int ends = 0;
    // The event fires with true as well as false, so only the false ones are added up as ends.
    GetBattle().onBuffSetBattle.AddListener([&](bool isBattling) { ends += !isBattling; });
    PlayUntil("both bosses", [] { return GetArea().GetLivingEnemies().size() == 2; });
    // One boss is slain by hand. The 12 s leave time for a second end to be reported, if the other
    // boss caused one.
    Slay(*GetArea().enemyList.front());
    Play(12);
    EXPECT_EQ(ends, 1);
}

TEST_F(BattleTest, TheHerosDeathFreezesTheGameAndARebirthGoesOnWithTheFight) {
    BeginFight();
    RestartWithDummies();
    // Room for about a hundred dummies keeps the summoner at its fast rate, so a full room can't
    // be the reason when the head count stands still after the defeat.
    GetArea().maxLivingSupply = GetArea().lowLivingSupply = 1000;
    Slay(GetHero());
    PlayUntil("the freeze", [] { return Time::GetScale() == 0; });
    // A menu that opens and closes meanwhile does not end it.
    GameSystem::Get()->Pause(this);
    GameSystem::Get()->Resume(this);
    Play(0.3f);
    EXPECT_EQ(Time::GetScale(), 0);

    PlayUntil("the defeat", [] { return !GetBattle().isBattling; });
    EXPECT_EQ(Time::GetScale(), 1);
    // The count must hold for a second after the defeat and grow within a second of the rebirth,
    // so spawning has to stop and then resume.
    const std::size_t count = GetArea().enemyList.size();
    Play(1);
    EXPECT_EQ(GetArea().enemyList.size(), count);

    GetHero().PlayRebornEffect();
    PlayUntil("the rebirth", [] { return GetHero().alive; });
    Play(1);
    EXPECT_TRUE(GetBattle().isBattling);
    EXPECT_GT(GetArea().enemyList.size(), count);
    EXPECT_GT(GetHero().proxySkill->health.value, 0);
    EXPECT_FALSE(GetBattle().cameraMovement->IsFreeMode());
}

TEST_F(BattleTest, AHeroWhoFellAsHisRoomWasWonIsRebornInPeace) {
    BeginFight();
    PlayerInventory::GetMain()->AddFate(1000);
    Slay(GetHero());
    // No frame passes between the death and the clearing of the stage, so the defeat is handled in
    // a room that is already won.
    GetBattle().enemyGenerator->StageClear();
    PlayUntil("the defeat", [] { return Scenes::Find<DefeatPanel>(); });
    Scenes::Find<DefeatPanel>()->Reborn();
    PlayUntil("the rebirth", [] { return GetHero().alive; });
    Play(1);
    EXPECT_FALSE(GetBattle().isBattling);
    EXPECT_FALSE(GetHero().GetProxy()->IsBattle());
    // Opening the chest and taking its item shows that the reborn hero can act and the room's
    // reward is still there.
    Use(*GetRoom().chests.front());
    TakeOffer();
}

TEST_F(BattleTest, ShotsEndAtTheWallsOfAPlan) {
    Begin();
    // The hero arrives aiming north, where the wall stands at 6.5.
    GetHero().GetNode().SetPosition(Vec3(0.5f, 4.5f, 0));
    Driver::Hold("Fire0");
    float farthest = 0;
    // The farthest point over 60 frames is kept because a shot is gone once it has hit. It must
    // pass 5.8, to prove that shots fly at all, and stay below 7, just behind the wall.
    for (int frame = 0; frame < 60; ++frame) {
        Driver::Step();
        for (const Bullet* shot : Scenes::FindAll<Bullet>())
            farthest = std::max(farthest, shot->GetNode().GetPosition().y);
    }
    EXPECT_GT(farthest, 5.8f);
    EXPECT_LT(farthest, 7);
}

TEST_F(BattleTest, ATickingEffectEndsOnceWithItsDurationOrWhenItIsStopped) {
    ReachTitle();
    auto& effect = Node::Make("Ticks").Add<TickEffectPlayer>();
    int ends = 0;
    effect.onTickEnd.AddListener([&] { ++ends; });
    Authored<float>(effect, "_tickSpan") = 0.5f;
    Authored<float>(effect, "_duration") = 2;
    effect.Play();
    Play(1.5f);
    // Playing again at 1.5 s must not restart the count: the end is due at 2 s and 2.2 s have
    // passed, whereas a restart would put it off to 3.5 s.
    effect.Play();
    Play(0.7f);
    EXPECT_EQ(ends, 1);

    // A duration of 0 means no end of its own, so five seconds add nothing and only Stop brings
    // the second end.
    Authored<float>(effect, "_duration") = 0;
    effect.Play();
    Play(5);
    EXPECT_EQ(ends, 1);
    effect.Stop();
    Driver::Step();
    EXPECT_EQ(ends, 2);

    // A node that was switched off in the middle ticks again.
    effect.Play();
    for (const bool isActive : {false, true}) effect.GetNode().SetActive(isActive);
    effect.Play();
    effect.Stop();
    Driver::Step();
    EXPECT_EQ(ends, 3);
}

TEST_F(BattleTest, ALookReportsBothItsEndsOnceWhateverItsDuration) {
    Begin();
    // The durations cover no time at all, one that falls exactly on the fourth step, and one
    // between the fourth step (0.25) and the fifth (0.3125). Eight steps make 0.5 s, longer than
    // each of them.
    for (const float duration : {0.0f, 0.25f, 0.3f}) {
        auto& look = Node::Make("Look").Add<CameraLookEffectPlayer>();
        std::string events;
        look.onLookIn.AddListener([&] { events += "in "; });
        look.onLookOut.AddListener([&] { events += "out"; });
        look.duration = duration;
        look.Init();
        // Sixteenths of a second add up to 0.25 exactly.
        look.Play();
        Driver::Step(8, 1.0f / 16);
        // The look is over by now, yet the camera stays free until Stop sends it back.
        EXPECT_TRUE(GetBattle().cameraMovement->IsFreeMode());
        look.Stop();
        Driver::Step(8, 1.0f / 16);
        EXPECT_EQ(events, "in out") << duration;
        EXPECT_FALSE(GetBattle().cameraMovement->IsFreeMode());
    }
}

} // namespace

} // namespace Zorvan::Game::Earlier
