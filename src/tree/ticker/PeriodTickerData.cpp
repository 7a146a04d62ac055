#include "tree/ticker/PeriodTickerData.h"

#include "engine/core/Describe.h"
#include "tree/ticker/PeriodTicker.h"

namespace Zorvan::Game {

void FPeriodTickerHighDefine::Describe(RecordBuilder<FPeriodTickerHighDefine>& record) {
    record.Field("delay", &FPeriodTickerHighDefine::delay);
    record.Field("duration", &FPeriodTickerHighDefine::duration);
    record.Field("stay", &FPeriodTickerHighDefine::stay);
    record.Field("period", &FPeriodTickerHighDefine::period);
    record.Field("tickMax", &FPeriodTickerHighDefine::tickMax);
}
ZORVAN_DESCRIBE(FPeriodTickerData) {
    type.Field("delay", &FPeriodTickerData::delay);
    type.Field("duration", &FPeriodTickerData::duration);
    type.Field("period", &FPeriodTickerData::period);
    type.Field("stay", &FPeriodTickerData::stay);
    type.Field("tickMax", &FPeriodTickerData::tickMax);
    type.Field("high", &FPeriodTickerData::high);
}
ZORVAN_DESCRIBE(PeriodTickerPropertyLeaf) {}
ZORVAN_DESCRIBE(ExpressPeriodTickerPropertyLeaf) {}

PeriodTickerSourceBranch* FPeriodTickerData::GetSource() const { return sourceBranch; }
void FPeriodTickerData::SetSource(PeriodTickerSourceBranch* value) { sourceBranch = value; }

void PeriodTickerPropertyLeaf::SetTicker(PeriodTickerLeaf* value) {
    thisTickerPtr = value;
    value->SetProperty(this);
    tickerData = value->GetTickerData();
}

void ExpressPeriodTickerPropertyLeaf::Construct() {
    PeriodTickerPropertyLeaf::Construct();
    const FPeriodTickerData& data = *GetTickerData();
    delayAttributeLeaf->SetInitial(data.delay);
    durationAttributeLeaf->SetInitial(data.duration);
    frequencyAttributeLeaf->SetInitial(1);
    stayAttributeLeaf->SetInitial(data.stay);
    tickMaxAttributeLeaf->SetInitial(static_cast<float>(data.tickMax));
}

float ExpressPeriodTickerPropertyLeaf::GetPeriod(FProbe* probe) {
    const float period = GetTickerData()->period;
    return period > 0.001f ? 1 / ((1 / period) * frequencyAttributeLeaf->GetValue(probe)) : 0;
}

} // namespace Zorvan::Game
