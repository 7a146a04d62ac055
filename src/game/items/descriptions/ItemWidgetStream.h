#pragma once

#include <set>
#include <string>
#include <vector>

#include "framework/basics/PercentInt.h"
#include "game/items/ItemTag.h"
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

/// What a descriptor fills and a screen reads. This one holds nothing.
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

/// What every item shows: icon, title and quality.
class CommonItemWidgetStream : public CommonSkillWidgetStream {
    ZORVAN_CLASS(CommonItemWidgetStream, CommonSkillWidgetStream)
public:
    void Clear(FProbe* probe = nullptr) override;
    Sprite* GetIcon() const override { return iconSprite; }
    void SetIcon(Sprite* value) override { iconSprite = value; }
    std::string GetTitle() const override { return titleString; }
    void SetTitle(const std::string& value) override { titleString = value; }
    ItemQuality GetQuality() const override { return qualityType; }
    void SetQuality(ItemQuality value) override { qualityType = value; }
    bool largeIconFlag = false;

private:
    Ptr<Sprite> iconSprite;
    std::string titleString;
    ItemQuality qualityType = ItemQuality::Normal;
};

/// What the screens of a run show of a wand, a card, a rune or a weapon.
class HeroItemWidgetStream : public CommonItemWidgetStream {
    ZORVAN_CLASS(HeroItemWidgetStream, CommonItemWidgetStream)
public:
    /// Keeps the descriptor.
    void Clear(FProbe* probe = nullptr) override;
    void SetArticle(std::string text, ItemQuality quality = ItemQuality::Normal) {
        articleText = {std::move(text), quality};
    }
    void AddArticle(std::string text, ItemQuality quality = ItemQuality::Normal) {
        articleList.push_back({std::move(text), quality});
    }

    Ptr<HeroItemDescriptorLeaf> descriptorPointer;
    /// The main line, and those below it.
    const PropertyText& GetArticle() const { return articleText; }
    const std::vector<PropertyText>& GetArticles() const { return articleList; }
    TagDescribes tagItr;
    /// The keywords that its lines use, for the screen to explain.
    std::set<std::string>& GetKeywords() { return keywordList; }
    /// The ranks of all advance runes on the item, together.
    int affixCount = 0;
    bool hasDetail = false;
    EPickCostType cardCostType = EPickCostType::None;
    float pickPriceValue = 0;
    bool canPick = false;
    bool IsSold() const { return soldFlag; }
    void SetSold(bool value) { soldFlag = value; }
    bool dualDropMode = false;

private:
    PropertyText articleText;
    std::vector<PropertyText> articleList;
    std::set<std::string> keywordList;
    bool soldFlag = false;
};

/// What the home screens show of a weapon, a piece of armor or a material.
class CultivateItemWidgetStream : public CommonItemWidgetStream {
    ZORVAN_CLASS(CultivateItemWidgetStream, CommonItemWidgetStream)
public:
    void Clear(FProbe* probe = nullptr) override;
    void SetAttributeArticle(std::string text, ItemQuality quality = ItemQuality::Normal);
    void AddAttributeArticle(std::string text, ItemQuality quality = ItemQuality::Normal);
    void AddAffixArticle(std::string text, ItemQuality quality = ItemQuality::Normal);
    void AddArticle(std::string text, ItemQuality quality = ItemQuality::Normal);
    void AddSuiteArticle(std::string text, int count, ItemQuality quality);
    /// Whether it shows a piece of armor, or a material.
    bool IsSuite() const;
    bool IsCraft() const;

    Ptr<CultivateItemDescriptorBase> descriptorPointer;
    /// One number: the main level of equipment, the stack of a material.
    int GetMainLevel() const { return mainValue; }
    void SetMainLevel(int value) { mainValue = value; }
    int mainValue = 0;
    int GetSubLevel() const { return subValue; }
    void SetSubLevel(int value) { subValue = value; }
    PercentInt potentialPercent;
    const PropertyText& GetAttributeArticle() const { return attributeArticleText; }
    const std::vector<PropertyText>& GetAttributeArticles() const { return attributeArticleList; }
    const std::vector<PropertyText>& GetAffixArticles() const { return affixArticleList; }
    std::vector<PropertyText> articleList;
    Ptr<Sprite> suiteIconSprite;
    std::string suiteTitleString;
    const std::vector<SuitePropertyText>& GetSuiteArticles() const { return suiteArticleList; }
    HeroPawnChunk* GetHolderClass() const { return holderPawnClass; }
    void SetHolderClass(HeroPawnChunk* value) { holderPawnClass = value; }
    CareerSourceAsset* GetCareer() const { return careerSourceAsset; }
    void SetCareer(CareerSourceAsset* value) { careerSourceAsset = value; }
    bool lockableFlag = false;
    bool newFlag = false;
    bool lockedFlag = false;
    bool equipableFlag = false;
    bool upgradableFlag = false;
    /// Where suite affixes describe themselves before their line is taken over.
    HeroItemWidgetStream* GetAffixSerializer() const { return affixDescribeSerializerLeaf; }

private:
    int subValue = 0;
    PropertyText attributeArticleText;
    std::vector<PropertyText> attributeArticleList;
    std::vector<PropertyText> affixArticleList;
    std::vector<SuitePropertyText> suiteArticleList;
    Ptr<HeroPawnChunk> holderPawnClass;
    Ptr<CareerSourceAsset> careerSourceAsset;
    HeroItemWidgetStream* affixDescribeSerializerLeaf = New<HeroItemWidgetStream>();
};

} // namespace Zorvan::Game
