/*
 * Enters a gate that has no room set while a live hero is in the dungeon, expecting his teleport
 * to start at once and the next three seconds to pass quietly.
 */
#include "earlier/buildings/GateTrigger.h"
#include "earlier/dungeon/BattleGameMode.h"
#include "earlier/shell/Game_Deprecate.h"
#include "game/GameTest.h"
#include "game/roles/Teleport.h"

namespace Zorvan::Game::Earlier {

TEST_F(GameTest, AGateWithoutARoomBehindItTakesTheLiveHeroAwayAndStopsThere) {
    const HeroBranch& hero = *ReachDungeon();
    Game_Deprecate::Start();
    Game_Deprecate::GetDefaultPlayer()->gameMode = &Node::Make("Mode").Add<BattleGameMode>();
    Node::Make("Gate").Add<GateTrigger>().EnterGate();
    EXPECT_TRUE(hero.GetTeleport()->flyingFlag);
    Driver::Play(3);
}

} // namespace Zorvan::Game::Earlier
