#pragma once

#include "game/saves/BattleStateArchive.h"
#include "tree/domain/Directors.h"

namespace Zorvan::Game {

/// Lets a run be interrupted at any moment: it loads the last checkpoint when the dungeon starts, has the directors
/// fill in the next one, and clears it when the run is over.
class DungeonGameStateLeaf : public GameStateLeaf {
    ZORVAN_CLASS(DungeonGameStateLeaf, GameStateLeaf)
public:
    /// None outside the dungeon.
    static DungeonGameStateLeaf* Get();

    void Construct() override;
    void LoadArchive(FProbe* probe = nullptr);
    /// After LoadArchive: seeds the run, anew unless one was saved, and marks it as being played.
    void Init(FProbe* probe = nullptr) override;

    void SerializeAll(BattleStateArchiveStreamLeaf* record, FProbe* probe = nullptr);
    void Deserialize(BattleStateArchiveStreamLeaf* record, FProbe* probe = nullptr);
    /// Takes a checkpoint.
    void SaveArchive(FProbe* probe);
    /// Writes the record as it stands.
    void SaveArchive();
    /// The run is over: nothing of it is kept, and no later checkpoint is written.
    void ClearArchive(FProbe* probe = nullptr);

    int GetDunegonSeed() const { return dunegonSeed; }
    BattleStateArchiveStreamLeaf* GetArchiveStream() const { return archiveStreamLeaf; }

private:
    int dunegonSeed = 0;
    BattleStateArchiveStreamLeaf* archiveStreamLeaf = New<BattleStateArchiveStreamLeaf>();
    bool isOver = false;
};

} // namespace Zorvan::Game
