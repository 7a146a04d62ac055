#pragma once

#include <string>
#include <vector>

#include "game/items/descriptions/ItemWidgetStream.h"
#include "tree/base/Describable.h"
#include "tree/stat/Descriptor.h"

namespace Zorvan {
class Sprite;
}

namespace Zorvan::Game {

class AttributeLeaf;
class HeroCultivationDescriptorLeaf;
class HeroCultivationLeaf;
class HeroCultivationWidgetStream;
class SuiteAffixLeaf;
class SuiteSourceBranch;

/// One attribute in words: its name and its value.
class CommonAttributeSerializer : public WidgetStream {
    ZORVAN_CLASS(CommonAttributeSerializer, WidgetStream)
public:
    void Clear(FProbe* probe = nullptr) override;
    const std::string& GetTitle() const { return titleString; }
    void SetTitle(const std::string& value) { titleString = value; }
    const std::string& GetValueText() const { return valueTextString; }
    void SetValueText(const std::string& value) { valueTextString = value; }
    AttributeLeaf* GetAttribute() const { return attributeLeaf; }
    void SetAttribute(AttributeLeaf* value) { attributeLeaf = value; }

private:
    std::string titleString = std::string(IPropertyDescribable::NoProperty);
    std::string valueTextString = std::string(IPropertyDescribable::NoProperty);
    Ptr<AttributeLeaf> attributeLeaf;
};

/// How the power of one element comes about: final = power x scale.
struct FElementalFormulaArticle {
    std::string title, finalText, powerText, scaleText;
};

/// One attribute of a hero in detail: what was cultivated, what that turns into, and what counts in battle.
class VesselAttributeWidgetStream : public CommonSkillWidgetStream {
    ZORVAN_CLASS(VesselAttributeWidgetStream, CommonSkillWidgetStream)
public:
    /// Only its three serializers: texts and formulas stay until they are written over.
    void Clear(FProbe* probe = nullptr) override;
    HeroCultivationLeaf* GetCultivation() const;

    HeroCultivationWidgetStream* GetParentStream() const { return parentSerializerLeaf; }
    void SetParentStream(HeroCultivationWidgetStream* value) { parentSerializerLeaf = value; }
    CommonAttributeSerializer* GetCultivateSerializer() const { return cultivateAttributeSerializerLeaf; }
    CommonAttributeSerializer* GetConvertSerializer() const { return cultivateConvertSerializerLeaf; }
    CommonAttributeSerializer* GetBattleSerializer() const { return battleAttributeSerializerLeaf; }
    const std::string& GetBattleSummary() const { return battleSummaryString; }
    void SetBattleSummary(const std::string& value) { battleSummaryString = value; }
    const std::string& GetBaseDetail() const { return baseDetailString; }
    void SetBaseDetail(const std::string& value) { baseDetailString = value; }
    const std::string& GetConvertDetail() const { return convertDetailString; }
    void SetConvertDetail(const std::string& value) { convertDetailString = value; }
    const std::string& GetElementalRootConvertDetail() const { return elementalRootConvertDetailString; }
    void SetElementalRootConvertDetail(const std::string& value) { elementalRootConvertDetailString = value; }
    const FElementalFormulaArticle& GetMetalFormulaArticle() const { return metalFormulaArticleStruct; }
    void SetMetalFormulaArticle(const FElementalFormulaArticle& value) { metalFormulaArticleStruct = value; }
    const FElementalFormulaArticle& GetWoodFormulaArticle() const { return woodFormulaArticleStruct; }
    void SetWoodFormulaArticle(const FElementalFormulaArticle& value) { woodFormulaArticleStruct = value; }
    const FElementalFormulaArticle& GetWaterFormulaArticle() const { return waterFormulaArticleStruct; }
    void SetWaterFormulaArticle(const FElementalFormulaArticle& value) { waterFormulaArticleStruct = value; }
    const FElementalFormulaArticle& GetFireFormulaArticle() const { return fireFormulaArticleStruct; }
    void SetFireFormulaArticle(const FElementalFormulaArticle& value) { fireFormulaArticleStruct = value; }
    const FElementalFormulaArticle& GetEarthFormulaArticle() const { return earthFormulaArticleStruct; }
    void SetEarthFormulaArticle(const FElementalFormulaArticle& value) { earthFormulaArticleStruct = value; }

private:
    HeroCultivationWidgetStream* parentSerializerLeaf = nullptr;
    CommonAttributeSerializer* cultivateAttributeSerializerLeaf = New<CommonAttributeSerializer>();
    CommonAttributeSerializer* cultivateConvertSerializerLeaf = New<CommonAttributeSerializer>();
    CommonAttributeSerializer* battleAttributeSerializerLeaf = New<CommonAttributeSerializer>();
    std::string battleSummaryString = std::string(IPropertyDescribable::NoProperty);
    std::string baseDetailString = std::string(IPropertyDescribable::NoProperty);
    std::string convertDetailString = std::string(IPropertyDescribable::NoProperty);
    std::string elementalRootConvertDetailString = std::string(IPropertyDescribable::NoProperty);
    FElementalFormulaArticle metalFormulaArticleStruct;
    FElementalFormulaArticle woodFormulaArticleStruct;
    FElementalFormulaArticle waterFormulaArticleStruct;
    FElementalFormulaArticle fireFormulaArticleStruct;
    FElementalFormulaArticle earthFormulaArticleStruct;
};

/// The suite affixes that a hero's armor gives, suite by suite.
class SuiteAffixWidgetStream : public CommonSkillWidgetStream {
    ZORVAN_CLASS(SuiteAffixWidgetStream, CommonSkillWidgetStream)
public:
    /// A suite with its affixes, in the order in which they were added.
    using Entry = std::pair<Ptr<SuiteSourceBranch>, std::vector<Ptr<SuiteAffixLeaf>>>;

