#pragma once

#include <string>

#include "game/items/BattleEquip.h"
#include "game/items/HeroWandGroup.h"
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

/// The data of one class of cards, shared by the card, its wand, its rune and its consumable. Content gives the quality
/// and the chest; the other fields are filled in when the class loads, and each may be null.
struct FCardData {
    ItemQuality _baseQuality = ItemQuality::Normal;
    /// The kind of chest that offers the card.
    Ptr<ChestCategoryAsset> _chest;
    Ptr<CardSourceBranch> sourceBranch;
    FBattleWandDefine* wandData = nullptr;
    FHeroWandDefine* heroWandData = nullptr;
    Ptr<CommonRuneSourceBranch> _runeSource;
    Ptr<CommonConsumeSourceBranch> consumeSource;
    const FHeroItemDescribeDefine* descriptionData = nullptr;
    Ptr<HeroItemChunk> itemSourceChunk;
    /// The node of the drop graph that is passed when the card is mounted.
    Ptr<DropGraphSourceBranch> dropGraphSource;
    HeroItemTags tagList;

    /// Makes this card look like another one: it takes over that card's quality, chest and description.
    void SetDescribe(const FCardData& other);
    /// Returns the item group of the card's wand or, when it has none, of its rune.
    HeroWandGroupAsset* GetGroupAsset() const;
    EHeroItemGroupType GetGroup() const { return GroupOf(GetGroupAsset()); }
    /// Tells whether the card's wand fires together with the main wand of its group.
    bool IsConcert() const;
    EChestCategory GetChest() const { return _chest ? _chest->GetCategory() : EChestCategory::None; }
    /// Returns the element of the card's group in the hero's inventory, which differs for concert cards. Null when the
    /// hero has no such group.
    ItemGroupElementalBehaviorLeaf* GetGroupElementalBehavior() const;
    /// Returns the element that the given group holds for this card.
    ItemGroupElementalBehaviorLeaf* GetGroupElementalBehavior(HeroItemGroupLeaf* itemGroup) const;

    static void Describe(RecordBuilder<FCardData>& record);
};

/// The part of a card's template that content writes. A card has at most one wand, one rune and one consumable. Saves
/// know the card by its item name, which is made from the name of the template.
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

/// The base of the item classes whose data is a card source.
class CardHolderChunk : public HeroItemChunk {
    ZORVAN_CLASS(CardHolderChunk, HeroItemChunk)
public:
    void DataLoaded() override;
    /// Returns the source of the card's class, also when this is a copy that the hero owns.
    CardSourceBranch* GetCardSource() const override { return GetDefining(*this)._cardSource; }
    HeroWandGroupAsset* GetGroupAsset() const override;

private:
    Ptr<CardSourceBranch> _cardSource;
};

/// A class of cards that chests offer during a run.
class CardChunk : public CardHolderChunk {
    ZORVAN_CLASS(CardChunk, CardHolderChunk)
};

/// A class of cards that no chest offers. Other runes name it as their piece, and mount its rune along with themselves.
class PieceChunk : public CardHolderChunk {
    ZORVAN_CLASS(PieceChunk, CardHolderChunk)
public:
    CommonRuneSourceBranch* GetRuneSourceBranch() const {
        return GetCardSource() ? GetCardSource()->GetRune() : nullptr;
    }
};

/// One card, on offer or owned by the hero. Picking it puts it into the hero's inventory; mounting it sets its wand,
/// its rune and its consumable to work.
class CardLeaf : public BattleEquipLeaf, public IPropertyDescribable {
    ZORVAN_CLASS(CardLeaf, BattleEquipLeaf)
public:
    FCardData* thisData = nullptr;

    CardLeaf();
    void Construct() override;
    void Init(FProbe* probe = nullptr) override;
    void Clear(FProbe* probe = nullptr) override;
    void Update(float deltaTime, FProbe* probe) override;
    /// Lets a card of the shop pick the card that it will sell.
    void Spawned(FProbe* probe) override;
    DescriptorLeaf* GetDescriptor(FProbe* probe) override;
    /// Puts the card into the hero's inventory. A card of the shop is left where it is, since the hero gets the card
    /// that it sells.
    void Pick(FProbe* probe = nullptr);
    /// Mounts the wand, then the rune, spends the consumable, and passes the card's node of the drop graph.
    void Mount(FProbe* probe = nullptr) override;
    /// Takes the card out of the hero's inventory and destroys it.
    void Unload(FProbe* probe = nullptr) override;
    std::string DescribeProperty(const std::string& propertyName, const std::string& className, FProbe* probe) override;

    /// Returns the name under which a saved run remembers that the card was picked. Empty for a card that is not saved.
    std::string GetItemName(FProbe* probe = nullptr) const;
    TagDescribes GetTagDescribes(FProbe* probe = nullptr) const;
    /// Returns the barrel of the card's wand or, when it has none, its mounted rune.
    SkillLeaf* GetSkill() const;
    /// Returns the rune that the card has added to this run. Null before a card of this class was mounted.
    SkillLeaf* GetRune() const;
    /// Tells whether another copy of the card would still raise its rune.
    bool HasNextRank() const;
    HeroItemGroupLeaf* GetItemGroup() const;
    ItemQuality GetQuality() const { return thisData ? thisData->_baseQuality : ItemQuality::Normal; }
    HeroBranch* GetHero() const;
    CardBranch* GetCard() const;

    CardWandLeaf* GetWand() const { return cardWandLeaf; }
    CommonConsumeLeaf* GetConsume() const { return consumePtr; }
    ModifierBoardLeaf* GetModifierBoard() const { return modifierBoardLeaf; }

private:
    CardWandLeaf* cardWandLeaf = nullptr;
    CommonConsumeLeaf* consumePtr = nullptr;
    ModifierBoardLeaf* modifierBoardLeaf = nullptr;
    HeroItemDescriptorLeaf* itemDescriptorLeaf = nullptr;
    /// The consumable, kept for the next time that this pooled card is spawned. `consumePtr` is null in between.
    CommonConsumeLeaf* keptConsume = nullptr;

    HeroItemDescriptorLeaf* NewDescriptor();
    CommonRuneSourceBranch* GetRuneSource() const { return thisData ? thisData->_runeSource.Get() : nullptr; }
};

/// The root of a card's object. It has frames only when the card's wand has a cooldown.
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
    SkillLeaf* GetSkill() const { return cardLeaf->GetSkill(); }
    HeroItemGroupLeaf* GetItemGroup() const { return cardLeaf->GetItemGroup(); }
    FCardData* GetData() const { return cardLeaf->thisData; }
    CardLeaf* GetLeaf() const { return cardLeaf; }

private:
    CardLeaf* cardLeaf = New<CardLeaf>();
};

} // namespace Zorvan::Game
