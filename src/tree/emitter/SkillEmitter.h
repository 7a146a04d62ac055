#pragma once

#include "tree/base/TransformProbe.h"
#include "tree/emitter/Chamber.h"
#include "tree/spell/SkillBuilder.h"
#include "tree/spell/SpellCondition.h"
#include "tree/ticker/PeriodTicker.h"

namespace Zorvan::Game {

class MuzzleLeaf;
class SkillEmitterLeaf;

/// Describes the emission that is under way; the next one writes over it.
class FEmitEntityProbeContext : public FProbeContext {
    ZORVAN_CLASS(FEmitEntityProbeContext, FProbeContext)
public:
    SkillEmitterLeaf* emitter = nullptr;
    FTransform localTransform, pivotTransform, emitTransform;
    Ptr<Node> attachSlot;
    float band = 0, width = 0; ///< The number of the shot, and of all shots.
};

/// The spell that puts new things into the world. One play goes
///
///     Play ── condition ── machine, if there is one: again on each tick
///       └─ BarrelEmit ── chamber: once for each shot ── MuzzleEmit
///                                                          └─ place of the shot ── condition ── EmitEntity
///
/// A subclass says in EmitEntity what is brought forth. Nothing here allocates: contexts are used again for every shot.
class SkillEmitterLeaf : public SpellLeaf, public IPropertyDescribable {
    ZORVAN_CLASS(SkillEmitterLeaf, SpellLeaf)
public:
    RandInt emitCountRand;
    /// An offset that turns with the pivot, in units.
    Vec3 localMuzzlePosition = Vec3(0);
    Quat localMuzzleRotation = Quat(1, 0, 0, 0);
    Ptr<Node> localMuzzleSlotBranch;
    MuzzleLeaf* localMuzzlePointer = nullptr;
    /// An offset that keeps its direction in the world, in units.
    Vec3 worldMuzzlePosition = Vec3(0);
    Quat worldMuzzleRotation = Quat(1, 0, 0, 0);
    Ptr<Node> worldMuzzleSlotBranch;
    MuzzleLeaf* worldMuzzlePointer = nullptr;
    Ptr<Node> attachSlotNode;                   ///< What is emitted hangs below this node; null lets it stand alone.
    PeriodTickerLeaf* machinePointer = nullptr; ///< Null if one play makes one volley.
    ChamberLeaf* chamberPointer = nullptr;      ///< Null if a volley is one shot.
    SpellConditionLeaf* playConditionPtr = nullptr;
    SpellConditionLeaf* emitConditionPtr = nullptr;
    FProcedure* onEmit = nullptr;

    void Construct() override;
    void Init(FProbe* probe = nullptr) override;
    void Play(FProbe* probe) override;
    std::string DescribeProperty(const std::string& propertyName, const std::string& className, FProbe* probe) override;

    virtual void MuzzleEmit(float band, float width, FProbe* probe);
    virtual void EmitEntity(const FTransform& transform, Node* attachSlot, FProbe* probe) {}
    /// Returns an object that exists already and is refreshed instead of emitting another one, or null.
    virtual SkillBranch* FindEntity(FProbe* probe) { return nullptr; }
    virtual Node* FindAttach(FProbe* probe) { return attachSlotNode; }
    virtual void BuildEntity(SkillBranch* component, FProbe* probe);
    virtual void EntityEmitted(SkillBranch* component, FProbe* probe) { ExecuteEmit(probe); }
    /// Returns where a shot begins: the pivot comes from the world muzzle, the place around it from the local one.
    virtual FTransform CalculateEmitTransform(Node* attachSlot, float band, float width, FProbe* probe);
    virtual FTransform CalculateLocalTransform(Node* attachSlot, float band, float width, FProbe* probe);
    virtual FTransform CalculateWorldTransform(Node* attachSlot, float band, float width, FProbe* probe);
    FTransform CalculateEmitTransform(FProbe* probe) { return CalculateEmitTransform(attachSlotNode, 0, 0, probe); }

    /// Lets the machine's ticks make the volleys. Derived emitters call it once the machine is set.
    void ConstructMachine();
    /// Lets the chamber fire the shots. Derived emitters call it once the chamber is set.
    void ConstructChamber();
    /// Makes a builder from each source. Derived emitters call it from their own construction.
    void ConstructBuilders(const std::vector<Ptr<SkillBuilderSourceBranch>>& sources);

    void BarrelEmit(FProbe* probe);
    void ExecuteEmit(FProbe* probe) { PerformProcedure(onEmit, probe); }
    int GetNextEmitCount(int muzzleCount) const;
    const std::vector<SkillBuilderLeaf*>& GetBuilders() const { return builderList; }
    void AddBuilder(SkillBuilderLeaf* leaf) { builderList.push_back(leaf); }
    void RemoveBuilder(SkillBuilderLeaf* leaf);
    /// Removes all builders from an emitter that is armed anew again and again. The list keeps its memory.
    void ClearBuilders() { builderList.clear(); }
    FEmitEntityProbeContext* GetEmitContext() const { return emitEntityProbeContext; }

private:
    std::vector<SkillBuilderLeaf*> builderList;
    Ref<FFrameProbeContext> machineFrameProbeContext = MakeRef<FFrameProbeContext>();
    Ref<FEmitEntityProbeContext> emitEntityProbeContext = MakeRef<FEmitEntityProbeContext>();
};

/// Returns the rotation that so many degrees about x, y and z make.
Quat RotatorToRotation(Vec3 rotator);

/// An emitter on an object. It hands the authored offsets, slots and conditions to its leaf.
class SkillEmitterBranch : public SpellBranch {
    ZORVAN_CLASS(SkillEmitterBranch, SpellBranch)
public:
    Ptr<SpellConditionBranch> playCondition;

    void Construct() override;
    SkillEmitterLeaf* GetLeaf() const { return LeafAs<SkillEmitterLeaf>(); }
    Quat GetLocalMuzzleRotation() const { return RotatorToRotation(localMuzzleRotator); }
    Quat GetWorldMuzzleRotation() const { return RotatorToRotation(worldMuzzleRotator); }

private:
    /// An offset that turns with the pivot: the position in units, the rotator in degrees about each axis.
    Vec3 localMuzzlePosition = Vec3(0), localMuzzleRotator = Vec3(0);
    Ptr<Node> _localMuzzleSlot;
    /// An offset that keeps its direction in the world: the position in units, the rotator in degrees about each axis.
    Vec3 worldMuzzlePosition = Vec3(0), worldMuzzleRotator = Vec3(0);
    Ptr<Node> _worldMuzzleSlot;
    Ptr<SpellConditionBranch> emitCondition;
};

} // namespace Zorvan::Game
