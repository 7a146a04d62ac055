#pragma once

#include "framework/basics/RandRange.h"
#include "tree/muzzle/Muzzle.h"

namespace Zorvan::Game {

/// Whether an extent is the distance from shot to shot, or what all shots share.
enum class EMuzzleSliceMode : int { multiple = 0, divide = 1 };

// The classes of a shape, all but its record and its leaf, follow one pattern.

/// An authored shape on an object.
template<class Data, class L> class ShapeBranch : public ShapeMuzzleBranch {
public:
    void Construct() override {
        ShapeMuzzleBranch::Construct();
        if (GetLeaf()) GetLeaf()->BuildShape(data);
    }
    void Init(FProbe* probe = nullptr) override {
        ShapeMuzzleBranch::Init(probe);
        if (GetLeaf()) GetLeaf()->Init(probe);
    }
    L* GetLeaf() const { return LeafAs<L>(); }
    Data* GetShapeDefine() const { return data; }

protected:
    Data* data = New<Data>();
};

/// A shape in a file of its own.
template<class Data, class L> class ShapeFactoryAsset : public MuzzleFactoryAsset {
public:
    MuzzleLeaf* New(FProbe* probe) override { return Zorvan::New<L>(); }
    void BuildMuzzle(MuzzleLeaf* muzzle, SkillLeaf* leaf, FProbe* probe) override {
        MuzzleFactoryAsset::BuildMuzzle(muzzle, leaf, probe);
        muzzle->BuildShape(data);
        muzzle->Construct();
    }

protected:
    Data* data = Zorvan::New<Data>();
};

/// A shape on a template, from which each owner gets a muzzle.
template<class Data> class ShapeSource : public ShapeMuzzleSourceBranch {
public:
    void LoadShape(FMuzzleData* define) override {
        ShapeMuzzleSourceBranch::LoadShape(define);
        define->SetShape(data);
    }
    Data* GetShapeDefine() const { return data; }

protected:
    Data* data = New<Data>();
};

/// A number that is drawn anew between two ends for each emission, and shared out among its shots.
class SharedExtent {
public:
    void Set(const RandFloat& value, EMuzzleSliceMode mode) {
        range = value;
        sliceMode = mode;
    }
    void Draw() { current = range.Get(); }
    /// Where shot band of width shots lies, from the middle. From `full` on, the first and the last shot would meet.
    float GetOffset(float band, float width, float full = std::numeric_limits<float>::infinity()) const;

    RandFloat range;
    EMuzzleSliceMode sliceMode = EMuzzleSliceMode::multiple;

private:
    float current = 0;
};

// Arc: the shots fan out around the pivot's direction.

struct FArcMuzzleHighDefine {
    float angle = 0;
    static void Describe(RecordBuilder<FArcMuzzleHighDefine>& record);
};
class FArcMuzzleShapeData : public FMuzzleShapeData {
    ZORVAN_CLASS(FArcMuzzleShapeData, FMuzzleShapeData)
public:
    /// Degrees.
    float angle = 0;
    /// How far from the pivot the shots begin.
    Vec2 size = Vec2(0);
    EMuzzleSliceMode _sliceMode = EMuzzleSliceMode::multiple;
    FArcMuzzleHighDefine high;

    RandFloat GetAngleRand() const { return {angle, high.angle}; }
    float GetAngleHigh() const { return high.angle; }
    float RandAngle() const { return GetAngleRand().Get(); }
    MuzzleLeaf* New(FProbe* probe = nullptr) const override;
};
class ArcMuzzleLeaf : public EmissiveMuzzleLeaf {
    ZORVAN_CLASS(ArcMuzzleLeaf, EmissiveMuzzleLeaf)
public:
    using MuzzleLeaf::GetTransform;
    FTransform GetTransform(const FTransform& pivot, Node* attachSlot, float band, float width, FProbe* probe) override;
    Vec3 CalculatePosition(const FTransform& pivot, Node* attachSlot, float band, float width, FProbe* probe) override;
    void BuildShape(const FMuzzleShapeData* shape) override;
    void Refresh(FProbe* probe) override { extent.Draw(); }
    float CalculateAngle(float band, float width) const { return extent.GetOffset(band, width, 360); }

