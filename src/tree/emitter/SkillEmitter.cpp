/*
 * Carries a play through to single shots and works out where each one starts. Play checks the
 * condition and either refreshes an existing object or starts volleys, directly or through the
 * machine's tick; a volley reaches MuzzleEmit directly or through the chamber. The machine and
 * chamber hold delegates back into the emitter, so they must be bound before the first Play. One
 * emission context is shared by all shots and describes only the latest. The branch copies its
 * content settings into the leaf when it is constructed.
 */
#include "tree/emitter/SkillEmitter.h"

#include "engine/core/Assert.h"
#include "engine/core/Describe.h"
#include "tree/base/Lists.h"
#include "tree/muzzle/Muzzle.h"

namespace Zorvan::Game {

ZORVAN_FIELDS(SkillEmitterBranch, localMuzzlePosition, localMuzzleRotator, _localMuzzleSlot, worldMuzzlePosition,
              worldMuzzleRotator, _worldMuzzleSlot, playCondition, emitCondition);

// A zero rotator gives the exact identity without going through the Euler conversion.
Quat RotatorToRotation(Vec3 rotator) { return SamePlace(rotator, Vec3(0)) ? Quat(1, 0, 0, 0) : FromEuler(rotator); }

void SkillEmitterLeaf::Construct() {
    SpellLeaf::Construct();
    ConstructMachine();
}

void SkillEmitterLeaf::ConstructMachine() {
    if (!machinePointer) return;
    if (FProcedure* tick = machinePointer->onTick) {
        const ProcedureDelegate emit(this, &SkillEmitterLeaf::BarrelEmit);
        // Construct and subclasses can both get here. A second binding would fire two volleys per
        // tick, so the delegate is added only once.
        if (!tick->NativeData().Contains(emit)) tick->NativeData().Add(emit);
    }
    machineFrameProbeContext->SetObject(GetObject());
}

void SkillEmitterLeaf::ConstructChamber() {
    // Assigns the delegate instead of adding it, so repeated calls still leave one.
    if (chamberPointer) chamberPointer->emitDelegate = {this, &SkillEmitterLeaf::MuzzleEmit};
}

void SkillEmitterLeaf::ConstructBuilders(const std::vector<Ptr<SkillBuilderSourceBranch>>& sources) {
    for (const Ptr<SkillBuilderSourceBranch>& source : sources)
        if (auto* builder = source ? source->GetSpell<SkillBuilderLeaf>(this, nullptr) : nullptr) AddBuilder(builder);
}

void SkillEmitterLeaf::Init(FProbe* probe) {
    SpellLeaf::Init(probe);
    InitProcedure(onEmit, probe);
    if (chamberPointer) chamberPointer->Init(probe);
    // The index and the fresh size() keep the loop valid if a builder adds another during Init; an
    // iterator could dangle when the vector grows.
    for (std::size_t i = 0; i < builderList.size(); ++i) builderList[i]->Init(probe);
}

void SkillEmitterLeaf::Play(FProbe* probe) {
    // Runs before the condition is checked, so it also happens for a play that is then refused.
    ExecutePlay(probe);
    if (playConditionPtr && !playConditionPtr->CanUse(probe)) return playConditionPtr->Abort(probe);

    // Only a SkillRootBranch counts as an existing object; any other result leads to a normal
    // emission.
    if (auto* existing = Cast<SkillRootBranch>(FindEntity(probe))) {
        existing->Refresh(probe);
    } else {
        // Resets happen once per play, while BarrelEmit only refreshes the muzzles, so their state
        // can carry on from volley to volley.
        if (chamberPointer) chamberPointer->Reset(probe);
        if (localMuzzlePointer) localMuzzlePointer->Reset(probe);
        if (worldMuzzlePointer) worldMuzzlePointer->Reset(probe);
        if (machinePointer) {
            // All plays share this context, so a new Play replaces the parent that an earlier one
            // set.
            machineFrameProbeContext->SetParent(probe);
            machinePointer->Play(machineFrameProbeContext);
        } else {
            BarrelEmit(probe);
        }
    }
    // Reached after a refresh as well as after an emission, but never after a refusal.
    if (playConditionPtr) playConditionPtr->Play(probe);
}

void SkillEmitterLeaf::BarrelEmit(FProbe* probe) {
    if (localMuzzlePointer) localMuzzlePointer->Refresh(probe);
    if (worldMuzzlePointer) worldMuzzlePointer->Refresh(probe);
    // Without a chamber the volley is one shot: band 0 of width 1.
    if (!chamberPointer) return MuzzleEmit(0, 1, probe);
    ZORVAN_ASSERT(chamberPointer->emitDelegate); // without ConstructChamber no shot would leave the chamber
    chamberPointer->Emit(probe);
}

void SkillEmitterLeaf::MuzzleEmit(float band, float width, FProbe* probe) {
    Node* attachSlot = FindAttach(probe);
    // Also writes the three transforms into the shared emission context, so it must come before
    // the emit condition, which is given that context.
    const FTransform transform = CalculateEmitTransform(attachSlot, band, width, probe);
    FEmitEntityProbeContext& emission = *emitEntityProbeContext;
    emission.SetParent(probe);
    emission.emitter = this;
    emission.attachSlot = attachSlot;
    emission.band = band;
    emission.width = width;
    // A refusal drops just this shot; the chamber's other shots are checked on their own.
    // EmitEntity gets the caller's probe, not the shared context that the next shot overwrites.
    if (!emitConditionPtr || emitConditionPtr->CanUse(&emission)) EmitEntity(transform, attachSlot, probe);
}

void SkillEmitterLeaf::BuildEntity(SkillBranch* component, FProbe* probe) {
    for (std::size_t i = 0; i < builderList.size(); ++i) builderList[i]->Build(component, probe);
}

FTransform SkillEmitterLeaf::CalculateEmitTransform(Node* attachSlot, float band, float width, FProbe* probe) {
    FEmitEntityProbeContext& emission = *emitEntityProbeContext;
    emission.pivotTransform = CalculateWorldTransform(attachSlot, band, width, probe);
    FTransform local = CalculateLocalTransform(attachSlot, band, width, probe);
    // Added before the multiplication, so the offset follows the pivot's axes. With a pivot at
    // (10,0,0) turned 90 degrees around z, unit scale and a zero local place, an offset of (1,0,0)
    // gives (10,1,0). A world offset of (0,0,2) then gives (10,1,2).
    local.position += localMuzzlePosition;
    local.rotation = local.rotation * localMuzzleRotation;
    emission.localTransform = local;
    FTransform place = TransformScriptLibrary::Multiply(emission.pivotTransform, local);
    place.position += worldMuzzlePosition;
    // Applied after the place is known, so it turns the shot without moving its start.
    place.rotation = place.rotation * worldMuzzleRotation;
    return emission.emitTransform = place;
}

// The first source present wins and they are never blended: muzzle, slot, probe, then identity.
// The caller adds the emitter's own offsets to whichever is chosen.
FTransform SkillEmitterLeaf::CalculateLocalTransform(Node* attachSlot, float band, float width, FProbe* probe) {
    if (localMuzzlePointer)
        return localMuzzlePointer->GetTransform(FTransform::GetIdentity(), attachSlot, band, width, probe);
    if (localMuzzleSlotBranch) return FTransformFunction::GetRelativeTransform(*localMuzzleSlotBranch);
    if (auto* context = Cast<FTransformProbeContextBase>(probe)) return context->GetLocalTransform();
    return FTransform();
}

FTransform SkillEmitterLeaf::CalculateWorldTransform(Node* attachSlot, float band, float width, FProbe* probe) {
    // Serves as the base for the world muzzle and as the last resort; without an object it is the
    // identity.
    const FTransform own = GetObject() ? FTransform(GetObject()->GetNode()) : FTransform();
    if (worldMuzzlePointer) return worldMuzzlePointer->GetTransform(own, attachSlot, band, width, probe);
    if (worldMuzzleSlotBranch) return FTransform(*worldMuzzleSlotBranch);
    if (auto* context = Cast<FTransformProbeContextBase>(probe)) return context->GetWorldTransform();
    return own;
}

int SkillEmitterLeaf::GetNextEmitCount(int muzzleCount) const {
    // A lower bound below 1 means that no count is set. With muzzleCount 3, a range from 0 gives
    // 3, while a range of 2 to 4 draws a new number on each call.
    return emitCountRand.GetLow() < 1 ? muzzleCount : emitCountRand.Get();
}

void SkillEmitterLeaf::RemoveBuilder(SkillBuilderLeaf* leaf) { RemoveFirst(builderList, leaf); }

std::string SkillEmitterLeaf::DescribeProperty(const std::string& propertyName, const std::string& className,
                                               FProbe* probe) {
    const std::string answer = DescribeFirst(propertyName, className, probe, onPlay, onEmit);
    // The builders are asked only if neither the play hook nor the emit hook knows the property.
    return answer != NoProperty ? answer : DescribeFirstOf(builderList, propertyName, className, probe);
}

void SkillEmitterBranch::Construct() {
    SpellBranch::Construct();
    SkillEmitterLeaf* leaf = GetLeaf();
    if (!leaf) return;
    // These are copies, so later changes to the branch's fields reach the leaf only at the next
    // Construct. Slots are overwritten even when null.
    leaf->localMuzzlePosition = localMuzzlePosition;
    leaf->localMuzzleRotation = GetLocalMuzzleRotation();
    leaf->localMuzzleSlotBranch = _localMuzzleSlot;
    leaf->worldMuzzlePosition = worldMuzzlePosition;
    leaf->worldMuzzleRotation = GetWorldMuzzleRotation();
    leaf->worldMuzzleSlotBranch = _worldMuzzleSlot;
    // An unset condition leaves the leaf's present one in place. The leaf keeps a raw pointer, so
    // the condition's leaf must live as long as the emitter can play.
    if (playCondition) leaf->playConditionPtr = playCondition->GetLeaf();
    if (emitCondition) leaf->emitConditionPtr = emitCondition->GetLeaf();
}

} // namespace Zorvan::Game
