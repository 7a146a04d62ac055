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
#include "game/stats/EquipAffix.h"
#include "game/stats/Statistic.h"
#include "game/stats/Vessel.h"
#include "game/stats/VesselBattle.h"
#include "game/stats/VesselConverter.h"
#include "tree/base/Probe.h"
#include "tree/stat/Attribute.h"

namespace Zorvan::Game {

namespace {

/// The sheet is dark, so its values are light.
Color GetSheetValueColor() { return FAssetRegistryData::Get()._propertyTextLightColorAsset->GetCommon(); }

} // namespace

void HeroCultivationDescriptorLeaf::Describe(WidgetStream* stream, FProbe* probe) {
    auto* sheet = Cast<HeroCultivationWidgetStream>(stream);
    if (!sheet || !cultivationLeaf) return;
    sheet->SetDescriptor(this);
    FillInfo(sheet, probe);
    FillVesselSummaryAttributes(sheet, probe);
    FillSuiteAffixes(sheet, probe);
}

void HeroCultivationDescriptorLeaf::FillInfo(HeroCultivationWidgetStream* stream, FProbe* probe) {
    stream->Clear(probe);
    const HeroSourceChunk* hero = cultivationLeaf->GetHeroClass()->GetHeroSource();
    if (const FHeroDescribeDefine* description = hero->GetDescription())
        stream->SetIcon(description->GetLargeHeadPicture());
    stream->SetQuality(hero->GetQuality());
}

void HeroCultivationDescriptorLeaf::FillVesselSummaryAttributes(HeroCultivationWidgetStream* stream, FProbe* probe) {
    const CultureText& format = SentenceDefineAsset::Get()->GetCultivateItemAttributeFormat().dungeon;
    for (const char* symbol : summarySymbols) {
        FillAttribute(stream->GetAttributeSerializer(), symbol, probe);
        const CommonAttributeSerializer* battle = stream->GetAttributeSerializer()->GetBattleSerializer();
        if (battle->GetAttribute())
            stream->AddAttributeArticle(format.Fill(battle->GetTitle(), battle->GetValueText()));
    }
}

void HeroCultivationDescriptorLeaf::FillSuiteAffixes(HeroCultivationWidgetStream* stream, FProbe*) {
    for (SuiteAffixLeaf* affix : cultivationLeaf->GetEquipInventory()->suiteAffixList)
        stream->GetSuiteAffixSerializer()->AddAffix(affix);
}

void HeroCultivationDescriptorLeaf::FillAttribute(VesselAttributeWidgetStream* stream, const std::string& symbol,
                                                  FProbe* probe) {
    using Words = CommonAttributeDescriptorLeaf;
    stream->Clear(probe);
    const CommonAttributeTableAsset* table = CommonAttributeTableAsset::Get();
    VesselLeaf* vessel = cultivationLeaf->GetVessel();
    AttributeLeaf* primary = vessel->GetAttribute(symbol, probe);
    CultivateConvertAttributeLeaf* convert = primary ? vessel->GetConvertAttribute(symbol) : nullptr;
    const std::string battleSymbol = convert ? convert->GetSymbol() : symbol;
    auto* battleSource = table->GetSource<BattleAttributeSourceAsset>(battleSymbol);
    if (!battleSource) return Log::Error("Battle attribute '", symbol, "' not found.");
    AttributeLeaf* battle = cultivationLeaf->GetBattle()->GetAttribute(battleSymbol, probe);

    if (auto* primarySource = table->GetSource<VesselAttributeSourceAsset>(symbol); primarySource && convert) {
        Words::FillAttribute(stream->GetCultivateSerializer(), primary, primarySource);
        FillConvert(stream, primarySource);
    } else {
        Words::FillAttribute(stream->GetCultivateSerializer(), battle, battleSource);
    }
    if (auto* elemental = Cast<ElementalPowerAttributeLeaf>(primary)) FillElementalPower(stream, elemental);
    if (convert)
        Words::FillAttribute(stream->GetConvertSerializer(), convert, convert->GetAsset()->GetConvert()._battle.Get());
    Words::FillAttribute(stream->GetBattleSerializer(), battle, battleSource);
    stream->SetBattleSummary(battleSource->GetDescription()->GetArticle().summary.GetText());

    const FBattleAttributeDefine& base = battleSource->GetBattle();
    if (const AttributeLeaf* basic = base._basic ? vessel->GetAttribute(base._basic->GetSymbol(), probe) : nullptr) {
        const std::string value = Words::GetAttributeText(base._basic, basic->GetInitial());
        stream->SetBaseDetail(base._basicArticle.Fill(ToColorText(value, GetSheetValueColor())));
    }
}

void HeroCultivationDescriptorLeaf::FillConvert(VesselAttributeWidgetStream* stream,
                                                VesselAttributeSourceAsset* sourceAsset) {
    stream->SetConvertDetail(sourceAsset->GetConvertArticle(GetSheetValueColor()));
}

void HeroCultivationDescriptorLeaf::FillElementalPower(VesselAttributeWidgetStream* stream,
                                                       ElementalPowerAttributeLeaf* attribute) {
    if (ElementalPowerAttributeSourceAsset* source = attribute->GetAsset())
        stream->SetElementalRootConvertDetail(source->GetElementalRootConvertArticle(GetSheetValueColor()));
    const FElementalRootDefine* root = cultivationLeaf->GetVessel()->GetElementalRoot();
    if (!root) return;
    auto formula = [&](const char* symbol, AttributeLeaf* power, float rootValue) {
        return GetElementalFormulaArticle(attribute, power, CommonAttributeTableAsset::Get()->GetSource(symbol),
                                          rootValue);
    };
    stream->SetMetalFormulaArticle(formula("metalPower", attribute->GetMetalPowerAttribute(), root->GetMetal()));
    stream->SetWoodFormulaArticle(formula("woodPower", attribute->GetWoodPowerAttribute(), root->GetWood()));
    stream->SetWaterFormulaArticle(formula("waterPower", attribute->GetWaterPowerAttribute(), root->GetWater()));
    stream->SetFireFormulaArticle(formula("firePower", attribute->GetFirePowerAttribute(), root->GetFire()));
    stream->SetEarthFormulaArticle(formula("earthPower", attribute->GetEarthPowerAttribute(), root->GetEarth()));
}

FElementalFormulaArticle HeroCultivationDescriptorLeaf::GetElementalFormulaArticle(
    ElementalPowerAttributeLeaf* finalAttribute, AttributeLeaf* powerAttribute,
    CommonAttributeSourceAsset* powerSourceAsset, float elementalRootValue) {
    return {.title = powerSourceAsset ? powerSourceAsset->GetDescription()->GetTitle().GetText() : std::string(),
            .finalText =
                NumberExtention::ToIntText(finalAttribute->GetElementalValue(powerAttribute, elementalRootValue)),
            .powerText = NumberExtention::ToIntText(powerAttribute->GetValue()),
            .scaleText = NumberExtention::ToPercentString(finalAttribute->GetElementalRootScale(elementalRootValue))};
}

} // namespace Zorvan::Game
