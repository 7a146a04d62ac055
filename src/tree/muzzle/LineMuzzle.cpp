/*
 * Spreads the shots of a volley along the y axis. BuildShape stores the width range and the slice
 * mode in the extent, Refresh calls its Pick before each volley, and CalculatePosition asks it for
 * the offset of each index.
 */
#include "tree/muzzle/LineMuzzle.h"

#include "engine/core/Describe.h"

namespace Zorvan::Game {

ZORVAN_RECORD(FLineMuzzleHighDefine, width);
ZORVAN_FIELDS(FLineMuzzleShapeData, width, _sliceMode, high);
ZORVAN_DESCRIBE(LineMuzzleBranch) { type.Field("line", &LineMuzzleBranch::data); }
ZORVAN_REGISTER(LineMuzzleConcreteBranch);
ZORVAN_DESCRIBE(LineMuzzleFactoryAsset) { type.Field("line", &LineMuzzleFactoryAsset::data); }
ZORVAN_DESCRIBE(LineMuzzleSourceBranch) {
    type.Field("line", &LineMuzzleSourceBranch::data);
    type.Main("line");
}

MuzzleLeaf* FLineMuzzleShapeData::New(FProbe*) const { return Zorvan::New<LineMuzzleLeaf>(); }

Vec3 LineMuzzleLeaf::CalculatePosition(const FTransform& pivot, Node*, float band, float width, FProbe*) {
    // The offset follows the y axis itself, not the pivot's, because the pivot's rotation is not
    // applied.
    return pivot.position + Vec3(0, CalculateOffset(band, width), 0);
}

void LineMuzzleLeaf::BuildShape(const FMuzzleShapeData* shape) {
    const auto* line = Cast<FLineMuzzleShapeData>(shape);
    if (!line) return;
    extent.range = line->GetWidthRand();
    extent.sliceMode = line->_sliceMode;
}

} // namespace Zorvan::Game
