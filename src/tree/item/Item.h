#pragma once

#include "tree/base/DataAsset.h"
#include "tree/base/SkillBranch.h"
#include "tree/base/SkillLeaf.h"
#include "tree/model/SkillModel.h"
#include "tree/pool/Ability.h"

namespace Zorvan::Game {

class EquipBranch;
class ItemAbility;
class LootBranch;
class WandBranch;

/// Is the heart of an item: it says what the item is and does. Subclasses react to being spawned and tell how the item
/// is described.
class ItemLeaf : public SkillLeaf {
    ZORVAN_CLASS(ItemLeaf, SkillLeaf)
public:
    virtual void Spawned(FProbe* probe) {}
    virtual void Refresh(FProbe* probe) {}
    /// Returns the role that holds the item, or null.
    virtual RoleBranch* GetRoleObject() const;
    virtual void SetRoleObject(RoleBranch* value);
    /// Returns the leaf that fills the texts which describe the item, or null.
    virtual DescriptorLeaf* GetDescriptor(FProbe* probe) { return nullptr; }

private:
    Ptr<RoleBranch> roleObject;
};

/// The root of an item's object.
class ItemBranch : public LeafRootBranch<ItemLeaf> {
    ZORVAN_CLASS(ItemBranch, LeafRootBranch<ItemLeaf>)
public:
    Ptr<ItemAbility> itemAbility; ///< The chunk of the object, once it is constructed.

    void Refresh(FProbe* probe = nullptr) override;
    Chunk* GetOwner() const override;
    RoleBranch* GetRoleObject() const override;
    void SetRoleObject(RoleBranch* value) override;
    DescriptorLeaf* GetDescriptor(FProbe* probe) override;
};

/// The object of an item: wand, rune, card, equipment, loot. An item reports the source it came from as its class, so
/// two items from one source count as equal and share the pool, even when several sources copy the same template.
class ItemAbility : public Ability, public ISkillEmitterEntity<ItemAbility> {
    ZORVAN_CLASS(ItemAbility, Ability)
public:
    void OnConstruction() override;
    void Construct() override;
    void Init(FProbe* probe = nullptr) override { InitBranches(probe); }
    ItemAbility* SpawnBegin(const FTransform& transform, Node* attachSlot = nullptr, FProbe* probe = nullptr) override;
    void SpawnEnd(const FTransform& transform, FProbe* probe = nullptr) override { Construct(); }
    SkillRootBranch* GetSkillRootBranch() const override { return itemRootBranch; }
    Chunk* GetObjectClass() const override { return GetSourceClass(); }

    /// Finds the root among the branches, once, when the object is created.
    virtual ItemBranch* GetItemRootBranch() const { return GetNode().GetBelow<ItemBranch>(); }
    /// Returns the template that is copied when this item is spawned.
    virtual ItemAbility* GetClass() const { return const_cast<ItemAbility*>(this); }
    virtual void SetClass(ItemAbility* value) {}
    /// Returns the source that this item came from.
    virtual ItemAbility* GetSourceClass() const;
    virtual void SetSourceClass(ItemAbility* value) { itemSourceChunk = value; }

    ItemBranch* GetItemRoot() const { return itemRootBranch; }
    /// Returns the root, or null if the item is not worn.
    EquipBranch* GetEquipBranch() const;
    /// Returns the root, or null if the item is no wand.
    WandBranch* GetWandBranch() const;
    /// Returns the root, or null if the item is no loot.
    LootBranch* GetLootBranch() const;

private:
    Ptr<ItemBranch> itemRootBranch;
    Ptr<ItemAbility> itemSourceChunk;
};

/// A template that stands for an item without being its body: it names the template to copy, and itself as the source.
class ItemSourceChunk : public ItemAbility {
    ZORVAN_CLASS(ItemSourceChunk, ItemAbility)
public:
    ItemAbility* SpawnBegin(const FTransform& transform, Node* attachSlot = nullptr, FProbe* probe = nullptr) override;
    ItemAbility* GetClass() const override;
    void SetClass(ItemAbility* value) override { itemClass = value; }
    ItemAbility* GetSourceClass() const override;
    Chunk* GetSpawnedClass() const override;

    /// Spawns an item at a slot, or at the origin if the slot is null. Returns null if the class is null or parked.
    static ItemAbility* SpawnItem(ItemAbility* itemClass, Node* attachSlot, Object* dataSource, FProbe* probe);
    static ItemAbility* SpawnItem(ItemAbility* itemClass, const FTransform& transform, Node* attachSlot,
                                  Object* dataSource, FProbe* probe);
    template<class T, class... Arguments> static T* SpawnItem(ItemAbility* itemClass, Arguments&&... arguments) {
        return Cast<T>(SpawnItem(itemClass, std::forward<Arguments>(arguments)...));
    }

private:
    Ptr<ItemAbility> itemClass, itemSource;
};

/// The base of the branches that hold an item's data.
class ItemSourceBranch : public SkillSourceBranch {
    ZORVAN_CLASS(ItemSourceBranch, SkillSourceBranch)
};
/// The base of the assets that hold an item's data.
class ItemSourceAsset : public DataAsset {
    ZORVAN_CLASS(ItemSourceAsset, DataAsset)
};
/// The branch of an item's visible body.
class ItemModelBranch : public SkillModelBranch {
    ZORVAN_CLASS(ItemModelBranch, SkillModelBranch)
};

} // namespace Zorvan::Game
