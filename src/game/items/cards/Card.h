#pragma once

#include <string>

#include "game/items/ItemChunk.h"
#include "game/items/ItemTag.h"
#include "game/items/cards/ChestCategory.h"
#include "game/player/HeroItemGroup.h"
#include "game/stats/ModifierBoard.h"
#include "tree/base/Describable.h"

namespace Zorvan::Game {

class BattleWandSourceBranch;
class CardBranch;
class CardSourceBranch;
class CardWandLeaf;
class CommonConsumeLeaf;
class CommonConsumeSourceBranch;
class CommonRuneSourceBranch;
class DropGraphSourceBranch;
class HeroBranch;
class HeroItemDescribeSourceBranch;
class HeroItemDescriptorLeaf;
struct FBattleWandDefine;
struct FHeroItemDescribeDefine;
struct FHeroWandDefine;

/// What a card is: one record for each class, shared by the card, its wand, its rune and its consumable. Content gives
/// quality and chest; the parts enter themselves when the class loads.
struct FCardData {
    void Load();
    /// Takes over the quality, the chest and the description of another card.
    void SetDescribe(const FCardData& other);
    /// That of its wand, or else of its rune.
    HeroWandGroupAsset* GetGroupAsset() const;
    EHeroItemGroupType GetGroup() const { return GroupOf(GetGroupAsset()); }
    bool IsConcert() const;
    EChestCategory GetChest() const { return chestAsset ? chestAsset->GetCategory() : EChestCategory::None; }
    /// Of its group in the hero's inventory, or of the given one: the concert one for a concert card.
    ItemGroupElementalBehaviorLeaf* GetGroupElementalBehavior() const;
    ItemGroupElementalBehaviorLeaf* GetGroupElementalBehavior(HeroItemGroupLeaf* itemGroup) const;

    CardSourceBranch* GetSource() const { return sourceBranch; }
    void SetSource(CardSourceBranch* value) { sourceBranch = value; }
    CommonRuneSourceBranch* GetRune() const { return _runeSource; }

    ItemQuality _baseQuality = ItemQuality::Normal;
    Ptr<ChestCategoryAsset> _chest;
    Ptr<CardSourceBranch> sourceBranch;
    ItemQuality baseQualityValue = ItemQuality::Normal;
    Ptr<ChestCategoryAsset> chestAsset;
    FBattleWandDefine* wandData = nullptr;
    FHeroWandDefine* heroWandData = nullptr;
    Ptr<CommonRuneSourceBranch> _runeSource;
    Ptr<CommonConsumeSourceBranch> consumeSource;
    const FHeroItemDescribeDefine* descriptionData = nullptr;
    Ptr<HeroItemChunk> itemSourceChunk;
    Ptr<DropGraphSourceBranch> dropGraphSource;
    HeroItemTags tagList;
    static void Describe(RecordBuilder<FCardData>& record);
};

/// What content says of a card. It carries at most one wand, one rune and one consumable. Its item name, by which saves
/// know it, comes from the name of its template.
class CardSourceBranch : public BattleEquipSourceBranch {
    ZORVAN_CLASS(CardSourceBranch, BattleEquipSourceBranch)
public:
    void OnFieldsRead() override;
    void DataLoaded() override;
    const std::string& GetItemName() const { return itemName; }
    FCardData* GetDefine() { return &_card; }
    FBattleWandDefine* GetWand() const;
    CommonRuneSourceBranch* GetRune() const { return _rune; }
    const FHeroItemDescribeDefine* GetDescription() const;

private:
    std::string itemName;
    FCardData _card;
    Ptr<BattleWandSourceBranch> _wand;
    Ptr<CommonRuneSourceBranch> _rune;
    Ptr<CommonConsumeSourceBranch> comsume;
    Ptr<HeroItemDescribeSourceBranch> _description;
};

/// An item class that is made of a card source.
class CardHolderChunk : public HeroItemChunk {
    ZORVAN_CLASS(CardHolderChunk, HeroItemChunk)
public:
    void DataLoaded() override;
    CardSourceBranch* GetCardSource() const override { return GetDefining(*this)._cardSource; }
    HeroWandGroupAsset* GetGroupAsset() const override;

private:
    Ptr<CardSourceBranch> _cardSource;
};

/// The class of a card that chests offer.
class CardChunk : public CardHolderChunk {
    ZORVAN_CLASS(CardChunk, CardHolderChunk)
};

/// The class of a card that is never offered: other runes bring it along and mount its rune.
class PieceChunk : public CardHolderChunk {
    ZORVAN_CLASS(PieceChunk, CardHolderChunk)
public:
    CommonRuneSourceBranch* GetRuneSourceBranch() const {
        return GetCardSource() ? GetCardSource()->GetRune() : nullptr;
    }
};

/// One card, on offer or in the hero's hands. Picking puts it into the inventory, and mounting sets to work whatever it
/// carries.
class CardLeaf : public BattleEquipLeaf, public IPropertyDescribable {
    ZORVAN_CLASS(CardLeaf, BattleEquipLeaf)
public:
    CardLeaf();
    void Construct() override;
    void Init(FProbe* probe = nullptr) override;
    void Clear(FProbe* probe = nullptr) override;
    void Update(float deltaTime, FProbe* probe) override;
    /// A card of the shop now draws the card that it sells.
    void Spawned(FProbe* probe) override;
    DescriptorLeaf* GetDescriptor(FProbe* probe) override;
    /// A card of the shop stays with the shop: the hero gets the card that it sells.
    void Pick(FProbe* probe = nullptr);
    /// Wand, rune, consumable and drop node, in this order.
    void Mount(FProbe* probe = nullptr) override;
    /// Takes the card out of the inventory and ruins it.
    void Unload(FProbe* probe = nullptr) override;
    std::string DescribeProperty(const std::string& propertyName, const std::string& className, FProbe* probe) override;

