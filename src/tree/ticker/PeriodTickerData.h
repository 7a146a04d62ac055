#pragma once

#include "framework/basics/RandRange.h"
#include "tree/base/Probe.h"
#include "tree/spell/Affector.h"
#include "tree/stat/Expression.h"
#include "tree/stat/Property.h"

namespace Zorvan::Game {

class PeriodTickerLeaf;
class PeriodTickerSourceBranch;

/// The upper limits for ticker settings that are picked at random. The lower limits are in FPeriodTickerData. If an
/// upper limit is 0, the lower limit is always used. Times are in seconds.
struct FPeriodTickerHighDefine {
    float delay = 0, duration = 0, stay = 0, period = 0;
    int tickMax = 0;
    static void Describe(RecordBuilder<FPeriodTickerHighDefine>& record);
};

/// The settings of a ticker. If `high` contains an upper limit for a setting, a random value between the setting and
/// this limit is used. Negative settings are used as they are.
class FPeriodTickerData : public PlainObject {
    ZORVAN_CLASS(FPeriodTickerData, PlainObject)
public:
    float delay = 0; ///< Seconds before the ticker starts. If below -0.01, the ticker waits until other code starts it.
    /// For how many seconds the ticker ticks. 0 means no limit. If `period` is also 0, there are no ticks, and the
    /// ticker finishes immediately.
    float duration = 0;
    float period = 0; ///< Seconds between ticks. 0 means no ticks.
    float stay = 0;   ///< Seconds from the end of the ticking until the ticker stops.
    int tickMax = 0;  ///< The maximum number of ticks. If below 1, there is no limit.
    FPeriodTickerHighDefine high;
    Ptr<PeriodTickerSourceBranch> sourceBranch; ///< The component that contains these settings, or null.

    float RandDelay() const { return RandFloat::GetRandOver(delay, high.delay, 0); }
    float RandDuration() const { return RandFloat::GetRandOver(duration, high.duration, 0); }
    float RandPeriod() const { return RandFloat::GetRandOver(period, high.period, 0); }
    float RandStay() const { return RandFloat::GetRandOver(stay, high.stay, 0); }
    int RandTickMax() const { return RandInt::GetRandOver(tickMax, high.tickMax, 0); }

    // The functions below return or set a number and its upper limit together, as a range.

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

/// Provides the times and the maximum number of ticks to a ticker. This class reads them from `tickerData`. Subclasses
/// let attributes change them. Times are in seconds.
class PeriodTickerPropertyLeaf : public PropertyLeaf {
    ZORVAN_CLASS(PeriodTickerPropertyLeaf, PropertyLeaf)
public:
    FPeriodTickerData* tickerData = nullptr;

    virtual float GetDelay(FProbe* probe) { return tickerData->RandDelay(); }
    virtual float GetDuration(FProbe* probe) { return tickerData->RandDuration(); }
    /// Returns by how many seconds the first tick is delayed. Only used if the ticker has a duration; otherwise the
    /// first tick comes immediately.
    virtual float GetTickDelay(FProbe* probe) { return 0; }
    virtual float GetPeriod(FProbe* probe) { return tickerData->RandPeriod(); }
    virtual float GetStay(FProbe* probe) { return tickerData->RandStay(); }
    virtual int GetTickMax(FProbe* probe) { return tickerData->RandTickMax(); }

    /// Connects this leaf to the ticker `value`. From then on, the leaf provides the times and the maximum number of
    /// ticks that the ticker uses. Also sets `tickerData` to the ticker's settings.
    void SetTicker(PeriodTickerLeaf* value);
};

/// Provides the times and the maximum number of ticks to a ticker. Attributes can change the values that content has
/// set.
class ExpressPeriodTickerPropertyLeaf : public PeriodTickerPropertyLeaf {
    ZORVAN_CLASS(ExpressPeriodTickerPropertyLeaf, PeriodTickerPropertyLeaf)
public:
    AccumulateIncreaseExpressLeaf* const delayAttributeLeaf = New<AccumulateIncreaseExpressLeaf>();
    AccumulateIncreaseExpressLeaf* const durationAttributeLeaf = New<AccumulateIncreaseExpressLeaf>();
    /// Divides the period: the value 2 doubles the number of ticks per second.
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
