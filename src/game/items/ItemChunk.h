#pragma once

#include "game/items/HeroWandGroup.h"
#include "tree/item/Item.h"

namespace Zorvan::Game {

class CardBranch;
class CardLeaf;
class CardSourceBranch;
class CommonRoleBranch;
class CommonSkillDescriptorLeaf;
class CommonSkillWidgetStream;
class CultivateItemBranch;
struct FBattleWandDefine;
struct FCardData;
class HeroItemDescriptorLeaf;
class HeroItemWidgetStream;
class HeroWandBranch;
class HeroWandLeaf;
class PassiveEquipBranch;
class WidgetStream;

/// The top component of an item or of its class. The class holds the data of one kind of item. New items are copies of
/// `itemClass`, a template that several classes can share. If `itemClass` is null, they are copies of the class itself.
class CommonItemChunk : public ItemSourceChunk {
    ZORVAN_CLASS(CommonItemChunk, ItemSourceChunk)
public:
    /// The role that owns each new item of this class. May be null.
    Ptr<CommonRoleBranch> classRoleBranch;

    void OnConstruction() override;
    ItemAbility* SpawnBegin(const FTransform& transform, Node* attachSlot = nullptr, FProbe* probe = nullptr) override;

    /// Returns the view model that shows the item on screens, or null.
    virtual CommonSkillWidgetStream* GetDescribeSerializer(FProbe* probe = nullptr) const { return nullptr; }
    // An item is a card, a wand, passive equipment, or an item that the player keeps between runs. These functions
    // return the item's root branch if it is of the matching kind, otherwise null.
    virtual CardBranch* GetCardBranch() const { return nullptr; }
    virtual HeroWandBranch* GetHeroWandBranch() const { return nullptr; }
    virtual PassiveEquipBranch* GetPassiveEquipObject() const { return nullptr; }
    virtual CultivateItemBranch* GetCultivate() const { return nullptr; }
    // These functions return data of the item's class, or null if this kind of item has no such data.
    virtual FBattleWandDefine* GetWandDefine() const;
    virtual CardSourceBranch* GetCardSource() const;
    virtual HeroWandGroupAsset* GetGroupAsset() const;

    EHeroItemGroupType GetGroup() const { return GroupOf(GetGroupAsset()); }
    /// Returns true if the hero can have only one item of this class. False for cards that increase a rank or that are
    /// consumed, because they can be picked repeatedly.
    bool IsEntitic() const;
    /// Returns the skill to which runes are attached, or null.
    SkillLeaf* GetSkill() const;
    HeroWandLeaf* GetHeroWand() const;
    CardLeaf* GetCard() const;
    FCardData* GetCardData() const;
    /// Returns the item's class. If this object is a class itself, returns this object.
    CommonItemChunk* GetCommonItemSource() const { return Cast<CommonItemChunk>(GetSourceClass()); }

    /// Returns the leaf that writes the item's description, or null. The probe can contain options for the description.
    CommonSkillDescriptorLeaf* GetDescriptor(FProbe* probe = nullptr) const;
    bool IsDescribable(FProbe* probe = nullptr) const;
    /// Fills the given view model with the item's description.
    void Describe(WidgetStream* serializer, FProbe* probe);
    /// Fills the item's own view model with its description.
    void Describe(FProbe* probe = nullptr);

protected:
    /// Returns the item's class, which is the object that holds the item's data. If the item has no class of type T,
    /// returns `item` itself.
    template<class T> static const T& GetDefining(const T& item) {
        const T* source = Cast<T>(item.GetSourceClass());
        return source ? *source : item;
    }

private:
    /// Returns the template from which this item was copied. Returns null if this item is a template itself.
    CommonItemChunk* GetOtherSource() const;
};

/// An item that exists during one run. Its view model is filled when the item is spawned.
class HeroItemChunk : public CommonItemChunk {
    ZORVAN_CLASS(HeroItemChunk, CommonItemChunk)
public:
    HeroItemChunk();
    void Init(FProbe* probe = nullptr) override;
    CommonSkillWidgetStream* GetDescribeSerializer(FProbe* probe = nullptr) const override;
    CardBranch* GetCardBranch() const override { return _card; }
    HeroWandBranch* GetHeroWandBranch() const override { return _wand; }
    PassiveEquipBranch* GetPassiveEquipObject() const override { return passiveEquip; }
    HeroItemDescriptorLeaf* GetHeroDescriptor() const;

private:
    Ptr<CardBranch> _card;
    Ptr<HeroWandBranch> _wand;
    Ptr<PassiveEquipBranch> passiveEquip;
    HeroItemWidgetStream* itemDescribeSerializerLeaf = nullptr;
};

} // namespace Zorvan::Game
