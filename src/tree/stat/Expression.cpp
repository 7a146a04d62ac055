#include "tree/stat/Expression.h"

#include "engine/core/Describe.h"
#include "framework/basics/CollectionExtention.h"
#include "framework/basics/RandRange.h"
#include "tree/base/Lists.h"

namespace Zorvan::Game {

ZORVAN_DESCRIBE(AttributeLeaf) {}
ZORVAN_DESCRIBE(FloatAttributeLeaf) { type.Field("initialValue", &FloatAttributeLeaf::initialValue); }
ZORVAN_DESCRIBE(RandAttributeLeaf) {}
ZORVAN_DESCRIBE(FFloatProbeContext) {}
ZORVAN_DESCRIBE(FRandHighContext) {}
ZORVAN_DESCRIBE(ExpressLeaf) {}
ZORVAN_DESCRIBE(ComplexExpressLeaf) {}
ZORVAN_DESCRIBE(AccumulateExpressLeaf) { type.Field("initialValue", &AccumulateExpressLeaf::initialValue); }
ZORVAN_DESCRIBE(AccumulateIncreaseExpressLeaf) {}
ZORVAN_DESCRIBE(AccumulateScaleExpressLeaf) {}
ZORVAN_DESCRIBE(MultipleExpressLeaf) { type.Field("initValueData", &MultipleExpressLeaf::initValueData); }
ZORVAN_DESCRIBE(ScaledExpressLeaf) {}
ZORVAN_DESCRIBE(FloatIncreaseExpressLeaf) { type.Field("initValueData", &FloatIncreaseExpressLeaf::initialValue); }
ZORVAN_DESCRIBE(FloatScaleExpressLeaf) { type.Field("initialValue", &FloatScaleExpressLeaf::initialValue); }
ZORVAN_DESCRIBE(RandAccumulateExpressLeaf) {}

float RandAttributeLeaf::GetValue(FProbe* probe) {
    const float low = GetValueLow(probe);
    return RandFloat::GetRand(low, GetValueHigh(probe));
}

void ComplexExpressLeaf::Clear(FProbe* probe) {
    attributeList.clear();
    ExpressLeaf::Clear(probe);
}

void ComplexExpressLeaf::AddAttribute(AttributeLeaf* attribute, FProbe*) {
    CollectionExtention::AddUnique(attributeList, attribute);
}

void ComplexExpressLeaf::AddMultipleAttribute(AttributeLeaf* attribute, FProbe*) { attributeList.push_back(attribute); }

void ComplexExpressLeaf::RemoveAttribute(AttributeLeaf* attribute, FProbe*) { RemoveFirst(attributeList, attribute); }

float AccumulateExpressLeaf::GetValue(FProbe* probe) {
    float sum = initialValue;
    for (AttributeLeaf* attribute : GetAttributes()) sum += attribute->GetValue(probe);
    return sum;
}

float AccumulateIncreaseExpressLeaf::GetValue(FProbe* probe) {
    return AccumulateExpressLeaf::GetValue(probe) * (1 + scaleLeaf->GetValue(probe));
}

float AccumulateScaleExpressLeaf::GetValue(FProbe* probe) {
    return AccumulateExpressLeaf::GetValue(probe) * scaleLeaf->GetValue(probe);
}

float MultipleExpressLeaf::GetValue(FProbe* probe) {
    float product = initValueData;
    for (AttributeLeaf* attribute : GetAttributes()) product *= attribute->GetValue(probe);
    return product;
}

void ScaledExpressLeaf::AddAttribute(AttributeLeaf* attribute, FProbe* probe) {
    scaleLeaf->AddAttribute(attribute, probe);
}
void ScaledExpressLeaf::RemoveAttribute(AttributeLeaf* attribute, FProbe* probe) {
    scaleLeaf->RemoveAttribute(attribute, probe);
}

void FloatIncreaseExpressLeaf::Construct() {
    ScaledExpressLeaf::Construct();
    GetScaleAttribute()->Construct();
}

float FloatIncreaseExpressLeaf::GetValue(FProbe* probe) {
    return GetInitial() * (1 + GetScaleAttribute()->GetValue(probe));
}
float FloatScaleExpressLeaf::GetValue(FProbe* probe) { return GetInitial() * GetScaleAttribute()->GetValue(probe); }

void RandAccumulateExpressLeaf::Clear(FProbe* probe) {
    lowAttributeLeaf->Clear(probe);
    highAttributeLeaf->Clear(probe);
    RandAttributeLeaf::Clear(probe);
}

float RandAccumulateExpressLeaf::GetValueHigh(FProbe* probe) {
    highContext->SetParent(probe);
    return highAttributeLeaf->GetValue(highContext);
}

} // namespace Zorvan::Game
