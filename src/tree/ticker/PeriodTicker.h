#pragma once

#include "engine/scene/Routine.h"
#include "tree/base/Procedure.h"
#include "tree/item/ItemRoute.h"
#include "tree/ticker/PeriodTickerData.h"

namespace Zorvan::Game {

/// Says which tick is being performed.
class FFrameProbeContext : public FProbeContext {
    ZORVAN_CLASS(FFrameProbeContext, FProbeContext)
public:
    int frame = 0; ///< The number of the tick, counted from 0.

    Ref<FProbe> Clone() const override { return MakeRef<FFrameProbeContext>(*this); }
};

/// The clock of everything that lasts or repeats: a bullet's life, a buff's ticks, a wand that fires in bursts. Once
/// played it waits its delay, starts, ticks at a period for a duration, finishes, lingers, and stops.
///
///     Play ─ delay ─ Started ─ ticks ─ Finished ─ stay ─ Stopped
///
/// Everything runs on one routine of the ticker's object, in time that a rate scales and a pause freezes. A frame that
/// is longer than the period brings several ticks at once.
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
    /// Starts the clock. While it runs, only the play procedure is performed again.
    void Play(FProbe* probe) override;
    void Stop(FProbe* probe) override;
    float GetTime() const override { return idleTime; }
    void SetTime(float value) override { idleTime = value; }
    /// Takes over the hooks of an affect builder.
    void AddPortElement(SkillLeaf* element, FProbe* probe) override;
    virtual float GetDeltaTime() const;

    void ExecuteTick(FProbe* probe) { PerformProcedure(onTick, probe); }
    /// Performs the ticks that fall into a frame, at least one. Returns false when that spends the budget of ticks.
    bool FrameExecuteTick(float period, float deltaTime, int& tickCount, int tickMax, FProbe* probe);

private:
    RoutineHandle routine;
    float idleTime = 0;
    /// Whether the owner was live when the ticker was played. The last hooks of an object that is ruined already may
    /// play one, too.
    bool wasOwnerLive = false;

    /// Returns true when the owner was ruined since the ticker was played. While the owner is held, the routine goes
    /// on.
    bool HasLostOwner() const { return wasOwnerLive && !IsLive(GetOwner()); }
    void StopRoutine();
    Routine Run(Ref<FProbe> probe);
    /// Waits for so many seconds of the ticker's time. A wait of 0.01 seconds or less takes no time at all.
    Routine WaitFor(float seconds);
    Routine TickFor(float duration, float period, Ref<FProbe> probe);
    /// Does the ticks of one frame. Returns false after the last one.
    bool TickFrame(float& timer, float& period, int& tickCount, int tickMax, FProbe* probe);
};
/// A ticker with hooks of its own.
class PeriodTickerNativeLeaf : public PeriodTickerLeaf {
    ZORVAN_CLASS(PeriodTickerNativeLeaf, PeriodTickerLeaf)

protected:
    void SetUp() override;
};

/// A ticker on an object. It hands the authored times to its leaf.
class PeriodTickerBranch : public AffectorBranch {
    ZORVAN_CLASS(PeriodTickerBranch, AffectorBranch)
public:
    void Construct() override;
    PeriodTickerLeaf* GetLeaf() const { return LeafAs<PeriodTickerLeaf>(); }

private:
    FPeriodTickerData* ticker = New<FPeriodTickerData>();
};
/// A ticker on an object, with a leaf of its own whose hooks content fills.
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

/// Makes tickers from its data.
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
