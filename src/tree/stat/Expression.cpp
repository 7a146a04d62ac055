/*
 * Computes attribute values at each read from an initial value and operands, which can be
 * expressions themselves. Sums and products walk their own list, while scaled forms multiply by a
 * separate sum, the scale. AddAttribute on an accumulating form extends its list, but on a
 * ScaledExpressLeaf it extends the scale.
 */
#include "tree/stat/Expression.h"

#include "engine/core/Describe.h"
#include "engine/core/Log.h"
#include "tree/base/Lists.h"

namespace Zorvan::Game {

ZORVAN_FIELDS(AccumulateExpressLeaf, initialValue);
ZORVAN_FIELDS(MultipleExpressLeaf, initValueData);
ZORVAN_DESCRIBE(FloatIncreaseExpressLeaf) { type.Field("initValueData", &FloatIncreaseExpressLeaf::initialValue); }
ZORVAN_FIELDS(FloatScaleExpressLeaf, initialValue);

void ComplexExpressLeaf::Clear(FProbe* probe) {
    attributeList.clear();
    ExpressLeaf::Clear(probe);
}

void ComplexExpressLeaf::AddAttribute(AttributeLeaf* attribute, FProbe* probe) {
    // Null skips the search for duplicates, so that AddMultipleAttribute logs the error.
    if (!attribute || std::find(attributeList.begin(), attributeList.end(), attribute) == attributeList.end())
        ComplexExpressLeaf::AddMultipleAttribute(attribute, probe);
}

void ComplexExpressLeaf::AddMultipleAttribute(AttributeLeaf* attribute, FProbe*) {
    if (!attribute) return Log::Error("an operand that is none was added to an attribute; it is left out");
    // Operands that no longer exist are removed only when another is added. Until then GetValue
    // skips them, but GetCount still includes them.
    std::erase_if(attributeList, [](const Ptr<AttributeLeaf>& operand) { return !operand; });
    attributeList.push_back(attribute);
}

void ComplexExpressLeaf::RemoveAttribute(AttributeLeaf* attribute, FProbe*) { RemoveFirst(attributeList, attribute); }

float AccumulateExpressLeaf::GetValue(FProbe* probe) {
    float sum = initialValue;
    for (AttributeLeaf* attribute : attributeList)
        if (attribute) sum += attribute->GetValue(probe);
    return sum;
}

float AccumulateIncreaseExpressLeaf::GetValue(FProbe* probe) {
    // The scale is a bonus on top of the sum: a sum of 10 and a scale of 0.5 give 15, and a scale
    // of 0 leaves 10.
    return AccumulateExpressLeaf::GetValue(probe) * (1 + scaleLeaf->GetValue(probe));
}

float AccumulateScaleExpressLeaf::GetValue(FProbe* probe) {
    return AccumulateExpressLeaf::GetValue(probe) * scaleLeaf->GetValue(probe);
}

float MultipleExpressLeaf::GetValue(FProbe* probe) {
    // The constructor's default is 0, and a product that starts at 0 stays 0 for finite operands,
    // so operands need a nonzero initial value to have an effect.
    float product = initValueData;
    for (AttributeLeaf* attribute : attributeList)
        if (attribute) product *= attribute->GetValue(probe);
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
    // One context object serves all calls, so its parent is set before the operands read it. Its
    // type lets an operand tell the upper end from the lower.
    highContext->SetParent(probe);
    return highAttributeLeaf->GetValue(highContext);
}

} // namespace Zorvan::Game
