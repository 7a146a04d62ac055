#pragma once

#include "tree/emitter/SkillEmitter.h"
#include "tree/pool/SpawnableChunk.h"

namespace Zorvan::Game {

class RoleBranch;

/// Returns the role (hero or enemy) to which the probe's object belongs, or null.
RoleBranch* RoleOf(const FProbe& probe);

/// The context of an emitter. It gives access to the role, such as the hero, to which the emitter belongs.
class FRoleProbeContext : public FProbeContext {
    ZORVAN_CLASS(FRoleProbeContext, FProbeContext)
public:
    RoleBranch* GetRole() const { return RoleOf(*this); }
};

/// Base class for the emitters that spawn objects: barrels, cranes, summoners, treasuries. `Entity` is the class of the
/// spawned object, `Root` its root branch, and `Context` the probe that the emitter passes down.
///
/// Each emission takes an object from the pool or copies its template. Then the builders prepare the object, the emit
/// hook plays, and the object's Spawned is called.
template<class Entity, class Root, class Context> class EntityEmitterLeaf : public SkillEmitterLeaf {
public:
    void Construct() override {
        SkillEmitterLeaf::Construct();
        context->SetObject(GetObject());
    }
    void EmitEntity(const FTransform& transform, Node* attachSlot, FProbe* probe) override {
        Emit(GetClass(), transform, attachSlot, probe);
    }

    /// Returns the template from which the next object is spawned.
    virtual Entity* GetClass() const { return classChunk; }
    virtual void SetClass(Entity* value) { classChunk = value; }
    /// Returns the root branch of the object that was spawned last.
    Root* GetEntity() const { return entity; }
    Context* GetContext() const { return context; }

protected:
    /// Spawns an object and lets the builders prepare it, without playing the emit hook. Returns null if there is no
    /// template.
    Entity* Spawn(Entity* entityClass, const FTransform& transform, Node* attachSlot, FProbe* probe) {
        return BringForth(entityClass, transform, attachSlot, probe, false);
    }
    /// Spawns an object, lets the builders prepare it and plays the emit hook. Returns null if there is no template.
    /// The returned object may already have been ruined by a hook.
    Entity* Emit(Entity* entityClass, const FTransform& transform, Node* attachSlot, FProbe* probe) {
        return BringForth(entityClass, transform, attachSlot, probe, true);
    }
    virtual Root* GetRoot(Entity& spawned) const = 0;
    virtual void Remember(Context& context, Root* root) {}
    /// Decides which probe the function Spawned of each new object gets. If true, it gets the emitter's own context. If
    /// false, it gets the probe with which the emitter was called.
    virtual bool HearsOwnContext() const { return false; }

private:
    Ptr<Entity> classChunk;
    Ptr<Root> entity;
    Ref<Context> context = MakeRef<Context>();

    Entity* BringForth(Entity* entityClass, const FTransform& transform, Node* attachSlot, FProbe* probe, bool tells) {
        // If `probe` comes from an object that this emitter has emitted, that object still uses `context`. So this
        // emission gets a copy.
        if (LeadsTo(probe, context)) context = MakeRef<Context>(*context);
        const Ref<Context> own = context;
        Entity* spawned = nullptr;
        // Builders and hooks can make this emitter emit another object before this call returns. So the context is set
        // again after each builder and hook.
        const auto speakOfThis = [&] {
            own->SetParent(probe);
            if constexpr (std::is_base_of_v<FTransformProbeContext, Context>) own->SetWorldTransform(transform);
            if (!spawned) return;
            entity = GetRoot(*spawned);
            Remember(*own, entity);
        };
        own->SetContent(this);
        speakOfThis();
        spawned = SpawnEntity(entityClass, transform, attachSlot, own.Get());
        if (!spawned) return nullptr;
        spawned->WhileHeld([&] {
            speakOfThis();
            BuildEntity(entity, own);
            speakOfThis();
            if (!tells) return;
            EntityEmitted(entity, own);
            speakOfThis();
            if (entity && IsLive(spawned)) entity->Spawned(HearsOwnContext() ? own.Get() : probe);
        });
        return spawned;
    }
};

} // namespace Zorvan::Game
