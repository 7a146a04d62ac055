#pragma once

#include "game/dungeon/arenas/DungeonArena.h"

namespace Zorvan::Game {

/// The base of combats and boss fights. The run is saved when the fight begins, and loot follows when it is over.
class FightArenaLeaf : public DungeonArenaLeaf {
    ZORVAN_CLASS(FightArenaLeaf, DungeonArenaLeaf)
public:
    void Started(FProbe* probe) override;
    void Stopped(FProbe* probe) override;
    /// Saves this arena as the only one that can follow. A run that is resumed here begins in a lobby whose gate leads
    /// back into the fight.
    void RecordSelfArena(FProbe* probe);

protected:
    /// Leads the hero to the reward.
    void TeleportToReward(FProbe* probe);
};

} // namespace Zorvan::Game
