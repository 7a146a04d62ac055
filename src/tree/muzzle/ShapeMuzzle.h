#pragma once

#include "framework/basics/RandRange.h"
#include "tree/muzzle/Muzzle.h"

namespace Zorvan::Game {

/// A component for a muzzle whose shape is set by content.
class ShapeMuzzleBranch : public MuzzleBranch {
    ZORVAN_CLASS(ShapeMuzzleBranch, MuzzleBranch)
public:
    void Construct() override;

private:
    FMuzzleData* shape = New<FMuzzleData>();
};

/// A component that creates muzzles with the shape that content has set.
class ShapeMuzzleSourceBranch : public MuzzleSourceBranch {
    ZORVAN_CLASS(ShapeMuzzleSourceBranch, MuzzleSourceBranch)
public:
    void DataLoaded() override { LoadShape(shape); }
    MuzzleLeaf* CreateMuzzle(SkillLeaf* leaf, FProbe* probe) override;
    void LoadShape(FMuzzleData* define) override { shapeData = define; }
    FMuzzleData* GetShape() const { return shapeData; }

private:
    FMuzzleData* shape = New<FMuzzleData>();
    FMuzzleData* shapeData = nullptr;
};

/// A component that holds the settings of one muzzle shape and gives them to its leaf.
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

protected:
    Data* data = New<Data>();
};

/// A file that holds the settings of one muzzle shape and creates muzzles from them.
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

/// A component that holds the settings of one muzzle shape and creates a muzzle for each leaf that needs one.
template<class Data> class ShapeSource : public ShapeMuzzleSourceBranch {
public:
    void LoadShape(FMuzzleData* define) override {
        ShapeMuzzleSourceBranch::LoadShape(define);
        define->shapeData = data;
    }

protected:
    Data* data = New<Data>();
};

/// How an extent, such as an angle, applies to the shots of a volley. multiple: the extent is the distance between
/// neighbouring shots. divide: the extent is the total for all shots.
enum class EMuzzleSliceMode : int { multiple = 0, divide = 1 };

/// An extent, such as an angle, over which the shots of a volley are spread. It is picked at random for each volley.
class SharedExtent {
public:
    RandFloat range;
    EMuzzleSliceMode sliceMode = EMuzzleSliceMode::multiple;

    /// Picks the extent for the next volley at random.
    void Pick() { current = range.Get(); }
    /// Returns how far a shot is from the middle of the volley. `band` is the index of the shot and `width` the number
    /// of shots. If the extent is an angle, pass the angle of a full circle as `full`. This keeps the last shot from
    /// landing on the first if the volley goes all the way round.
    float GetOffset(float band, float width, float full = std::numeric_limits<float>::infinity()) const;

private:
    float current = 0;
};

} // namespace Zorvan::Game
