/*
 * Turns the ticker settings from content into tickers and their timing values. A source branch
 * loads its hooks and affixes in DataLoaded, and CreateSpell builds a ticker leaf from them. A
 * property leaf combines a value picked from the settings with an attribute, which a formula
 * reaches under the name bound in AttachFormula. Tickers of one source share its
 * FCommonPeriodTickerData. A property needs its barrel and settings before Construct, which passes
 * them on to the affix collector.
 */
#include "game/emitters/CommonTicker.h"

#include "engine/core/Describe.h"
#include "game/emitters/CommonBarrel.h"
#include "game/items/descriptions/HeroItemDescriptor.h"
#include "game/stats/BattleAttributeSymbol.h"
#include "game/stats/ItemAffixCollector.h"

namespace Zorvan::Game {

ZORVAN_FIELDS(FCommonPeriodTickerData, delayOnePeriod);
ZORVAN_FIELDS(CommonPeriodTickerSourceBranch, commonTicker, affectCase, affixes);
ZORVAN_REGISTER(AmmoTickerSourceBranch, MachineTickerSourceBranch);

namespace {

std::string TickerNumberText(float value, std::string_view format = "0.#") {
    return HeroItemDescriptorLeaf::ToPropertyColorText(FormatNumber(value, format));
}

} // namespace

CommonPeriodTickerPropertyLeaf::CommonPeriodTickerPropertyLeaf()
    : itemAffixCollectorLeaf(New<ItemAffixCollectorLeaf>()) {}

void CommonPeriodTickerPropertyLeaf::SetBarrel(CommonBarrelLeaf* value) {
    barrelPtr = value;
    SetObject(value->GetObject());
}

void CommonPeriodTickerPropertyLeaf::Construct() {
    PeriodTickerPropertyLeaf::Construct();
    // The collector receives its data before ConstructLeaf, so that it is complete when it is
    // constructed. Without a barrel it gets the affixes, but no port, formula or route from here.
    if (commonTickerData) itemAffixCollectorLeaf->affixDataList = commonTickerData->affixList;
    if (barrelPtr) {
        itemAffixCollectorLeaf->attachmentPort = barrelPtr;
        itemAffixCollectorLeaf->formulaPtr = barrelPtr->GetFormula();
        itemAffixCollectorLeaf->SetRoute(barrelPtr->GetRoute());
    }
    ConstructLeaf(itemAffixCollectorLeaf);
}

void CommonPeriodTickerPropertyLeaf::Mounted(FProbe* probe) { itemAffixCollectorLeaf->Mounted(probe); }

// The attribute is added to the pick: a pick of 0.3 and an attribute of 0.2 give a delay of 0.5.
// Duration and stay work the same way.
float CommonPeriodTickerPropertyLeaf::GetDelay(FProbe* probe) {
    return tickerData->RandDelay() + delayAttributeLeaf->GetValue(probe);
}
float CommonPeriodTickerPropertyLeaf::GetDuration(FProbe* probe) {
    return tickerData->RandDuration() + durationAttributeLeaf->GetValue(probe);
}
float CommonPeriodTickerPropertyLeaf::GetStay(FProbe* probe) {
    return tickerData->RandStay() + stayAttributeLeaf->GetValue(probe);
}
int CommonPeriodTickerPropertyLeaf::GetTickMax(FProbe* probe) {
    // Just the attribute is rounded, since the pick is already whole. A pick of 3 and an attribute
    // of 1.6 give 3 + 2 = 5 ticks.
    return tickerData->RandTickMax() + RoundToInt(tickMaxAttributeLeaf->GetValue(probe));
}

float CommonPeriodTickerPropertyLeaf::GetPeriod(FProbe* probe) {
    // A set period of 0.001 or less counts as zero and returns before the division by the period.
    if (tickerData->period <= 0.001f) return 0;
    // The pick becomes a frequency, is multiplied by the attribute and is turned back into a
    // period. The attribute starts at 1, which leaves the pick as it is. A pick of 0.5 and an
    // attribute of 1.5 give 2 * 1.5 = 3 ticks per second, a period of about 0.33.
    return 1 / ((1 / tickerData->RandPeriod()) * frequencyAttributeLeaf->GetValue(probe));
}

float CommonPeriodTickerPropertyLeaf::GetTickDelay(FProbe* probe) {
    // The wait comes from GetPeriod, so a higher frequency attribute also brings the first tick
    // forward.
    const bool waits = commonTickerData && commonTickerData->delayOnePeriod;
    return waits ? GetPeriod(probe) : PeriodTickerPropertyLeaf::GetTickDelay(probe);
}

std::string CommonPeriodTickerPropertyLeaf::DescribeProperty(const std::string& propertyName,
                                                             const std::string& className, FProbe* probe) {
    // Affixes are asked first, so their answer for a name such as the duration wins over the
    // ticker's own value. The getters below read tickerData, which is why a property without it
    // stops here.
    std::string answer = DescribeFirstOf(itemAffixCollectorLeaf->GetAffixes(), propertyName, className, probe);
    if (answer != NoProperty || !tickerData) return answer;
    if (propertyName == FBattleAttributeSymbol::duration) return TickerNumberText(GetDuration(probe));
    if (propertyName == FBattleAttributeSymbol::period) return TickerNumberText(GetPeriod(probe), "0.0#");
    return answer;
}

void AmmoTickerPropertyLeaf::AttachFormula(CommonFormulaLeaf* formula, FProbe*) {
    // From here on, a change to the formula's attribute of this name acts on the value that
    // GetPeriod multiplies by.
    formula->BindAttribute(FBattleAttributeSymbol::ammoFrequency, GetFrequencyAttribute());
    formula->BindAttribute(FBattleAttributeSymbol::ammoDuration, GetDurationAttribute());
}

std::string AmmoTickerPropertyLeaf::DescribeProperty(const std::string& propertyName, const std::string& className,
                                                     FProbe* probe) {
    // Answered before the affixes are asked, unlike duration and period. A current period of 0.25
    // is shown as a frequency of 4.
    if (tickerData && propertyName == FBattleAttributeSymbol::ammoFrequency)
        return TickerNumberText(GetFrequency(probe));
    return CommonPeriodTickerPropertyLeaf::DescribeProperty(propertyName, className, probe);
}

void MachineTickerPropertyLeaf::AttachFormula(CommonFormulaLeaf* formula, FProbe*) {
    formula->BindAttribute(FBattleAttributeSymbol::machineFrequency, GetFrequencyAttribute());
    formula->BindAttribute(FBattleAttributeSymbol::machineTickMax, GetTickMaxAttribute());
}

FProcedure* CommonPeriodTickerLeaf::NewProcedure() { return NewOwned<FFlipbookProcedure>(this); }

void CommonPeriodTickerLeaf::AddPortElement(SkillLeaf* element, FProbe* probe) {
    PeriodTickerNativeLeaf::AddPortElement(element, probe);
    // A ticker without a formula ignores attributes here. MachineTickerSourceBranch gives its
    // tickers one right after creating them.
    if (auto* attribute = Cast<AttributeLeaf>(element); attribute && tickerFormulaPtr)
        tickerFormulaPtr->AddAttribute(attribute, probe);
}

void CommonPeriodTickerSourceBranch::DataLoaded() {
    PeriodTickerSourceBranch::DataLoaded();
    affectCase.LoadData();
    for (const FBattleModifierDefine& affix : affixes) affix.LoadData();
    // The vector is copied, so entries added to affixes later do not appear in the settings that
    // the tickers share.
    commonTicker->affixList = affixes;
}

SpellLeaf* CommonPeriodTickerSourceBranch::CreateSpell(SkillLeaf* asking, FProbe* probe) {
    auto* leaf = NewFor<CommonPeriodTickerLeaf>(asking);
    leaf->tickerData = GetTickerData();
    // This is the source's own object, not a copy: a change made through one ticker reaches the
    // others from this source.
    leaf->commonTickerData = commonTicker;
    affectCase.start->CreateAction(leaf->onStart, asking, probe);
    affectCase.tick->CreateAction(leaf->onTick, asking, probe);
    affectCase.finish->CreateAction(leaf->onFinish, asking, probe);
    affectCase.stop->CreateAction(leaf->onStop, asking, probe);
    leaf->Construct();
    return leaf;
}

std::string CommonPeriodTickerSourceBranch::DescribeProperty(const std::string& propertyName,
                                                             const std::string& className, FProbe* probe) {
    // These are the plain values from content, without a random pick or attributes. Here they come
    // before the affixes, and the hooks are asked last.
    if (propertyName == FBattleAttributeSymbol::duration) return TickerNumberText(GetTickerData()->duration);
    if (propertyName == FBattleAttributeSymbol::period) return TickerNumberText(GetTickerData()->period);
    for (const FBattleModifierDefine& affix : affixes)
        if (std::string answer = affix.DescribeProperty(propertyName, className, probe); answer != NoProperty)
            return answer;
    return affectCase.DescribeProperty(propertyName, className, probe);
}

FCommonPeriodTickerData* CommonPeriodTickerSourceBranch::GetCommonTickerOf(const FPeriodTickerData* data) {
    // Null data and a source of another type both end in null, so callers have to check the
    // result.
    const auto* source = data ? Cast<CommonPeriodTickerSourceBranch>(data->sourceBranch.Get()) : nullptr;
    return source ? source->commonTicker : nullptr;
}

std::string AmmoTickerSourceBranch::DescribeProperty(const std::string& propertyName, const std::string& className,
                                                     FProbe* probe) {
    if (propertyName == FBattleAttributeSymbol::ammoFrequency) return TickerNumberText(GetFrequency());
    return CommonPeriodTickerSourceBranch::DescribeProperty(propertyName, className, probe);
}

SpellLeaf* MachineTickerSourceBranch::CreateSpell(SkillLeaf* asking, FProbe* probe) {
    // The cast relies on the parent's CreateSpell returning a CommonPeriodTickerLeaf. A change of
    // the type created there has to be matched here.
    auto* ticker = static_cast<CommonPeriodTickerLeaf*>(CommonPeriodTickerSourceBranch::CreateSpell(asking, probe));
    auto* property = NewFor<MachineTickerPropertyLeaf>(asking);
    property->SetTicker(ticker);
    // Construct reads these settings to fill the affix collector, so they are set before it runs.
    // The formula is also bound by then, under the names for machine frequency and tick count.
    property->commonTickerData = GetCommonTicker();
    ticker->tickerFormulaPtr = ticker->NewLeaf<CommonFormulaLeaf>();
    property->AttachFormula(ticker->tickerFormulaPtr, probe);
    property->Construct();
    return ticker;
}

} // namespace Zorvan::Game
