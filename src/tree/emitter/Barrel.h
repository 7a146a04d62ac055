#pragma once

#include "tree/ammo/Ammo.h"
#include "tree/emitter/EntityEmitter.h"

namespace Zorvan::Game {

/// The probe that a barrel passes to its ammo. The world transform is the place where the latest shot began.
class FBarrelProbeContext : public FTransformProbeContext {
    ZORVAN_CLASS(FBarrelProbeContext, FTransformProbeContext)
public:
    Ptr<AmmoBranch> ammoObject; ///< The ammo that was emitted last.

    RoleBranch* GetRoleObject() const { return RoleOf(*this); }
};

/// Emits ammo, such as bullets and buffs.
class BarrelLeaf : public EntityEmitterLeaf<AmmoAbility, AmmoBranch, FBarrelProbeContext> {
    ZORVAN_CLASS(BarrelLeaf, EntityEmitterLeaf<AmmoAbility, AmmoBranch, FBarrelProbeContext>)
public:
    /// Returns the template from which the next shot is spawned.
    virtual AmmoAbility* GetAmmoClass() const { return EntityEmitterLeaf::GetClass(); }
    virtual void SetAmmoClass(AmmoAbility* value) { EntityEmitterLeaf::SetClass(value); }
    AmmoAbility* GetClass() const final { return GetAmmoClass(); }
    void SetClass(AmmoAbility* value) final { SetAmmoClass(value); }
    AmmoAbility* EmitAmmo(AmmoAbility* ammoClass, const FTransform& transform, Node* attachSlot, FProbe* probe) {
        return Emit(ammoClass, transform, attachSlot, probe);
    }
    AmmoAbility* SpawnAmmo(AmmoAbility* ammoClass, const FTransform& transform, Node* attachSlot, FProbe* probe) {
        return Spawn(ammoClass, transform, attachSlot, probe);
    }

protected:
    AmmoBranch* GetRoot(AmmoAbility& spawned) const override { return spawned.GetAmmoRoot(); }
    void Remember(FBarrelProbeContext& context, AmmoBranch* root) override { context.ammoObject = root; }
    bool HearsOwnContext() const override { return true; }
};

/// A component for a barrel. Content sets the template of the ammo that the barrel emits.
class BarrelBranch : public SkillEmitterBranch {
    ZORVAN_CLASS(BarrelBranch, SkillEmitterBranch)
public:
    void Construct() override;
    BarrelLeaf* GetLeaf() const { return LeafAs<BarrelLeaf>(); }

private:
    Ptr<AmmoAbility> ammoClass;
};
/// A BarrelBranch that creates its own BarrelLeaf.
class BarrelConcreteBranch : public Concrete<BarrelBranch, BarrelLeaf> {
    ZORVAN_CLASS(BarrelConcreteBranch, Concrete<BarrelBranch, BarrelLeaf>)
};

} // namespace Zorvan::Game
