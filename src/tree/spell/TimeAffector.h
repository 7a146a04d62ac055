#pragma once

#include "engine/scene/Routine.h"
#include "framework/basics/RandRange.h"
#include "tree/spell/Affector.h"

namespace Zorvan::Game {

/// An affector that can stop by itself after `durationRand` seconds. Without a duration it runs until other code ends
/// it.
class TimeAffectorLeaf : public AffectorLeaf {
    ZORVAN_CLASS(TimeAffectorLeaf, AffectorLeaf)
public:
    /// In seconds, picked at random for each play. Nothing sets it, so a TimeAffectorLeaf never stops by itself.
    RandFloat durationRand;
    float playRateValue = 1;

    void Play(FProbe* probe) override;
    virtual void CoroutineStopped(FProbe* probe);

protected:
    /// The only routine that the affector runs.
    RoutineHandle coroutine;

private:
    float timeValue = -1;

    Routine StopAfter(float duration, Ref<FProbe> probe);
};

/// A component that holds a TimeAffectorLeaf.
class TimeAffectorBranch : public AffectorBranch {
    ZORVAN_CLASS(TimeAffectorBranch, AffectorBranch)
public:
    TimeAffectorLeaf* GetLeaf() const { return LeafAs<TimeAffectorLeaf>(); }
};

} // namespace Zorvan::Game
