/*
 * Lists the saved fields of the player record, resets them for a new player and limits the dungeon
 * levels.
 */
#include "game/saves/PlayerArchive.h"

#include <algorithm>

#include "engine/core/Describe.h"

namespace Zorvan::Game {

ZORVAN_RECORD(FPlayerHeroArchive, active);
ZORVAN_RECORD(UserGuideArchiveContent, jobs);
ZORVAN_FIELDS(PlayerArchiveContent, hero, dungeonMainLevel, dungeonSubLevel, bestDungeonMainLevel, bestDungeonSubLevel,
              dungeonPlaying, guide);

void PlayerArchiveContent::Clear(FProbe*) {
    hero = {};
    dungeonMainLevel = dungeonSubLevel = bestDungeonMainLevel = bestDungeonSubLevel = 0;
    dungeonPlaying = false;
    guide = {};
}

// A level of -3 becomes 0, and one above HighestLevel becomes HighestLevel. 0 must stay allowed,
// because Clear sets it.
void PlayerArchiveContent::BringIntoRange() {
    for (int* level : {&dungeonMainLevel, &dungeonSubLevel, &bestDungeonMainLevel, &bestDungeonSubLevel})
        *level = std::clamp(*level, 0, HighestLevel);
}

} // namespace Zorvan::Game
