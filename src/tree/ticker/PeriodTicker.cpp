#include "tree/ticker/PeriodTicker.h"

#include "engine/core/Assert.h"
#include "engine/core/Describe.h"
#include "engine/scene/Time.h"
#include "tree/spell/AffectBuilder.h"

namespace Zorvan::Game {

ZORVAN_DESCRIBE(PeriodTickerBranch) {
    ZORVAN_OPTIONAL(ticker);
    type.Main("ticker");
}
ZORVAN_FIELDS(PeriodTickerConcreteBranch, playProcedure, startProcedure, tickProcedure, finishProcedure, stopProcedure);
ZORVAN_DESCRIBE(PeriodTickerSourceBranch) {
    ZORVAN_OPTIONAL(ticker);
    type.Main("ticker");
}

void PeriodTickerLeaf::Construct() {
    AffectorLeaf::Construct();
    propertyPtr->tickerData = tickerData;
    ConstructLeaf(propertyPtr);
    ConstructProcedure(onTick);
}

void PeriodTickerLeaf::Init(FProbe* probe) {
    AffectorLeaf::Init(probe);
    propertyPtr->Init(probe);
    InitProcedure(onTick, probe);
}

void PeriodTickerLeaf::Clear(FProbe* probe) {
    StopRoutine();
    AffectorLeaf::Clear(probe);
}

float PeriodTickerLeaf::GetDeltaTime() const { return pauseFlagValue ? 0 : Time::GetDelta() * playRateValue; }

void PeriodTickerLeaf::StopRoutine() {
    routine.Stop();
    routine.Reset();
}

void PeriodTickerLeaf::Play(FProbe* probe) {
    AffectorLeaf::Play(probe);
    if (routine.IsRunning() || !GetObject()) return;
    wasOwnerLive = IsLive(GetOwner());
    // The routine runs longer than this call, so it needs its own copy of the probe.
    GetObject()->StartRoutine(routine, Run(probe ? probe->Clone() : nullptr));
}

void PeriodTickerLeaf::Stop(FProbe* probe) {
    StopRoutine(); // stopped before the hook plays, because the hook may play the ticker again
    AffectorLeaf::Stop(probe);
}

Routine PeriodTickerLeaf::Run(Ref<FProbe> probe) {
    // A hook may stop the ticker and play it again. Then `routine` stands for the new run, and only this copy shows
    // whether the old run was stopped.
    const RoutineHandle run = routine;
    ZORVAN_ASSERT(run.IsRunning()); // StartRoutine fills the handle before the first step
    const float delay = propertyPtr->GetDelay(probe);
    if (delay < -0.01f) {
        while (!IsIdling()) co_await NextFrame();
    } else {
        co_await WaitFor(delay);
        Started(probe);
        if (!run.IsRunning() || HasLostOwner()) co_return;
    }

    const float duration = propertyPtr->GetDuration(probe), period = propertyPtr->GetPeriod(probe);
    if (duration > 0.001f || period > 0.001f) co_await TickFor(duration, period, probe);
    if (HasLostOwner()) co_return;
    if (!IsFading()) Finished(probe); // the owner may already have finished the ticker
    if (!run.IsRunning()) co_return;

    co_await WaitFor(propertyPtr->GetStay(probe));
    routine.Reset(); // reset before the hook plays, because the hook may play the ticker again
    Stopped(probe);
}

Routine PeriodTickerLeaf::WaitFor(float seconds) {
    if (seconds <= 0.01f) co_return;
    for (float waited = 0; waited < seconds;) {
        waited += GetDeltaTime();
        co_await NextFrame();
    }
}

Routine PeriodTickerLeaf::TickFor(float duration, float period, Ref<FProbe> probe) {
    const bool isTimed = duration > 0.001f;
    const bool ticks = period > 0.001f;
    if (!isTimed) period = propertyPtr->GetPeriod(probe);
    const int tickMax = propertyPtr->GetTickMax(probe);
    int tickCount = 0;
    float timer = isTimed ? period - propertyPtr->GetTickDelay(probe) : period;
    for (idleTime = 0; !isTimed || idleTime < duration;) {
        if (ticks) {
            if (!TickFrame(timer, period, tickCount, tickMax, probe)) co_return;
        } else {
            idleTime += GetDeltaTime();
        }
        co_await NextFrame();
    }
}

bool PeriodTickerLeaf::TickFrame(float& timer, float& period, int& tickCount, int tickMax, FProbe* probe) {
    const float deltaTime = GetDeltaTime();
    idleTime += deltaTime;
    timer += deltaTime;
    if (timer <= period) return true;
    if (auto* frame = Cast<FFrameProbeContext>(probe)) frame->frame = tickCount;
    if (!FrameExecuteTick(period, deltaTime, tickCount, tickMax, probe)) return false;
    timer = 0;
    period = propertyPtr->GetPeriod(probe);
    return true;
}

bool PeriodTickerLeaf::FrameExecuteTick(float period, float deltaTime, int& tickCount, int tickMax, FProbe* probe) {
    if (!(deltaTime > 0)) return true;
    auto hasBudget = [&] { return tickMax < 1 || tickCount < tickMax; };
    const RoutineHandle run = routine;
    float covered = 0;
    do {
        ExecuteTick(probe);
        ++tickCount;
        covered += period;
        // With a period near 0 there is only one tick; otherwise the loop would never end. The loop also ends if a tick
        // has stopped the ticker.
    } while (period > 0.001f && covered < deltaTime && hasBudget() && routine == run && !HasLostOwner());
    return hasBudget();
}

void PeriodTickerLeaf::AddPortElement(SkillLeaf* element, FProbe*) {
    if (auto* builder = Cast<AffectBuilderLeaf>(element)) builder->BuildAffector(this);
}

void PeriodTickerNativeLeaf::SetUp() {
    PeriodTickerLeaf::SetUp();
    MakeProcedures();
    onTick = NewProcedure();
}

void PeriodTickerBranch::Construct() {
    AffectorBranch::Construct();
    if (GetLeaf()) GetLeaf()->tickerData = ticker;
}

void PeriodTickerConcreteBranch::Edit() {
    Concrete::Edit();
    for (FProcedure* procedure : {playProcedure, startProcedure, tickProcedure, finishProcedure, stopProcedure})
        procedure->thisObject = this;
    leaf->onPlay = playProcedure;
    leaf->onStart = startProcedure;
    leaf->onTick = tickProcedure;
    leaf->onFinish = finishProcedure;
    leaf->onStop = stopProcedure;
}

void PeriodTickerSourceBranch::DataLoaded() {
    AffectorSourceBranch::DataLoaded();
    ticker->sourceBranch = this;
}

SpellLeaf* PeriodTickerSourceBranch::CreateSpell(SkillLeaf* asking, FProbe*) {
    auto* leaf = NewFor<PeriodTickerNativeLeaf>(asking);
    leaf->tickerData = ticker;
    leaf->Construct();
    return leaf;
}

} // namespace Zorvan::Game
