#pragma once

#include "tree/emitter/EntityEmitter.h"
#include "tree/item/Item.h"

namespace Zorvan::Game {

/// The context of a treasury.
class FTreasuryProbeContext : public FRoleProbeContext {
    ZORVAN_CLASS(FTreasuryProbeContext, FRoleProbeContext)
};

/// Drops items.
class TreasuryLeaf : public EntityEmitterLeaf<ItemAbility, ItemBranch, FTreasuryProbeContext> {
    ZORVAN_CLASS(TreasuryLeaf, EntityEmitterLeaf<ItemAbility, ItemBranch, FTreasuryProbeContext>)
public:
    ItemAbility* EmitItem(ItemAbility* itemClass, const FTransform& transform, Node* attachSlot, FProbe* probe) {
        return Emit(itemClass, transform, attachSlot, probe);
    }
    ItemAbility* SpawnItem(ItemAbility* itemClass, const FTransform& transform, Node* attachSlot, FProbe* probe) {
        return Spawn(itemClass, transform, attachSlot, probe);
    }

protected:
    ItemBranch* GetRoot(ItemAbility& spawned) const override { return spawned.GetItemRoot(); }
};
class TreasuryBranch : public SkillEmitterBranch {
    ZORVAN_CLASS(TreasuryBranch, SkillEmitterBranch)
public:
    void Construct() override;
    TreasuryLeaf* GetLeaf() const { return LeafAs<TreasuryLeaf>(); }
    ItemAbility* GetItemClassChunk() const { return GetLeaf()->GetClass(); }
    void SetItemClassChunk(ItemAbility* value) { GetLeaf()->SetClass(value); }

private:
    Ptr<ItemAbility> itemClass;
};
class TreasuryConcreteBranch : public Concrete<TreasuryBranch, TreasuryLeaf> {
    ZORVAN_CLASS(TreasuryConcreteBranch, Concrete<TreasuryBranch, TreasuryLeaf>)
};

} // namespace Zorvan::Game
