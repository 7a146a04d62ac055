#pragma once

#include "game/dungeon/arenas/DungeonArena.h"

namespace Zorvan::Game {

/// Base class for combats and boss fights. The run is saved when the fight begins. After the fight, the hero gets to an
/// arena with loot.
class FightArenaLeaf : public DungeonArenaLeaf {
    ZORVAN_CLASS(FightArenaLeaf, DungeonArenaLeaf)
public:
    void Started(FProbe* probe) override;
    void Stopped(FProbe* probe) override;
    /// Records this fight for the save. If the run is resumed, the hero starts in a lobby whose only gate leads to this
    /// fight again.
    void RecordSelfArena(FProbe* probe);

protected:
    /// Leads the hero to the reward.
    void TeleportToReward(FProbe* probe);
};

} // namespace Zorvan::Game
