#pragma once

#include "game/emitters/RoleSlotMuzzle.h"

namespace Zorvan::Game {

/// Lets the shots begin at the nearest target that the radar of the muzzle's role has found. If there is no target, the
/// shots begin at the pivot.
class RadarNearTargetMuzzleLeaf : public SlottedMuzzle<MuzzleLeaf> {
    ZORVAN_CLASS(RadarNearTargetMuzzleLeaf, SlottedMuzzle<MuzzleLeaf>)
public:
    Vec3 CalculatePosition(const FTransform& pivot, Node* attachSlot, float band, float width, FProbe* probe) override;
};

/// Creates muzzles whose shots begin at the nearest target that a radar has found.
class RadarNearTargetMuzzleSourceBranch : public RoleSlotMuzzleSource<RadarNearTargetMuzzleLeaf> {
    ZORVAN_CLASS(RadarNearTargetMuzzleSourceBranch, RoleSlotMuzzleSource<RadarNearTargetMuzzleLeaf>)
};

} // namespace Zorvan::Game
