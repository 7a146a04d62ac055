#pragma once

#include "tree/emitter/SkillEmitter.h"
#include "tree/pool/SpawnableChunk.h"

namespace Zorvan::Game {

class RoleBranch;

/// Returns the role that a probe's object serves, or null.
RoleBranch* RoleOf(const FProbe& probe);

/// A context that knows the role of its emitter.
class FRoleProbeContext : public FProbeContext {
    ZORVAN_CLASS(FRoleProbeContext, FProbeContext)
public:
    RoleBranch* GetRole() const { return RoleOf(*this); }
};

/// The common part of the emitters that spawn objects: barrels, cranes, summoners, treasuries. They differ in the kind
/// of object, its root, and the context that it hears of.
///
/// In one emission the object comes from the pool or from its template, the builders fit it out, the emit procedure
/// plays, and the object is told that it was spawned.
template<class Entity, class Root, class Context> class EntityEmitterLeaf : public SkillEmitterLeaf {
public:
    void Construct() override {
        SkillEmitterLeaf::Construct();
        context->SetObject(GetObject());
    }
    void EmitEntity(const FTransform& transform, Node* attachSlot, FProbe* probe) override {
        Emit(GetClass(), transform, attachSlot, probe);
    }

    /// Returns the template of what is emitted next.
    virtual Entity* GetClass() const { return classChunk; }
    virtual void SetClass(Entity* value) { classChunk = value; }
    /// Returns the root of what was emitted last.
    Root* GetEntity() const { return entity; }
    Context* GetContext() const { return context; }

protected:
    /// Spawns an object and fits it out. Returns null if there is no template.
    Entity* Spawn(Entity* entityClass, const FTransform& transform, Node* attachSlot, FProbe* probe) {
        return BringForth(entityClass, transform, attachSlot, probe, false);
    }
    /// Makes a whole emission. Returns the object, which may be ruined already, or null if there is no template.
    Entity* Emit(Entity* entityClass, const FTransform& transform, Node* attachSlot, FProbe* probe) {
        return BringForth(entityClass, transform, attachSlot, probe, true);
    }
    virtual Root* GetRoot(Entity& spawned) const = 0;
    virtual void Remember(Context& context, Root* root) {}
    /// Returns true if a new object hears of the emitter's context, and false if it hears of the caller's.
    virtual bool HearsOwnContext() const { return false; }

private:
    Ptr<Entity> classChunk;
    Ptr<Root> entity;
    Ref<Context> context = MakeRef<Context>();

    Entity* BringForth(Entity* entityClass, const FTransform& transform, Node* attachSlot, FProbe* probe, bool tells) {
        // The cause may be something that this emitter has emitted. That one keeps its context, and this emission gets
        // a new one.
        if (LeadsTo(probe, context)) context = MakeRef<Context>(*context);
        const Ref<Context> own = context;
        Entity* spawned = nullptr;
        // Builders and hooks may let this emitter emit something else meanwhile.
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
