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

/// The data of one class of cards. The card, its wand, its rune and its consumable share it. Content sets the quality
/// and the chest. The other fields are filled in when the class is loaded, and each of them may be null.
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
    /// The node of the drop graph that is marked as passed when the card is mounted.
    Ptr<DropGraphSourceBranch> dropGraphSource;
    HeroItemTags tagList;

    /// Copies the quality, the kind of chest and the description of another card, so that this card looks like the
    /// other one.
    void SetDescribe(const FCardData& other);
    /// Returns the item group of the card's wand. If the card has no wand, returns the group of its rune.
    HeroWandGroupAsset* GetGroupAsset() const;
    EHeroItemGroupType GetGroup() const { return GroupOf(GetGroupAsset()); }
    /// Returns true if the card's wand fires together with the main wand of its group.
    bool IsConcert() const;
    EChestCategory GetChest() const { return _chest ? _chest->GetCategory() : EChestCategory::None; }
    /// Returns the object that stores the element of this card. In each group, the concert cards share one such object,
    /// and all other cards share another. Returns null if the hero's inventory does not have the card's group.
    ItemGroupElementalBehaviorLeaf* GetGroupElementalBehavior() const;
    /// Returns the object of `itemGroup` that stores the element of this card. Returns null if `itemGroup` is null.
    ItemGroupElementalBehaviorLeaf* GetGroupElementalBehavior(HeroItemGroupLeaf* itemGroup) const;

    static void Describe(RecordBuilder<FCardData>& record);
};

/// The settings of a card in content files. A card has at most one wand, one rune and one consumable. Saves refer to
/// the card by its item name, which is derived from the name of the template.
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

/// Base class for the templates of items that have a CardSourceBranch.
class CardHolderChunk : public HeroItemChunk {
    ZORVAN_CLASS(CardHolderChunk, HeroItemChunk)
public:
    void DataLoaded() override;
    /// Returns the settings of the card. A copy that the hero owns uses the settings of its class.
    CardSourceBranch* GetCardSource() const override { return GetDefining(*this)._cardSource; }
    HeroWandGroupAsset* GetGroupAsset() const override;

private:
    Ptr<CardSourceBranch> _cardSource;
};

/// The template of a card that chests offer during a run.
class CardChunk : public CardHolderChunk {
    ZORVAN_CLASS(CardChunk, CardHolderChunk)
};

/// The template of a card that no chest offers. The rune of another card can refer to it. Mounting that rune then also
/// mounts the rune of this card.
class PieceChunk : public CardHolderChunk {
    ZORVAN_CLASS(PieceChunk, CardHolderChunk)
public:
    CommonRuneSourceBranch* GetRuneSourceBranch() const {
        return GetCardSource() ? GetCardSource()->GetRune() : nullptr;
    }
};

/// A card, which is either on offer or owned by the hero. Pick adds it to the hero's inventory. Mount activates its
/// wand, its rune and its consumable.
class CardLeaf : public BattleEquipLeaf, public IPropertyDescribable {
    ZORVAN_CLASS(CardLeaf, BattleEquipLeaf)
public:
    FCardData* thisData = nullptr;

    CardLeaf();
    void Construct() override;
    void Init(FProbe* probe = nullptr) override;
    void Clear(FProbe* probe = nullptr) override;
    void Update(float deltaTime, FProbe* probe) override;
    /// If this card represents a slot of the shop, chooses the card that the slot sells.
    void Spawned(FProbe* probe) override;
    DescriptorLeaf* GetDescriptor(FProbe* probe) override;
    /// Adds the card to the hero's inventory. Does nothing if the card represents a slot of the shop, because the hero
    /// then gets the card that the slot sells.
    void Pick(FProbe* probe = nullptr);
    /// Mounts the wand, then the rune, then uses the consumable. Last, marks the card's node in the drop graph as
    /// passed.
    void Mount(FProbe* probe = nullptr) override;
    /// Removes the card from the hero's inventory and destroys it.
    void Unload(FProbe* probe = nullptr) override;
    std::string DescribeProperty(const std::string& propertyName, const std::string& className, FProbe* probe) override;

    /// Returns the name by which a saved run refers to the card. Empty if the card is not saved.
    std::string GetItemName(FProbe* probe = nullptr) const;
    TagDescribes GetTagDescribes(FProbe* probe = nullptr) const;
    /// Returns the barrel of the card's wand. If the card has no wand, returns its mounted rune, or null.
    SkillLeaf* GetSkill() const;
    /// Returns the mounted rune of this class of cards. Null if no card of the class was mounted in this run.
    SkillLeaf* GetRune() const;
    /// Returns true if the card's rune is mounted and has not reached its last rank. If the hero then picks another
    /// copy of the card, the rune's rank increases.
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
    /// Keeps the card's consumable while the card is in the pool. `consumePtr` is null during this time.
    CommonConsumeLeaf* keptConsume = nullptr;

    HeroItemDescriptorLeaf* NewDescriptor();
    CommonRuneSourceBranch* GetRuneSource() const { return thisData ? thisData->_runeSource.Get() : nullptr; }
};

/// The root branch of a card. It is enabled, and updated every frame, only if the card's wand has a cooldown.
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
