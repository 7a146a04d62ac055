/*
 * Implements item objects and the source chunks that spawn them from another template. An item
 * finds its root branch once in OnConstruction, and the root forwards role, refresh and descriptor
 * calls to its leaf. SpawnBegin copies the template that GetClass picks; SpawnEnd then constructs
 * the copy.
 */
#include "tree/item/Item.h"

#include "engine/core/Describe.h"
#include "tree/item/Equip.h"
#include "tree/item/Loot.h"
#include "tree/item/Wand.h"
#include "tree/pawn/Role.h"

namespace Zorvan::Game {

ZORVAN_REGISTER(ItemBranch, ItemAbility, ItemSourceBranch, ItemSourceAsset, ItemModelBranch);
ZORVAN_FIELDS(ItemSourceChunk, itemClass, itemSource);

RoleBranch* ItemLeaf::GetRoleObject() const { return roleObject; }
void ItemLeaf::SetRoleObject(RoleBranch* value) { roleObject = value; }

void ItemBranch::Refresh(FProbe* probe) {
    if (GetLeaf()) GetLeaf()->Refresh(probe);
}

Chunk* ItemBranch::GetOwner() const { return itemAbility; }
RoleBranch* ItemBranch::GetRoleObject() const { return GetLeaf() ? GetLeaf()->GetRoleObject() : nullptr; }
void ItemBranch::SetRoleObject(RoleBranch* value) {
    if (GetLeaf()) GetLeaf()->SetRoleObject(value);
}
DescriptorLeaf* ItemBranch::GetDescriptor(FProbe* probe) {
    return GetLeaf() ? GetLeaf()->GetDescriptor(probe) : nullptr;
}

void ItemAbility::OnConstruction() {
    Ability::OnConstruction();
    itemRootBranch = GetItemRootBranch();
}

void ItemAbility::Construct() {
    Ability::Construct();
    // The root gets its owner before the branches are constructed, because GetOwner returns this
    // pointer.
    if (itemRootBranch) itemRootBranch->itemAbility = this;
    ConstructBranches(itemRootBranch);
}

ItemAbility* ItemAbility::SpawnBegin(const FTransform& transform, Node* attachSlot, FProbe*) {
    // GetClass is virtual, so an ItemSourceChunk with a live itemClass copies that template here
    // instead of itself.
    return SpawnCopy(*GetClass(), transform, attachSlot);
}

ItemAbility* ItemAbility::GetSourceClass() const {
    if (IsLive(itemSourceChunk)) return itemSourceChunk;
    // The base class must be named in this call: ItemAbility::GetObjectClass calls GetSourceClass,
    // so an unqualified call would recurse without end.
    return Cast<ItemAbility>(Ability::GetObjectClass());
}

EquipBranch* ItemAbility::GetEquipBranch() const { return Cast<EquipBranch>(itemRootBranch.Get()); }
WandBranch* ItemAbility::GetWandBranch() const { return Cast<WandBranch>(itemRootBranch.Get()); }
LootBranch* ItemAbility::GetLootBranch() const { return Cast<LootBranch>(itemRootBranch.Get()); }

ItemAbility* ItemSourceChunk::GetClass() const { return IsLive(itemClass) ? itemClass.Get() : ItemAbility::GetClass(); }
ItemAbility* ItemSourceChunk::GetSourceClass() const {
    return IsLive(itemSource) ? itemSource.Get() : ItemAbility::GetSourceClass();
}

// With a live itemClass the chunk names itself, not the template that is copied. SpawnBegin also
// records the chunk as the copy's source, so GetObjectClass on the copy gives the same answer
// while the chunk is live.
Chunk* ItemSourceChunk::GetSpawnedClass() const {
    return IsLive(itemClass) ? const_cast<ItemSourceChunk*>(this) : GetObjectClass();
}

ItemAbility* ItemSourceChunk::SpawnBegin(const FTransform& transform, Node* attachSlot, FProbe* probe) {
    ItemAbility* item = ItemAbility::SpawnBegin(transform, attachSlot, probe);
    if (IsLive(itemClass)) item->SetSourceClass(this);
    return item;
}

ItemAbility* ItemSourceChunk::SpawnItem(ItemAbility* itemClass, Node* attachSlot, Object* dataSource, FProbe* probe) {
    return SpawnItem(itemClass, attachSlot ? FTransform(*attachSlot) : FTransform(), attachSlot, dataSource, probe);
}

ItemAbility* ItemSourceChunk::SpawnItem(ItemAbility* itemClass, const FTransform& transform, Node* attachSlot, Object*,
                                        FProbe* probe) {
    return IsLive(itemClass) ? SpawnEntity(itemClass, transform, attachSlot, probe) : nullptr;
}

} // namespace Zorvan::Game
