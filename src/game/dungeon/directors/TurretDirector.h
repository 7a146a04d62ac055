#pragma once

#include "tree/domain/Directors.h"

namespace Zorvan::Game {

class TurretChunk;

/// Creates the turrets that the rune of an elite combat adds to the room.
class TurretDirectorLeaf : public GadgetDirectorLeaf {
    ZORVAN_CLASS(TurretDirectorLeaf, GadgetDirectorLeaf)
public:
    TurretChunk* GenerateTurret(TurretChunk* turretClass, Node* attachSlot, FProbe* probe);

    /// Returns the director of the current run, or null outside the dungeon.
    static TurretDirectorLeaf* Get();
};

} // namespace Zorvan::Game
