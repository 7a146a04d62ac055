#pragma once

#include "game/saves/BattleStateArchive.h"
#include "tree/domain/GameState.h"

namespace Zorvan::Game {

/// Lets a run be interrupted at any moment. It loads the last checkpoint when the dungeon starts, lets the directors
/// fill in the next one, and clears it when the run is over.
class DungeonGameStateLeaf : public GameStateLeaf {
    ZORVAN_CLASS(DungeonGameStateLeaf, GameStateLeaf)
public:
    /// Returns null outside the dungeon.
    static DungeonGameStateLeaf* Get();

    void Construct() override;
    void LoadArchive(FProbe* probe = nullptr);
    /// Seeds the random numbers, anew unless a run was saved, and marks the run as begun. LoadArchive must have been
    /// called.
    void Init(FProbe* probe = nullptr) override;

    void SerializeAll(BattleStateArchiveStreamLeaf* record, FProbe* probe = nullptr);
    void Deserialize(BattleStateArchiveStreamLeaf* record, FProbe* probe = nullptr);
    /// Takes a checkpoint and writes it.
    void SaveArchive(FProbe* probe);
    /// Writes the present checkpoint without asking the directors anew.
    void SaveArchive();
    /// Deletes the saved run when it is over. No later checkpoint is written. A fallen hero keeps what gear and cards
    /// add, since the screens still show it.
    void ClearArchive(FProbe* probe = nullptr);

    int GetDunegonSeed() const { return dunegonSeed; }
    BattleStateArchiveStreamLeaf* GetArchiveStream() const { return archiveStreamLeaf; }

private:
    int dunegonSeed = 0;
    BattleStateArchiveStreamLeaf* archiveStreamLeaf = New<BattleStateArchiveStreamLeaf>();
    bool isOver = false;
};

} // namespace Zorvan::Game