    const RandFloat& GetAngle() const { return extent.range; }
    void SetAngle(const RandFloat& value) { extent.range = value; }
    Vec2 sizeValue = Vec2(0);
    EMuzzleSliceMode GetSliceMode() const { return extent.sliceMode; }
    void SetSliceMode(EMuzzleSliceMode value) { extent.sliceMode = value; }

protected:
    Vec3 PointAt(const FTransform& pivot, float degrees) const;

private:
    SharedExtent extent;
};
class ArcMuzzleBranch : public ShapeBranch<FArcMuzzleShapeData, ArcMuzzleLeaf> {
    ZORVAN_CLASS(ArcMuzzleBranch, ShapeBranch<FArcMuzzleShapeData, ArcMuzzleLeaf>)
public:
    RandFloat GetAngleDefine() const { return data->GetAngleRand(); }
    Vec2 GetSizeDefine() const { return data->size; }
};
class ArcMuzzleConcreteBranch : public Concrete<ArcMuzzleBranch, ArcMuzzleLeaf> {
    ZORVAN_CLASS(ArcMuzzleConcreteBranch, Concrete<ArcMuzzleBranch, ArcMuzzleLeaf>)
};
class ArcMuzzleFactoryAsset : public ShapeFactoryAsset<FArcMuzzleShapeData, ArcMuzzleLeaf> {
    ZORVAN_CLASS(ArcMuzzleFactoryAsset, ShapeFactoryAsset<FArcMuzzleShapeData, ArcMuzzleLeaf>)
};
class ArcMuzzleSourceBranch : public ShapeSource<FArcMuzzleShapeData> {
    ZORVAN_CLASS(ArcMuzzleSourceBranch, ShapeSource<FArcMuzzleShapeData>)
public:
    FArcMuzzleShapeData* GetArcData() const { return data; }
};

// Line: the shots stand side by side along the y axis.

struct FLineMuzzleHighDefine {
    float width = 0;
    static void Describe(RecordBuilder<FLineMuzzleHighDefine>& record);
};
class FLineMuzzleShapeData : public FMuzzleShapeData {
    ZORVAN_CLASS(FLineMuzzleShapeData, FMuzzleShapeData)
public:
    float width = 0;
    EMuzzleSliceMode _sliceMode = EMuzzleSliceMode::multiple;
    FLineMuzzleHighDefine high;

    RandFloat GetWidthRand() const { return {width, high.width}; }
    float GetWidthHigh() const { return high.width; }
    float RandWidth() const { return GetWidthRand().Get(); }
    MuzzleLeaf* New(FProbe* probe = nullptr) const override;
};
class LineMuzzleLeaf : public EmissiveMuzzleLeaf {
    ZORVAN_CLASS(LineMuzzleLeaf, EmissiveMuzzleLeaf)
public:
    Vec3 CalculatePosition(const FTransform& pivot, Node* attachSlot, float band, float width, FProbe* probe) override;
    void BuildShape(const FMuzzleShapeData* shape) override;
    void Refresh(FProbe* probe) override { extent.Draw(); }
    float CalculateOffset(float band, float width) const { return extent.GetOffset(band, width); }

