#pragma once

#include <set>
#include <string>
#include <vector>

#include "framework/basics/PercentInt.h"
#include "game/items/ItemTag.h"
#include "game/items/cards/PickCostType.h"
#include "game/items/descriptions/PropertyText.h"
#include "tree/stat/Descriptor.h"

namespace Zorvan {
class Sprite;
}

namespace Zorvan::Game {

class CareerSourceAsset;
class CultivateItemDescriptorBase;
class HeroItemDescriptorLeaf;
class HeroPawnChunk;

/// Base class for the view models of items and heroes. Descriptors fill view models, and screens display them. This
/// class stores nothing itself.
class CommonSkillWidgetStream : public WidgetStream {
    ZORVAN_CLASS(CommonSkillWidgetStream, WidgetStream)
public:
    virtual Sprite* GetIcon() const { return nullptr; }
    virtual void SetIcon(Sprite* value) {}
    virtual std::string GetTitle() const { return {}; }
    virtual void SetTitle(const std::string& value) {}
    virtual ItemQuality GetQuality() const { return ItemQuality::Normal; }
    virtual void SetQuality(ItemQuality value) {}
};

/// Base class for the view models of items. It stores the icon, the title and the quality.
class CommonItemWidgetStream : public CommonSkillWidgetStream {
    ZORVAN_CLASS(CommonItemWidgetStream, CommonSkillWidgetStream)
public:
    /// True if the item has a large icon. Weapons do.
    bool largeIconFlag = false;

    void Clear(FProbe* probe = nullptr) override;
    Sprite* GetIcon() const override { return iconSprite; }
    void SetIcon(Sprite* value) override { iconSprite = value; }
    std::string GetTitle() const override { return titleString; }
    void SetTitle(const std::string& value) override { titleString = value; }
    ItemQuality GetQuality() const override { return qualityType; }
    void SetQuality(ItemQuality value) override { qualityType = value; }

private:
    Ptr<Sprite> iconSprite;
    std::string titleString;
    ItemQuality qualityType = ItemQuality::Normal;
};

/// The view model of a wand, a card, a rune or a weapon on the screens of a run.
class HeroItemWidgetStream : public CommonItemWidgetStream {
    ZORVAN_CLASS(HeroItemWidgetStream, CommonItemWidgetStream)
public:
    Ptr<HeroItemDescriptorLeaf> descriptorPointer;
    /// The tags, in the order in which they are displayed.
    TagDescribes tagItr;
    /// The keywords in all lines. The screen explains them.
    std::set<std::string> keywordList;
    /// The sum of the ranks of all runes that were added to the item.
    int affixCount = 0;
    /// True if the item's description has a button that shows the hero's attributes.
    bool hasDetail = false;
    EPickCostType cardCostType = EPickCostType::None;
    /// The price, in the currency of `cardCostType`.
    float pickPriceValue = 0;
    /// True if the player can pay the price.
    bool canPick = false;
    bool soldFlag = false;
    /// True if the item is a relic that drops items more than once.
    bool dualDropMode = false;

    /// Clears everything except the descriptor.
    void Clear(FProbe* probe = nullptr) override;
    void SetArticle(std::string text, ItemQuality quality = ItemQuality::Normal) {
        articleText = {std::move(text), quality};
    }
    void AddArticle(std::string text, ItemQuality quality = ItemQuality::Normal) {
        articleList.push_back({std::move(text), quality});
    }
    /// Adds the main line of another description. Also adds the keywords of that description.
    void AddArticleOf(const HeroItemWidgetStream& other) {
        articleList.push_back(other.articleText);
        keywordList.insert(other.keywordList.begin(), other.keywordList.end());
    }
    /// Returns the main line of the description.
    const PropertyText& GetArticle() const { return articleText; }
    /// Returns the lines of the description below its main line.
    const std::vector<PropertyText>& GetArticles() const { return articleList; }

private:
    PropertyText articleText;
    std::vector<PropertyText> articleList;
};

/// The view model of a weapon, a piece of armor or a material on the screens at home.
class CultivateItemWidgetStream : public CommonItemWidgetStream {
    ZORVAN_CLASS(CultivateItemWidgetStream, CommonItemWidgetStream)
public:
    Ptr<CultivateItemDescriptorBase> descriptorPointer;
    /// The main level of equipment, or the amount of a material.
    int mainValue = 0;
    /// The sub-level of equipment.
    int subValue = 0;
    /// The hero class that has the item equipped, or null.
    Ptr<HeroPawnChunk> holderPawnClass;
    Ptr<CareerSourceAsset> careerSourceAsset;
    PercentInt potentialPercent;
    std::vector<PropertyText> articleList;
    Ptr<Sprite> suiteIconSprite;
    std::string suiteTitleString;
    bool lockableFlag = false;
    bool newFlag = false;
    bool lockedFlag = false;
    bool equipableFlag = false;
    bool upgradableFlag = false;

    void Clear(FProbe* probe = nullptr) override;
    void SetAttributeArticle(std::string text, ItemQuality quality = ItemQuality::Normal);
    void AddAttributeArticle(std::string text, ItemQuality quality = ItemQuality::Normal);
    void AddAffixArticle(std::string text, ItemQuality quality = ItemQuality::Normal);
    void AddArticle(std::string text, ItemQuality quality = ItemQuality::Normal);
    void AddSuiteArticle(std::string text, int count, ItemQuality quality);
    /// Returns true if the item is a piece of armor.
    bool IsSuite() const;
    /// Returns true if the item is a material.
    bool IsCraft() const;
    const PropertyText& GetAttributeArticle() const { return attributeArticleText; }
    const std::vector<PropertyText>& GetAttributeArticles() const { return attributeArticleList; }
    const std::vector<PropertyText>& GetAffixArticles() const { return affixArticleList; }
    const std::vector<SuitePropertyText>& GetSuiteArticles() const { return suiteArticleList; }
    /// Returns a temporary view model for the bonuses of suites. Each bonus writes its line there. The line is then
    /// copied to this object.
    HeroItemWidgetStream* GetAffixSerializer() const { return affixDescribeSerializerLeaf; }

private:
    PropertyText attributeArticleText;
    std::vector<PropertyText> attributeArticleList;
    std::vector<PropertyText> affixArticleList;
    std::vector<SuitePropertyText> suiteArticleList;
    HeroItemWidgetStream* affixDescribeSerializerLeaf = New<HeroItemWidgetStream>();
};

} // namespace Zorvan::Game
