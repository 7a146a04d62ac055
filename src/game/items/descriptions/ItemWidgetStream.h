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
    bool IsLargeIcon() const { return largeIconFlag; }
    void SetLargeIcon(bool value) { largeIconFlag = value; }

private:
    Ptr<Sprite> iconSprite;
    bool largeIconFlag = false;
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

    HeroItemDescriptorLeaf* GetDescriptor() const { return descriptorPointer; }
    void SetDescriptor(HeroItemDescriptorLeaf* value) { descriptorPointer = value; }
    /// The main line, and those below it.
    const PropertyText& GetArticle() const { return articleText; }
    const std::vector<PropertyText>& GetArticles() const { return articleList; }
    const TagDescribes& GetTags() const { return tagItr; }
    void SetTags(const TagDescribes& value) { tagItr = value; }
    /// The keywords that its lines use, for the screen to explain.
    std::set<std::string>& GetKeywords() { return keywordList; }
    /// The ranks of all advance runes on the item, together.
    int GetAffixCount() const { return affixCount; }
    void SetAffixCount(int value) { affixCount = value; }
    bool HasDetail() const { return hasDetail; }
    void SetHasDetail(bool value) { hasDetail = value; }
    EPickCostType GetPickCostType() const { return cardCostType; }
    void SetPickCostType(EPickCostType value) { cardCostType = value; }
    float GetPickPrice() const { return pickPriceValue; }
    void SetPickPrice(float value) { pickPriceValue = value; }
    bool IsCanPick() const { return canPick; }
    void SetCanPick(bool value) { canPick = value; }
    bool IsSold() const { return soldFlag; }
    void SetSold(bool value) { soldFlag = value; }
    bool IsDualDrop() const { return dualDropMode; }
    void SetDualDrop(bool value) { dualDropMode = value; }

private:
    Ptr<HeroItemDescriptorLeaf> descriptorPointer;
    PropertyText articleText;
    std::vector<PropertyText> articleList;
    TagDescribes tagItr;
    std::set<std::string> keywordList;
    int affixCount = 0;
    bool hasDetail = false;
    EPickCostType cardCostType = EPickCostType::None;
    float pickPriceValue = 0;
    bool canPick = false;
    bool soldFlag = false;
    bool dualDropMode = false;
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

    CultivateItemDescriptorBase* GetDescriptor() const { return descriptorPointer; }
    void SetDescriptor(CultivateItemDescriptorBase* value) { descriptorPointer = value; }
    /// One number: the main level of equipment, the stack of a material.
    int GetMainLevel() const { return mainValue; }
    void SetMainLevel(int value) { mainValue = value; }
    int GetStack() const { return mainValue; }
    void SetStack(int value) { mainValue = value; }
    int GetSubLevel() const { return subValue; }
    void SetSubLevel(int value) { subValue = value; }
    PercentInt GetPotential() const { return potentialPercent; }
    void SetPotential(PercentInt value) { potentialPercent = value; }
    const PropertyText& GetAttributeArticle() const { return attributeArticleText; }
    const std::vector<PropertyText>& GetAttributeArticles() const { return attributeArticleList; }
    const std::vector<PropertyText>& GetAffixArticles() const { return affixArticleList; }
    const std::vector<PropertyText>& GetArticles() const { return articleList; }
    void SetArticles(const std::vector<PropertyText>& value) { articleList = value; }
    Sprite* GetSuiteIcon() const { return suiteIconSprite; }
    void SetSuiteIcon(Sprite* value) { suiteIconSprite = value; }
    const std::string& GetSuiteTitle() const { return suiteTitleString; }
    void SetSuiteTitle(const std::string& value) { suiteTitleString = value; }
    const std::vector<SuitePropertyText>& GetSuiteArticles() const { return suiteArticleList; }
    HeroPawnChunk* GetHolderClass() const { return holderPawnClass; }
    void SetHolderClass(HeroPawnChunk* value) { holderPawnClass = value; }
    CareerSourceAsset* GetCareer() const { return careerSourceAsset; }
    void SetCareer(CareerSourceAsset* value) { careerSourceAsset = value; }
    bool IsLockable() const { return lockableFlag; }
    void SetLockable(bool value) { lockableFlag = value; }
    bool IsNew() const { return newFlag; }
    void SetNew(bool value) { newFlag = value; }
    bool IsLocked() const { return lockedFlag; }
    void SetLocked(bool value) { lockedFlag = value; }
    bool IsEquipable() const { return equipableFlag; }
    void SetEquipable(bool value) { equipableFlag = value; }
    bool IsUpgradable() const { return upgradableFlag; }
    void SetUpgradable(bool value) { upgradableFlag = value; }
    /// Where suite affixes describe themselves before their line is taken over.
    HeroItemWidgetStream* GetAffixSerializer() const { return affixDescribeSerializerLeaf; }

private:
    Ptr<CultivateItemDescriptorBase> descriptorPointer;
    int mainValue = 0;
    int subValue = 0;
    PercentInt potentialPercent;
    PropertyText attributeArticleText;
    std::vector<PropertyText> attributeArticleList;
    std::vector<PropertyText> affixArticleList;
    std::vector<PropertyText> articleList;
    Ptr<Sprite> suiteIconSprite;
    std::string suiteTitleString;
    std::vector<SuitePropertyText> suiteArticleList;
    Ptr<HeroPawnChunk> holderPawnClass;
    Ptr<CareerSourceAsset> careerSourceAsset;
    bool lockableFlag = false;
    bool newFlag = false;
    bool lockedFlag = false;
    bool equipableFlag = false;
    bool upgradableFlag = false;
    HeroItemWidgetStream* affixDescribeSerializerLeaf = New<HeroItemWidgetStream>();
};

} // namespace Zorvan::Game
