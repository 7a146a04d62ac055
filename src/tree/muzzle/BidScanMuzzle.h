#pragma once

#include "tree/muzzle/ArcMuzzle.h"

namespace Zorvan::Game {

/// Holds what content says about a scan.
struct FBidScanMuzzleData {
    float angle = 0;     ///< The width of the sector, in degrees.
    float scanAngle = 0; ///< Twice the step from shot to shot, in degrees.
    static void Describe(RecordBuilder<FBidScanMuzzleData>& record);
};

/// Swings the shots from side to side through a sector.
class BidScanMuzzleLeaf : public ArcMuzzleLeaf {
    ZORVAN_CLASS(BidScanMuzzleLeaf, ArcMuzzleLeaf)
public:
    FBidScanMuzzleData scanData;

    using MuzzleLeaf::GetTransform;
    FTransform GetTransform(const FTransform& pivot, Node* attachSlot, float band, float width, FProbe* probe) override;
    /// Returns the direction of a shot in degrees, seen from the middle of the sector.
    float CalculateScan(float band) const;
};

/// Makes scans for leaves that ask.
class BidScanMuzzleSourceBranch : public MuzzleSourceBranch {
    ZORVAN_CLASS(BidScanMuzzleSourceBranch, MuzzleSourceBranch)
public:
    MuzzleLeaf* CreateMuzzle(SkillLeaf* leaf, FProbe* probe) override;

private:
    FBidScanMuzzleData scan;
};

} // namespace Zorvan::Game
