#pragma once

#include "game/emitters/RoleSlotMuzzle.h"

namespace Zorvan::Game {

/// Points the shots at the nearest enemy other than the one that was hit. If there is none, they fly in a random
/// direction. They begin at the barrel's pivot.
class FaceNearTargetMuzzleLeaf : public SlottedMuzzle<MuzzleLeaf> {
    ZORVAN_CLASS(FaceNearTargetMuzzleLeaf, SlottedMuzzle<MuzzleLeaf>)
public:
    Quat CalculateRotation(const FTransform& pivot, Node* attachSlot, Vec3 position, float band, float width,
                           FProbe* probe) override;
};

/// Creates muzzles that aim at the nearest enemy other than the one that was hit.
class FaceNearTargetMuzzleSourceBranch : public RoleSlotMuzzleSource<FaceNearTargetMuzzleLeaf> {
    ZORVAN_CLASS(FaceNearTargetMuzzleSourceBranch, RoleSlotMuzzleSource<FaceNearTargetMuzzleLeaf>)
};

} // namespace Zorvan::Game
