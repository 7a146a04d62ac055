#include "tree/muzzle/ShapeMuzzle.h"

#include "engine/core/Describe.h"
#include "framework/basics/GeometryFunction.h"

namespace Zorvan::Game {

void FArcMuzzleHighDefine::Describe(RecordBuilder<FArcMuzzleHighDefine>& record) {
    record.Field("angle", &FArcMuzzleHighDefine::angle);
}
ZORVAN_DESCRIBE(FArcMuzzleShapeData) {
    type.Field("angle", &FArcMuzzleShapeData::angle);
    type.Field("size", &FArcMuzzleShapeData::size);
    type.Field("_sliceMode", &FArcMuzzleShapeData::sliceMode);
    type.Field("high", &FArcMuzzleShapeData::high);
}
ZORVAN_DESCRIBE(ArcMuzzleLeaf) {}
ZORVAN_DESCRIBE(ArcMuzzleBranch) { type.Field("arc", &ArcMuzzleBranch::data); }
ZORVAN_DESCRIBE(ArcMuzzleConcreteBranch) {}
ZORVAN_DESCRIBE(ArcMuzzleFactoryAsset) { type.Field("arc", &ArcMuzzleFactoryAsset::data); }
ZORVAN_DESCRIBE(ArcMuzzleSourceBranch) { type.Field("arc", &ArcMuzzleSourceBranch::data); }

void FLineMuzzleHighDefine::Describe(RecordBuilder<FLineMuzzleHighDefine>& record) {
    record.Field("width", &FLineMuzzleHighDefine::width);
}
ZORVAN_DESCRIBE(FLineMuzzleShapeData) {
    type.Field("width", &FLineMuzzleShapeData::width);
    type.Field("_sliceMode", &FLineMuzzleShapeData::sliceMode);
    type.Field("high", &FLineMuzzleShapeData::high);
}
ZORVAN_DESCRIBE(LineMuzzleLeaf) {}
ZORVAN_DESCRIBE(LineMuzzleBranch) { type.Field("line", &LineMuzzleBranch::data); }
ZORVAN_DESCRIBE(LineMuzzleConcreteBranch) {}
ZORVAN_DESCRIBE(LineMuzzleFactoryAsset) { type.Field("line", &LineMuzzleFactoryAsset::data); }
ZORVAN_DESCRIBE(LineMuzzleSourceBranch) { type.Field("line", &LineMuzzleSourceBranch::data); }

ZORVAN_DESCRIBE(FBoxMuzzleShapeData) { type.Field("size", &FBoxMuzzleShapeData::size); }
ZORVAN_DESCRIBE(BoxMuzzleLeaf) {}
ZORVAN_DESCRIBE(BoxMuzzleBranch) { type.Field("box", &BoxMuzzleBranch::data); }
ZORVAN_DESCRIBE(BoxMuzzleConcreteBranch) {}
ZORVAN_DESCRIBE(BoxMuzzleFactoryAsset) { type.Field("box", &BoxMuzzleFactoryAsset::data); }
ZORVAN_DESCRIBE(BoxMuzzleSourceBranch) { type.Field("box", &BoxMuzzleSourceBranch::data); }

ZORVAN_DESCRIBE(FCylinderMuzzleShapeData) {
    type.Field("size", &FCylinderMuzzleShapeData::size);
    type.Field("hole", &FCylinderMuzzleShapeData::hole);
}
ZORVAN_DESCRIBE(CylinderMuzzleLeaf) {}
ZORVAN_DESCRIBE(CylinderMuzzleBranch) { type.Field("cylinder", &CylinderMuzzleBranch::data); }
ZORVAN_DESCRIBE(CylinderMuzzleConcreteBranch) {}
ZORVAN_DESCRIBE(CylinderMuzzleFactoryAsset) { type.Field("cylinder", &CylinderMuzzleFactoryAsset::data); }
ZORVAN_DESCRIBE(CylinderMuzzleSourceBranch) { type.Field("cylinder", &CylinderMuzzleSourceBranch::data); }

ZORVAN_DESCRIBE(FCenterCircleShapeData) {
    type.Field("size", &FCenterCircleShapeData::size);
    type.Field("hole", &FCenterCircleShapeData::hole);
}
ZORVAN_DESCRIBE(CenterCircleMuzzleLeaf) {}
ZORVAN_DESCRIBE(CenterCircleMuzzleSourceBranch) { type.Field("circle", &CenterCircleMuzzleSourceBranch::data); }

ZORVAN_DESCRIBE(FPointMuzzleShapeData) {
    type.Field("position", &FPointMuzzleShapeData::position);
    type.Field("rotationQuat", &FPointMuzzleShapeData::rotationQuat);
    type.Field("rotator", &FPointMuzzleShapeData::rotator);
}
ZORVAN_DESCRIBE(PointMuzzleLeaf) {}
ZORVAN_DESCRIBE(PointMuzzleBranch) { type.Field("point", &PointMuzzleBranch::point); }
ZORVAN_DESCRIBE(PointMuzzleConcreteBranch) {}
ZORVAN_DESCRIBE(PointMuzzleFactoryAsset) { type.Field("point", &PointMuzzleFactoryAsset::data); }
ZORVAN_DESCRIBE(PointMuzzleSourceBranch) { type.Field("point", &PointMuzzleSourceBranch::data); }

ZORVAN_DESCRIBE(FScatterMuzzleShapeData) { type.Field("points", &FScatterMuzzleShapeData::points); }
ZORVAN_DESCRIBE(ScatterMuzzleLeaf) {}
ZORVAN_DESCRIBE(ScatterMuzzleBranch) { type.Field("scatter", &ScatterMuzzleBranch::data); }
ZORVAN_DESCRIBE(ScatterMuzzleConcreteBranch) {}
ZORVAN_DESCRIBE(ScatterMuzzleFactoryAsset) { type.Field("scatter", &ScatterMuzzleFactoryAsset::data); }
ZORVAN_DESCRIBE(ScatterMuzzleSourceBranch) { type.Field("scatter", &ScatterMuzzleSourceBranch::data); }

void FBidScanMuzzleData::Describe(RecordBuilder<FBidScanMuzzleData>& record) {
    record.Field("angle", &FBidScanMuzzleData::angle).Field("scanAngle", &FBidScanMuzzleData::scanAngle);
}
ZORVAN_DESCRIBE(BidScanMuzzleLeaf) {}
ZORVAN_DESCRIBE(BidScanMuzzleSourceBranch) { type.Field("scan", &BidScanMuzzleSourceBranch::scan); }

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
    if (GetEmitType() == EMuzzleEmitType::radiative && SamePlace(GetEmitVector(), Vec3(0))) {
        const float angle = CalculateAngle(band, width);
        return FTransform(pivot.rotation * RotationZ(angle), PointAt(pivot, angle));
    }
    return EmissiveMuzzleLeaf::GetTransform(pivot, attachSlot, band, width, probe);
}

void ArcMuzzleLeaf::BuildShape(const FMuzzleShapeData* shape) {
    const auto* arc = Cast<FArcMuzzleShapeData>(shape);
    if (!arc) return;
    extent.Set(arc->GetAngleRand(), arc->sliceMode);
    sizeValue = arc->size;
}

Vec3 LineMuzzleLeaf::CalculatePosition(const FTransform& pivot, Node*, float band, float width, FProbe*) {
    return pivot.position + Vec3(0, CalculateOffset(band, width), 0);
}

void LineMuzzleLeaf::BuildShape(const FMuzzleShapeData* shape) {
    if (const auto* line = Cast<FLineMuzzleShapeData>(shape)) extent.Set(line->GetWidthRand(), line->sliceMode);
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
    SetSize(Vec3(circle->size, 0));
    SetHole(circle->hole);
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
    auto* leaf = New<BidScanMuzzleLeaf>();
    leaf->SetObject(asking ? asking->GetObject() : nullptr);
    leaf->SetScanData(scan);
    leaf->Construct();
    return leaf;
}

} // namespace Zorvan::Game
