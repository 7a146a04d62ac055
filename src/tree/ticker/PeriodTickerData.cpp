/*
 * Lets attributes change a ticker's timing: Construct gives them their initial values from
 * tickerData, and the getters read their current values. tickerData must be set before Construct,
 * by SetTicker or by the ticker's own Construct.
 */
#include "tree/ticker/PeriodTickerData.h"

#include "engine/core/Assert.h"
#include "engine/core/Describe.h"
#include "tree/ticker/PeriodTicker.h"

namespace Zorvan::Game {

ZORVAN_RECORD(FPeriodTickerHighDefine, delay, duration, stay, period, tickMax);
ZORVAN_FIELDS(FPeriodTickerData, delay, duration, period, stay, tickMax, high);

void PeriodTickerPropertyLeaf::SetTicker(PeriodTickerLeaf* value) {
    value->propertyPtr = this;
    tickerData = value->tickerData;
}

void ExpressPeriodTickerPropertyLeaf::Construct() {
    PeriodTickerPropertyLeaf::Construct();
    ZORVAN_ASSERT(tickerData);
    const FPeriodTickerData& data = *tickerData;
    delayAttributeLeaf->SetInitial(data.delay);
    durationAttributeLeaf->SetInitial(data.duration);
    // The value 1 leaves the period unchanged.
    frequencyAttributeLeaf->SetInitial(1);
    stayAttributeLeaf->SetInitial(data.stay);
    tickMaxAttributeLeaf->SetInitial(static_cast<float>(data.tickMax));
}

float ExpressPeriodTickerPropertyLeaf::GetPeriod(FProbe* probe) {
    const float period = tickerData->period;
    // A period of 0.5 seconds means 2 ticks per second; a frequency of 2 makes it 4, so the result
    // is 0.25. Periods up to 0.001 give 0, which means no ticks.
    return period > 0.001f ? 1 / ((1 / period) * frequencyAttributeLeaf->GetValue(probe)) : 0;
}

} // namespace Zorvan::Game
