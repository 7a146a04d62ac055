#pragma once

#include "game/emitters/RoleSlotMuzzle.h"

namespace Zorvan::Game {

/// Lets the shot begin on the hero, wherever the one who fires is.
class SnipeHeroMuzzleLeaf : public SlottedMuzzle<MuzzleLeaf> {
    ZORVAN_CLASS(SnipeHeroMuzzleLeaf, SlottedMuzzle<MuzzleLeaf>)
public:
    FTransform GetTransform(const FTransform& pivot, Node* attachSlot, float band, float width, FProbe* probe) override;
};

/// Creates muzzles on the hero.
class SnipeHeroMuzzleSourceBranch : public RoleSlotMuzzleSource<SnipeHeroMuzzleLeaf> {
    ZORVAN_CLASS(SnipeHeroMuzzleSourceBranch, RoleSlotMuzzleSource<SnipeHeroMuzzleLeaf>)
};

} // namespace Zorvan::Game
