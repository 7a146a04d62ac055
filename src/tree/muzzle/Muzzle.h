#pragma once

#include "tree/base/DataAsset.h"
#include "tree/base/SkillBranch.h"
#include "tree/base/SkillLeaf.h"
#include "tree/base/Transform.h"

namespace Zorvan::Game {

class FMuzzleData;
class MuzzleLeaf;

/// How the shots of a muzzle are turned: as the pivot, all one way, away from a point, or towards it.
enum class EMuzzleEmitType : std::uint32_t { none = 0, directional = 1, radiative = 2, collapsive = 3 };

/// The numbers of one shape. Each shape knows the muzzle that shows it.
class FMuzzleShapeData : public PlainObject {
    ZORVAN_CLASS(FMuzzleShapeData, PlainObject)
public:
    virtual MuzzleLeaf* New(FProbe* probe = nullptr) const { return nullptr; }
};

/// What content says about a muzzle.
class FMuzzleData : public PlainObject {
    ZORVAN_CLASS(FMuzzleData, PlainObject)
public:
    EMuzzleEmitType GetEmitType() const { return _emitType; }
    Vec3 GetEmitVector() const { return _emitVector; }
    FMuzzleShapeData* GetShape() const { return shapeData; }
    void SetShape(FMuzzleShapeData* value) { shapeData = value; }

private:
    EMuzzleEmitType _emitType = EMuzzleEmitType::none;
    Vec3 _emitVector = Vec3(0, 0, 1);
    FMuzzleShapeData* shapeData = nullptr;
};

/// Says where each shot of an emission begins and which way it points: shot number band of width shots, seen from a
/// pivot. This one puts every shot on the pivot.
class MuzzleLeaf : public SkillLeaf {
    ZORVAN_CLASS(MuzzleLeaf, SkillLeaf)
public:
    virtual FTransform GetTransform(const FTransform& pivot, Node* attachSlot, float band, float width, FProbe* probe);
    virtual Vec3 CalculatePosition(const FTransform& pivot, Node* attachSlot, float band, float width, FProbe* probe) {
        return pivot.position;
    }
    virtual Quat CalculateRotation(const FTransform& pivot, Node* attachSlot, Vec3 position, float band, float width,
                                   FProbe* probe) {
        return pivot.rotation;
    }
    virtual void Build(const FMuzzleData* define) {}
    /// A record of another shape is ignored.
    virtual void BuildShape(const FMuzzleShapeData* shape) {}
    /// When the emitter is played, and before each emission.
    virtual void Reset(FProbe* probe) {}
    virtual void Refresh(FProbe* probe) {}

    FTransform GetTransform(const FTransform& pivot, Node* attachSlot, FProbe* probe) {
        return GetTransform(pivot, attachSlot, 0, 0, probe);
    }
};

/// Turns each shot by the rule of its emit type.
class EmissiveMuzzleLeaf : public MuzzleLeaf {
    ZORVAN_CLASS(EmissiveMuzzleLeaf, MuzzleLeaf)
public:
    Quat CalculateRotation(const FTransform& pivot, Node* attachSlot, Vec3 position, float band, float width,
                           FProbe* probe) override;
    void Build(const FMuzzleData* define) override;
    Vec3 CalculatePointDirection(Vec3 position) const;
    static Quat CalculateDirectionRotation(Vec3 direction);

    EMuzzleEmitType emitTypeValue = EMuzzleEmitType::directional;
    Vec3 emitVectorValue = Vec3(0, 0, 1);
};

// A muzzle is authored on an object (branch), on a template that makes one for whoever asks (source), or in a file
// (asset).

class MuzzleBranch : public SkillBranch {
    ZORVAN_CLASS(MuzzleBranch, SkillBranch)
public:
    Leaf* GetRootLeaf() const override { return muzzlePointer; }
    MuzzleLeaf* GetLeaf() const { return muzzlePointer; }
    void EnrolLeaf(MuzzleLeaf* leaf) { muzzlePointer = leaf; }

protected:
    template<class L> L* LeafAs() const { return static_cast<L*>(muzzlePointer); }

private:
    MuzzleLeaf* muzzlePointer = nullptr;
};

/// A muzzle on an object whose shape content says.
class ShapeMuzzleBranch : public MuzzleBranch {
    ZORVAN_CLASS(ShapeMuzzleBranch, MuzzleBranch)
public:
    void Construct() override;

private:
    FMuzzleData* shape = New<FMuzzleData>();
};

/// Makes muzzles for leaves that ask.
class MuzzleSourceBranch : public SkillSourceBranch {
    ZORVAN_CLASS(MuzzleSourceBranch, SkillSourceBranch)
public:
    virtual MuzzleLeaf* CreateMuzzle(SkillLeaf* leaf, FProbe* probe) { return nullptr; }
    virtual void LoadShape(FMuzzleData* define) {}
    /// One for each item and source; a new one for a leaf that belongs to no item.
    MuzzleLeaf* GetMuzzle(SkillLeaf* leaf, FProbe* probe);
    template<class T> T* GetMuzzle(SkillLeaf* leaf, FProbe* probe) { return Cast<T>(GetMuzzle(leaf, probe)); }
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

/// Makes muzzles from a file that many barrels share.
class MuzzleFactoryAsset : public DataAsset {
    ZORVAN_CLASS(MuzzleFactoryAsset, DataAsset)
public:
    virtual MuzzleLeaf* New(FProbe* probe) { return nullptr; }
    virtual void BuildMuzzle(MuzzleLeaf* muzzle, SkillLeaf* leaf, FProbe* probe);

    MuzzleLeaf* Create(SkillLeaf* leaf, FProbe* probe);
    /// For whoever relies on one kind: a muzzle of another kind is an error.
    template<class T> T* Create(SkillLeaf* leaf, FProbe* probe) {
        MuzzleLeaf* muzzle = Create(leaf, probe);
        T* wanted = Cast<T>(muzzle);
        if (muzzle && !wanted)
            throw std::logic_error(GetPath() + ": makes a " + std::string(muzzle->GetType().GetName()) + ", not a " +
                                   std::string(TypeOf<T>.GetName()));
        return wanted;
    }
    /// The muzzle that shows the shape of a define; none when it has no shape.
    static MuzzleLeaf* Create(FMuzzleData* define, SkillLeaf* leaf);

private:
    FMuzzleData* shape = Zorvan::New<FMuzzleData>();
};

} // namespace Zorvan::Game
