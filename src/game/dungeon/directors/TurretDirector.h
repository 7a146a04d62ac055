#pragma once

#include "tree/domain/Directors.h"

namespace Zorvan::Game {

class TurretChunk;

/// Places the turrets that the rune of an elite combat brings.
class TurretDirectorLeaf : public GadgetDirectorLeaf {
    ZORVAN_CLASS(TurretDirectorLeaf, GadgetDirectorLeaf)
public:
    TurretChunk* GenerateTurret(TurretChunk* turretClass, Node* attachSlot, FProbe* probe);

    /// Returns null outside the dungeon.
    static TurretDirectorLeaf* Get();
};

} // namespace Zorvan::Game