    /// The name under which the pick is recorded; empty when it is not to be.
    std::string GetItemName(FProbe* probe = nullptr) const;
    TagDescribes GetTagDescribes(FProbe* probe = nullptr) const;
    /// The barrel of its wand, or else its mounted rune.
    SkillLeaf* GetSkill() const;
    /// What its rune source has made for this run; none before the first mount.
    SkillLeaf* GetRune() const;
    bool HasNextRank() const;
    HeroItemGroupLeaf* GetItemGroup() const;
    ItemQuality GetQuality() const { return thisData ? thisData->baseQualityValue : ItemQuality::Normal; }
    HeroBranch* GetHero() const;
    CardBranch* GetCard() const;

    FCardData* GetData() const { return thisData; }
    void SetData(FCardData* value) { thisData = value; }
    CardWandLeaf* GetWand() const { return cardWandLeaf; }
    CommonConsumeLeaf* GetConsume() const { return consumePtr; }
    /// No card has one.
    SpellLeaf* GetSpell() const { return nullptr; }
    ModifierBoardLeaf* GetModifierBoard() const { return modifierBoardLeaf; }

private:
    FCardData* thisData = nullptr;
    CardWandLeaf* cardWandLeaf = nullptr;
    CommonConsumeLeaf* consumePtr = nullptr;
    ModifierBoardLeaf* modifierBoardLeaf = nullptr;
    HeroItemDescriptorLeaf* itemDescriptorLeaf = nullptr;
    /// Serves as the consumable in each life of the card.
    CommonConsumeLeaf* keptConsume = nullptr;

    HeroItemDescriptorLeaf* NewDescriptor();
    CommonRuneSourceBranch* GetRuneSource() const { return thisData ? thisData->GetRune() : nullptr; }
};

/// The root of a card's object. It ticks only for a wand that cools down.
class CardBranch : public BattleEquipBranch,
                   public IPropertyDescribable,
                   public IItemInfoDescribable,
                   public IItemGroupFunction,
                   public IModifierBoardProperty {
    ZORVAN_CLASS(CardBranch, BattleEquipBranch)
public:
    void Edit() override;
    void Construct() override;
    void Init(FProbe* probe = nullptr) override;
    void Clear(FProbe* probe = nullptr) override;
    void OnFrame() override { cardLeaf->Update(GetDeltaTime(), nullptr); }
    void Cancel(FProbe* probe = nullptr);
    std::string DescribeProperty(const std::string& propertyName, const std::string& className, FProbe* probe) override;
    ItemQuality GetQuality(FProbe* probe = nullptr) override { return cardLeaf->GetQuality(); }
    TagDescribes GetTagDescribes(FProbe* probe = nullptr) override;
    ItemGroupElementalBehaviorLeaf* GetGroupElementalBehavior() const override;
    ModifierBoardLeaf* GetModifierBoard() const override { return cardLeaf->GetModifierBoard(); }
    SpellLeaf* GetSpell() const { return cardLeaf->GetSpell(); }
    SkillLeaf* GetSkill() const { return cardLeaf->GetSkill(); }
    HeroItemGroupLeaf* GetItemGroup() const { return cardLeaf->GetItemGroup(); }
    FCardData* GetData() const { return cardLeaf->GetData(); }
    CardLeaf* GetLeaf() const { return cardLeaf; }

private:
    CardLeaf* cardLeaf = New<CardLeaf>();
};

} // namespace Zorvan::Game
