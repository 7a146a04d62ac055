#pragma once

#include "tree/base/TransformProbe.h"
#include "tree/emitter/Chamber.h"
#include "tree/spell/SkillBuilder.h"
#include "tree/spell/SpellCondition.h"
#include "tree/ticker/PeriodTicker.h"

namespace Zorvan::Game {

class MuzzleLeaf;
class SkillEmitterLeaf;

/// Describes the current emission. The next emission overwrites it.
class FEmitEntityProbeContext : public FProbeContext {
    ZORVAN_CLASS(FEmitEntityProbeContext, FProbeContext)
public:
    SkillEmitterLeaf* emitter = nullptr;
    FTransform localTransform, pivotTransform, emitTransform;
    Ptr<Node> attachSlot;
    /// `band` is the index of the muzzle position from which the shot leaves, and `width` the number of muzzle
    /// positions.
    float band = 0, width = 0;
};

/// A spell that emits objects, such as bullets, enemies or items. Subclasses create the object in EmitEntity. Play runs
/// these steps:
///
///     Play         Checks playConditionPtr. Calls BarrelEmit once, or on every tick of the machine if there is one.
///     BarrelEmit   Fires one volley: calls MuzzleEmit once, or as often as the chamber decides.
///     MuzzleEmit   Calculates where the shot begins, checks emitConditionPtr and calls EmitEntity.
///
/// The probes are reused for every shot, so that an emission allocates no memory.
class SkillEmitterLeaf : public SpellLeaf, public IPropertyDescribable {
    ZORVAN_CLASS(SkillEmitterLeaf, SpellLeaf)
public:
    RandInt emitCountRand;
    /// Moves the start of the shots along the axes of the pivot (see CalculateEmitTransform), in units.
    Vec3 localMuzzlePosition = Vec3(0);
    Quat localMuzzleRotation = Quat(1, 0, 0, 0);
    Ptr<Node> localMuzzleSlotBranch;
    MuzzleLeaf* localMuzzlePointer = nullptr;
    /// Moves the start of the shots along the axes of the world, in units.
    Vec3 worldMuzzlePosition = Vec3(0);
    Quat worldMuzzleRotation = Quat(1, 0, 0, 0);
    Ptr<Node> worldMuzzleSlotBranch;
    MuzzleLeaf* worldMuzzlePointer = nullptr;
    Ptr<Node> attachSlotNode; ///< New objects become children of this node. If null, they have no parent.
    PeriodTickerLeaf* machinePointer = nullptr; ///< Repeats the volleys. Null if each play makes only one volley.
    ChamberLeaf* chamberPointer = nullptr;      ///< Splits a volley into shots. Null if each volley is a single shot.
    SpellConditionLeaf* playConditionPtr = nullptr;
    SpellConditionLeaf* emitConditionPtr = nullptr;
    FProcedure* onEmit = nullptr;

    void Construct() override;
    void Init(FProbe* probe = nullptr) override;
    void Play(FProbe* probe) override;
    std::string DescribeProperty(const std::string& propertyName, const std::string& className, FProbe* probe) override;

    virtual void MuzzleEmit(float band, float width, FProbe* probe);
    virtual void EmitEntity(const FTransform& transform, Node* attachSlot, FProbe* probe) {}
    /// Called when the emitter is played, unless playConditionPtr forbids it. Subclasses can return an object that was
    /// emitted earlier. The emitter then refreshes that object instead of emitting a new one.
    virtual SkillBranch* FindEntity(FProbe* probe) { return nullptr; }
    virtual Node* FindAttach(FProbe* probe) { return attachSlotNode; }
    virtual void BuildEntity(SkillBranch* component, FProbe* probe);
    virtual void EntityEmitted(SkillBranch* component, FProbe* probe) { ExecuteEmit(probe); }
    /// Returns where a shot begins and how it is turned. Combines the pivot from CalculateWorldTransform, the place
    /// relative to the pivot from CalculateLocalTransform, and the offsets and rotations that are set in this emitter.
    virtual FTransform CalculateEmitTransform(Node* attachSlot, float band, float width, FProbe* probe);
    virtual FTransform CalculateLocalTransform(Node* attachSlot, float band, float width, FProbe* probe);
    virtual FTransform CalculateWorldTransform(Node* attachSlot, float band, float width, FProbe* probe);
    FTransform CalculateEmitTransform(FProbe* probe) { return CalculateEmitTransform(attachSlotNode, 0, 0, probe); }

    /// Makes the emitter fire a volley on every tick of `machinePointer`. Subclasses call this after they have set that
    /// pointer.
    void ConstructMachine();
    /// Makes `chamberPointer` fire its shots through MuzzleEmit. Subclasses call this after they have set that pointer.
    void ConstructChamber();
    /// Creates a builder from each source and adds it to this emitter. Subclasses call this while they are constructed.
    void ConstructBuilders(const std::vector<Ptr<SkillBuilderSourceBranch>>& sources);

    void BarrelEmit(FProbe* probe);
    void ExecuteEmit(FProbe* probe) { PerformProcedure(onEmit, probe); }
    int GetNextEmitCount(int muzzleCount) const;
    const std::vector<SkillBuilderLeaf*>& GetBuilders() const { return builderList; }
    void AddBuilder(SkillBuilderLeaf* leaf) { builderList.push_back(leaf); }
    void RemoveBuilder(SkillBuilderLeaf* leaf);
    /// Removes all builders. The list keeps its memory for the builders that are added next.
    void ClearBuilders() { builderList.clear(); }
    FEmitEntityProbeContext* GetEmitContext() const { return emitEntityProbeContext; }

private:
    std::vector<SkillBuilderLeaf*> builderList;
    Ref<FFrameProbeContext> machineFrameProbeContext = MakeRef<FFrameProbeContext>();
    Ref<FEmitEntityProbeContext> emitEntityProbeContext = MakeRef<FEmitEntityProbeContext>();
};

/// Converts angles in degrees around x, y and z to a rotation.
Quat RotatorToRotation(Vec3 rotator);

/// A component for an emitter. Content sets the emitter's offsets, slots and conditions.
class SkillEmitterBranch : public SpellBranch {
    ZORVAN_CLASS(SkillEmitterBranch, SpellBranch)
public:
    Ptr<SpellConditionBranch> playCondition;

    void Construct() override;
    SkillEmitterLeaf* GetLeaf() const { return LeafAs<SkillEmitterLeaf>(); }
    Quat GetLocalMuzzleRotation() const { return RotatorToRotation(localMuzzleRotator); }
    Quat GetWorldMuzzleRotation() const { return RotatorToRotation(worldMuzzleRotator); }

private:
    /// `localMuzzlePosition` moves the start of the shots along the axes of the pivot (see
    /// SkillEmitterLeaf::CalculateEmitTransform), in units. `localMuzzleRotator` turns the shots, in degrees around
    /// each axis.
    Vec3 localMuzzlePosition = Vec3(0), localMuzzleRotator = Vec3(0);
    Ptr<Node> _localMuzzleSlot;
    /// `worldMuzzlePosition` moves the start of the shots along the axes of the world, in units. `worldMuzzleRotator`
    /// turns the shots in addition to `localMuzzleRotator`, in degrees around each axis.
    Vec3 worldMuzzlePosition = Vec3(0), worldMuzzleRotator = Vec3(0);
    Ptr<Node> _worldMuzzleSlot;
    Ptr<SpellConditionBranch> emitCondition;
};

} // namespace Zorvan::Game
