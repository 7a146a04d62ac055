#pragma once

#include <set>
#include <string>
#include <vector>

#include "framework/texts/ItemKeywordTable.h"
#include "game/items/ItemTag.h"
#include "game/items/descriptions/CommonDescriptor.h"
#include "game/items/descriptions/DescribeContext.h"
#include "game/items/descriptions/DescribeDefine.h"
#include "game/items/descriptions/ItemWidgetStream.h"

namespace Zorvan::Game {

class CommonConsumeLeaf;

enum class EElemental;

/// Describes an item of a run: its title and tags, its sentence with keywords and numbers filled in, what its wand
/// costs, and the runes that sit on it.
class HeroItemDescriptorLeaf : public CommonItemDescriptorLeaf {
    ZORVAN_CLASS(HeroItemDescriptorLeaf, CommonItemDescriptorLeaf)
public:
    void Construct() override;
    /// Only a HeroItemWidgetStream is filled.
    void Describe(WidgetStream* stream, FProbe* probe = nullptr) override;
    SkillLeaf* GetChunkLeaf() const override;
    bool IsValid() const override { return descriptionDefineData != nullptr; }
    virtual void FillInfo(HeroItemWidgetStream* stream, FProbe* probe);
    virtual void FillMainArticle(HeroItemWidgetStream* stream, FProbe* probe);
    /// Attack speed, cooldown and mana of a wand.
    virtual void FillSubArticle(HeroItemWidgetStream* stream, FProbe* probe);
    void FillTag(HeroItemWidgetStream* stream, FProbe* probe);
    /// The price of a card that has one.
    void FillCard(HeroItemWidgetStream* stream, FProbe* probe);
    /// A sentence as the player reads it. Its keywords are collected in the stream, and the describer fills its
    /// properties.
    std::string FillArticle(const std::string& article, IPropertyDescribable* describer, WidgetStream* stream,
                            FProbe* probe);
    ItemQuality GetQuality(FProbe* probe);
    TagDescribes GetTagDescribes(FProbe* probe);

    /// What is described. A skill branch also becomes the descriptor's object.
    IPropertyDescribable* GetSkill() const { return thisSkill; }
    void SetSkill(IPropertyDescribable* value);
    const FHeroItemDescribeDefine* GetDescription() const { return descriptionDefineData; }
    void SetDescription(const FHeroItemDescribeDefine* value);
    ItemBranch* GetItemRootBranch() const { return Cast<ItemBranch>(GetObject()); }

    /// Replaces each [keyword] by its title; doubled brackets stand for themselves.
    static std::string FillWithKeyword(const std::string& sentence, const ItemKeywordDictionary& keywordDict,
                                       bool markUnderline, std::set<std::string>* words = nullptr);
    // The colours of values, made for light backgrounds.
    static std::string ToPropertyColorText(const std::string& value) {
        return ToColorText(value, GetPropertyTextColor());
    }
    static std::string ToElementalColorText(const std::string& value, EElemental element) {
        return ToColorText(value, GetElementalTextColor(element));
    }
    static Color GetPropertyTextColor();
    static Color GetPhysicalTextColor();
    static Color GetMagicalTextColor();
    static Color GetElementalTextColor(EElemental element);

private:
    IPropertyDescribable* thisSkill = nullptr;
    const FHeroItemDescribeDefine* descriptionDefineData = nullptr;
    std::vector<std::string> parameterList;

    void ReadParameters();
    void FillElemental(HeroItemWidgetStream* stream, FProbe* probe);
    void FillModifiers(HeroItemWidgetStream* stream, FProbe* probe);
};

/// Describes a card of the shop: the card that it sells, with its own price.
class ShopConsumeDescriptorLeaf : public HeroItemDescriptorLeaf {
    ZORVAN_CLASS(ShopConsumeDescriptorLeaf, HeroItemDescriptorLeaf)
public:
    void Describe(WidgetStream* stream, FProbe* probe = nullptr) override;
    Ptr<HeroItemDescriptorLeaf> cardDescriptorLeaf;
    Ptr<CommonConsumeLeaf> consumePtr;
};

/// Describes a home weapon as the hero wields it: by the attack that it adds in the end.
class WeaponBattleDescriptorLeaf : public HeroItemDescriptorLeaf {
    ZORVAN_CLASS(WeaponBattleDescriptorLeaf, HeroItemDescriptorLeaf)
public:
    void FillInfo(HeroItemWidgetStream* stream, FProbe* probe) override;
    void FillMainArticle(HeroItemWidgetStream* stream, FProbe* probe) override;
};

} // namespace Zorvan::Game
