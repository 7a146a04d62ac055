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

/// The context through which all that an ammo sets off finds its creator. Its parent is the probe of the barrel that
/// emitted it, and that is used again for every shot; an ammo that lives for a while therefore captures what stood
/// above.
class FAmmoProbeContext : public FProbeContext {
    ZORVAN_CLASS(FAmmoProbeContext, FProbeContext)
public:
    FProbe* GetCreator() const { return GetParent(); }
    /// Keeps a copy of the barrel's own caller, if that can be copied.
    void CaptureCreatorParent();
    FProbe* GetCreatorParent() const;
    /// Lets go of all that led to the ammo.
    void Clear() { parentProbe = creatorParentContext = nullptr; }
    Ref<FProbe> Clone() const override;

private:
    Ref<FProbe> creatorParentContext;
};

/// Something short-lived that a skill emits: a bullet, a buff, an effect. It remembers the barrel that emitted it and
/// plays its emit procedure when it is spawned.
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
    /// Hangs the ammo's context below a probe and returns it.
    FAmmoProbeContext* ChainAmmoContext(FProbe* probe);

private:
    Ref<FProbe> creatorProcedure; ///< An FBarrelProbeContext, if not null.
    Ref<FAmmoProbeContext> ammoProbeContext = MakeRef<FAmmoProbeContext>();
};

/// The root of an ammo's object.
class AmmoBranch : public LeafRootBranch<AmmoLeaf> {
    ZORVAN_CLASS(AmmoBranch, LeafRootBranch<AmmoLeaf>)
public:
    Ptr<AmmoAbility> ammoAbility; ///< The chunk of the object, once it is constructed.

    void Refresh(FProbe* probe = nullptr) override;
    Chunk* GetOwner() const override;
    RoleBranch* GetRoleObject() const override;

    FBarrelProbeContext* GetCreator() const { return GetLeaf() ? GetLeaf()->GetCreator() : nullptr; }
    AffectorLeaf* GetAffector() const { return GetLeaf() ? GetLeaf()->GetAffector() : nullptr; }
    /// Does work that may end the ammo; see SpawnableChunk::WhileHeld.
    template<class Work> void WhileHeld(Work&& work);

protected:
    /// Returns the leaf as the class that a subclass knows it to be.
    template<class L> L* LeafAs() const { return static_cast<L*>(GetLeaf()); }
};

/// The object of an ammo. It is pooled: one object serves many shots.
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
    /// Finds the root among the branches, once, when the object is created.
    virtual AmmoBranch* GetAmmoRootBranch() const { return GetNode().GetBelow<AmmoBranch>(); }

    AmmoBranch* GetAmmoRoot() const { return ammoRootBranch; }
    /// Returns the root, or null if the ammo is no bullet.
    BulletBranch* GetBulletObject() const;
    /// Returns the root, or null if the ammo is no buff.
    BuffBranch* GetBuffObject() const;
    /// Returns the root, or null if the ammo is no particle.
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

/// The templates of the ammo that a listener waits for.
struct FAmmoBundleData {
    std::vector<Ptr<AmmoAbility>> ammoClasses;
    bool Contains(const Chunk* ammoClass) const;
    static void Describe(RecordBuilder<FAmmoBundleData>& record);
};

/// The base of the branches that hold an ammo's data.
class AmmoSourceBranch : public SkillSourceBranch {
    ZORVAN_CLASS(AmmoSourceBranch, SkillSourceBranch)
};

/// The branch of an ammo's visible body.
class AmmoModelBranch : public SkillModelBranch {
    ZORVAN_CLASS(AmmoModelBranch, SkillModelBranch)
};
/// The visible body of an ammo at run time.
class AmmoModelLeaf : public SkillModelLeaf {
    ZORVAN_CLASS(AmmoModelLeaf, SkillModelLeaf)
};

} // namespace Zorvan::Game
