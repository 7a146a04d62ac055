#pragma once

#include "tree/domain/Directors.h"

namespace Zorvan::Game {

class TurretChunk;

/// Creates the turrets that stand in the room during some elite combats.
class TurretDirectorLeaf : public GadgetDirectorLeaf {
    ZORVAN_CLASS(TurretDirectorLeaf, GadgetDirectorLeaf)
public:
    TurretChunk* GenerateTurret(TurretChunk* turretClass, Node* attachSlot, FProbe* probe);

    /// Returns the director of the current run, or null outside the dungeon.
    static TurretDirectorLeaf* Get();
};

} // namespace Zorvan::Game
