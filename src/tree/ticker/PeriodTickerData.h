#pragma once

#include "framework/basics/RandRange.h"
#include "tree/base/Probe.h"
#include "tree/spell/Affector.h"
#include "tree/stat/Expression.h"
#include "tree/stat/Property.h"

namespace Zorvan::Game {

class PeriodTickerLeaf;
class PeriodTickerSourceBranch;

/// The upper ends of a ticker's numbers; 0 leaves a number fixed.
struct FPeriodTickerHighDefine {
    float delay = 0, duration = 0, stay = 0, period = 0;
    int tickMax = 0;
    static void Describe(RecordBuilder<FPeriodTickerHighDefine>& record);
};

/// How a ticker runs. Each number has an upper end, between which and the number itself each reading draws anew; a
/// negative number is never drawn.
class FPeriodTickerData : public PlainObject {
    ZORVAN_CLASS(FPeriodTickerData, PlainObject)
public:
    /// Seconds before it starts; below -0.01 it waits until somebody starts it.
    float delay = 0;
    /// Seconds for which it ticks; without a duration it ticks on, without a period too it ends at once.
    float duration = 0;
    /// Seconds between ticks.
    float period = 0;
    /// Seconds that it lingers after it has finished.
    float stay = 0;
    /// The most ticks it makes; below 1 there is no limit.
    int tickMax = 0;
    FPeriodTickerHighDefine high;

    float RandDelay() const { return RandFloat::GetRandOver(delay, high.delay, 0); }
    float RandDuration() const { return RandFloat::GetRandOver(duration, high.duration, 0); }
    float RandPeriod() const { return RandFloat::GetRandOver(period, high.period, 0); }
    float RandStay() const { return RandFloat::GetRandOver(stay, high.stay, 0); }
    int RandTickMax() const { return RandInt::GetRandOver(tickMax, high.tickMax, 0); }

    // The same as ranges.
    RandFloat GetDelayRand() const { return RandFloat::NewOver(delay, high.delay, 0); }
    void SetDelayRand(const RandFloat& value) { SetRange(delay, high.delay, value); }
    RandFloat GetDurationRand() const { return RandFloat::NewOver(duration, high.duration, 0); }
    void SetDurationRand(const RandFloat& value) { SetRange(duration, high.duration, value); }
    RandFloat GetPeriodRand() const { return RandFloat::NewOver(period, high.period, 0); }
    void SetPeriodRand(const RandFloat& value) { SetRange(period, high.period, value); }
    RandFloat GetStayRand() const { return RandFloat::NewOver(stay, high.stay, 0); }
    void SetStayRand(const RandFloat& value) { SetRange(stay, high.stay, value); }
    RandInt GetTickMaxRand() const { return RandInt::NewOver(tickMax, high.tickMax, 0); }
    void SetTickMaxRand(const RandInt& value) { SetRange(tickMax, high.tickMax, value); }

    PeriodTickerSourceBranch* GetSource() const;
    void SetSource(PeriodTickerSourceBranch* value);

private:
    Ptr<PeriodTickerSourceBranch> sourceBranch;

    template<class Number, class Range> static void SetRange(Number& low, Number& highEnd, const Range& value) {
        low = value.GetLow();
        highEnd = value.GetHigh();
    }
};

/// Tells a ticker its numbers. This one reads them from the data; others let attributes change them.
class PeriodTickerPropertyLeaf : public PropertyLeaf {
    ZORVAN_CLASS(PeriodTickerPropertyLeaf, PropertyLeaf)
public:
    virtual float GetDelay(FProbe* probe) { return tickerData->RandDelay(); }
    virtual float GetDuration(FProbe* probe) { return tickerData->RandDuration(); }
    /// How much later than at once the first tick comes.
    virtual float GetTickDelay(FProbe* probe) { return 0; }
    virtual float GetPeriod(FProbe* probe) { return tickerData->RandPeriod(); }
    virtual float GetStay(FProbe* probe) { return tickerData->RandStay(); }
    virtual int GetTickMax(FProbe* probe) { return tickerData->RandTickMax(); }

    /// Becomes the property of a ticker and takes over its data.
    void SetTicker(PeriodTickerLeaf* value);
    FPeriodTickerData* tickerData = nullptr;

private:
    PeriodTickerLeaf* thisTickerPtr = nullptr;
};

/// Numbers that begin with the data and that operands change.
class ExpressPeriodTickerPropertyLeaf : public PeriodTickerPropertyLeaf {
    ZORVAN_CLASS(ExpressPeriodTickerPropertyLeaf, PeriodTickerPropertyLeaf)
public:
    void Construct() override;
    float GetDelay(FProbe* probe) override { return delayAttributeLeaf->GetValue(probe); }
    float GetDuration(FProbe* probe) override { return durationAttributeLeaf->GetValue(probe); }
    float GetPeriod(FProbe* probe) override;
    float GetStay(FProbe* probe) override { return stayAttributeLeaf->GetValue(probe); }
    int GetTickMax(FProbe* probe) override { return RoundToInt(tickMaxAttributeLeaf->GetValue(probe)); }

    /// Ticks come this many times as often.

private:
    AccumulateIncreaseExpressLeaf* delayAttributeLeaf = New<AccumulateIncreaseExpressLeaf>();
    AccumulateIncreaseExpressLeaf* durationAttributeLeaf = New<AccumulateIncreaseExpressLeaf>();
    AccumulateIncreaseExpressLeaf* frequencyAttributeLeaf = New<AccumulateIncreaseExpressLeaf>();
    AccumulateIncreaseExpressLeaf* stayAttributeLeaf = New<AccumulateIncreaseExpressLeaf>();
    AccumulateIncreaseExpressLeaf* tickMaxAttributeLeaf = New<AccumulateIncreaseExpressLeaf>();
};

} // namespace Zorvan::Game
