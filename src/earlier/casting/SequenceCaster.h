#pragma once

#include "earlier/casting/Caster.h"
#include "framework/timers/CoroutineTask.h"

namespace Zorvan::Game::Earlier {

class AnimationCaster;

/// A combo. The AnimationCasters on the child nodes are its steps, and each use plays the next step. After a pause, the
/// combo starts again from its first step. If the player interrupts the backswing of a step, the next use repeats that
/// step.
class SequenceCaster : public Caster {
    ZORVAN_CLASS(SequenceCaster, Caster)
public:
    void Init() override;
    void DetachAll() override;
    void Refresh() override;
    SkillControlState* GetControlState() override;
    using Caster::Cast;
    /// Adds the current step's AnimationCaster to the owner's action queue.
    void Cast(bool use) override;
    void StopCast(Skill* user) override;
    void CastEnd(bool use) override {}
    /// Adds the listener to each step of the combo.
    void AddCastListener(CastEvent::Listener action) override;
    void RemoveCastListener(const CastEvent::Listener& action) override;

    void MoveNext();
    void ResetSequence() { index = 0; }
    /// Returns the step that the next use plays, or null if the combo has no steps.
    AnimationCaster* GetCurrent() const;
    int GetCastPrior() const;

private:
    /// Seconds from the start of a step until the combo starts again from its first step.
    float sequenceTimeOut = 0.5f;
    std::vector<Ptr<AnimationCaster>> localCasters;
    int index = 0;
    CoroutineTask sequenceResetTask{*this};
    Ptr<CasterControlState> casterControlState; ///< Null until the first call of GetControlState.
};

/// A SequenceCaster's entry in its owner's action queue. It ends as soon as the current step has been queued.
class SequenceCasterControlState : public CasterControlState {
    ZORVAN_CLASS(SequenceCasterControlState, CasterControlState)
public:
    Ptr<SequenceCaster> sequencer;

    void Construct(Caster& newCaster) override;
    bool CanExecute() const override;
    bool CanCache() const override { return !IsChargeWaiting() && CasterControlState::CanCache(); }
    bool AttachQueue() override;
    bool DetachQueue() override;
};

} // namespace Zorvan::Game::Earlier
