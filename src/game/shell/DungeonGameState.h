#pragma once

#include "game/saves/BattleStateArchive.h"
#include "tree/domain/GameState.h"

namespace Zorvan::Game {

/// Saves and loads the state of a run, so that the player can interrupt it at any time. When the dungeon starts, loads
/// the last checkpoint. The directors write their state into each new checkpoint. When the run is over, the checkpoint
/// is deleted.
class DungeonGameStateLeaf : public GameStateLeaf {
    ZORVAN_CLASS(DungeonGameStateLeaf, GameStateLeaf)
public:
    /// Returns the state of the current run, or null outside the dungeon.
    static DungeonGameStateLeaf* Get();

    void Construct() override;
    void LoadArchive(FProbe* probe = nullptr);
    /// Initialises the random numbers, with the saved seed if a run is resumed. Marks the run as started. Call
    /// LoadArchive before.
    void Init(FProbe* probe = nullptr) override;

    void SerializeAll(BattleStateArchiveStreamLeaf* record, FProbe* probe = nullptr);
    void Deserialize(BattleStateArchiveStreamLeaf* record, FProbe* probe = nullptr);
    /// Collects the state of all directors in a new checkpoint and saves it.
    void SaveArchive(FProbe* probe);
    /// Saves the existing checkpoint, without collecting the state of the directors again.
    void SaveArchive();
    /// Called when the run is over. Deletes the saved run. Later calls of SaveArchive do nothing. The attributes from
    /// equipment and cards are kept, because screens still show them.
    void ClearArchive(FProbe* probe = nullptr);

    int GetDunegonSeed() const { return dunegonSeed; }
    BattleStateArchiveStreamLeaf* GetArchiveStream() const { return archiveStreamLeaf; }

private:
    int dunegonSeed = 0;
    BattleStateArchiveStreamLeaf* archiveStreamLeaf = New<BattleStateArchiveStreamLeaf>();
    bool isOver = false;
};

} // namespace Zorvan::Game
