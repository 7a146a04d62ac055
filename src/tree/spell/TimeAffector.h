#pragma once

#include "engine/scene/Routine.h"
#include "framework/basics/RandRange.h"
#include "tree/spell/Affector.h"

namespace Zorvan::Game {

/// An affector that stops by itself after a time. Without one it waits until somebody else ends it.
class TimeAffectorLeaf : public AffectorLeaf {
    ZORVAN_CLASS(TimeAffectorLeaf, AffectorLeaf)
public:
    RandFloat durationRand; ///< In seconds. Each play picks its duration at random.
    float playRateValue = 1;

    void Play(FProbe* probe) override;
    virtual void CoroutineStopped(FProbe* probe);

protected:
    /// The one routine that the affector runs.
    RoutineHandle coroutine;

private:
    float timeValue = -1;

    Routine StopAfter(float duration, Ref<FProbe> probe);
};

/// An affector on an object that stops by itself after a time.
class TimeAffectorBranch : public AffectorBranch {
    ZORVAN_CLASS(TimeAffectorBranch, AffectorBranch)
public:
    TimeAffectorLeaf* GetLeaf() const { return LeafAs<TimeAffectorLeaf>(); }
};

} // namespace Zorvan::Game
