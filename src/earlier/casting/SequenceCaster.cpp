/*
 * Plays a combo by passing each use on to the AnimationCaster of a child node. Init collects the
 * steps in the order of the children. Cast pushes the current step to the owner's queue, detaches
 * this caster's own entry and schedules the return to the first step. It leaves the index alone,
 * which only MoveNext advances.
 */
#include "earlier/casting/SequenceCaster.h"

#include "earlier/bodies/ProxySkill.h"
#include "earlier/casting/AnimationCaster.h"
#include "earlier/spells/Spell.h"
#include "engine/core/Assert.h"
#include "engine/core/Describe.h"
#include "framework/basics/CollectionExtention.h"

namespace Zorvan::Game::Earlier {

ZORVAN_FIELDS(SequenceCaster, sequenceTimeOut);

void SequenceCaster::Init() {
    Caster::Init();
    for (const Node* child : GetNode().GetChildren()) {
        Spell* spell = child->Get<Spell>();
        if (spell) spell->InitFor(*skill);
        AnimationCaster* step = child->Get<AnimationCaster>();
        // A child without an AnimationCaster does not become a step, although its spell has been
        // initialised.
        if (!step) continue;
        // The spell and the sequencer are set before InitFor, so both are in place while the step
        // initialises itself.
        step->SetSpell(spell);
        step->sequencer = this;
        step->InitFor(*skill);
        localCasters.emplace_back(step);
    }
}

void SequenceCaster::DetachAll() {
    if (casterControlState) casterControlState->Detach();
    for (AnimationCaster* step : localCasters) step->DetachAll();
    // The pending reset is stopped and done directly instead, so the combo is back at its first
    // step when the caster is used again.
    sequenceResetTask.Stop();
    ResetSequence();
    Caster::DetachAll();
}

void SequenceCaster::Refresh() {
    Caster::Refresh();
    for (AnimationCaster* step : localCasters) step->Refresh();
}

SkillControlState* SequenceCaster::GetControlState() {
    return MakeOnce<SequenceCasterControlState>(casterControlState);
}

void SequenceCaster::Cast(bool use) {
    if (AnimationCaster* step = GetCurrent()) step->GetControlState()->As<CasterControlState>()->PushToOwner();
    if (casterControlState) casterControlState->Detach();
    sequenceResetTask.Invoke([this] { ResetSequence(); }, sequenceTimeOut);
}

void SequenceCaster::StopCast(Skill* user) {
    // The state is read first, because Caster::StopCast may end the preparation.
    const bool wasPreparing = IsPreparing();
    Caster::StopCast(user);
    if (wasPreparing && casterControlState) casterControlState->Detach();
}

void SequenceCaster::AddCastListener(CastEvent::Listener action) {
    for (AnimationCaster* step : localCasters) step->AddCastListener(action);
}

void SequenceCaster::RemoveCastListener(const CastEvent::Listener& action) {
    for (AnimationCaster* step : localCasters) step->RemoveCastListener(action);
}

void SequenceCaster::MoveNext() {
    // With three steps the index goes 0, 1, 2 and back to 0. The check prevents a division by zero
    // in an empty combo.
    if (!localCasters.empty()) index = (index + 1) % static_cast<int>(localCasters.size());
}

AnimationCaster* SequenceCaster::GetCurrent() const {
    ZORVAN_ASSERT(localCasters.empty() || NumberExtention::IsValidIndex(index, localCasters));
    return CollectionExtention::Get(localCasters, index);
}

// The first step's priority stands for the whole combo, whichever step comes next.
int SequenceCaster::GetCastPrior() const { return localCasters.empty() ? 0 : localCasters.front()->castPrior; }

// SequenceCasterControlState

void SequenceCasterControlState::Construct(Caster& newCaster) {
    CasterControlState::Construct(newCaster);
    sequencer = newCaster.As<SequenceCaster>();
    ZORVAN_ASSERT(sequencer);
    expireDuration = WaitDuration;
}

bool SequenceCasterControlState::CanExecute() const {
    return CasterControlState::CanExecute() && MayCutIn(sequencer->GetCastPrior()) && !characterQueue->sequenceState;
}

bool SequenceCasterControlState::AttachQueue() {
    if (characterQueue) characterQueue->sequenceState = this;
    return true;
}

bool SequenceCasterControlState::DetachQueue() {
    CasterControlState::DetachQueue();
    // The slot is cleared only if it still holds this entry, so a newer sequence entry stays
    // registered.
    if (characterQueue && characterQueue->sequenceState == this) characterQueue->sequenceState = nullptr;
    return true;
}

} // namespace Zorvan::Game::Earlier
