/*
 * Stores what the attribute sheet of a hero shows: ready-made texts, an icon, a quality and
 * affixes grouped by suite. A HeroCultivationWidgetStream owns one stream for the details of a
 * single attribute and one for the suite affixes, and both point back to it. Through that pointer
 * and the sheet's descriptor, the detail stream finds the lasting progress of the hero. The
 * streams are created once and then cleared and refilled, so the same objects serve one
 * description after another.
 */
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
    // Until a title is set, GetTitle returns NoProperty.
    std::string titleString = std::string(IPropertyDescribable::NoProperty);
    std::string valueTextString = std::string(IPropertyDescribable::NoProperty);
    // Null until an attribute is set. The summary of the sheet tests this field of the battle
    // serializer and adds no line when it is null.
    Ptr<AttributeLeaf> attributeLeaf;
};

/// How the power of one element comes about: final = power x scale.
struct FElementalFormulaArticle {
    // With a power of 200 and a scale of 80%, the final value is 160. Each number is turned into
    // text on its own, so rounded texts need not multiply exactly.
    std::string title, finalText, powerText, scaleText;
};

/// One attribute of a hero in detail: what was cultivated, what that turns into, and what counts in battle.
class VesselAttributeWidgetStream : public CommonSkillWidgetStream {
    ZORVAN_CLASS(VesselAttributeWidgetStream, CommonSkillWidgetStream)
public:
    /// Only its three serializers: texts and formulas stay until they are written over.
    void Clear(FProbe* probe = nullptr) override;
    // Returns null if this stream has no parent sheet, or if the sheet has no descriptor yet.
    HeroCultivationLeaf* GetCultivation() const;

    // Does not own the sheet. The constructor of the sheet sets it; in a stream that is used on
    // its own it stays null.
    HeroCultivationWidgetStream* parentSerializerLeaf = nullptr;
    // Holds the primary attribute if it converts into a battle attribute. Otherwise it holds the
    // battle attribute, the same one as the battle serializer.
    CommonAttributeSerializer* GetCultivateSerializer() const { return cultivateAttributeSerializerLeaf; }
    // Is filled only for a primary attribute that converts into a battle attribute.
    CommonAttributeSerializer* GetConvertSerializer() const { return cultivateConvertSerializerLeaf; }
    CommonAttributeSerializer* GetBattleSerializer() const { return battleAttributeSerializerLeaf; }
    std::string battleSummaryString = std::string(IPropertyDescribable::NoProperty);
    std::string baseDetailString = std::string(IPropertyDescribable::NoProperty);
    std::string convertDetailString = std::string(IPropertyDescribable::NoProperty);
    std::string elementalRootConvertDetailString = std::string(IPropertyDescribable::NoProperty);
    // The five formulas are written together, and only for an elemental power attribute of a hero
    // that has elemental root data.
    FElementalFormulaArticle metalFormulaArticleStruct;
    FElementalFormulaArticle woodFormulaArticleStruct;
    FElementalFormulaArticle waterFormulaArticleStruct;
    FElementalFormulaArticle fireFormulaArticleStruct;
    FElementalFormulaArticle earthFormulaArticleStruct;

private:
    // The initializer runs for each new stream, so two streams do not share serializers. Clear
    // empties these objects and does not replace them.
    CommonAttributeSerializer* cultivateAttributeSerializerLeaf = New<CommonAttributeSerializer>();
    CommonAttributeSerializer* cultivateConvertSerializerLeaf = New<CommonAttributeSerializer>();
    CommonAttributeSerializer* battleAttributeSerializerLeaf = New<CommonAttributeSerializer>();
};

/// The suite affixes that a hero's armor gives, suite by suite.
class SuiteAffixWidgetStream : public CommonSkillWidgetStream {
    ZORVAN_CLASS(SuiteAffixWidgetStream, CommonSkillWidgetStream)
public:
    /// A suite with its affixes, in the order in which they were added.
    using Entry = std::pair<Ptr<SuiteSourceBranch>, std::vector<Ptr<SuiteAffixLeaf>>>;

    void Clear(FProbe* probe = nullptr) override;
    void AddAffix(SuiteAffixLeaf* affix);
    HeroCultivationWidgetStream* parentSerializerLeaf = nullptr;
    /// In the order of the armor table.
    const std::vector<Entry>& GetAffixes() const { return suiteAffixDict; }
    HeroItemWidgetStream* GetAffixSerializer() const { return affixSerializerLeaf; }

private:
    // A sorted vector with at most one entry per suite. AddAffix relies on this order to find the
    // place of a suite.
    std::vector<Entry> suiteAffixDict;
    HeroItemWidgetStream* affixSerializerLeaf = New<HeroItemWidgetStream>();
};

/// The attribute sheet of a hero class.
class HeroCultivationWidgetStream : public CommonSkillWidgetStream {
    ZORVAN_CLASS(HeroCultivationWidgetStream, CommonSkillWidgetStream)
public:
    // Sets the back pointers of the two streams that this sheet owns.
    HeroCultivationWidgetStream();
    void Clear(FProbe* probe = nullptr) override;
    Sprite* GetIcon() const override { return iconSprite; }
    void SetIcon(Sprite* value) override { iconSprite = value; }
    std::string GetTitle() const override;
    ItemQuality GetQuality() const override { return qualityType; }
    void SetQuality(ItemQuality value) override { qualityType = value; }
    void AddAttributeArticle(std::string text, ItemQuality quality = ItemQuality::Normal);

    // Clear leaves this pointer alone, because the descriptor sets it before it clears and fills
    // the sheet.
    Ptr<HeroCultivationDescriptorLeaf> descriptorPointer;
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