    const RandFloat& GetWidth() const { return extent.range; }
    void SetWidth(const RandFloat& value) { extent.range = value; }
    EMuzzleSliceMode GetSliceMode() const { return extent.sliceMode; }
    void SetSliceMode(EMuzzleSliceMode value) { extent.sliceMode = value; }

private:
    SharedExtent extent;
};
class LineMuzzleBranch : public ShapeBranch<FLineMuzzleShapeData, LineMuzzleLeaf> {
    ZORVAN_CLASS(LineMuzzleBranch, ShapeBranch<FLineMuzzleShapeData, LineMuzzleLeaf>)
};
class LineMuzzleConcreteBranch : public Concrete<LineMuzzleBranch, LineMuzzleLeaf> {
    ZORVAN_CLASS(LineMuzzleConcreteBranch, Concrete<LineMuzzleBranch, LineMuzzleLeaf>)
};
class LineMuzzleFactoryAsset : public ShapeFactoryAsset<FLineMuzzleShapeData, LineMuzzleLeaf> {
    ZORVAN_CLASS(LineMuzzleFactoryAsset, ShapeFactoryAsset<FLineMuzzleShapeData, LineMuzzleLeaf>)
};
class LineMuzzleSourceBranch : public ShapeSource<FLineMuzzleShapeData> {
    ZORVAN_CLASS(LineMuzzleSourceBranch, ShapeSource<FLineMuzzleShapeData>)
public:
    FLineMuzzleShapeData* GetLine() const { return data; }
};

// Box: each shot begins anywhere in it.

class FBoxMuzzleShapeData : public FMuzzleShapeData {
    ZORVAN_CLASS(FBoxMuzzleShapeData, FMuzzleShapeData)
public:
    /// From the middle to each side.
    Vec3 size = Vec3(0);
    MuzzleLeaf* New(FProbe* probe = nullptr) const override;
};
class BoxMuzzleLeaf : public EmissiveMuzzleLeaf {
    ZORVAN_CLASS(BoxMuzzleLeaf, EmissiveMuzzleLeaf)
public:
    Vec3 CalculatePosition(const FTransform& pivot, Node* attachSlot, float band, float width, FProbe* probe) override;
    void BuildShape(const FMuzzleShapeData* shape) override;
    Vec3 sizeValue = Vec3(0);
};
class BoxMuzzleBranch : public ShapeBranch<FBoxMuzzleShapeData, BoxMuzzleLeaf> {
    ZORVAN_CLASS(BoxMuzzleBranch, ShapeBranch<FBoxMuzzleShapeData, BoxMuzzleLeaf>)
public:
    Vec3 GetSizeDefine() const { return data->size; }
};
class BoxMuzzleConcreteBranch : public Concrete<BoxMuzzleBranch, BoxMuzzleLeaf> {
    ZORVAN_CLASS(BoxMuzzleConcreteBranch, Concrete<BoxMuzzleBranch, BoxMuzzleLeaf>)
};
class BoxMuzzleFactoryAsset : public ShapeFactoryAsset<FBoxMuzzleShapeData, BoxMuzzleLeaf> {
    ZORVAN_CLASS(BoxMuzzleFactoryAsset, ShapeFactoryAsset<FBoxMuzzleShapeData, BoxMuzzleLeaf>)
};
class BoxMuzzleSourceBranch : public ShapeSource<FBoxMuzzleShapeData> {
    ZORVAN_CLASS(BoxMuzzleSourceBranch, ShapeSource<FBoxMuzzleShapeData>)
public:
    FBoxMuzzleShapeData* GetBox() const { return data; }
};

// Cylinder: each shot begins anywhere in a disc or ring.

class FCylinderMuzzleShapeData : public FMuzzleShapeData {
    ZORVAN_CLASS(FCylinderMuzzleShapeData, FMuzzleShapeData)
public:
    Vec3 size = Vec3(0);
    /// The share of the radius that stays empty.
    float hole = 0;
    MuzzleLeaf* New(FProbe* probe = nullptr) const override;
};
class CylinderMuzzleLeaf : public EmissiveMuzzleLeaf {
    ZORVAN_CLASS(CylinderMuzzleLeaf, EmissiveMuzzleLeaf)
public:
    Vec3 CalculatePosition(const FTransform& pivot, Node* attachSlot, float band, float width, FProbe* probe) override;
    void BuildShape(const FMuzzleShapeData* shape) override;
    Vec3 sizeValue = Vec3(0);
    float holeValue = 0;
};
class CylinderMuzzleBranch : public ShapeBranch<FCylinderMuzzleShapeData, CylinderMuzzleLeaf> {
    ZORVAN_CLASS(CylinderMuzzleBranch, ShapeBranch<FCylinderMuzzleShapeData, CylinderMuzzleLeaf>)
public:
    Vec3 GetSizeDefine() const { return data->size; }
};
class CylinderMuzzleConcreteBranch : public Concrete<CylinderMuzzleBranch, CylinderMuzzleLeaf> {
    ZORVAN_CLASS(CylinderMuzzleConcreteBranch, Concrete<CylinderMuzzleBranch, CylinderMuzzleLeaf>)
};
class CylinderMuzzleFactoryAsset : public ShapeFactoryAsset<FCylinderMuzzleShapeData, CylinderMuzzleLeaf> {
    ZORVAN_CLASS(CylinderMuzzleFactoryAsset, ShapeFactoryAsset<FCylinderMuzzleShapeData, CylinderMuzzleLeaf>)
};
class CylinderMuzzleSourceBranch : public ShapeSource<FCylinderMuzzleShapeData> {
    ZORVAN_CLASS(CylinderMuzzleSourceBranch, ShapeSource<FCylinderMuzzleShapeData>)
public:
    FCylinderMuzzleShapeData* GetCylinder() const { return data; }
};

// Centre circle: the first shot in the middle, the others in a ring around it.

class FCenterCircleShapeData : public FMuzzleShapeData {
    ZORVAN_CLASS(FCenterCircleShapeData, FMuzzleShapeData)
public:
    Vec2 size = Vec2(0);
    float hole = 0;
    MuzzleLeaf* New(FProbe* probe = nullptr) const override;
};
class CenterCircleMuzzleLeaf : public CylinderMuzzleLeaf {
    ZORVAN_CLASS(CenterCircleMuzzleLeaf, CylinderMuzzleLeaf)
public:
    Vec3 CalculatePosition(const FTransform& pivot, Node* attachSlot, float band, float width, FProbe* probe) override;
    void BuildShape(const FMuzzleShapeData* shape) override;
};
class CenterCircleMuzzleSourceBranch : public ShapeSource<FCenterCircleShapeData> {
    ZORVAN_CLASS(CenterCircleMuzzleSourceBranch, ShapeSource<FCenterCircleShapeData>)
public:
    FCenterCircleShapeData* GetCircle() const { return data; }
};

// Point: every shot at one place. Scatter: at several fixed places.

class FPointMuzzleShapeData : public FMuzzleShapeData {
    ZORVAN_CLASS(FPointMuzzleShapeData, FMuzzleShapeData)
public:
    Vec3 position = Vec3(0);
    Quat rotationQuat = Quat(1, 0, 0, 0);
    Vec3 rotator = Vec3(0);
    MuzzleLeaf* New(FProbe* probe = nullptr) const override;
};
class PointMuzzleLeaf : public MuzzleLeaf {
    ZORVAN_CLASS(PointMuzzleLeaf, MuzzleLeaf)
public:
    Vec3 CalculatePosition(const FTransform& pivot, Node* attachSlot, float band, float width, FProbe* probe) override;
    void BuildShape(const FMuzzleShapeData* shape) override;

private:
    const FPointMuzzleShapeData* pointShapeData = nullptr;
};
class PointMuzzleBranch : public MuzzleBranch {
    ZORVAN_CLASS(PointMuzzleBranch, MuzzleBranch)
public:
    void Construct() override;

private:
    FPointMuzzleShapeData* point = New<FPointMuzzleShapeData>();
};
class PointMuzzleConcreteBranch : public Concrete<PointMuzzleBranch, PointMuzzleLeaf> {
    ZORVAN_CLASS(PointMuzzleConcreteBranch, Concrete<PointMuzzleBranch, PointMuzzleLeaf>)
};
class PointMuzzleFactoryAsset : public ShapeFactoryAsset<FPointMuzzleShapeData, PointMuzzleLeaf> {
    ZORVAN_CLASS(PointMuzzleFactoryAsset, ShapeFactoryAsset<FPointMuzzleShapeData, PointMuzzleLeaf>)
};
class PointMuzzleSourceBranch : public ShapeSource<FPointMuzzleShapeData> {
    ZORVAN_CLASS(PointMuzzleSourceBranch, ShapeSource<FPointMuzzleShapeData>)
public:
    FPointMuzzleShapeData* GetPoint() const { return data; }
};

/// Single points, each authored by itself.
class FScatterMuzzleShapeData : public FMuzzleShapeData {
    ZORVAN_CLASS(FScatterMuzzleShapeData, FMuzzleShapeData)
public:
    std::vector<FPointMuzzleShapeData*> points;
    MuzzleLeaf* New(FProbe* probe = nullptr) const override;
};
class ScatterMuzzleLeaf : public EmissiveMuzzleLeaf {
    ZORVAN_CLASS(ScatterMuzzleLeaf, EmissiveMuzzleLeaf)
public:
    /// Shots beyond the last point begin there.
    Vec3 CalculatePosition(const FTransform& pivot, Node* attachSlot, float band, float width, FProbe* probe) override;
    void BuildShape(const FMuzzleShapeData* shape) override;
    const FScatterMuzzleShapeData* GetShape() const { return shapeDataPointer; }

private:
    const FScatterMuzzleShapeData* shapeDataPointer = nullptr;
};
class ScatterMuzzleBranch : public ShapeBranch<FScatterMuzzleShapeData, ScatterMuzzleLeaf> {
    ZORVAN_CLASS(ScatterMuzzleBranch, ShapeBranch<FScatterMuzzleShapeData, ScatterMuzzleLeaf>)
};
class ScatterMuzzleConcreteBranch : public Concrete<ScatterMuzzleBranch, ScatterMuzzleLeaf> {
    ZORVAN_CLASS(ScatterMuzzleConcreteBranch, Concrete<ScatterMuzzleBranch, ScatterMuzzleLeaf>)
};
class ScatterMuzzleFactoryAsset : public ShapeFactoryAsset<FScatterMuzzleShapeData, ScatterMuzzleLeaf> {
    ZORVAN_CLASS(ScatterMuzzleFactoryAsset, ShapeFactoryAsset<FScatterMuzzleShapeData, ScatterMuzzleLeaf>)
};
class ScatterMuzzleSourceBranch : public ShapeSource<FScatterMuzzleShapeData> {
    ZORVAN_CLASS(ScatterMuzzleSourceBranch, ShapeSource<FScatterMuzzleShapeData>)
public:
    FScatterMuzzleShapeData* GetScatter() const { return data; }
};

// Bid scan: the shots swing from side to side through a sector.

struct FBidScanMuzzleData {
    /// Degrees of the sector, and twice the step from shot to shot.
    float angle = 0, scanAngle = 0;
    static void Describe(RecordBuilder<FBidScanMuzzleData>& record);
};
class BidScanMuzzleLeaf : public ArcMuzzleLeaf {
    ZORVAN_CLASS(BidScanMuzzleLeaf, ArcMuzzleLeaf)
public:
    using MuzzleLeaf::GetTransform;
    FTransform GetTransform(const FTransform& pivot, Node* attachSlot, float band, float width, FProbe* probe) override;
    float CalculateScan(float band) const;
    FBidScanMuzzleData scanData;
};
class BidScanMuzzleSourceBranch : public MuzzleSourceBranch {
    ZORVAN_CLASS(BidScanMuzzleSourceBranch, MuzzleSourceBranch)
public:
    MuzzleLeaf* CreateMuzzle(SkillLeaf* leaf, FProbe* probe) override;

private:
    FBidScanMuzzleData scan;
};

} // namespace Zorvan::Game
