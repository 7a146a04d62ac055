/*
 * Starts shots at points from a list, spreading the indices of a volley over the whole list. The
 * leaf reads the list through a pointer to the settings, so these must outlive it.
 */
#include "tree/muzzle/ScatterMuzzle.h"

#include "engine/core/Describe.h"

namespace Zorvan::Game {

ZORVAN_FIELDS(FScatterMuzzleShapeData, points);
ZORVAN_DESCRIBE(ScatterMuzzleBranch) { type.Field("scatter", &ScatterMuzzleBranch::data); }
ZORVAN_REGISTER(ScatterMuzzleConcreteBranch);
ZORVAN_DESCRIBE(ScatterMuzzleFactoryAsset) { type.Field("scatter", &ScatterMuzzleFactoryAsset::data); }
ZORVAN_DESCRIBE(ScatterMuzzleSourceBranch) {
    type.Field("scatter", &ScatterMuzzleSourceBranch::data);
    type.Main("scatter");
}

MuzzleLeaf* FScatterMuzzleShapeData::New(FProbe*) const { return Zorvan::New<ScatterMuzzleLeaf>(); }

Vec3 ScatterMuzzleLeaf::CalculatePosition(const FTransform& pivot, Node*, float band, float width, FProbe*) {
    if (!shapeDataPointer || shapeDataPointer->points.empty()) return pivot.position;
    const auto& points = shapeDataPointer->points;
    const int last = static_cast<int>(points.size()) - 1;
    // With 4 points and a width of 10, shot 5 gets point 2, while shot 9 gives 3.6, rounds to 4
    // and is clamped to 3. A width of 0 selects the first point and avoids the division.
    const int index = width > 0 ? RoundToInt(band / width * static_cast<float>(points.size())) : 0;
    return points[static_cast<std::size_t>(std::clamp(index, 0, last))]->position;
}

void ScatterMuzzleLeaf::BuildShape(const FMuzzleShapeData* shape) {
    // Settings of another shape leave a null pointer, and CalculatePosition then returns the
    // pivot's position.
    shapeDataPointer = Cast<FScatterMuzzleShapeData>(shape);
}

} // namespace Zorvan::Game
