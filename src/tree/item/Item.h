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

/// The behaviour of an item. Subclasses define what happens when the item is spawned and how it is described to the
/// player.
class ItemLeaf : public SkillLeaf {
    ZORVAN_CLASS(ItemLeaf, SkillLeaf)
public:
    virtual void Spawned(FProbe* probe) {}
    virtual void Refresh(FProbe* probe) {}
    /// Returns the role (hero or enemy) that holds the item, or null.
    virtual RoleBranch* GetRoleObject() const;
    virtual void SetRoleObject(RoleBranch* value);
    /// Returns the leaf that fills in the item's description texts, or null.
    virtual DescriptorLeaf* GetDescriptor(FProbe* probe) { return nullptr; }

private:
    Ptr<RoleBranch> roleObject;
};

/// The root branch of an item object.
class ItemBranch : public LeafRootBranch<ItemLeaf> {
    ZORVAN_CLASS(ItemBranch, LeafRootBranch<ItemLeaf>)
public:
    Ptr<ItemAbility> itemAbility; ///< The chunk of this item's object. Null until the object is constructed.

    void Refresh(FProbe* probe = nullptr) override;
    Chunk* GetOwner() const override;
    RoleBranch* GetRoleObject() const override;
    void SetRoleObject(RoleBranch* value) override;
    DescriptorLeaf* GetDescriptor(FProbe* probe) override;
};

/// The top component of an item: a wand, rune, card, piece of equipment or loot. If the item was spawned through an
/// ItemSourceChunk, GetObjectClass returns this ItemSourceChunk instead of the item's template.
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

    /// Searches the branches for the root branch. Called once, when the object is created.
    virtual ItemBranch* GetItemRootBranch() const { return GetNode().GetBelow<ItemBranch>(); }
    /// Returns the template that is copied when this template is spawned. Usually a template returns itself, but an
    /// ItemSourceChunk can return another one.
    virtual ItemAbility* GetClass() const { return const_cast<ItemAbility*>(this); }
    virtual void SetClass(ItemAbility* value) {}
    /// Returns the source from which this item was spawned.
    virtual ItemAbility* GetSourceClass() const;
    virtual void SetSourceClass(ItemAbility* value) { itemSourceChunk = value; }

    ItemBranch* GetItemRoot() const { return itemRootBranch; }
    /// Returns the root branch if this item can be worn, otherwise null.
    EquipBranch* GetEquipBranch() const;
    /// Returns the root branch if this item is a wand, otherwise null.
    WandBranch* GetWandBranch() const;
    /// Returns the root branch if this item is loot, otherwise null.
    LootBranch* GetLootBranch() const;

private:
    Ptr<ItemBranch> itemRootBranch;
    Ptr<ItemAbility> itemSourceChunk;
};

/// Spawns items as copies of the template `itemClass`. Each copy names this chunk, not `itemClass`, as its source.
class ItemSourceChunk : public ItemAbility {
    ZORVAN_CLASS(ItemSourceChunk, ItemAbility)
public:
    ItemAbility* SpawnBegin(const FTransform& transform, Node* attachSlot = nullptr, FProbe* probe = nullptr) override;
    ItemAbility* GetClass() const override;
    void SetClass(ItemAbility* value) override { itemClass = value; }
    ItemAbility* GetSourceClass() const override;
    Chunk* GetSpawnedClass() const override;

    /// Spawns an item at the node `attachSlot`, or at the world's origin if `attachSlot` is null. Returns null if
    /// `itemClass` is null, parked or inactive. Ignores `dataSource`.
    static ItemAbility* SpawnItem(ItemAbility* itemClass, Node* attachSlot, Object* dataSource, FProbe* probe);
    static ItemAbility* SpawnItem(ItemAbility* itemClass, const FTransform& transform, Node* attachSlot,
                                  Object* dataSource, FProbe* probe);
    template<class T, class... Arguments> static T* SpawnItem(ItemAbility* itemClass, Arguments&&... arguments) {
        return Cast<T>(SpawnItem(itemClass, std::forward<Arguments>(arguments)...));
    }

private:
    Ptr<ItemAbility> itemClass, itemSource;
};

/// Base class for components that hold the settings of an item.
class ItemSourceBranch : public SkillSourceBranch {
    ZORVAN_CLASS(ItemSourceBranch, SkillSourceBranch)
};
/// Base class for files that hold the settings of an item.
class ItemSourceAsset : public DataAsset {
    ZORVAN_CLASS(ItemSourceAsset, DataAsset)
};
/// The component for the visible body of an item.
class ItemModelBranch : public SkillModelBranch {
    ZORVAN_CLASS(ItemModelBranch, SkillModelBranch)
};

} // namespace Zorvan::Game
