#pragma once

#include "engine/scene/Routine.h"
#include "tree/base/Procedure.h"
#include "tree/item/ItemRoute.h"
#include "tree/ticker/PeriodTickerData.h"

namespace Zorvan::Game {

/// Carries the number of the tick that is being performed.
class FFrameProbeContext : public FProbeContext {
    ZORVAN_CLASS(FFrameProbeContext, FProbeContext)
public:
    int frame = 0; ///< The index of the tick. The first tick is 0.

    Ref<FProbe> Clone() const override { return MakeRef<FFrameProbeContext>(*this); }
};

/// A timer for everything that lasts or repeats, such as the lifetime of a bullet, the ticks of a buff or a burst of
/// shots. Play starts the ticker. The ticker then waits and calls these functions, each of which plays a hook:
///
///     Play ─ delay ─ Started ─ ticks ─ Finished ─ stay ─ Stopped
///
/// The times can be scaled with playRateValue and stand still during a pause. If a frame is longer than the period,
/// several ticks happen in that frame.
class PeriodTickerLeaf : public AffectorLeaf, public IAttachmentPort {
    ZORVAN_CLASS(PeriodTickerLeaf, AffectorLeaf)
public:
    float playRateValue = 1;
    FPeriodTickerData* tickerData = nullptr;
    PeriodTickerPropertyLeaf* propertyPtr = New<PeriodTickerPropertyLeaf>();
    FProcedure* onTick = nullptr;

    void Construct() override;
    void Init(FProbe* probe = nullptr) override;
    void Clear(FProbe* probe = nullptr) override;
    /// Starts the ticker. If it is already running, only plays the play hook again.
    void Play(FProbe* probe) override;
    void Stop(FProbe* probe) override;
    float GetTime() const override { return idleTime; }
    void SetTime(float value) override { idleTime = value; }
    /// If `element` is an affect builder, adds the builder's spells to the hooks of this ticker.
    void AddPortElement(SkillLeaf* element, FProbe* probe) override;
    virtual float GetDeltaTime() const;

    void ExecuteTick(FProbe* probe) { PerformProcedure(onTick, probe); }
    /// Ticks once, or several times if the frame is longer than `period`. Does nothing if `deltaTime` is 0. Returns
    /// false when the maximum number of ticks is reached.
    bool FrameExecuteTick(float period, float deltaTime, int& tickCount, int tickMax, FProbe* probe);

private:
    RoutineHandle routine;
    float idleTime = 0;
    /// True if the owner was live when the ticker was played. An owner that is already ruined can still play the ticker
    /// in its last hooks.
    bool wasOwnerLive = false;

    /// Returns true if the owner's life has ended since the ticker was played.
    bool HasLostOwner() const { return wasOwnerLive && !IsLive(GetOwner()); }
    void StopRoutine();
    Routine Run(Ref<FProbe> probe);
    /// Waits for some seconds of the ticker's own time. Returns immediately if `seconds` is 0.01 or less.
    Routine WaitFor(float seconds);
    Routine TickFor(float duration, float period, Ref<FProbe> probe);
    /// Counts the time of one frame, and calls FrameExecuteTick if a tick is due. Returns false after the last tick.
    bool TickFrame(float& timer, float& period, int& tickCount, int tickMax, FProbe* probe);
};
/// A PeriodTickerLeaf that creates its own hooks.
class PeriodTickerNativeLeaf : public PeriodTickerLeaf {
    ZORVAN_CLASS(PeriodTickerNativeLeaf, PeriodTickerLeaf)

protected:
    void SetUp() override;
};

/// A component that holds a PeriodTickerLeaf. Content sets how long the ticker runs and how often it ticks.
class PeriodTickerBranch : public AffectorBranch {
    ZORVAN_CLASS(PeriodTickerBranch, AffectorBranch)
public:
    void Construct() override;
    PeriodTickerLeaf* GetLeaf() const { return LeafAs<PeriodTickerLeaf>(); }

private:
    FPeriodTickerData* ticker = New<FPeriodTickerData>();
};
/// A PeriodTickerBranch that creates its own leaf. Content sets what the leaf's hooks play.
class PeriodTickerConcreteBranch : public Concrete<PeriodTickerBranch, PeriodTickerLeaf> {
    ZORVAN_CLASS(PeriodTickerConcreteBranch, Concrete<PeriodTickerBranch, PeriodTickerLeaf>)
public:
    void Edit() override;

private:
    FProcedure* playProcedure = New<FProcedure>();
    FProcedure* startProcedure = New<FProcedure>();
    FProcedure* tickProcedure = New<FProcedure>();
    FProcedure* finishProcedure = New<FProcedure>();
    FProcedure* stopProcedure = New<FProcedure>();
};

/// Creates tickers with the settings in `ticker`.
class PeriodTickerSourceBranch : public AffectorSourceBranch {
    ZORVAN_CLASS(PeriodTickerSourceBranch, AffectorSourceBranch)
public:
    void DataLoaded() override;
    SpellLeaf* CreateSpell(SkillLeaf* leaf, FProbe* probe) override;
    FPeriodTickerData* GetTickerData() const { return ticker; }

private:
    FPeriodTickerData* ticker = New<FPeriodTickerData>();
};

} // namespace Zorvan::Game
