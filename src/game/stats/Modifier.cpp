/*
 * Holds the values of modifiers, either fixed or growing by rank, and turns them into colored
 * description text. A growing modifier looks up its value by rankIndex in the list of its define;
 * Attached and Upgrade both end in Notify, which passes the change since the previous call to the
 * hero's battle attributes. For texts, a property name is either a number format or the symbol of
 * an attribute, and the answer NoProperty sends the question on to the next describer. SetDefine
 * has to come before Construct.
 */
#include "game/stats/Modifier.h"

#include "engine/core/Describe.h"
#include "framework/basics/NumberExtention.h"
#include "game/items/cards/AdvanceRune.h"
#include "game/items/descriptions/PropertyTextColorDefineAsset.h"
#include "game/roles/heroes/Hero.h"
#include "game/spells/ServedRole.h"
#include "game/stats/ValueTexts.h"
#include "game/stats/VesselBattle.h"
#include "tree/item/Rune.h"
#include "tree/stat/Descriptor.h"

namespace Zorvan::Game {

ZORVAN_RECORD(FBattleModifierDefine, _source, _asset, value, valueHigh);
ZORVAN_FIELDS(FModifierDefine, _attachment);
ZORVAN_FIELDS(FAttributeModifierDefine, _attribute);

namespace {

/// Returns the value for a rank, or 0 if there is none.
float ValueAtRank(const std::vector<float>& ranks, int rank) {
    return NumberExtention::IsValidIndex(rank, ranks) ? ranks[static_cast<std::size_t>(rank)] : 0;
}

} // namespace

void FBattleModifierDefine::LoadData() const {
    if (_source) _source->LoadData();
    if (_asset) _asset->LoadData();
}

std::string FBattleModifierDefine::DescribeProperty(const std::string& propertyName, const std::string& className,
                                                    FProbe* probe) const {
    std::string answer = DescribeOne(_source.Get(), propertyName, className, probe);
    // If the source answers NoProperty, `value` is the fallback, but only for the symbol of
    // _asset; format names such as "percent" are not known here.
    if (answer != IPropertyDescribable::NoProperty || !_asset || _asset->_symbol != propertyName) return answer;
    return ModifierLeaf::GetValueString(_asset, value, valueHigh);
}

Color ModifierLeaf::GetValueColor() { return ValueTexts::ColorOf(&PropertyTextColorDefineAsset::GetCommon); }

std::string ModifierLeaf::GetValueString(float value, const std::string& format) {
    std::string text;
    if (format == valueFormat) text = NumberExtention::ToText(value);
    if (format == valueFormat2) text = NumberExtention::ToTextWith2Decimal(value);
    if (format == percentFormat) text = NumberExtention::ToPercent(value);
    return text.empty() ? std::string(IPropertyDescribable::NoProperty)
                        : DescriptorLeaf::ToColorText(text, GetValueColor());
}

std::string ModifierLeaf::GetValueString(float value, float valueHigh, const std::string& format) {
    std::string text = GetValueString(value, format);
    // 3 and 5 give a range, while 5 and 3 give just 5. The test against 0 treats an upper value of
    // 0 as absent, so -2 and 0 do not become a range.
    const bool isRange = valueHigh != 0 && value < valueHigh;
    if (isRange && text != IPropertyDescribable::NoProperty) text += "-" + GetValueString(valueHigh, format);
    return text;
}

std::string ModifierLeaf::GetValueString(const CommonAttributeSourceAsset* asset, float value, float valueHigh) {
    return GetValueString(value, valueHigh, asset && asset->_isPercent ? percentFormat : valueFormat);
}

void AttributeModifierLeaf::Construct() {
    ModifierLeaf::Construct();
    // GetSymbol reads sourceAsset, so the modifier has no symbol until this has run.
    if (defineData) sourceAsset = defineData->_attribute._asset;
}

std::string AttributeModifierLeaf::DescribeProperty(const std::string& propertyName, const std::string&,
                                                    FProbe* probe) {
    // The symbol takes its format from the asset; any other name is tried as the format itself.
    if (sourceAsset && sourceAsset->_symbol == propertyName) return GetValueString(sourceAsset, GetValue(probe), 0);
    return GetValueString(GetValue(probe), propertyName);
}

float AdvanceModifierHighLeaf::GetValueHigh(FProbe*) const {
    // Reads the rank of the basic leaf, so an Upgrade moves both ends of the range together.
    return ValueAtRank(basicAttributeLeaf->GetDefine()->_valueHighRanks, basicAttributeLeaf->rankIndex);
}

float AdvanceModifierHighLeaf::GetNextValueHigh(FProbe*) const {
    return ValueAtRank(basicAttributeLeaf->GetDefine()->_valueHighRanks, basicAttributeLeaf->rankIndex + 1);
}

void AdvanceModifierLeaf::SetDefine(FAdvanceModifierDefine* value) { modifierDefineData = defineData = value; }

void AdvanceModifierLeaf::Construct() {
    ModifierLeaf::Construct();
    sourceAsset = defineData->_asset;
    if (defineData->_valueHighRanks.empty()) return;
    highAttributeLeaf = NewLeaf<AdvanceModifierHighLeaf>();
    highAttributeLeaf->basicAttributeLeaf = this;
}

float AdvanceModifierLeaf::GetValue(FProbe*) { return ValueAtRank(defineData->_valueRanks, rankIndex); }
float AdvanceModifierLeaf::GetNextValue(FProbe*) const { return ValueAtRank(defineData->_valueRanks, rankIndex + 1); }

int AdvanceModifierLeaf::GetRankAddition() const {
    // With the values 5, 0, 8, 0, rank 0 has 3 steps left, and the loop returns 2, which leads to
    // the 8. From there 1 step is left, the loop has nothing to check, and the result 1 leads to
    // the last rank although its value is 0.
    const int stepsLeft = static_cast<int>(defineData->_valueRanks.size()) - 1 - rankIndex;
    for (int steps = 1; steps < stepsLeft; ++steps)
        if (ValueAtRank(defineData->_valueRanks, rankIndex + steps) > 0.0001f) return steps;
    return std::max(stepsLeft, 0);
}

bool AdvanceModifierLeaf::CheckHasNextRank(int rank) const {
    // GetRankAddition is 0 at the last rank. Without the minimum of 1, the last of 4 ranks would
    // pass as 3 + 0 < 4 and seem to have a next rank.
    return rank + std::max(1, GetRankAddition()) < std::ssize(defineData->_valueRanks);
}

void AdvanceModifierLeaf::Upgrade(FProbe* probe) {
    rankIndex += GetRankAddition();
    Notify(probe);
}

void AdvanceModifierLeaf::Attached(IAttachmentPort* port, FProbe* probe) {
    // Kept as an Object; GetAttachPort casts it back to the port.
    attachPort = dynamic_cast<Object*>(port);
    Notify(probe);
}

void AdvanceModifierLeaf::Notify(FProbe* probe) {
    const float value = GetValue(probe);
    riseLeaf->SetSymbol(GetSymbol());
    // Reports a difference, not the value itself. With ranks of 5 and 8, the first call gives 5 -
    // 0 = 5 and the call after the upgrade 8 - 5 = 3; a call without a change gives 0.
    riseLeaf->SetValue(value - std::exchange(notifiedValue, value));
    if (VesselBattleLeaf* vessel = VesselBattleLeaf::Of(*this)) vessel->UpdateAttribute(riseLeaf, probe);
}

HeroBranch* AdvanceModifierLeaf::GetHeroBranch() const { return GetServedRole<HeroBranch>(*this); }

std::string AdvanceModifierLeaf::DescribeProperty(const std::string& propertyName, const std::string& className,
                                                  FProbe* probe) {
    ModifierPropertyDescriptor descriptor(GetValue(probe));
    descriptor.pieceDescribePointer = Cast<IPropertyDescribable>(pieceRuneLeaf);
    descriptor.parentDescribePointer = Cast<IPropertyDescribable>(attachPort);
    return descriptor.DescribeProperty(propertyName, className, probe);
}

std::string ModifierPropertyDescriptor::DescribeProperty(const std::string& propertyName, const std::string& className,
                                                         FProbe* probe) {
    if (!textString.empty()) return textString;
    // The modifier itself answers only to "value", "value2" and "percent", so other names go on to
    // the piece and then to the parent.
    std::string answer = GetRankString(propertyName, className, probe);
    if (answer == NoProperty) answer = GetPieceString(propertyName, className, probe);
    if (answer == NoProperty) answer = GetParentString(propertyName, className, probe);
    return answer;
}

std::string ModifierPropertyDescriptor::GetRankString(const std::string& propertyName, const std::string&,
                                                      FProbe*) const {
    return ModifierLeaf::GetValueString(valueData, valueHighData, propertyName);
}

std::string ModifierPropertyDescriptor::GetPieceString(const std::string& propertyName, const std::string& className,
                                                       FProbe* probe) const {
    return DescribeOne(pieceDescribePointer, propertyName, className, probe);
}

std::string ModifierPropertyDescriptor::GetParentString(const std::string& propertyName, const std::string& className,
                                                        FProbe* probe) const {
    return DescribeOne(parentDescribePointer, propertyName, className, probe);
}

} // namespace Zorvan::Game
