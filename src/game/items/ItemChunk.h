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

/// The object of any item, whether it lasts for a run or for good, as inventories and screens know it. The template of
/// an item is called its class; it holds the data, and `itemClass` names the body that is copied for each item that the
/// player gets. Such a copy answers all questions about its data from its class.
class CommonItemChunk : public ItemSourceChunk {
    ZORVAN_CLASS(CommonItemChunk, ItemSourceChunk)
public:
    /// The role that an item of this class belongs to from its spawn on. May be null.
    Ptr<CommonRoleBranch> classRoleBranch;

    void OnConstruction() override;
    ItemAbility* SpawnBegin(const FTransform& transform, Node* attachSlot = nullptr, FProbe* probe = nullptr) override;

    /// Returns the view model that shows the item on screens.
    virtual CommonSkillWidgetStream* GetDescribeSerializer(FProbe* probe = nullptr) const { return nullptr; }
    // The parts of the item. An item has one of them, and the others are null.
    virtual CardBranch* GetCardBranch() const { return nullptr; }
    virtual HeroWandBranch* GetHeroWandBranch() const { return nullptr; }
    virtual PassiveEquipBranch* GetPassiveEquipObject() const { return nullptr; }
    virtual CultivateItemBranch* GetCultivate() const { return nullptr; }
    // The data of the item's class. Each is null for an item of another kind.
    virtual FBattleWandDefine* GetWandDefine() const;
    virtual CardSourceBranch* GetCardSource() const;
    virtual HeroWandGroupAsset* GetGroupAsset() const;

    EHeroItemGroupType GetGroup() const { return GroupOf(GetGroupAsset()); }
    /// Tells whether the hero can have only one such item. Cards that raise a rank or are used up can be picked again
    /// and again.
    bool IsEntitic() const;
    /// Returns the skill that runes attach to.
    SkillLeaf* GetSkill() const;
    HeroWandLeaf* GetHeroWand() const;
    CardLeaf* GetCard() const;
    FCardData* GetCardData() const;
    /// Returns the class that the item was spawned from, and a class itself.
    CommonItemChunk* GetCommonItemSource() const { return Cast<CommonItemChunk>(GetSourceClass()); }

    /// Returns what puts the item into words for the asker that the probe names.
    CommonSkillDescriptorLeaf* GetDescriptor(FProbe* probe = nullptr) const;
    bool IsDescribable(FProbe* probe = nullptr) const;
    /// Describes the item into the given view model, or into its own.
    void Describe(WidgetStream* serializer, FProbe* probe);
    void Describe(FProbe* probe = nullptr);

protected:
    /// Returns the object that holds the data of an item: its class, or the item itself when it has no class of this
    /// kind.
    template<class T> static const T& GetDefining(const T& item) {
        const T* source = Cast<T>(item.GetSourceClass());
        return source ? *source : item;
    }

private:
    /// Returns the item's class, and null for an item that is a class itself.
    CommonItemChunk* GetOtherSource() const;
};

/// An item that lasts for one run. It describes itself when it is spawned, so its view model is always filled.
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
