#pragma once

#include "tree/muzzle/ArcMuzzle.h"

namespace Zorvan::Game {

/// The settings of a scan muzzle, which swings its shots from side to side.
struct FBidScanMuzzleData {
    float angle = 0; ///< The width of the sector, in degrees.
    /// The shots point alternately to both sides of the middle, each further out by half of this angle. With 10, their
    /// directions are 0, -5, 10, -15 degrees and so on. At the edge of the sector they turn back towards the middle.
    float scanAngle = 0;
    static void Describe(RecordBuilder<FBidScanMuzzleData>& record);
};

/// Lets the direction of the shots swing from side to side through a sector.
class BidScanMuzzleLeaf : public ArcMuzzleLeaf {
    ZORVAN_CLASS(BidScanMuzzleLeaf, ArcMuzzleLeaf)
public:
    FBidScanMuzzleData scanData;

    using MuzzleLeaf::GetTransform;
    FTransform GetTransform(const FTransform& pivot, Node* attachSlot, float band, float width, FProbe* probe) override;
    /// Returns the direction of the shot with the index `band`, in degrees from the middle of the sector.
    float CalculateScan(float band) const;
};

/// A component that creates scan muzzles for other leaves.
class BidScanMuzzleSourceBranch : public MuzzleSourceBranch {
    ZORVAN_CLASS(BidScanMuzzleSourceBranch, MuzzleSourceBranch)
public:
    MuzzleLeaf* CreateMuzzle(SkillLeaf* leaf, FProbe* probe) override;

private:
    FBidScanMuzzleData scan;
};

} // namespace Zorvan::Game
