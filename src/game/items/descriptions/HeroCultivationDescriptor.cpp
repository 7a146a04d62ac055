/*
 * Turns the lasting progress of a hero into the texts of the attribute sheet. Describe clears the
 * sheet, then adds one line per summary attribute and the suite affixes. FillAttribute does the
 * main work for a single attribute: it finds the battle attribute behind a symbol and writes the
 * primary value, the conversion and the battle value. The summary uses the same method and the
 * same detail stream as a request for one attribute, so each call overwrites the result of the
 * call before it.
 */
#include "game/items/descriptions/HeroCultivationDescriptor.h"

#include "engine/core/Log.h"
#include "framework/basics/NumberExtention.h"
#include "game/cultivation/CultivateEquipInventory.h"
#include "game/cultivation/HeroCultivation.h"
#include "game/items/descriptions/DescribeDefine.h"
#include "game/items/descriptions/PropertyTextColorDefineAsset.h"
#include "game/items/descriptions/SentenceDefineAsset.h"
#include "game/roles/heroes/Hero.h"
#include "game/roles/heroes/HeroSource.h"
#include "game/shell/AssetRegistry.h"
#include "game/stats/AttributeSource.h"
#include "game/stats/AttributeTable.h"
#include "game/stats/BattleAttributeSymbol.h"
#include "game/stats/SuiteAffix.h"
#include "game/stats/Vessel.h"
#include "game/stats/VesselBattle.h"
#include "game/stats/VesselConverter.h"
#include "game/stats/VesselStatistic.h"
#include "tree/base/Probe.h"
#include "tree/stat/Attribute.h"

