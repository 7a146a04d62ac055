#pragma once

#include "tree/base/Procedure.h"
#include "tree/model/SkillModel.h"
#include "tree/pool/Ability.h"
#include "tree/spell/Affector.h"

namespace Zorvan::Game {

class AmmoAbility;
class AmmoModelLeaf;
class BuffBranch;
class BulletBranch;
class FBarrelProbeContext;
class ParticleBranch;

/// The probe that an ammo passes to everything it triggers. Its parent is the context of the barrel that has emitted
/// the ammo. The probe can also keep a copy of the probe with which the barrel was called, because the barrel's next
/// shot replaces the original.
class FAmmoProbeContext : public FProbeContext {
    ZORVAN_CLASS(FAmmoProbeContext, FProbeContext)
public:
    FProbe* GetCreator() const { return GetParent(); }
    /// Stores a copy of the probe with which the ammo's barrel was called. Stores nothing if that probe cannot be
    /// copied.
    void CaptureCreatorParent();
    /// Returns the probe with which the barrel was called: the stored copy if there is one, otherwise the original.
    FProbe* GetCreatorParent() const;
    /// Drops the copy that CaptureCreatorParent has stored.
    void Clear() { creatorParentContext = nullptr; }
    Ref<FProbe> Clone() const override;

private:
    Ref<FProbe> creatorParentContext;
};

/// Base class for short-lived objects that a skill emits: bullets, buffs, effects. When an ammo is spawned, it plays
/// its own emit hook.
class AmmoLeaf : public SkillLeaf {
    ZORVAN_CLASS(AmmoLeaf, SkillLeaf)
public:
    FProcedure* onEmit = nullptr;

    void Construct() override;
    void Init(FProbe* probe = nullptr) override;
    virtual void Spawned(FProbe* probe) { ExecuteEmit(probe); }
    virtual void Refresh(FProbe* probe = nullptr) {}
    virtual AffectorLeaf* GetAffector() const { return nullptr; }
    virtual AmmoModelLeaf* GetBodyModel() const { return nullptr; }

    void ExecuteEmit(FProbe* probe);
    /// Returns the context of the barrel that emitted the ammo, or null.
    FBarrelProbeContext* GetCreator() const;
    FAmmoProbeContext* GetAmmoContext() const { return ammoProbeContext; }
    /// Returns the role whose barrel emitted the ammo, or null.
    RoleBranch* GetRole() const;

protected:
    /// Makes `probe` the parent of the ammo's own context and returns that context.
    FAmmoProbeContext* ChainAmmoContext(FProbe* probe);

private:
    /// The context of the barrel that emitted the ammo (an FBarrelProbeContext), or null.
    Ref<FProbe> creatorProcedure;
    Ref<FAmmoProbeContext> ammoProbeContext = MakeRef<FAmmoProbeContext>();
};

/// The root branch of an ammo object: a bullet, a buff or an effect.
class AmmoBranch : public LeafRootBranch<AmmoLeaf> {
    ZORVAN_CLASS(AmmoBranch, LeafRootBranch<AmmoLeaf>)
public:
    Ptr<AmmoAbility> ammoAbility; ///< The chunk of this ammo's object. Null until the object is constructed.

    void Refresh(FProbe* probe = nullptr) override;
    Chunk* GetOwner() const override;
    RoleBranch* GetRoleObject() const override;

    FBarrelProbeContext* GetCreator() const { return GetLeaf() ? GetLeaf()->GetCreator() : nullptr; }
    AffectorLeaf* GetAffector() const { return GetLeaf() ? GetLeaf()->GetAffector() : nullptr; }
    /// Runs `work`, which may end the ammo. The ammo's object is not cleared before `work` returns.
    template<class Work> void WhileHeld(Work&& work);

protected:
    /// Returns the leaf cast to L without a check. Subclasses pass their own leaf class.
    template<class L> L* LeafAs() const { return static_cast<L*>(GetLeaf()); }
};

/// The top component of an ammo object. Ammo objects are pooled: one object serves many shots.
class AmmoAbility : public Ability, public ISkillEmitterEntity<AmmoAbility> {
    ZORVAN_CLASS(AmmoAbility, Ability)
public:
    void OnConstruction() override;
    void Construct() override;
    void Init(FProbe* probe = nullptr) override { InitBranches(probe); }
    void Resume(FProbe* probe = nullptr) override;
    AmmoAbility* SpawnBegin(const FTransform& transform, Node* attachSlot = nullptr, FProbe* probe = nullptr) override;
    void SpawnEnd(const FTransform& transform, FProbe* probe = nullptr) override { Construct(); }
    SkillRootBranch* GetSkillRootBranch() const override { return ammoRootBranch; }
    /// Searches the branches for the root branch. Called once, when the object is created.
    virtual AmmoBranch* GetAmmoRootBranch() const { return GetNode().GetBelow<AmmoBranch>(); }

    AmmoBranch* GetAmmoRoot() const { return ammoRootBranch; }
    /// Returns the root branch if this ammo is a bullet, otherwise null.
    BulletBranch* GetBulletObject() const;
    /// Returns the root branch if this ammo is a buff, otherwise null.
    BuffBranch* GetBuffObject() const;
    /// Returns the root branch if this ammo is a particle, otherwise null.
    ParticleBranch* GetParticle() const;

protected:
    bool EndsWithCarrier() const override { return true; }

private:
    Ptr<AmmoBranch> ammoRootBranch;
};

template<class Work> void AmmoBranch::WhileHeld(Work&& work) {
    if (AmmoAbility* owner = ammoAbility)
        owner->WhileHeld(work);
    else
        work();
}

/// A list of ammo templates. A listener with this list reacts only to ammo that was spawned from one of them.
struct FAmmoBundleData {
    std::vector<Ptr<AmmoAbility>> ammoClasses;
    bool Contains(const Chunk* ammoClass) const;
    static void Describe(RecordBuilder<FAmmoBundleData>& record);
};

/// Base class for components that hold the settings of an ammo.
class AmmoSourceBranch : public SkillSourceBranch {
    ZORVAN_CLASS(AmmoSourceBranch, SkillSourceBranch)
};

/// The component for the visible body of an ammo.
class AmmoModelBranch : public SkillModelBranch {
    ZORVAN_CLASS(AmmoModelBranch, SkillModelBranch)
};
/// The leaf that controls the visible body of an ammo.
class AmmoModelLeaf : public SkillModelLeaf {
    ZORVAN_CLASS(AmmoModelLeaf, SkillModelLeaf)
};

} // namespace Zorvan::Game
