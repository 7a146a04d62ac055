#pragma once

#include <vector>

#include "tree/domain/Directors.h"

namespace Zorvan::Game {

class TurretChunk;

/// Places the turrets that the rune of an elite combat brings.
class TurretDirectorLeaf : public GadgetDirectorLeaf {
    ZORVAN_CLASS(TurretDirectorLeaf, GadgetDirectorLeaf)
public:
    TurretChunk* GenerateTurret(TurretChunk* turretClass, Node* attachSlot, FProbe* probe);
    /// Forgets the turrets. Their arena removes them.
    void ClearAll() { turretList.clear(); }

    /// Returns null outside the dungeon.
    static TurretDirectorLeaf* Get();

private:
    std::vector<Ptr<TurretChunk>> turretList;
};

} // namespace Zorvan::Game
