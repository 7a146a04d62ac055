/*
 * Marks the stage as fighting and saves the run when a fight starts, then starts the loot and
 * removes the mark when it stops.
 */
#include "game/dungeon/arenas/FightArena.h"

#include "game/analytics/TelemetrixClient.h"
#include "game/dungeon/directors/ChestDirector.h"
#include "game/dungeon/directors/StageDirector.h"
#include "game/dungeon/stages/DungeonStage.h"
#include "game/shell/DungeonGameState.h"

namespace Zorvan::Game {

void FightArenaLeaf::Started(FProbe* probe) {
    StageDirectorLeaf& director = *StageDirectorLeaf::Get();
    director.SetFighting(true);
    if (TelemetrixClientLeaf* analytics = TelemetrixClientLeaf::Get()) analytics->SendArenaLoot();
    // This and the other records must be complete before the archive is serialized and saved, or
    // the save would miss them.
    RecordSelfArena(probe);
    director.RecordSequencer();
    director.RecordArenaLevel();
    director.SerializeArchive(probe);
    DungeonGameStateLeaf::Get()->SaveArchive(probe);
}

void FightArenaLeaf::Stopped(FProbe* probe) {
    ChestDirectorLeaf::Get()->StartLoot(probe);
    StageDirectorLeaf::Get()->SetFighting(false);
}

void FightArenaLeaf::RecordSelfArena(FProbe* probe) {
    SerializeSource(GetCurrentRecord(), probe);
    arenaArchiveData.isExcellent = false;
    // Copies the current record, so SerializeSource must have filled it first.
    arenaArchiveData.nexts = {GetCurrentRecord()};
}

void FightArenaLeaf::TeleportToReward(FProbe* probe) {
    // Takes the first of the next arenas. If there is none, the hero stays.
    if (!nextArenaList.empty()) stagePtr->TeleportNext(nextArenaList.front(), nullptr, probe);
}

} // namespace Zorvan::Game
