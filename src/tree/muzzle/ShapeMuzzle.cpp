/*
 * Builds muzzles from the shape that content sets and spreads the shots of a volley evenly around
 * its middle.
 */
#include "tree/muzzle/ShapeMuzzle.h"

#include "engine/core/Describe.h"

namespace Zorvan::Game {

ZORVAN_FIELDS(ShapeMuzzleBranch, shape);
ZORVAN_FIELDS(ShapeMuzzleSourceBranch, shape);

void ShapeMuzzleBranch::Construct() {
    MuzzleBranch::Construct();
    if (MuzzleLeaf* leaf = GetLeaf()) leaf->Build(shape);
}

MuzzleLeaf* ShapeMuzzleSourceBranch::CreateMuzzle(SkillLeaf* leaf, FProbe*) {
    return MuzzleFactoryAsset::Create(shapeData, leaf);
}

float SharedExtent::GetOffset(float band, float width, float full) const {
    float step = current, total = (width - 1) * current;
    if (sliceMode == EMuzzleSliceMode::divide) {
        // A single shot stays in the middle; width - 1 would be 0 below.
        if (width <= 1) return 0;
        total = current;
        // With 4 shots and full = 360, an extent of 360 gives steps of 90, from -180 to 90. An
        // extent of 90 gives steps of 30, from -45 to 45.
        step = current >= full ? full / width : current / (width - 1);
    }
    return step * band - total / 2;
}

} // namespace Zorvan::Game
