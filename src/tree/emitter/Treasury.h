#pragma once

#include "tree/emitter/EntityEmitter.h"
#include "tree/item/Item.h"

namespace Zorvan::Game {

/// The context that a treasury passes down when it drops an item.
class FTreasuryProbeContext : public FRoleProbeContext {
    ZORVAN_CLASS(FTreasuryProbeContext, FRoleProbeContext)
};

/// Drops items into the scene.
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

/// A component for a treasury. Content sets the template of the item that the treasury drops.
class TreasuryBranch : public SkillEmitterBranch {
    ZORVAN_CLASS(TreasuryBranch, SkillEmitterBranch)
public:
    void Construct() override;
    TreasuryLeaf* GetLeaf() const { return LeafAs<TreasuryLeaf>(); }

private:
    Ptr<ItemAbility> itemClass;
};
/// A TreasuryBranch that creates its own TreasuryLeaf.
class TreasuryConcreteBranch : public Concrete<TreasuryBranch, TreasuryLeaf> {
    ZORVAN_CLASS(TreasuryConcreteBranch, Concrete<TreasuryBranch, TreasuryLeaf>)
};

} // namespace Zorvan::Game
