/*
 * Turns the index of a shot into an angle that swings across the sector and uses it for both the
 * direction and the starting place.
 */
#include "tree/muzzle/BidScanMuzzle.h"

#include "engine/core/Describe.h"

namespace Zorvan::Game {

ZORVAN_RECORD(FBidScanMuzzleData, angle, scanAngle);
ZORVAN_DESCRIBE(BidScanMuzzleSourceBranch) {
    ZORVAN_OPTIONAL(scan);
    type.Main("scan");
}

float BidScanMuzzleLeaf::CalculateScan(float band) const {
    const float sector = scanData.angle;
    if (sector <= 0) return 0; // there is no sector to swing through
    // A triangle wave with a period of two sectors keeps the angle within half a sector of the
    // middle. With angle 60 and scanAngle 10, shot 6 reaches 30 and shot 7 is back at -25.
    const float swung = std::fmod(sector / 2 + band * scanData.scanAngle / 2, 2 * sector);
    const float angle = std::abs(sector - swung) - sector / 2;
    // shots with an even index are mirrored to the other side
    return std::abs(std::fmod(band, 2.0f)) < 0.00001f ? -angle : angle;
}

FTransform BidScanMuzzleLeaf::GetTransform(const FTransform& pivot, Node*, float band, float, FProbe*) {
    const float angle = CalculateScan(band);
    return FTransform(pivot.rotation * RotationZ(angle), PointAt(pivot, angle));
}

MuzzleLeaf* BidScanMuzzleSourceBranch::CreateMuzzle(SkillLeaf* asking, FProbe*) {
    auto* leaf = NewFor<BidScanMuzzleLeaf>(asking);
    leaf->scanData = scan;
    leaf->Construct();
    return leaf;
}

} // namespace Zorvan::Game
