#pragma once

#include "tree/base/DataAsset.h"
#include "tree/base/SkillBranch.h"
#include "tree/base/SkillLeaf.h"
#include "tree/base/Transform.h"

namespace Zorvan::Game {

class FMuzzleData;
class MuzzleLeaf;

/// Says how the shots of a muzzle are turned: as the pivot, all one way, away from a point, or towards it.
enum class EMuzzleEmitType : std::uint32_t { none = 0, directional = 1, radiative = 2, collapsive = 3 };

/// The base of the records that hold the numbers of one shape. Each shape knows the muzzle that shows it.
class FMuzzleShapeData : public PlainObject {
    ZORVAN_CLASS(FMuzzleShapeData, PlainObject)
public:
    /// Makes the muzzle that shows the shape.
    virtual MuzzleLeaf* New(FProbe* probe = nullptr) const { return nullptr; }
};

/// Holds what content says about a muzzle.
class FMuzzleData : public PlainObject {
    ZORVAN_CLASS(FMuzzleData, PlainObject)
public:
    EMuzzleEmitType _emitType = EMuzzleEmitType::none;
    Vec3 _emitVector = Vec3(0, 0, 1);      ///< The direction of the shots, or the point that they fly from or to.
    FMuzzleShapeData* shapeData = nullptr; ///< Null if there is no muzzle.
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
    /// Takes over the numbers of a shape. A record of another shape is ignored.
    virtual void BuildShape(const FMuzzleShapeData* shape) {}
    /// Is called when the emitter is played.
    virtual void Reset(FProbe* probe) {}
    /// Is called before each volley.
    virtual void Refresh(FProbe* probe) {}

    FTransform GetTransform(const FTransform& pivot, Node* attachSlot, FProbe* probe) {
        return GetTransform(pivot, attachSlot, 0, 0, probe);
    }
};

/// Turns each shot by the rule of its emit type.
class EmissiveMuzzleLeaf : public MuzzleLeaf {
    ZORVAN_CLASS(EmissiveMuzzleLeaf, MuzzleLeaf)
public:
    EMuzzleEmitType emitTypeValue = EMuzzleEmitType::directional;
    Vec3 emitVectorValue = Vec3(0, 0, 1);

    Quat CalculateRotation(const FTransform& pivot, Node* attachSlot, Vec3 position, float band, float width,
                           FProbe* probe) override;
    void Build(const FMuzzleData* define) override;
    Vec3 CalculatePointDirection(Vec3 position) const;
    static Quat CalculateDirectionRotation(Vec3 direction);
};

/// A muzzle on an object.
class MuzzleBranch : public SkillBranch {
    ZORVAN_CLASS(MuzzleBranch, SkillBranch)
public:
    Leaf* GetRootLeaf() const override { return muzzlePointer; }
    MuzzleLeaf* GetLeaf() const { return muzzlePointer; }
    void EnrolLeaf(MuzzleLeaf* leaf) { muzzlePointer = leaf; }

protected:
    /// Returns the leaf as the class that a subclass knows it to be.
    template<class L> L* LeafAs() const { return static_cast<L*>(muzzlePointer); }

private:
    MuzzleLeaf* muzzlePointer = nullptr;
};

/// The base of the sources that make muzzles for leaves that ask.
class MuzzleSourceBranch : public SkillSourceBranch {
    ZORVAN_CLASS(MuzzleSourceBranch, SkillSourceBranch)
public:
    virtual MuzzleLeaf* CreateMuzzle(SkillLeaf* leaf, FProbe* probe) { return nullptr; }
    virtual void LoadShape(FMuzzleData* define) {}
    /// Returns the muzzle for a leaf. Leaves of one item share one; any other leaf gets a new one.
    MuzzleLeaf* GetMuzzle(SkillLeaf* leaf, FProbe* probe);
    template<class T> T* GetMuzzle(SkillLeaf* leaf, FProbe* probe) { return Cast<T>(GetMuzzle(leaf, probe)); }
};

/// The base of the assets that make muzzles, so that many barrels can share one file.
class MuzzleFactoryAsset : public DataAsset {
    ZORVAN_CLASS(MuzzleFactoryAsset, DataAsset)
public:
    virtual MuzzleLeaf* New(FProbe* probe) { return nullptr; }
    virtual void BuildMuzzle(MuzzleLeaf* muzzle, SkillLeaf* leaf, FProbe* probe);

    MuzzleLeaf* Create(SkillLeaf* leaf, FProbe* probe);
    /// Makes a muzzle for whoever relies on one kind, and throws if it is of another kind.
    template<class T> T* Create(SkillLeaf* leaf, FProbe* probe) {
        MuzzleLeaf* muzzle = Create(leaf, probe);
        T* wanted = Cast<T>(muzzle);
        if (muzzle && !wanted)
            throw std::logic_error(GetPath() + ": makes a " + std::string(muzzle->GetType().GetName()) + ", not a " +
                                   std::string(TypeOf<T>.GetName()));
        return wanted;
    }
    /// Makes the muzzle that shows the shape of a record. Returns null if the record is null or has no shape.
    static MuzzleLeaf* Create(FMuzzleData* define, SkillLeaf* leaf);

private:
    FMuzzleData* shape = Zorvan::New<FMuzzleData>();
};

} // namespace Zorvan::Game
