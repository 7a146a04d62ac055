#pragma once

#include "game/emitters/RoleSlotMuzzle.h"

namespace Zorvan::Game {

/// Lets the shots begin at the hero, wherever the attacker is.
class SnipeHeroMuzzleLeaf : public SlottedMuzzle<MuzzleLeaf> {
    ZORVAN_CLASS(SnipeHeroMuzzleLeaf, SlottedMuzzle<MuzzleLeaf>)
public:
    FTransform GetTransform(const FTransform& pivot, Node* attachSlot, float band, float width, FProbe* probe) override;
};

/// Creates muzzles whose shots begin at the hero.
class SnipeHeroMuzzleSourceBranch : public RoleSlotMuzzleSource<SnipeHeroMuzzleLeaf> {
    ZORVAN_CLASS(SnipeHeroMuzzleSourceBranch, RoleSlotMuzzleSource<SnipeHeroMuzzleLeaf>)
};

} // namespace Zorvan::Game
