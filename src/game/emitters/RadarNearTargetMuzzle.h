#pragma once

#include "game/emitters/RoleSlotMuzzle.h"

namespace Zorvan::Game {

/// Fires from the nearest of the roles that the radar of its own role has found.
class RadarNearTargetMuzzleLeaf : public SlottedMuzzle<MuzzleLeaf> {
    ZORVAN_CLASS(RadarNearTargetMuzzleLeaf, SlottedMuzzle<MuzzleLeaf>)
public:
    Vec3 CalculatePosition(const FTransform& pivot, Node* attachSlot, float band, float width, FProbe* probe) override;
};

/// Creates muzzles on the nearest role that a radar has found.
class RadarNearTargetMuzzleSourceBranch : public RoleSlotMuzzleSource<RadarNearTargetMuzzleLeaf> {
    ZORVAN_CLASS(RadarNearTargetMuzzleSourceBranch, RoleSlotMuzzleSource<RadarNearTargetMuzzleLeaf>)
};

} // namespace Zorvan::Game
