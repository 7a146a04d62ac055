#pragma once

#include "tree/base/SkillLeaf.h"

namespace Zorvan::Game {

class PlayerArchiveContent;

/// Stores the dungeon level that the player has chosen for the next run. Also stores the highest main level and the
/// highest sub-level that the player has won. These two maxima are independent, and both are 0 before the first win.
/// Levels begin at 0.
class DungeonLevelStateLeaf : public SkillLeaf {
    ZORVAN_CLASS(DungeonLevelStateLeaf, SkillLeaf)
public:
    int mainLevelValue = 0, subLevelValue = 0;
    int bestMainLevelValue = 0, bestSubLevelValue = 0;
    /// True while a run is in progress.
    bool dungeonPlaying = false;

    void Serialize(PlayerArchiveContent& record, FProbe* probe = nullptr) const;
    void Deserialize(const PlayerArchiveContent& record, FProbe* probe = nullptr);
};

} // namespace Zorvan::Game
