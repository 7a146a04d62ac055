#pragma once

#include "engine/scene/Routine.h"
#include "framework/basics/RandRange.h"
#include "tree/base/Procedure.h"
#include "tree/spell/Affector.h"

namespace Zorvan::Game {

/// An affector that stops by itself after a time. Without one it waits until somebody else ends it.
class TimeAffectorLeaf : public AffectorLeaf {
    ZORVAN_CLASS(TimeAffectorLeaf, AffectorLeaf)
public:
    void Play(FProbe* probe) override;
    virtual void CoroutineStopped(FProbe* probe);
    const RandFloat& GetDuration() const { return durationRand; }
    void SetDuration(const RandFloat& value) { durationRand = value; }
    float playRateValue = 1;

protected:
    /// The one routine that it runs.
    RoutineHandle coroutine;

private:
    RandFloat durationRand;
    float timeValue = -1;

    Routine StopAfter(float duration, Ref<FProbe> probe);
};
class TimeAffectorBranch : public AffectorBranch {
    ZORVAN_CLASS(TimeAffectorBranch, AffectorBranch)
public:
    TimeAffectorLeaf* GetLeaf() const { return LeafAs<TimeAffectorLeaf>(); }
};

/// The base of flashes, floating numbers and whatever else follows a course over time.
class TimelineAffectorLeaf : public TimeAffectorLeaf {
    ZORVAN_CLASS(TimelineAffectorLeaf, TimeAffectorLeaf)
};
class TimelineAffectorBranch : public TimeAffectorBranch {
    ZORVAN_CLASS(TimelineAffectorBranch, TimeAffectorBranch)
public:
    TimelineAffectorLeaf* GetLeaf() const { return LeafAs<TimelineAffectorLeaf>(); }
};
class MoveAffectorLeaf : public TimelineAffectorLeaf {
    ZORVAN_CLASS(MoveAffectorLeaf, TimelineAffectorLeaf)
};
class MoveAffectorBranch : public TimelineAffectorBranch {
    ZORVAN_CLASS(MoveAffectorBranch, TimelineAffectorBranch)
};
class MoveAffectorSourceBranch : public AffectorSourceBranch {
    ZORVAN_CLASS(MoveAffectorSourceBranch, AffectorSourceBranch)
};

/// A concrete affector branch whose four hooks content fills.
template<class Base, class L> class AuthoredAffector : public Concrete<Base, L> {
public:
    void Construct() override {
        this->leaf->BindPlayProcedure(playProcedure);
        this->leaf->BindStartProcedure(startProcedure);
        this->leaf->BindFinishProcedure(finishProcedure);
        this->leaf->BindStopProcedure(stopProcedure);
        Concrete<Base, L>::Construct();
    }

protected:
    FProcedure* playProcedure = New<FProcedure>();
    FProcedure* startProcedure = New<FProcedure>();
    FProcedure* finishProcedure = New<FProcedure>();
    FProcedure* stopProcedure = New<FProcedure>();

    /// Enters the hooks into the description of the branch.
    template<class B> static void DescribeHooks(TypeBuilder<B>& type) {
        type.Field("playProcedure", &B::playProcedure);
        type.Field("startProcedure", &B::startProcedure);
        type.Field("finishProcedure", &B::finishProcedure);
        type.Field("stopProcedure", &B::stopProcedure);
    }
};

/// A timeline affector whose hooks content fills.
class TimelineAffectorConcreteBranch : public AuthoredAffector<TimelineAffectorBranch, TimelineAffectorLeaf> {
    ZORVAN_CLASS(TimelineAffectorConcreteBranch, AuthoredAffector<TimelineAffectorBranch, TimelineAffectorLeaf>)
};

} // namespace Zorvan::Game
