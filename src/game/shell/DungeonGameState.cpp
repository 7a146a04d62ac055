/*
 * Moves the state of a run between the directors and one record, archiveStreamLeaf, which the
 * archive system loads and saves. The calls go in the order Construct, LoadArchive, Init; later,
 * SaveArchive writes checkpoints until ClearArchive ends the run. The seed travels in the record
 * too, so a resumed run starts its random numbers from the same value.
 */
#include "game/shell/DungeonGameState.h"

#include "game/accounts/AccountProcessor.h"
#include "game/cultivation/CultivateState.h"
#include "game/cultivation/DungeonLevelState.h"
#include "game/dungeon/directors/CardDirector.h"
#include "game/dungeon/directors/ChestDirector.h"
#include "game/dungeon/directors/HeroDirector.h"
#include "game/dungeon/directors/StageDirector.h"
#include "game/saves/GameArchiveSystem.h"
#include "game/shell/DungeonGameMode.h"

namespace Zorvan::Game {

namespace {

void MarkDungeonPlaying(bool value) {
    CultivateStateLeaf::Get()->dungeonLevelStateLeaf->dungeonPlaying = value;
    AccountProcessorLeaf::Get()->SavePlayer(SaveTime::Soon);
}

} // namespace

DungeonGameStateLeaf* DungeonGameStateLeaf::Get() {
    DungeonGameModeBranch* mode = DungeonGameModeBranch::Get();
    return mode ? mode->GetState() : nullptr;
}

void DungeonGameStateLeaf::Construct() {
    GameStateLeaf::Construct();
    ConstructLeaf(archiveStreamLeaf);
    // Hands the record to the archive system. LoadBattleState later gets only the account, and
    // LoadArchive then reads the result from this same record.
    GameArchiveSystemLeaf::Get()->InitBattleStateFile(archiveStreamLeaf);
}

void DungeonGameStateLeaf::LoadArchive(FProbe* probe) {
    GameArchiveSystemLeaf::Get()->LoadBattleState(AccountProcessorLeaf::Get()->GetCurrent());
    Deserialize(archiveStreamLeaf, probe);
}

void DungeonGameStateLeaf::Init(FProbe* probe) {
    GameStateLeaf::Init(probe);
    // 0 means that no seed was saved. A loaded seed of 1234 is kept, while 0 is replaced by a new
    // one.
    if (dunegonSeed == 0) dunegonSeed = CommonGameModeBranch::NewSeed();
    Random::Seed(dunegonSeed);
    CardDirectorLeaf::Get()->InitSequencer(dunegonSeed);
    ChestDirectorLeaf::Get()->InitSequencer(dunegonSeed);
    StageDirectorLeaf::Get()->InitSequencer(dunegonSeed);
    MarkDungeonPlaying(true);
}

// Must cover the same directors as Deserialize. A director that is added to only one of the two
// loses its state when a run is resumed.
void DungeonGameStateLeaf::SerializeAll(BattleStateArchiveStreamLeaf* record, FProbe* probe) {
    record->dungeon.seed = dunegonSeed;
    HeroDirectorLeaf::Get()->Serialize(record, probe);
    CardDirectorLeaf::Get()->Serialize(record, probe);
    ChestDirectorLeaf::Get()->Serialize(record, probe);
    StageDirectorLeaf::Get()->Serialize(record, probe);
}

void DungeonGameStateLeaf::Deserialize(BattleStateArchiveStreamLeaf* record, FProbe* probe) {
    dunegonSeed = record->dungeon.seed;
    HeroDirectorLeaf::Get()->Deserialize(record, probe);
    CardDirectorLeaf::Get()->Deserialize(record, probe);
    ChestDirectorLeaf::Get()->Deserialize(record, probe);
    StageDirectorLeaf::Get()->Deserialize(record, probe);
}

// The two overloads differ only in the argument: SaveArchive(nullptr) collects the state of the
// directors first, SaveArchive() does not.
void DungeonGameStateLeaf::SaveArchive(FProbe* probe) {
    if (isOver) return;
    SerializeAll(archiveStreamLeaf, probe);
    SaveArchive();
}

void DungeonGameStateLeaf::SaveArchive() {
    if (isOver) return;
    GameArchiveSystemLeaf::Get()->SaveBattleState(AccountProcessorLeaf::Get()->GetPlaying(), SaveTime::Soon);
}

void DungeonGameStateLeaf::ClearArchive(FProbe* probe) {
    FDungeonArenaClassArchive& arena = archiveStreamLeaf->dungeon.stage.arena.current;
    // A copy is needed, because `arena` refers into the record that is cleared on the next line.
    const FDungeonArenaClassArchive last = arena;
    archiveStreamLeaf->Clear(probe);
    // Must stay before isOver is set, or it would return without saving the empty record. The
    // overload that collects would fill the record with the directors' state again.
    SaveArchive();
    isOver = true;
    arena = last; // the report of the run's end names the kind of this arena
    MarkDungeonPlaying(false);
}

} // namespace Zorvan::Game
