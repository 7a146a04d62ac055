#pragma once

#include <string>
#include <vector>

#include "game/items/descriptions/CommonAttributeSerializer.h"
#include "game/items/descriptions/ItemWidgetStream.h"
#include "tree/base/Describable.h"

namespace Zorvan {
class Sprite;
}

namespace Zorvan::Game {

class HeroCultivationDescriptorLeaf;
class HeroCultivationLeaf;
class HeroCultivationWidgetStream;
class SuiteAffixLeaf;
class SuiteSourceBranch;

/// The texts of a line that explains the final power of one element. The line says: final power = power x scale.
struct FElementalFormulaArticle {
    std::string title, finalText, powerText, scaleText;
};

/// The view model for the details of one attribute of a hero: its primary value, the battle attribute that results from
/// it, and the final value in battle.
class VesselAttributeWidgetStream : public CommonSkillWidgetStream {
    ZORVAN_CLASS(VesselAttributeWidgetStream, CommonSkillWidgetStream)
public:
    HeroCultivationWidgetStream* parentSerializerLeaf = nullptr;
    std::string battleSummaryString = std::string(IPropertyDescribable::NoProperty);
    std::string baseDetailString = std::string(IPropertyDescribable::NoProperty);
    std::string convertDetailString = std::string(IPropertyDescribable::NoProperty);
    std::string elementalRootConvertDetailString = std::string(IPropertyDescribable::NoProperty);
    FElementalFormulaArticle metalFormulaArticleStruct;
    FElementalFormulaArticle woodFormulaArticleStruct;
    FElementalFormulaArticle waterFormulaArticleStruct;
    FElementalFormulaArticle fireFormulaArticleStruct;
    FElementalFormulaArticle earthFormulaArticleStruct;

    /// Clears the primary value of the attribute, the battle attribute that results from it, and the final value in
    /// battle. The texts and formulas keep their old values until they are overwritten.
    void Clear(FProbe* probe = nullptr) override;
    HeroCultivationLeaf* GetCultivation() const;
    CommonAttributeSerializer* GetCultivateSerializer() const { return cultivateAttributeSerializerLeaf; }
    CommonAttributeSerializer* GetConvertSerializer() const { return cultivateConvertSerializerLeaf; }
    CommonAttributeSerializer* GetBattleSerializer() const { return battleAttributeSerializerLeaf; }

private:
    CommonAttributeSerializer* cultivateAttributeSerializerLeaf = New<CommonAttributeSerializer>();
    CommonAttributeSerializer* cultivateConvertSerializerLeaf = New<CommonAttributeSerializer>();
    CommonAttributeSerializer* battleAttributeSerializerLeaf = New<CommonAttributeSerializer>();
};

/// The view model for the affixes that a hero gets from suites of armor, grouped by suite.
class SuiteAffixWidgetStream : public CommonSkillWidgetStream {
    ZORVAN_CLASS(SuiteAffixWidgetStream, CommonSkillWidgetStream)
public:
    /// A suite with its affixes, in the order in which they were added.
    using Entry = std::pair<Ptr<SuiteSourceBranch>, std::vector<Ptr<SuiteAffixLeaf>>>;

    HeroCultivationWidgetStream* parentSerializerLeaf = nullptr;

    void Clear(FProbe* probe = nullptr) override;
    void AddAffix(SuiteAffixLeaf* affix);
    /// Returns the suites in the order of the armor table.
    const std::vector<Entry>& GetAffixes() const { return suiteAffixDict; }
    HeroItemWidgetStream* GetAffixSerializer() const { return affixSerializerLeaf; }

private:
    std::vector<Entry> suiteAffixDict;
    HeroItemWidgetStream* affixSerializerLeaf = New<HeroItemWidgetStream>();
};

/// The view model for all attributes of a hero class.
class HeroCultivationWidgetStream : public CommonSkillWidgetStream {
    ZORVAN_CLASS(HeroCultivationWidgetStream, CommonSkillWidgetStream)
public:
    Ptr<HeroCultivationDescriptorLeaf> descriptorPointer;

    HeroCultivationWidgetStream();
    void Clear(FProbe* probe = nullptr) override;
    Sprite* GetIcon() const override { return iconSprite; }
    void SetIcon(Sprite* value) override { iconSprite = value; }
    /// Returns the title of the page of attributes. It is the same for all heroes.
    std::string GetTitle() const override;
    ItemQuality GetQuality() const override { return qualityType; }
    void SetQuality(ItemQuality value) override { qualityType = value; }
    void AddAttributeArticle(std::string text, ItemQuality quality = ItemQuality::Normal);
    const std::vector<PropertyText>& GetVesselSummaryAttributes() const { return vesselSummaryAttributeList; }
    VesselAttributeWidgetStream* GetAttributeSerializer() const { return attributeSerializerLeaf; }
    SuiteAffixWidgetStream* GetSuiteAffixSerializer() const { return suiteAffixSerializerLeaf; }

private:
    Ptr<Sprite> iconSprite;
    std::vector<PropertyText> vesselSummaryAttributeList;
    VesselAttributeWidgetStream* attributeSerializerLeaf = New<VesselAttributeWidgetStream>();
    SuiteAffixWidgetStream* suiteAffixSerializerLeaf = New<SuiteAffixWidgetStream>();
    ItemQuality qualityType = ItemQuality::Normal;
};

} // namespace Zorvan::Game
