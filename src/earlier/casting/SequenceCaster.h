#pragma once

#include "earlier/casting/Caster.h"
#include "framework/timers/CoroutineTask.h"

namespace Zorvan::Game::Earlier {

class AnimationCaster;

/// A combo: each use plays the next of the animation casters on its children, and a pause leads back to the first.
/// It moves on when a step ends, so the next use must not cut into a step's backswing.
class SequenceCaster : public Caster {
    ZORVAN_CLASS(SequenceCaster, Caster)
public:
    void Init() override;
    void DetachAll() override;
    void Refresh() override;
    SkillControlState* GetControlState() override;
    using Caster::Cast;
    /// Hands the turn on to the present step.
    void Cast(bool use) override;
    void StopCast(Skill* user) override;
    void CastEnd(bool use) override {}
    /// Its listeners hear the acts of every step.
    void AddCastListener(CastEvent::Listener action) override;
    void RemoveCastListener(const CastEvent::Listener& action) override;

    void MoveNext();
    void ResetSequence() { index = 0; }
    /// Returns the step that the next use plays, or null when it has none.
    AnimationCaster* GetCurrent() const;
    int GetCastPrior() const;

private:
    float sequenceTimeOut = 0.5f; ///< Seconds from the start of a step until the combo begins anew.
    std::vector<Ptr<AnimationCaster>> localCasters;
    int index = 0;
    CoroutineTask sequenceResetTask{*this};
    Ptr<CasterControlState> casterControlState; ///< Made at first need.
};

/// The turn of a combo, which lasts until it has picked its step.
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
