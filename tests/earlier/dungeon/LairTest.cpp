/*
 * Takes the hero through five boss lairs and walks him into their corners, each time only after
 * the camera follows him and his controller has stopped waiting, since earlier steps would be
 * lost.
 */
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

} // namespace
} // namespace Zorvan::Game::Earlier