namespace Zorvan::Game {

namespace {

/// Returns the color for values on the page of attributes. The page has a dark background.
Color GetSheetValueColor() { return FAssetRegistryData::Get()._propertyTextLightColorAsset->GetCommon(); }

} // namespace

void HeroCultivationDescriptorLeaf::Describe(WidgetStream* stream, FProbe* probe) {
    auto* sheet = Cast<HeroCultivationWidgetStream>(stream);
    // Without a cultivation the sheet is not even cleared and keeps its content.
    if (!sheet || !cultivationLeaf) return;
    // The detail stream finds the cultivation through this pointer. It can be set before FillInfo,
    // because clearing the sheet does not reset it.
    sheet->descriptorPointer = this;
    // Must come first: it clears the sheet, and the two steps after it append to lists.
    FillInfo(sheet, probe);
    FillVesselSummaryAttributes(sheet, probe);
    FillSuiteAffixes(sheet, probe);
}

void HeroCultivationDescriptorLeaf::FillInfo(HeroCultivationWidgetStream* stream, FProbe* probe) {
    stream->Clear(probe);
    // Expects a cultivation with a hero class and a hero source; none of these pointers is checked
    // here.
    const HeroSourceChunk* hero = cultivationLeaf->heroClassChunk->_heroSource;
    // A hero without a description keeps the null icon that Clear has set.
    if (const FHeroDescribeDefine* description = hero->GetDescription())
        stream->SetIcon(description->_largeHeadPicture);
    stream->SetQuality(hero->_quality);
}

// Uses the detail stream of the sheet as a workspace. Afterwards that stream holds the last
// summary symbol, hurtReduce, so a screen that shows another attribute has to call FillAttribute
// for it.
void HeroCultivationDescriptorLeaf::FillVesselSummaryAttributes(HeroCultivationWidgetStream* stream, FProbe* probe) {
    const CultureText& format = SentenceDefineAsset::Get()->GetCultivateItemAttributeFormat().dungeon;
    for (const char* symbol : summarySymbols) {
        FillAttribute(stream->GetAttributeSerializer(), symbol, probe);
        const CommonAttributeSerializer* battle = stream->GetAttributeSerializer()->GetBattleSerializer();
        // No attribute here means that FillAttribute found nothing for the symbol, and the summary
        // then leaves the line out.
        if (battle->attributeLeaf)
            stream->AddAttributeArticle(format.Fill(battle->titleString, battle->valueTextString));
    }
}

// Only appends, so the sheet has to be cleared first, or the affixes would appear twice. AddAffix
// does the grouping and sorting.
void HeroCultivationDescriptorLeaf::FillSuiteAffixes(HeroCultivationWidgetStream* stream, FProbe*) {
    for (SuiteAffixLeaf* affix : cultivationLeaf->equipInventoryLeaf->suiteAffixList)
        stream->GetSuiteAffixSerializer()->AddAffix(affix);
}

// Accepts two kinds of symbol. Suppose primary attribute A converts into battle attribute B. For
// A, the three serializers get A, the conversion and B. For B, the first and the last both get B,
// and the conversion stays cleared.
void HeroCultivationDescriptorLeaf::FillAttribute(VesselAttributeWidgetStream* stream, const std::string& symbol,
                                                  FProbe* probe) {
    using Words = CommonAttributeDescriptorLeaf;
    stream->Clear(probe);
    const CommonAttributeTableAsset* table = CommonAttributeTableAsset::Get();
    VesselLeaf* vessel = cultivationLeaf->vesselLeaf;
    AttributeLeaf* primary = vessel->GetAttribute(symbol, probe);
    // A symbol that the vessel does not know is taken as a battle symbol, and so is one whose
    // attribute has no conversion.
    CultivateConvertAttributeLeaf* convert = primary ? vessel->GetConvertAttribute(symbol) : nullptr;
    const std::string battleSymbol = convert ? convert->GetSymbol() : symbol;
    auto* battleSource = table->GetSource<BattleAttributeSourceAsset>(battleSymbol);
    // This check comes before the first write, so an unknown symbol leaves the serializers as
    // Clear left them.
    if (!battleSource) return Log::Error("Battle attribute '", symbol, "' not found.");
    AttributeLeaf* battle = cultivationLeaf->vesselBattleLeaf->GetAttribute(battleSymbol, probe);

    if (auto* primarySource = table->GetSource<VesselAttributeSourceAsset>(symbol); primarySource && convert) {
        Words::FillAttribute(stream->GetCultivateSerializer(), primary, primarySource);
        FillConvert(stream, primarySource);
    } else {
        Words::FillAttribute(stream->GetCultivateSerializer(), battle, battleSource);
    }
    // Only an elemental power attribute gets the explanation per element.
    if (auto* elemental = Cast<ElementalPowerAttributeLeaf>(primary)) FillElementalPower(stream, elemental);
    if (convert)
        Words::FillAttribute(stream->GetConvertSerializer(), convert, convert->sourceAsset->_convert._battle.Get());
    Words::FillAttribute(stream->GetBattleSerializer(), battle, battleSource);
    // The text for healthIncrease comes from a calculation of its own instead of the attribute. It
    // has to be set after FillAttribute, which writes the text of the same serializer.
    if (battleSymbol == FBattleAttributeSymbol::healthIncrease)
        stream->GetBattleSerializer()->valueTextString =
            Words::GetAttributeText(battleSource, cultivationLeaf->vesselBattleLeaf->GetHealthIncrease());
    stream->battleSummaryString = battleSource->_description._article.summary.GetText();

    const FBattleAttributeDefine& base = battleSource->_battle;
    // Some battle attributes build on a basic attribute. It is looked up in the vessel, not in the
    // battle values, and the sentence quotes its initial value.
    if (const AttributeLeaf* basic = base._basic ? vessel->GetAttribute(base._basic->_symbol, probe) : nullptr) {
        const std::string value = Words::GetAttributeText(base._basic, basic->GetInitial());
        stream->baseDetailString = base._basicArticle.Fill(ToColorText(value, GetSheetValueColor()));
    }
}

void HeroCultivationDescriptorLeaf::FillConvert(VesselAttributeWidgetStream* stream,
                                                VesselAttributeSourceAsset* sourceAsset) {
    // The sentence comes from the source asset alone, so it does not depend on the hero.
    stream->convertDetailString = sourceAsset->GetConvertArticle(GetSheetValueColor());
}

// The general sentence needs only the source asset of the attribute. The five formulas also need
// the hero's elemental roots, so a hero without root data gets the sentence but no formulas.
void HeroCultivationDescriptorLeaf::FillElementalPower(VesselAttributeWidgetStream* stream,
                                                       ElementalPowerAttributeLeaf* attribute) {
    if (ElementalPowerAttributeSourceAsset* source = attribute->sourceAsset)
        stream->elementalRootConvertDetailString = source->GetElementalRootConvertArticle(GetSheetValueColor());
    const FElementalRootDefine* root = cultivationLeaf->vesselLeaf->elementalRootData;
    if (!root) return;
    // Looks up the source asset by symbol only for the title. The numbers come from the power
    // attribute and the root value.
    auto formula = [&](const char* symbol, AttributeLeaf* power, float rootValue) {
        return GetElementalFormulaArticle(attribute, power, CommonAttributeTableAsset::Get()->GetSource(symbol),
                                          rootValue);
    };
    stream->metalFormulaArticleStruct = formula("metalPower", attribute->GetMetalPowerAttribute(), root->_metal);
    stream->woodFormulaArticleStruct = formula("woodPower", attribute->GetWoodPowerAttribute(), root->_wood);
    stream->waterFormulaArticleStruct = formula("waterPower", attribute->GetWaterPowerAttribute(), root->_water);
    stream->fireFormulaArticleStruct = formula("firePower", attribute->GetFirePowerAttribute(), root->_fire);
    stream->earthFormulaArticleStruct = formula("earthPower", attribute->GetEarthPowerAttribute(), root->_earth);
}

// The root value determines the scale, and the final value is power x scale: a power of 200 at 80%
// gives 160. The power attribute must not be null. The source asset may be null, and the title is
// then empty.
FElementalFormulaArticle HeroCultivationDescriptorLeaf::GetElementalFormulaArticle(
    ElementalPowerAttributeLeaf* finalAttribute, AttributeLeaf* powerAttribute,
    CommonAttributeSourceAsset* powerSourceAsset, float elementalRootValue) {
    return {.title = powerSourceAsset ? powerSourceAsset->_description._title.GetText() : std::string(),
            .finalText =
                NumberExtention::ToIntText(finalAttribute->GetElementalValue(powerAttribute, elementalRootValue)),
            .powerText = NumberExtention::ToIntText(powerAttribute->GetValue()),
            .scaleText = NumberExtention::ToPercentString(finalAttribute->GetElementalRootScale(elementalRootValue))};
}

} // namespace Zorvan::Game
