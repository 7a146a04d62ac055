#pragma once

#include "tree/base/DataAsset.h"
#include "tree/base/SkillBranch.h"
#include "tree/base/SkillLeaf.h"
#include "tree/base/Transform.h"

namespace Zorvan::Game {

class FMuzzleData;
class MuzzleLeaf;

/// The direction of a muzzle's shots. none: the direction of the pivot. directional: one fixed direction. radiative:
/// away from a point. collapsive: towards a point.
enum class EMuzzleEmitType : std::uint32_t { none = 0, directional = 1, radiative = 2, collapsive = 3 };

/// Base class for the settings of a muzzle shape, such as a line or a box. Each subclass creates the muzzle for its
/// shape.
class FMuzzleShapeData : public PlainObject {
    ZORVAN_CLASS(FMuzzleShapeData, PlainObject)
public:
    /// Creates a muzzle of this shape.
    virtual MuzzleLeaf* New(FProbe* probe = nullptr) const { return nullptr; }
};

/// The settings of a muzzle.
class FMuzzleData : public PlainObject {
    ZORVAN_CLASS(FMuzzleData, PlainObject)
public:
    EMuzzleEmitType _emitType = EMuzzleEmitType::none;
    /// For `directional`, the direction of the shots. For `radiative`, the point that the shots fly away from. For
    /// `collapsive`, the point that the shots fly towards.
    Vec3 _emitVector = Vec3(0, 0, 1);
    FMuzzleShapeData* shapeData = nullptr; ///< The settings of the shape. Null if there is no muzzle.
};

/// Calculates where each shot begins and in which direction it points. In all functions, `band` is the index of the
/// muzzle position, and `width` is the number of positions. This base class lets every shot begin at `pivot`.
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
    /// Takes the settings from `shape`. Ignores settings for another kind of muzzle.
    virtual void BuildShape(const FMuzzleShapeData* shape) {}
    /// Called each time the emitter is played.
    virtual void Reset(FProbe* probe) {}
    /// Called before each volley.
    virtual void Refresh(FProbe* probe) {}

    FTransform GetTransform(const FTransform& pivot, Node* attachSlot, FProbe* probe) {
        return GetTransform(pivot, attachSlot, 0, 0, probe);
    }
};

/// Base class for muzzles that choose the direction of their shots by an EMuzzleEmitType.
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

/// A component that holds a muzzle.
class MuzzleBranch : public SkillBranch {
    ZORVAN_CLASS(MuzzleBranch, SkillBranch)
public:
    Leaf* GetRootLeaf() const override { return muzzlePointer; }
    MuzzleLeaf* GetLeaf() const { return muzzlePointer; }
    void EnrolLeaf(MuzzleLeaf* leaf) { muzzlePointer = leaf; }

protected:
    /// Returns the leaf as an L, without a check of its type. Subclasses pass their own leaf class as L.
    template<class L> L* LeafAs() const { return static_cast<L*>(muzzlePointer); }

private:
    MuzzleLeaf* muzzlePointer = nullptr;
};

/// Base class for components that create muzzles for other leaves.
class MuzzleSourceBranch : public SkillSourceBranch {
    ZORVAN_CLASS(MuzzleSourceBranch, SkillSourceBranch)
public:
    virtual MuzzleLeaf* CreateMuzzle(SkillLeaf* leaf, FProbe* probe) { return nullptr; }
    virtual void LoadShape(FMuzzleData* define) {}
    /// Returns the muzzle for `leaf`. All leaves of one item share one muzzle. For a leaf that belongs to no item, each
    /// call creates a new muzzle.
    MuzzleLeaf* GetMuzzle(SkillLeaf* leaf, FProbe* probe);
    template<class T> T* GetMuzzle(SkillLeaf* leaf, FProbe* probe) { return Cast<T>(GetMuzzle(leaf, probe)); }
};

/// Base class for files that define a muzzle. Many barrels can share one file.
class MuzzleFactoryAsset : public DataAsset {
    ZORVAN_CLASS(MuzzleFactoryAsset, DataAsset)
public:
    virtual MuzzleLeaf* New(FProbe* probe) { return nullptr; }
    virtual void BuildMuzzle(MuzzleLeaf* muzzle, SkillLeaf* leaf, FProbe* probe);

    MuzzleLeaf* Create(SkillLeaf* leaf, FProbe* probe);
    /// Creates a muzzle of class T. Throws an error if this file defines a muzzle of another class.
    template<class T> T* Create(SkillLeaf* leaf, FProbe* probe) {
        MuzzleLeaf* muzzle = Create(leaf, probe);
        T* wanted = Cast<T>(muzzle);
        if (muzzle && !wanted)
            throw std::logic_error(GetPath() + ": makes a " + std::string(muzzle->GetType().GetName()) + ", not a " +
                                   std::string(TypeOf<T>.GetName()));
        return wanted;
    }
    /// Creates the muzzle that `define` describes. Returns null if `define` is null or has no shape.
    static MuzzleLeaf* Create(FMuzzleData* define, SkillLeaf* leaf);

private:
    FMuzzleData* shape = Zorvan::New<FMuzzleData>();
};

} // namespace Zorvan::Game
