/*
 * Copies the five values of the dungeon choice between the live leaf and the player's record, each
 * one unchanged. The two functions mirror each other, so a new field must be added to both, or it
 * is lost on the next load.
 */
#include "game/cultivation/DungeonLevelState.h"

#include "game/saves/PlayerArchive.h"
#include "tree/base/Probe.h"

namespace Zorvan::Game {

void DungeonLevelStateLeaf::Serialize(PlayerArchiveContent& record, FProbe*) const {
    record.dungeonMainLevel = mainLevelValue;
    record.dungeonSubLevel = subLevelValue;
    record.bestDungeonMainLevel = bestMainLevelValue;
    record.bestDungeonSubLevel = bestSubLevelValue;
    record.dungeonPlaying = dungeonPlaying;
}

void DungeonLevelStateLeaf::Deserialize(const PlayerArchiveContent& record, FProbe*) {
    mainLevelValue = record.dungeonMainLevel;
    subLevelValue = record.dungeonSubLevel;
    bestMainLevelValue = record.bestDungeonMainLevel;
    bestSubLevelValue = record.bestDungeonSubLevel;
    dungeonPlaying = record.dungeonPlaying;
}

} // namespace Zorvan::Game
