#include "earlier/dungeon/DungeonTest.h"
#include "game/CornerWalk.h"

namespace Zorvan::Game::Earlier {
namespace {

class LairTest : public DungeonTest, protected CornerWalk {};

TEST_F(LairTest, TheHeroIsSeenInEveryCorner) {
    Begin();
    for (const char* name : {"first_lair", "hall_lair", "forge_lair", "crypt_lair", "grotto_lair"}) {
        GetRooms().EnterRoom(Load<Room>(Concat("rooms/", name, ".json")), 0, GetRooms().GetBossRoomId(0));
        Play(3);
        WaitForCamera();
        PlayUntil("the hero to obey", [] { return !GetHero().controller->waiting; });
        WalkIntoCorners(GetHero().GetNode(), Concat("earlier-", name));
    }
}

TEST_F(LairTest, AHeroWhoStandsInACornerAimsAtTheBoss) {
    Begin();
    GetRooms().EnterRoom(Load<Room>("rooms/grotto_lair.json"), 0, GetRooms().GetBossRoomId(0));
    Play(3);
    PlayUntil("the boss", [] { return !GetArea().enemyList.empty() && GetArea().enemyList.front()->IsReady(); });
    Enemy& boss = *GetArea().enemyList.front();
    for (const Vec2 corner : {Vec2(8.5f, -4), Vec2(-8.5f, -4)}) {
        GetHero().GetNode().SetPosition(Vec3(corner, 0));
        boss.GetNode().SetPosition(Vec3(-corner.x, 3, 0));
        Driver::MoveStick(Vec2(corner.x, 0));
        Driver::Step(2);
        Driver::MoveStick(Vec2(0));
        Driver::Step(2);
        const Vec2 way = Vec2(boss.proxySkill->GetCenter() - GetHero().proxySkill->GetCenter());
        EXPECT_GT(Dot(GetHero().GetAimDirection(), Normalized(way)), 0.99f) << corner.x;
    }
}

} // namespace
} // namespace Zorvan::Game::Earlier
