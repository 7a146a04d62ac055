/*
 * Turns a node about an axis while the affector idles. Play remembers the node's rotation, and
 * Clear puts it back. Either a routine started by Play or outside calls to Update drive the
 * turning, depending on autoUpdate. Both ways go through RotateInternal and skip the turn while
 * the affector is paused.
 */
#include "tree/spell/RotateAffector.h"

#include "engine/core/Describe.h"

namespace Zorvan::Game {

ZORVAN_FIELDS(FRotateAffectorData, speed, clockwise, axis, autoUpdate);
ZORVAN_REGISTER(RotateAffectorBranch);
ZORVAN_FIELDS(RotateAffectorConcreteBranch, rotation, node);
ZORVAN_DESCRIBE(RotateAffectorSourceBranch) {
    ZORVAN_OPTIONAL(rotation);
    type.Main("rotation");
}

void RotateAffectorLeaf::Play(FProbe* probe) {
    // Without a node or settings, not even the base class's Play runs.
    if (!nodePtr || !defineData) return;
    TimelineAffectorLeaf::Play(probe);
    startRotation = nodePtr->GetLocalRotation();
    Start(probe);
    if (!defineData->autoUpdate || !GetObject()) return;
    // Ends the routine of an earlier Play, so that two routines never turn the node at once.
    coroutine.Stop();
    GetObject()->StartRoutine(coroutine, TurnWhileIdle());
}

Routine RotateAffectorLeaf::TurnWhileIdle() {
    while (IsIdling()) {
        if (!pauseFlagValue) {
            SkillBranch* owner = GetSkillObject();
            // Without an owner the time step is 0 and the node stands still.
            RotateInternal(owner ? owner->GetDeltaTime() : 0);
        }
        co_await NextFrame();
    }
}

void RotateAffectorLeaf::Update(float deltaTime, FProbe* probe) {
    TimelineAffectorLeaf::Update(deltaTime, probe);
    if (IsIdling() && !pauseFlagValue) RotateInternal(deltaTime);
}

void RotateAffectorLeaf::RotateInternal(float deltaTime) {
    // A speed of 90 and a step of 0.5 seconds give 45 degrees, or -45 if clockwise.
    const float degrees = defineData->speed * deltaTime;
    if (nodePtr) nodePtr->Rotate(defineData->axis, defineData->clockwise ? -degrees : degrees);
}

void RotateAffectorLeaf::Clear(FProbe* probe) {
    if (nodePtr && !IsCleared()) nodePtr->SetLocalRotation(startRotation);
    TimelineAffectorLeaf::Clear(probe);
}

void RotateAffectorConcreteBranch::OnFrame() {
    // With autoUpdate the leaf's routine already turns the node, and updating here too would turn
    // it twice per frame.
    if (!rotation->autoUpdate) leaf->Update(GetDeltaTime(), nullptr);
}

void RotateAffectorConcreteBranch::Construct() {
    leaf->defineData = rotation;
    leaf->nodePtr = node;
    Concrete::Construct();
}

SpellLeaf* RotateAffectorSourceBranch::CreateSpell(SkillLeaf* asking, FProbe*) {
    auto* leaf = NewFor<RotateAffectorLeaf>(asking);
    // Leaves point to the source's settings instead of copying them, so a change reaches all of
    // them.
    leaf->defineData = rotation;
    leaf->Construct();
    return leaf;
}

} // namespace Zorvan::Game
