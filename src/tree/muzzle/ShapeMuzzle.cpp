#include "tree/muzzle/ShapeMuzzle.h"

#include "engine/core/Describe.h"
#include "framework/basics/GeometryFunction.h"

namespace Zorvan::Game {

ZORVAN_RECORD(FArcMuzzleHighDefine, angle);
ZORVAN_FIELDS(FArcMuzzleShapeData, angle, size, _sliceMode, high);
ZORVAN_DESCRIBE(ArcMuzzleBranch) { type.Field("arc", &ArcMuzzleBranch::data); }
ZORVAN_REGISTER(ArcMuzzleConcreteBranch, LineMuzzleConcreteBranch, BoxMuzzleConcreteBranch,
                CylinderMuzzleConcreteBranch, PointMuzzleConcreteBranch, ScatterMuzzleConcreteBranch);
ZORVAN_DESCRIBE(ArcMuzzleFactoryAsset) { type.Field("arc", &ArcMuzzleFactoryAsset::data); }
ZORVAN_DESCRIBE(ArcMuzzleSourceBranch) {
    type.Field("arc", &ArcMuzzleSourceBranch::data);
    type.Main("arc");
}

ZORVAN_RECORD(FLineMuzzleHighDefine, width);
ZORVAN_FIELDS(FLineMuzzleShapeData, width, _sliceMode, high);
ZORVAN_DESCRIBE(LineMuzzleBranch) { type.Field("line", &LineMuzzleBranch::data); }
ZORVAN_DESCRIBE(LineMuzzleFactoryAsset) { type.Field("line", &LineMuzzleFactoryAsset::data); }
ZORVAN_DESCRIBE(LineMuzzleSourceBranch) {
    type.Field("line", &LineMuzzleSourceBranch::data);
    type.Main("line");
}

ZORVAN_FIELDS(FBoxMuzzleShapeData, size);
ZORVAN_DESCRIBE(BoxMuzzleBranch) { type.Field("box", &BoxMuzzleBranch::data); }
ZORVAN_DESCRIBE(BoxMuzzleFactoryAsset) { type.Field("box", &BoxMuzzleFactoryAsset::data); }
ZORVAN_DESCRIBE(BoxMuzzleSourceBranch) {
    type.Field("box", &BoxMuzzleSourceBranch::data);
    type.Main("box");
}

ZORVAN_FIELDS(FCylinderMuzzleShapeData, size, hole);
ZORVAN_DESCRIBE(CylinderMuzzleBranch) { type.Field("cylinder", &CylinderMuzzleBranch::data); }
ZORVAN_DESCRIBE(CylinderMuzzleFactoryAsset) { type.Field("cylinder", &CylinderMuzzleFactoryAsset::data); }
ZORVAN_DESCRIBE(CylinderMuzzleSourceBranch) {
    type.Field("cylinder", &CylinderMuzzleSourceBranch::data);
    type.Main("cylinder");
}

ZORVAN_FIELDS(FCenterCircleShapeData, size, hole);
ZORVAN_DESCRIBE(CenterCircleMuzzleSourceBranch) {
    type.Field("circle", &CenterCircleMuzzleSourceBranch::data);
    type.Main("circle");
}

ZORVAN_FIELDS(FPointMuzzleShapeData, position, rotationQuat, rotator);
ZORVAN_FIELDS(PointMuzzleBranch, point);
ZORVAN_DESCRIBE(PointMuzzleFactoryAsset) { type.Field("point", &PointMuzzleFactoryAsset::data); }
ZORVAN_DESCRIBE(PointMuzzleSourceBranch) {
    type.Field("point", &PointMuzzleSourceBranch::data);
    type.Main("point");
}

ZORVAN_FIELDS(FScatterMuzzleShapeData, points);
ZORVAN_DESCRIBE(ScatterMuzzleBranch) { type.Field("scatter", &ScatterMuzzleBranch::data); }
ZORVAN_DESCRIBE(ScatterMuzzleFactoryAsset) { type.Field("scatter", &ScatterMuzzleFactoryAsset::data); }
ZORVAN_DESCRIBE(ScatterMuzzleSourceBranch) {
    type.Field("scatter", &ScatterMuzzleSourceBranch::data);
    type.Main("scatter");
}

ZORVAN_RECORD(FBidScanMuzzleData, angle, scanAngle);
ZORVAN_DESCRIBE(BidScanMuzzleSourceBranch) {
    ZORVAN_OPTIONAL(scan);
    type.Main("scan");
}

MuzzleLeaf* FArcMuzzleShapeData::New(FProbe*) const { return Zorvan::New<ArcMuzzleLeaf>(); }
MuzzleLeaf* FLineMuzzleShapeData::New(FProbe*) const { return Zorvan::New<LineMuzzleLeaf>(); }
MuzzleLeaf* FBoxMuzzleShapeData::New(FProbe*) const { return Zorvan::New<BoxMuzzleLeaf>(); }
MuzzleLeaf* FCylinderMuzzleShapeData::New(FProbe*) const { return Zorvan::New<CylinderMuzzleLeaf>(); }
MuzzleLeaf* FCenterCircleShapeData::New(FProbe*) const { return Zorvan::New<CenterCircleMuzzleLeaf>(); }
MuzzleLeaf* FPointMuzzleShapeData::New(FProbe*) const { return Zorvan::New<PointMuzzleLeaf>(); }
MuzzleLeaf* FScatterMuzzleShapeData::New(FProbe*) const { return Zorvan::New<ScatterMuzzleLeaf>(); }

float SharedExtent::GetOffset(float band, float width, float full) const {
    float step = current, total = (width - 1) * current;
    if (sliceMode == EMuzzleSliceMode::divide) {
        if (width <= 1) return 0;
        total = current;
        step = current >= full ? full / width : current / (width - 1);
    }
    return step * band - total / 2;
}

Vec3 ArcMuzzleLeaf::PointAt(const FTransform& pivot, float degrees) const {
    const float radians = degrees * RadiansPerDegree;
    return pivot.position + Vec3(std::cos(radians) * sizeValue.x, std::sin(radians) * sizeValue.y, 0);
}

Vec3 ArcMuzzleLeaf::CalculatePosition(const FTransform& pivot, Node*, float band, float width, FProbe*) {
    return PointAt(pivot, CalculateAngle(band, width));
}

FTransform ArcMuzzleLeaf::GetTransform(const FTransform& pivot, Node* attachSlot, float band, float width,
                                       FProbe* probe) {
    // Away from the pivot itself: each shot points along its own angle.
    if (emitTypeValue == EMuzzleEmitType::radiative && SamePlace(emitVectorValue, Vec3(0))) {
        const float angle = CalculateAngle(band, width);
        return FTransform(pivot.rotation * RotationZ(angle), PointAt(pivot, angle));
    }
    return EmissiveMuzzleLeaf::GetTransform(pivot, attachSlot, band, width, probe);
}

void ArcMuzzleLeaf::BuildShape(const FMuzzleShapeData* shape) {
    const auto* arc = Cast<FArcMuzzleShapeData>(shape);
    if (!arc) return;
    extent.Set(arc->GetAngleRand(), arc->_sliceMode);
    sizeValue = arc->size;
}

Vec3 LineMuzzleLeaf::CalculatePosition(const FTransform& pivot, Node*, float band, float width, FProbe*) {
    return pivot.position + Vec3(0, CalculateOffset(band, width), 0);
}

void LineMuzzleLeaf::BuildShape(const FMuzzleShapeData* shape) {
    if (const auto* line = Cast<FLineMuzzleShapeData>(shape)) extent.Set(line->GetWidthRand(), line->_sliceMode);
}

Vec3 BoxMuzzleLeaf::CalculatePosition(const FTransform& pivot, Node*, float, float, FProbe*) {
    return pivot.position + GeometryFunction::RandomPointInBox(Vec3(0), sizeValue);
}

void BoxMuzzleLeaf::BuildShape(const FMuzzleShapeData* shape) {
    if (const auto* box = Cast<FBoxMuzzleShapeData>(shape)) sizeValue = box->size;
}

Vec3 CylinderMuzzleLeaf::CalculatePosition(const FTransform& pivot, Node*, float, float, FProbe*) {
    return pivot.position + GeometryFunction::RandomPointInCylinder(Vec3(0), sizeValue, holeValue);
}

void CylinderMuzzleLeaf::BuildShape(const FMuzzleShapeData* shape) {
    const auto* cylinder = Cast<FCylinderMuzzleShapeData>(shape);
    if (!cylinder) return;
    sizeValue = cylinder->size;
    holeValue = cylinder->hole;
}

Vec3 CenterCircleMuzzleLeaf::CalculatePosition(const FTransform& pivot, Node* attachSlot, float band, float width,
                                               FProbe* probe) {
    if (std::abs(band) < 0.00001f) return Vec3(0);
    return CylinderMuzzleLeaf::CalculatePosition(pivot, attachSlot, band, width, probe);
}

void CenterCircleMuzzleLeaf::BuildShape(const FMuzzleShapeData* shape) {
    const auto* circle = Cast<FCenterCircleShapeData>(shape);
    if (!circle) return;
    sizeValue = Vec3(circle->size, 0);
    holeValue = circle->hole;
}

Vec3 PointMuzzleLeaf::CalculatePosition(const FTransform& pivot, Node*, float, float, FProbe*) {
    return pointShapeData ? pointShapeData->position : pivot.position;
}

void PointMuzzleLeaf::BuildShape(const FMuzzleShapeData* shape) { pointShapeData = Cast<FPointMuzzleShapeData>(shape); }

void PointMuzzleBranch::Construct() {
    MuzzleBranch::Construct();
    if (MuzzleLeaf* leaf = GetLeaf()) leaf->BuildShape(point);
}

Vec3 ScatterMuzzleLeaf::CalculatePosition(const FTransform& pivot, Node*, float band, float width, FProbe*) {
    if (!shapeDataPointer || shapeDataPointer->points.empty()) return pivot.position;
    const auto& points = shapeDataPointer->points;
    const int last = static_cast<int>(points.size()) - 1;
    const int index = width > 0 ? RoundToInt(band / width * static_cast<float>(points.size())) : 0;
    return points[static_cast<std::size_t>(std::clamp(index, 0, last))]->position;
}

void ScatterMuzzleLeaf::BuildShape(const FMuzzleShapeData* shape) {
    shapeDataPointer = Cast<FScatterMuzzleShapeData>(shape);
}

float BidScanMuzzleLeaf::CalculateScan(float band) const {
    const float sector = scanData.angle;
    if (sector <= 0) return 0; // nothing to swing through
    const float swung = std::fmod(sector / 2 + band * scanData.scanAngle / 2, 2 * sector);
    const float angle = std::abs(sector - swung) - sector / 2;
    return std::abs(std::fmod(band, 2.0f)) < 0.00001f ? -angle : angle; // even shots go to the other side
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
