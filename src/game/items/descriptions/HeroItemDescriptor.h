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

/// Writes the description of an item that exists during a run. It consists of the title and the tags, a sentence with
/// keywords and numbers, the speed and the price of the wand, and the runes that were added to the item.
class HeroItemDescriptorLeaf : public CommonItemDescriptorLeaf {
    ZORVAN_CLASS(HeroItemDescriptorLeaf, CommonItemDescriptorLeaf)
public:
    void Construct() override;
    /// Fills a HeroItemWidgetStream, and ignores any other stream.
    void Describe(WidgetStream* stream, FProbe* probe = nullptr) override;
    SkillLeaf* GetChunkLeaf() const override;
    bool IsValid() const override { return descriptionDefineData != nullptr; }
    virtual void FillInfo(HeroItemWidgetStream* stream, FProbe* probe);
    virtual void FillMainArticle(HeroItemWidgetStream* stream, FProbe* probe);
    /// Adds the attack speed, the cooldown and the mana cost of a wand.
    virtual void FillSubArticle(HeroItemWidgetStream* stream, FProbe* probe);
    void FillTag(HeroItemWidgetStream* stream, FProbe* probe);
    /// Adds the price if the item is a card with a price.
    void FillCard(HeroItemWidgetStream* stream, FProbe* probe);
    /// Replaces the placeholders for keywords and properties in `article`, and returns the result. `describer` provides
    /// the values of the properties. The keywords are also added to `stream`.
    std::string FillArticle(const std::string& article, IPropertyDescribable* describer, WidgetStream* stream,
                            FProbe* probe);
    ItemQuality GetQuality(FProbe* probe);
    TagDescribes GetTagDescribes(FProbe* probe);

    IPropertyDescribable* GetSkill() const { return thisSkill; }
    /// Sets the object that is described and that provides the values of properties. If `value` is a skill branch, also
    /// makes the descriptor belong to `value`.
    void SetSkill(IPropertyDescribable* value);
    const FHeroItemDescribeDefine* GetDescription() const { return descriptionDefineData; }
    void SetDescription(const FHeroItemDescribeDefine* value);
    ItemBranch* GetItemRootBranch() const { return Cast<ItemBranch>(GetObject()); }

    /// Replaces each [keyword] by its title, and adds its name to `words`. "[[" and "]]" are replaced by single
    /// brackets.
    static std::string FillWithKeyword(const std::string& sentence, const ItemKeywordDictionary& keywordDict,
                                       bool markUnderline, std::set<std::string>* words = nullptr);
    // These functions color a value inside a sentence. The colors are for a light background.
    static std::string ToPropertyColorText(const std::string& value) {
        return ToColorText(value, GetPropertyTextColor());
    }
    static std::string ToElementalColorText(const std::string& value, EElemental element) {
        return ToColorText(value, GetElementalTextColor(element));
    }
    static Color GetPropertyTextColor();
    static Color GetElementalTextColor(EElemental element);

private:
    IPropertyDescribable* thisSkill = nullptr;
    const FHeroItemDescribeDefine* descriptionDefineData = nullptr;
    std::vector<std::string> parameterList;

    void ReadParameters();
    void FillElemental(HeroItemWidgetStream* stream, FProbe* probe);
    void FillModifiers(HeroItemWidgetStream* stream, FProbe* probe);
};

/// Writes the description of a slot in the shop. This is the description of the card that the slot sells, with the
/// price of the slot.
class ShopConsumeDescriptorLeaf : public HeroItemDescriptorLeaf {
    ZORVAN_CLASS(ShopConsumeDescriptorLeaf, HeroItemDescriptorLeaf)
public:
    Ptr<HeroItemDescriptorLeaf> cardDescriptorLeaf;
    Ptr<CommonConsumeLeaf> consumePtr;

    void Describe(WidgetStream* stream, FProbe* probe = nullptr) override;
};

/// Writes the description of a weapon for screens during a run. It shows how much the weapon adds to the hero's attack.
class WeaponBattleDescriptorLeaf : public HeroItemDescriptorLeaf {
    ZORVAN_CLASS(WeaponBattleDescriptorLeaf, HeroItemDescriptorLeaf)
public:
    void FillInfo(HeroItemWidgetStream* stream, FProbe* probe) override;
    void FillMainArticle(HeroItemWidgetStream* stream, FProbe* probe) override;
};

} // namespace Zorvan::Game
