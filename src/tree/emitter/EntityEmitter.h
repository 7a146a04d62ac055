#pragma once

#include "tree/emitter/SkillEmitter.h"

namespace Zorvan::Game {

class RoleBranch;

/// The role of whoever a probe's object belongs to.
RoleBranch* RoleOf(const FProbe& probe);

/// What all emitters have in common that spawn objects: barrels, cranes, summoners, treasuries. They differ in the kind
/// of object, its root, and the context that it hears of.
///
/// One emission: the object comes from the pool or from its template, the builders fit it out, the emit procedure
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

    virtual Entity* GetClass() const { return classChunk; }
    virtual void SetClass(Entity* value) { classChunk = value; }
    /// The root of what was emitted last.
    Root* GetEntity() const { return entity; }
    Context* GetContext() const { return context; }

protected:
    /// Spawns and fits out; none when there is no template.
    Entity* Spawn(Entity* entityClass, const FTransform& transform, Node* attachSlot, FProbe* probe) {
        context->SetParent(probe);
        context->SetContent(this);
        Entity* spawned = SpawnEntity(entityClass, transform, attachSlot, context.Get());
        if (!spawned) return nullptr;
        TurnTo(*spawned, probe);
        BuildEntity(entity, context);
        return spawned;
    }
    Entity* Emit(Entity* entityClass, const FTransform& transform, Node* attachSlot, FProbe* probe) {
        Entity* spawned = Spawn(entityClass, transform, attachSlot, probe);
        if (!spawned) return nullptr;
        // Builders and the emit procedure may let this emitter emit something else, or end what has just been emitted.
        TurnTo(*spawned, probe);
        EntityEmitted(entity, context);
        TurnTo(*spawned, probe);
        if (entity && IsLive(spawned)) entity->Spawned(HearsOwnContext() ? context.Get() : probe);
        return spawned;
    }
    virtual Root* GetRoot(Entity& spawned) const = 0;
    virtual void Remember(Context& context, Root* root) {}
    /// Whether the new object hears of the emitter's context or of the caller's.
    virtual bool HearsOwnContext() const { return false; }

private:
    Ptr<Entity> classChunk;
    Ptr<Root> entity;
    Ref<Context> context = MakeRef<Context>();

    /// Lets the emitter and its context speak of this emission.
    void TurnTo(Entity& spawned, FProbe* probe) {
        context->SetParent(probe);
        entity = GetRoot(spawned);
        Remember(*context, entity);
    }
};

} // namespace Zorvan::Game
