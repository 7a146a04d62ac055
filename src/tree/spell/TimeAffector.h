#pragma once

#include "engine/scene/Routine.h"
#include "framework/basics/RandRange.h"
#include "tree/spell/Affector.h"

namespace Zorvan::Game {

/// An affector that stops by itself after `durationRand` seconds. If the duration is 0, the affector runs until other
/// code ends it.
class TimeAffectorLeaf : public AffectorLeaf {
    ZORVAN_CLASS(TimeAffectorLeaf, AffectorLeaf)
public:
    /// The duration in seconds, picked at random for each play. Only tests set it. In the game it is always 0, which
    /// means that there is no time limit.
    RandFloat durationRand;
    float playRateValue = 1;

    void Play(FProbe* probe) override;
    virtual void CoroutineStopped(FProbe* probe);

protected:
    /// The affector's only routine. In this class it counts the duration. Subclasses can use it for their own work.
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
