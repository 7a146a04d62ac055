/*
 * Declares the emitters that turn a template into a gadget, a role pawn or an item, and one that
 * plays a sound instead. Each spawning leaf names its entity, root and context types for
 * EntityEmitterLeaf and supplies GetRoot; pooling or copying, building and hooks then run in that
 * base class. The matching branch gives access to the leaf's template, and the Concrete variant
 * pairs the branch with its leaf type. The sound leaf overrides Play and spawns no object.
 */
#pragma once

#include "tree/emitter/EntityEmitter.h"
#include "tree/item/Item.h"
#include "tree/obstacle/Gadget.h"
#include "tree/role/RolePawn.h"

namespace Zorvan {
class AudioSource;
}

namespace Zorvan::Game {

// The emitters beside the barrel: each brings forth another kind of thing.

/// A context that knows the role of its emitter.
class FRoleProbeContext : public FProbeContext {
    ZORVAN_CLASS(FRoleProbeContext, FProbeContext)
public:
    // Looks the role up on each call from the context's object, which EntityEmitterLeaf::Construct
    // sets to the emitter's own object.
    RoleBranch* GetRole() const { return RoleOf(*this); }
};
// A type of its own, so that a Cast can tell a crane's context from that of another emitter.
class FCraneProbeContext : public FRoleProbeContext {
    ZORVAN_CLASS(FCraneProbeContext, FRoleProbeContext)
};
class FSummonerProbeContext : public FRoleProbeContext {
    ZORVAN_CLASS(FSummonerProbeContext, FRoleProbeContext)
};
class FTreasuryProbeContext : public FRoleProbeContext {
    ZORVAN_CLASS(FTreasuryProbeContext, FRoleProbeContext)
};

/// Sets up gadgets.
class CraneLeaf : public EntityEmitterLeaf<GadgetObstacle, GadgetBranch, FCraneProbeContext> {
    ZORVAN_CLASS(CraneLeaf, EntityEmitterLeaf<GadgetObstacle, GadgetBranch, FCraneProbeContext>)
public:
    // Goes straight to Emit, so the play and emit conditions, the chamber and the muzzle offsets
    // have no part in it. The caller's template is used, and the one stored with SetClass stays
    // unchanged.
    GadgetObstacle* EmitGadget(GadgetObstacle* gadgetClass, const FTransform& transform, Node* attachSlot,
                               FProbe* probe) {
        return Emit(gadgetClass, transform, attachSlot, probe);
    }
    // Beyond leaving out the emit hook, this also never calls Spawned on the gadget; a caller that
    // needs that step must use EmitGadget.
    GadgetObstacle* SpawnGadget(GadgetObstacle* gadgetClass, const FTransform& transform, Node* attachSlot,
                                FProbe* probe) {
        return Spawn(gadgetClass, transform, attachSlot, probe);
    }

protected:
    // The result is what the builders prepare and what GetEntity returns afterwards. If it is
    // null, Spawned is not called.
    GadgetBranch* GetRoot(GadgetObstacle& spawned) const override { return spawned.GetGadgetRoot(); }
};
class CraneBranch : public SkillEmitterBranch {
    ZORVAN_CLASS(CraneBranch, SkillEmitterBranch)
public:
    CraneLeaf* GetLeaf() const { return LeafAs<CraneLeaf>(); }
    // Reads the template from the leaf, not from the gadgetClass field, so the branch must already
    // have a leaf.
    GadgetObstacle* GetGadgetClassChunk() const { return GetLeaf()->GetClass(); }
    // Takes effect from the next emission that uses the stored template; gadgets already spawned
    // do not change.
    void SetGadgetClassChunk(GadgetObstacle* value) { GetLeaf()->SetClass(value); }

private:
    Ptr<GadgetObstacle> gadgetClass;
};
class CraneConcreteBranch : public Concrete<CraneBranch, CraneLeaf> {
    ZORVAN_CLASS(CraneConcreteBranch, Concrete<CraneBranch, CraneLeaf>)
};

/// Calls roles into the battle.
class SummonerLeaf : public EntityEmitterLeaf<RolePawn, RoleBranch, FSummonerProbeContext> {
    ZORVAN_CLASS(SummonerLeaf, EntityEmitterLeaf<RolePawn, RoleBranch, FSummonerProbeContext>)
public:
    // The pawn's Spawned receives the summoner's context, with `probe` as its parent, because
    // HearsOwnContext is true here.
    RolePawn* EmitRole(RolePawn* pawnClass, const FTransform& transform, Node* attachSlot, FProbe* probe) {
        return Emit(pawnClass, transform, attachSlot, probe);
    }
    // The builders have prepared the pawn when this returns, but its Spawned has not been called.
    RolePawn* SpawnRole(RolePawn* pawnClass, const FTransform& transform, Node* attachSlot, FProbe* probe) {
        return Spawn(pawnClass, transform, attachSlot, probe);
    }

protected:
    RoleBranch* GetRoot(RolePawn& spawned) const override { return spawned.GetRoleRoot(); }
    // Lets a new role reach its summoner: GetRole on the context that it receives gives the role
    // that owns this emitter. Cranes and treasuries keep the default, so their objects get the
    // caller's probe.
    bool HearsOwnContext() const override { return true; }
};
class SummonerBranch : public SkillEmitterBranch {
    ZORVAN_CLASS(SummonerBranch, SkillEmitterBranch)
public:
    SummonerLeaf* GetLeaf() const { return LeafAs<SummonerLeaf>(); }
    RolePawn* GetPawnClassChunk() const { return GetLeaf()->GetClass(); }
    // Writes to the leaf alone, so a leaf must exist, and the pawnClass field keeps its value.
    void SetPawnClassChunk(RolePawn* value) { GetLeaf()->SetClass(value); }

private:
    Ptr<RolePawn> pawnClass;
};
class SummonerConcreteBranch : public Concrete<SummonerBranch, SummonerLeaf> {
    ZORVAN_CLASS(SummonerConcreteBranch, Concrete<SummonerBranch, SummonerLeaf>)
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
    // The builders see the treasury's context, but the item's own Spawned gets the probe with
    // which the emitter was called.
    ItemBranch* GetRoot(ItemAbility& spawned) const override { return spawned.GetItemRoot(); }
};
class TreasuryBranch : public SkillEmitterBranch {
    ZORVAN_CLASS(TreasuryBranch, SkillEmitterBranch)
public:
    TreasuryLeaf* GetLeaf() const { return LeafAs<TreasuryLeaf>(); }
    ItemAbility* GetItemClassChunk() const { return GetLeaf()->GetClass(); }
    // Needs an existing leaf, like the getter above; a null value makes later emissions from the
    // stored template return null.
    void SetItemClassChunk(ItemAbility* value) { GetLeaf()->SetClass(value); }

private:
    Ptr<ItemAbility> itemClass;
};
class TreasuryConcreteBranch : public Concrete<TreasuryBranch, TreasuryLeaf> {
    ZORVAN_CLASS(TreasuryConcreteBranch, Concrete<TreasuryBranch, TreasuryLeaf>)
};

/// Plays a sound where the probe says.
class SymphonicLeaf : public SkillEmitterLeaf {
    ZORVAN_CLASS(SymphonicLeaf, SkillEmitterLeaf)
public:
    void Play(FProbe* probe) override;
    AudioSource* GetAudioSource() const;
    void SetAudioSource(AudioSource* value);

private:
    // While this is null, Play still runs the base steps but makes no sound.
    Ptr<AudioSource> audioSourceComponent;
};
class SymphonicBranch : public SkillEmitterBranch {
    ZORVAN_CLASS(SymphonicBranch, SkillEmitterBranch)
public:
    // Must run after audioSource has been filled in, since it hands that value to the leaf.
    void Construct() override;
    SymphonicLeaf* GetLeaf() const { return LeafAs<SymphonicLeaf>(); }
    AudioSource* GetAudioSourceDefine() const;
    void SetAudioSourceDefine(AudioSource* value);

private:
    // The branch's own value. The leaf holds a separate pointer, so the two can differ between
    // calls of Construct.
    Ptr<AudioSource> audioSource;
};
class SymphonicConcreteBranch : public Concrete<SymphonicBranch, SymphonicLeaf> {
    ZORVAN_CLASS(SymphonicConcreteBranch, Concrete<SymphonicBranch, SymphonicLeaf>)
};

} // namespace Zorvan::Game
