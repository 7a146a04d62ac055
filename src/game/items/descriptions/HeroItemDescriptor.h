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

/// Describes an item of a run: its title and tags, its sentence with keywords and numbers filled in, the speed and
/// price of its wand, and the runes that were added to it.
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
    /// Fills in the attack speed, the cooldown and the mana cost of a wand.
    virtual void FillSubArticle(HeroItemWidgetStream* stream, FProbe* probe);
    void FillTag(HeroItemWidgetStream* stream, FProbe* probe);
    /// Fills in the price of a card that has one.
    void FillCard(HeroItemWidgetStream* stream, FProbe* probe);
    /// Returns a sentence as the player reads it. The describer tells the values of its properties, and the stream
    /// collects its keywords.
    std::string FillArticle(const std::string& article, IPropertyDescribable* describer, WidgetStream* stream,
                            FProbe* probe);
    ItemQuality GetQuality(FProbe* probe);
    TagDescribes GetTagDescribes(FProbe* probe);

    IPropertyDescribable* GetSkill() const { return thisSkill; }
    /// Sets what is described, and asked for the values of properties. A skill branch also becomes the descriptor's
    /// object.
    void SetSkill(IPropertyDescribable* value);
    const FHeroItemDescribeDefine* GetDescription() const { return descriptionDefineData; }
    void SetDescription(const FHeroItemDescribeDefine* value);
    ItemBranch* GetItemRootBranch() const { return Cast<ItemBranch>(GetObject()); }

    /// Replaces each [keyword] by its title, and adds its name to `words`. Doubled brackets stand for themselves.
    static std::string FillWithKeyword(const std::string& sentence, const ItemKeywordDictionary& keywordDict,
                                       bool markUnderline, std::set<std::string>* words = nullptr);
    // These color the values within sentences, for a light background.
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

/// Describes a place in the shop: the card that is sold there, with the price of the place.
class ShopConsumeDescriptorLeaf : public HeroItemDescriptorLeaf {
    ZORVAN_CLASS(ShopConsumeDescriptorLeaf, HeroItemDescriptorLeaf)
public:
    Ptr<HeroItemDescriptorLeaf> cardDescriptorLeaf;
    Ptr<CommonConsumeLeaf> consumePtr;

    void Describe(WidgetStream* stream, FProbe* probe = nullptr) override;
};

/// Describes a weapon for the screens of a run: by the attack that it adds to the hero's.
class WeaponBattleDescriptorLeaf : public HeroItemDescriptorLeaf {
    ZORVAN_CLASS(WeaponBattleDescriptorLeaf, HeroItemDescriptorLeaf)
public:
    void FillInfo(HeroItemWidgetStream* stream, FProbe* probe) override;
    void FillMainArticle(HeroItemWidgetStream* stream, FProbe* probe) override;
};

} // namespace Zorvan::Game
