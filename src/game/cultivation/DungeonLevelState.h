#pragma once

#include "tree/base/SkillLeaf.h"

namespace Zorvan::Game {

class PlayerArchiveContent;

/// The dungeon level that the player has chosen for the next run, and the highest one that was won. All levels count
/// from 0.
class DungeonLevelStateLeaf : public SkillLeaf {
    ZORVAN_CLASS(DungeonLevelStateLeaf, SkillLeaf)
public:
    int mainLevelValue = 0, subLevelValue = 0;
    int bestMainLevelValue = 0, bestSubLevelValue = 0;
    /// Whether a run has begun and isn't over.
    bool dungeonPlaying = false;

    void Serialize(PlayerArchiveContent& record, FProbe* probe = nullptr) const;
    void Deserialize(const PlayerArchiveContent& record, FProbe* probe = nullptr);
};

} // namespace Zorvan::Game