    void Clear(FProbe* probe = nullptr) override;
    void AddAffix(SuiteAffixLeaf* affix);
    HeroCultivationWidgetStream* GetParentStream() const { return parentSerializerLeaf; }
    void SetParentStream(HeroCultivationWidgetStream* value) { parentSerializerLeaf = value; }
    /// In the order of the armor table.
    const std::vector<Entry>& GetAffixes() const { return suiteAffixDict; }
    HeroItemWidgetStream* GetAffixSerializer() const { return affixSerializerLeaf; }

private:
    HeroCultivationWidgetStream* parentSerializerLeaf = nullptr;
    std::vector<Entry> suiteAffixDict;
    HeroItemWidgetStream* affixSerializerLeaf = New<HeroItemWidgetStream>();
};

/// The attribute sheet of a hero class.
class HeroCultivationWidgetStream : public CommonSkillWidgetStream {
    ZORVAN_CLASS(HeroCultivationWidgetStream, CommonSkillWidgetStream)
public:
    HeroCultivationWidgetStream();
    void Clear(FProbe* probe = nullptr) override;
    Sprite* GetIcon() const override { return iconSprite; }
    void SetIcon(Sprite* value) override { iconSprite = value; }
    std::string GetTitle() const override;
    ItemQuality GetQuality() const override { return qualityType; }
    void SetQuality(ItemQuality value) override { qualityType = value; }
    void AddAttributeArticle(std::string text, ItemQuality quality = ItemQuality::Normal);

    HeroCultivationDescriptorLeaf* GetDescriptor() const { return descriptorPointer; }
    void SetDescriptor(HeroCultivationDescriptorLeaf* value) { descriptorPointer = value; }
    const std::vector<PropertyText>& GetVesselSummaryAttributes() const { return vesselSummaryAttributeList; }
    VesselAttributeWidgetStream* GetAttributeSerializer() const { return attributeSerializerLeaf; }
    SuiteAffixWidgetStream* GetSuiteAffixSerializer() const { return suiteAffixSerializerLeaf; }

private:
    Ptr<HeroCultivationDescriptorLeaf> descriptorPointer;
    Ptr<Sprite> iconSprite;
    std::vector<PropertyText> vesselSummaryAttributeList;
    VesselAttributeWidgetStream* attributeSerializerLeaf = New<VesselAttributeWidgetStream>();
    SuiteAffixWidgetStream* suiteAffixSerializerLeaf = New<SuiteAffixWidgetStream>();
    ItemQuality qualityType = ItemQuality::Normal;
};

} // namespace Zorvan::Game
