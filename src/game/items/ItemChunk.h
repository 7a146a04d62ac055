#pragma once

#include "game/items/ItemTag.h"
#include "tree/item/Equip.h"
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

// What wands, cards and passive equipment derive from.

class BattleEquipLeaf : public EquipLeaf {
    ZORVAN_CLASS(BattleEquipLeaf, EquipLeaf)
};
class BattleEquipBranch : public EquipBranch {
    ZORVAN_CLASS(BattleEquipBranch, EquipBranch)
};
class BattleEquipSourceBranch : public EquipSourceBranch {
    ZORVAN_CLASS(BattleEquipSourceBranch, EquipSourceBranch)
};

/// The object of any item, of a run or of the home base, as inventories and screens know it. A template is the item's
/// class and holds its sources; `itemClass` names the body that is copied for each owned item. An owned item answers
/// all questions about its data from the class that it came from, since only classes load their data.
class CommonItemChunk : public ItemSourceChunk {
    ZORVAN_CLASS(CommonItemChunk, ItemSourceChunk)
public:
    void OnConstruction() override;
    ItemAbility* SpawnBegin(const FTransform& transform, Node* attachSlot = nullptr, FProbe* probe = nullptr) override;

    /// The item's own view model.
    virtual CommonSkillWidgetStream* GetDescribeSerializer(FProbe* probe = nullptr) const { return nullptr; }
    // Its parts; each may be none.
    virtual CardBranch* GetCardBranch() const { return nullptr; }
    virtual HeroWandBranch* GetHeroWandBranch() const { return nullptr; }
    virtual PassiveEquipBranch* GetPassiveEquipObject() const { return nullptr; }
    virtual CultivateItemBranch* GetCultivate() const { return nullptr; }
    // The data of its class.
    virtual FBattleWandDefine* GetWandDefine() const;
    virtual CardSourceBranch* GetCardSource() const;
    virtual HeroWandGroupAsset* GetGroupAsset() const;

    EHeroItemGroupType GetGroup() const { return GroupOf(GetGroupAsset()); }
    /// False for cards that only raise a rank or are used up: those can be picked again.
    bool IsEntitic() const;
    /// The leaf at whose ports runes attach.
    SkillLeaf* GetSkill() const;
    HeroWandLeaf* GetHeroWand() const;
    CardLeaf* GetCard() const;
    FCardData* GetCardData() const;
    /// The class that it came from; a class gives itself.
    CommonItemChunk* GetCommonItemSource() const { return Cast<CommonItemChunk>(GetSourceClass()); }
    /// The role that new items of this class start with.
    Ptr<CommonRoleBranch> classRoleBranch;

    CommonSkillDescriptorLeaf* GetDescriptor(FProbe* probe = nullptr) const;
    bool IsDescribable(FProbe* probe = nullptr) const;
    void Describe(WidgetStream* serializer, FProbe* probe);
    /// Into its own view model.
    void Describe(FProbe* probe = nullptr);

protected:
    /// The object whose sources count: the class when it is of this kind, else this one.
    template<class T> static const T& GetDefining(const T& item) {
        const T* source = Cast<T>(item.GetSourceClass());
        return source ? *source : item;
    }

private:
    /// None for a class.
    CommonItemChunk* GetOtherSource() const;
};

/// An item of a run. It describes itself whenever it is spawned, so its view model is always filled.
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
