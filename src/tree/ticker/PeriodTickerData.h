#pragma once

#include "framework/basics/RandRange.h"
#include "tree/base/Probe.h"
#include "tree/spell/Affector.h"
#include "tree/stat/Expression.h"
#include "tree/stat/Property.h"

namespace Zorvan::Game {

class PeriodTickerLeaf;
class PeriodTickerSourceBranch;

/// The upper ends of a ticker's numbers; 0 leaves a number fixed. Times are in seconds.
struct FPeriodTickerHighDefine {
    float delay = 0, duration = 0, stay = 0, period = 0;
    int tickMax = 0;
    static void Describe(RecordBuilder<FPeriodTickerHighDefine>& record);
};

/// Says how a ticker runs. Each reading picks a number at random between the number itself and its upper end; a
/// negative number is fixed.
class FPeriodTickerData : public PlainObject {
    ZORVAN_CLASS(FPeriodTickerData, PlainObject)
public:
    float delay = 0; ///< Seconds before the ticker starts; below -0.01 it waits until somebody starts it.
    /// Seconds for which the ticker ticks. With 0 it ticks on; if the period is 0 too, it ends at once.
    float duration = 0;
    float period = 0; ///< Seconds between ticks.
    float stay = 0;   ///< Seconds that the ticker lingers after it has finished.
    int tickMax = 0;  ///< The most ticks that the ticker makes; below 1 there is no limit.
    FPeriodTickerHighDefine high;
    Ptr<PeriodTickerSourceBranch> sourceBranch; ///< The source that holds the record, or null.

    float RandDelay() const { return RandFloat::GetRandOver(delay, high.delay, 0); }
    float RandDuration() const { return RandFloat::GetRandOver(duration, high.duration, 0); }
    float RandPeriod() const { return RandFloat::GetRandOver(period, high.period, 0); }
    float RandStay() const { return RandFloat::GetRandOver(stay, high.stay, 0); }
    int RandTickMax() const { return RandInt::GetRandOver(tickMax, high.tickMax, 0); }

    // These join a number and its upper end to one range.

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

private:
    template<class Number, class Range> static void SetRange(Number& low, Number& highEnd, const Range& value) {
        low = value.GetLow();
        highEnd = value.GetHigh();
    }
};

/// Tells a ticker its numbers. This one reads them from the data; others let attributes change them. Times are in
/// seconds.
class PeriodTickerPropertyLeaf : public PropertyLeaf {
    ZORVAN_CLASS(PeriodTickerPropertyLeaf, PropertyLeaf)
public:
    FPeriodTickerData* tickerData = nullptr;

    virtual float GetDelay(FProbe* probe) { return tickerData->RandDelay(); }
    virtual float GetDuration(FProbe* probe) { return tickerData->RandDuration(); }
    /// Returns how much later than at once the first tick comes.
    virtual float GetTickDelay(FProbe* probe) { return 0; }
    virtual float GetPeriod(FProbe* probe) { return tickerData->RandPeriod(); }
    virtual float GetStay(FProbe* probe) { return tickerData->RandStay(); }
    virtual int GetTickMax(FProbe* probe) { return tickerData->RandTickMax(); }

    /// Becomes the property of a ticker and takes over its data.
    void SetTicker(PeriodTickerLeaf* value);
};

/// Tells a ticker numbers that begin with the data and that operands change.
class ExpressPeriodTickerPropertyLeaf : public PeriodTickerPropertyLeaf {
    ZORVAN_CLASS(ExpressPeriodTickerPropertyLeaf, PeriodTickerPropertyLeaf)
public:
    AccumulateIncreaseExpressLeaf* const delayAttributeLeaf = New<AccumulateIncreaseExpressLeaf>();
    AccumulateIncreaseExpressLeaf* const durationAttributeLeaf = New<AccumulateIncreaseExpressLeaf>();
    /// Divides the authored period: with 2 the ticks come twice as often.
    AccumulateIncreaseExpressLeaf* const frequencyAttributeLeaf = New<AccumulateIncreaseExpressLeaf>();
    AccumulateIncreaseExpressLeaf* const stayAttributeLeaf = New<AccumulateIncreaseExpressLeaf>();
    AccumulateIncreaseExpressLeaf* const tickMaxAttributeLeaf = New<AccumulateIncreaseExpressLeaf>();

    void Construct() override;
    float GetDelay(FProbe* probe) override { return delayAttributeLeaf->GetValue(probe); }
    float GetDuration(FProbe* probe) override { return durationAttributeLeaf->GetValue(probe); }
    float GetPeriod(FProbe* probe) override;
    float GetStay(FProbe* probe) override { return stayAttributeLeaf->GetValue(probe); }
    int GetTickMax(FProbe* probe) override { return RoundToInt(tickMaxAttributeLeaf->GetValue(probe)); }
};

} // namespace Zorvan::Game
