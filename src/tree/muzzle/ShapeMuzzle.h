#pragma once

#include "framework/basics/RandRange.h"
#include "tree/muzzle/Muzzle.h"

namespace Zorvan::Game {

/// A muzzle on an object whose shape content says.
class ShapeMuzzleBranch : public MuzzleBranch {
    ZORVAN_CLASS(ShapeMuzzleBranch, MuzzleBranch)
public:
    void Construct() override;

private:
    FMuzzleData* shape = New<FMuzzleData>();
};

/// Makes the muzzle that shows an authored shape.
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

/// A branch that holds the numbers of one shape and gives them to its leaf.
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

/// An asset that holds the numbers of one shape and makes its muzzles.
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

/// A source that holds the numbers of one shape, from which each owner gets a muzzle.
template<class Data> class ShapeSource : public ShapeMuzzleSourceBranch {
public:
    void LoadShape(FMuzzleData* define) override {
        ShapeMuzzleSourceBranch::LoadShape(define);
        define->shapeData = data;
    }

protected:
    Data* data = New<Data>();
};

/// Says whether an extent is the distance from shot to shot, or what all shots share.
enum class EMuzzleSliceMode : int { multiple = 0, divide = 1 };

/// An extent, such as an angle, that is picked at random for each volley and shared out among its shots.
class SharedExtent {
public:
    RandFloat range;
    EMuzzleSliceMode sliceMode = EMuzzleSliceMode::multiple;

    /// Picks the extent of the next volley at random.
    void Pick() { current = range.Get(); }
    /// Returns where shot band of width shots lies, seen from the middle. An extent of `full` or more closes a circle,
    /// in which the first and the last shot would meet; the shots then keep a distance there too.
    float GetOffset(float band, float width, float full = std::numeric_limits<float>::infinity()) const;

private:
    float current = 0;
};

} // namespace Zorvan::Game
