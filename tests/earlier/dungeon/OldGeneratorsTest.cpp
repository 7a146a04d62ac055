/*
 * Exercises the older enemy and room generators inside a dungeon started by the current ones. The
 * enemy tests enter the crossroads, start the battle by hand and call waves, single spawns or
 * numbered groups. The room tests follow the candidates for the next room, once with real rooms
 * and once as bare data.
 */
#include "earlier/dungeon/DungeonTest.h"
#include "earlier/dungeon/EnemyGenerator_Deprecate.h"
#include "earlier/dungeon/RoomGenerator_Deprecate.h"

namespace Zorvan::Game::Earlier {

namespace {

class OldGeneratorsTest : public DungeonTest {
protected:
    static EnemyGenerator_Deprecate& EnterCrossroads() {
        Begin();
        GetRooms().EnterRoom(Load<Room>("rooms/crossroads.json"), 0, 1);
        GetBattle().BattleStart();
        return *GetRoom().enemyGenerator_Deprecate;
    }
    /// Lets all rise and slays them; returns how many they were.
    static int SlayAll(const EnemyGenerator_Deprecate& generator) {
        // The list is taken before time passes, so enemies called during that second are neither
        // slain nor counted.
        const std::vector<Enemy*> enemies = generator.GetLivingEnemies();
        Play(1);
        for (const Enemy* enemy : enemies) Slay(*enemy);
        Play(0.5f);
        return static_cast<int>(enemies.size());
    }
    /// Returns the candidates as "stage-room type".
    static std::string List(const RoomGenerator_Deprecate::Infos& rooms) {
        std::string text;
        for (const auto& room : rooms) text += Concat(room->stageId, "-", room->roomId, " ", room->GetTypeName(), ";");
        return text;
    }
};

TEST_F(OldGeneratorsTest, WavesComeUnderALimitThatGrowsWhenTheyAreNotKeptDown) {
    EnemyGenerator_Deprecate& generator = EnterCrossroads();
    generator.Generate();
    // Each wave has two, but the limit is three.
    EXPECT_EQ(generator.GetLivingEnemyCount(), 2);
    Play(3.5f);
    ASSERT_EQ(generator.GetLivingEnemyCount(), 3);
    // The third has just been called; the end of the others' circles must not bring it forth.
    const Ptr<Enemy> third = generator.GetLivingEnemies().back();
    EXPECT_FALSE(third->IsReady());
    Play(0.5f);
    EXPECT_TRUE(third->IsReady());

    // The limit is still three at about 19 s and lets a fourth in by 21 s, as nobody has been
    // slain until then.
    Play(15);
    EXPECT_EQ(generator.GetLivingEnemyCount(), 3);
    Play(2);
    EXPECT_EQ(generator.GetLivingEnemyCount(), 4);
    Slay(*third);
    Play(0.5f);
    EXPECT_GT(generator.enemyKillBonus, 0);
}

TEST_F(OldGeneratorsTest, EachEnemyIsBornByItsOwnCircle) {
    EnemyGenerator_Deprecate& generator = EnterCrossroads();
    Enemy& source = Load<Enemy>("monsters/goblin.json");
    const Enemy& first = generator.SummonSpawn(source, Vec3(3, 3, 0));
    Play(0.5f);
    const Enemy& second = generator.SummonSpawn(source, Vec3(-3, 3, 0));
    // The first enemy is now 0.9 s old and the second 0.4 s, so a circle that ends must wake only
    // its own enemy.
    Play(0.4f);
    EXPECT_TRUE(first.IsReady());
    EXPECT_FALSE(second.IsReady());
}

TEST_F(OldGeneratorsTest, ASequenceGoesFromGroupToGroupAndThenClearsTheRoom) {
    EnemyGenerator_Deprecate& generator = EnterCrossroads();
    // Disabled, it starts no waves of its own in between.
    generator.SetEnabled(false);
    generator.LoadStage(5);
    // Three goblins come, two at a time, and then one archer. A pass that finds a group wiped out only moves on.
    for (const auto& [order, count] : {std::pair{0, 2}, {0, 1}, {0, 0}, {1, 1}, {1, 0}}) {
        generator.Generate(order);
        EXPECT_EQ(SlayAll(generator), count);
    }
    EXPECT_TRUE(GetBattle().isBattling);
    // There is no group 2, and asking for one past the last is what ends the fight and brings the
    // chests.
    generator.Generate(2);
    EXPECT_FALSE(GetBattle().isBattling);
    EXPECT_EQ(GetRoom().chests.size(), 2u);
}

TEST_F(OldGeneratorsTest, AStageLeadsThroughTheFirstAndTheLastRoomOfItsList) {
    Begin();
    // The current hero and room are removed first, so the hero found later must have been made by
    // the old generator.
    GetHero().Kill();
    GetRoom().Dead();
    Assets::AddFolder(ZORVAN_TEST_DATA);
    auto& generator = Instantiate(*Assets::Load<RoomGenerator_Deprecate>("spare/old_room_generator.json"));
    generator.Init(GetBattle());
    generator.StartGenerate();
    PlayUntil("the first room", [&] { return generator.currentRoom != nullptr; });
    EXPECT_TRUE(GetBattle().hero);

    for (const char* expected : {"0-1 普通;0-1 普通;", "0-3 大BOSS;", "1-0 ;"}) {
        ASSERT_EQ(List(generator.nextRooms), expected);
        const Ptr<Room> left = generator.currentRoom;
        // The choice is copied out first, because moving on replaces the list of candidates.
        const RoomGenerator_Deprecate::Info next = generator.nextRooms.front();
        generator.LoadRoom(next);
        generator.Select(next);
        Play(0.1f);
        EXPECT_TRUE(!left && generator.currentRoom);
        EXPECT_EQ(generator.GetInfo(), next);
    }
}

TEST_F(OldGeneratorsTest, AStageOfTenRoomsHasItsElitesAndOneMidBossWhicheverWayIsTaken) {
    StartGame();
    auto& generator = Node::Make("Generator").Add<RoomGenerator_Deprecate>();
    for (int run = 0; run < 20; ++run) {
        auto room = std::make_shared<RoomInfo_Deprecate>(RoomType::enter, 1, 0, PickupGroup::rest, ItemQuality::Normal);
        std::map<RoomType, int> seen;
        while (room->stageId == 1) {
            auto candidates = generator.GenerateNext3Stage(*room);
            // Rooms of random type are dropped so that each step counts under a definite type. If
            // no candidate were left, at() would throw instead of reading past the end.
            std::erase_if(candidates, [](const auto& next) { return next->type == RoomType::random; });
            room = candidates.at(static_cast<std::size_t>(Utility::Rand(0, static_cast<int>(candidates.size()) - 1)));
            ++seen[room->type];
        }
        using enum RoomType;
        // The counts add up to ten: nine rooms after the entrance that the walk starts from, and
        // the entrance of the next stage, which is counted before the loop sees the new stage id.
        // Comparing whole maps also rules out other types.
        EXPECT_EQ(seen,
                  (std::map<RoomType, int>{{normal, 4}, {elite, 2}, {midBoss, 1}, {rest, 1}, {boss, 1}, {enter, 1}}));
    }
}

} // namespace

} // namespace Zorvan::Game::Earlier
