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
    float band = 0, width = 0;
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
    void Construct() override;
    void Init(FProbe* probe = nullptr) override;
    void Play(FProbe* probe) override;
    std::string DescribeProperty(const std::string& propertyName, const std::string& className, FProbe* probe) override;

    virtual void MuzzleEmit(float band, float width, FProbe* probe);
    virtual void EmitEntity(const FTransform& transform, Node* attachSlot, FProbe* probe) {}
    /// Something that is there already and is refreshed instead.
    virtual SkillBranch* FindEntity(FProbe* probe) { return nullptr; }
    virtual Node* FindAttach(FProbe* probe) { return attachSlotNode; }
    virtual void BuildEntity(SkillBranch* component, FProbe* probe);
    virtual void EntityEmitted(SkillBranch* component, FProbe* probe) { ExecuteEmit(probe); }
    /// The pivot comes from the world muzzle, the place around it from the local one.
    virtual FTransform CalculateEmitTransform(Node* attachSlot, float band, float width, FProbe* probe);
    virtual FTransform CalculateLocalTransform(Node* attachSlot, float band, float width, FProbe* probe);
    virtual FTransform CalculateWorldTransform(Node* attachSlot, float band, float width, FProbe* probe);
    FTransform CalculateEmitTransform(FProbe* probe) { return CalculateEmitTransform(attachSlotNode, 0, 0, probe); }

    // Derived emitters call these from their own construction, once the parts are there.
    void ConstructMachine();
    void ConstructChamber();
    void ConstructBuilders(const std::vector<Ptr<SkillBuilderSourceBranch>>& sources);

    void BarrelEmit(FProbe* probe);
    void ExecuteEmit(FProbe* probe) { PerformProcedure(emitProcedurePointer, probe); }
    int GetNextEmitCount(int muzzleCount) const;
    void AddBuilder(SkillBuilderLeaf* leaf) { builderList.push_back(leaf); }
    void RemoveBuilder(SkillBuilderLeaf* leaf);
    /// For an emitter that is armed anew again and again; the list keeps its memory.
    void ClearBuilders() { builderList.clear(); }

    // Its parts. All but the contexts may be missing.
    RandInt emitCountRand;
    Vec3 GetLocalMuzzlePosition() const { return localMuzzlePositionValue; }
    void SetLocalMuzzlePosition(Vec3 value) { localMuzzlePositionValue = value; }
    const Quat& GetLocalMuzzleRotation() const { return localMuzzleRotationValue; }
    void SetLocalMuzzleRotation(const Quat& value) { localMuzzleRotationValue = value; }
    Ptr<Node> localMuzzleSlotBranch;
    MuzzleLeaf* localMuzzlePointer = nullptr;
    Vec3 GetWorldMuzzlePosition() const { return worldMuzzlePositionValue; }
    void SetWorldMuzzlePosition(Vec3 value) { worldMuzzlePositionValue = value; }
    const Quat& GetWorldMuzzleRotation() const { return worldMuzzleRotationValue; }
    void SetWorldMuzzleRotation(const Quat& value) { worldMuzzleRotationValue = value; }
    Ptr<Node> worldMuzzleSlotBranch;
    MuzzleLeaf* worldMuzzlePointer = nullptr;
    Ptr<Node> attachSlotNode;
    PeriodTickerLeaf* machinePointer = nullptr;
    ChamberLeaf* chamberPointer = nullptr;
    SpellConditionLeaf* playConditionPtr = nullptr;
    SpellConditionLeaf* emitConditionPtr = nullptr;
    FProcedure* OnEmit() const { return emitProcedurePointer; }
    void BindEmitProcedure(FProcedure* value) { emitProcedurePointer = value; }
    const std::vector<SkillBuilderLeaf*>& GetBuilders() const { return builderList; }
    FEmitEntityProbeContext* GetEmitContext() const { return emitEntityProbeContext; }

private:
    Vec3 localMuzzlePositionValue = Vec3(0), worldMuzzlePositionValue = Vec3(0);
    Quat localMuzzleRotationValue = Quat(1, 0, 0, 0), worldMuzzleRotationValue = Quat(1, 0, 0, 0);
    FProcedure* emitProcedurePointer = nullptr;
    std::vector<SkillBuilderLeaf*> builderList;
    Ref<FFrameProbeContext> machineFrameProbeContext = MakeRef<FFrameProbeContext>();
    Ref<FEmitEntityProbeContext> emitEntityProbeContext = MakeRef<FEmitEntityProbeContext>();
};

/// Degrees about x, y and z as a rotation.
Quat RotatorToRotation(Vec3 rotator);

/// An emitter on an object. It hands the authored offsets, slots and conditions to its leaf.
class SkillEmitterBranch : public SpellBranch {
    ZORVAN_CLASS(SkillEmitterBranch, SpellBranch)
public:
    void Construct() override;
    SkillEmitterLeaf* GetLeaf() const { return LeafAs<SkillEmitterLeaf>(); }
    Quat GetLocalMuzzleRotation() const { return RotatorToRotation(localMuzzleRotator); }
    Quat GetWorldMuzzleRotation() const { return RotatorToRotation(worldMuzzleRotator); }
    Ptr<SpellConditionBranch> playCondition;
    PeriodTickerLeaf* GetEmitTicker() const { return GetLeaf()->machinePointer; }

private:
    /// Offsets in units and degrees: the local ones turn with the pivot, the world ones do not.
    Vec3 localMuzzlePosition = Vec3(0), localMuzzleRotator = Vec3(0);
    Ptr<Node> _localMuzzleSlot;
    Vec3 worldMuzzlePosition = Vec3(0), worldMuzzleRotator = Vec3(0);
    Ptr<Node> _worldMuzzleSlot;
    Ptr<SpellConditionBranch> emitCondition;
};

} // namespace Zorvan::Game
