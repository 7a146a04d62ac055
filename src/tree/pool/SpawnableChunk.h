#pragma once

#include "engine/scene/Scenes.h"
#include "tree/base/Chunk.h"
#include "tree/base/Transform.h"

namespace Zorvan::Game {

class ActorPoolEntryLeaf;

/// A chunk that is spawned from a template, again and again: bullets, items, roles, gadgets. When it has an entry in
/// the pool it is parked instead of destroyed, and its next life begins with Resume and Init; it is never constructed
/// twice.
class SpawnableChunk : public Chunk {
    ZORVAN_CLASS(SpawnableChunk, Chunk)
public:
    void OnConstruction() override;
    virtual void Init(FProbe* probe = nullptr) {}
    virtual void Resume(FProbe* probe = nullptr) { SetActive(true); }
    virtual void Clear(FProbe* probe = nullptr) { ClearBranches(probe); }
    /// Does nothing for an object that is parked already.
    void Ruin(FProbe* probe = nullptr) override;
    bool IsRuined() const override;
    /// What the copies of this template report as their class, and under which they wait for their next life.
    virtual Chunk* GetSpawnedClass() const { return GetObjectClass(); }

    ActorPoolEntryLeaf* GetActorPoolEntry() const { return actorPoolEntry; }

protected:
    /// Copies a template to a place in the world, below a node when one is given, and lets the copy remember it.
    template<class T> static T* SpawnCopy(T& original, const FTransform& transform, Node* attachSlot) {
        T& copy = Instantiate(original, transform.position, transform.rotation, attachSlot);
        copy.SetObjectClass(&original);
        return &copy;
    }
    /// For kinds that make their entry in code.
    void SetActorPoolEntry(ActorPoolEntryLeaf* value) { actorPoolEntry = value; }

private:
    ActorPoolEntryLeaf* actorPoolEntry = nullptr;
};

/// What a spawner asks of a template: SpawnBegin on the template makes the copy, SpawnEnd on the copy constructs it.
/// Init then begins its life, each time anew.
template<class T> class ISkillEmitterEntity {
public:
    virtual ~ISkillEmitterEntity() = default;
    virtual T* SpawnBegin(const FTransform& transform, Node* attachSlot, FProbe* probe) = 0;
    virtual void SpawnEnd(const FTransform& transform, FProbe* probe) = 0;
};

/// Takes a parked object of a template's class, or nothing; placed and resumed.
SpawnableChunk* SpawnFromPool(SpawnableChunk& original, const FTransform& transform, Node* attachSlot, FProbe* creator);

/// Brings an object of a template's class to life: a parked one, or a new copy.
template<class T> T* SpawnEntity(T* original, const FTransform& transform, Node* attachSlot, FProbe* creator) {
    if (!original) return nullptr;
    SpawnableChunk* pooled = SpawnFromPool(*original, transform, attachSlot, creator);
    T* entity = pooled ? pooled->template As<T>() : original->SpawnBegin(transform, attachSlot, creator);
    if (pooled && !entity)
        throw std::logic_error("the pool holds a " + std::string(pooled->GetType().GetName()) + " for a " +
                               std::string(TypeOf<T>.GetName()));
    if (!entity) return nullptr;
    if (!pooled) entity->SpawnEnd(transform, creator);
    entity->Init(creator);
    return entity;
}

} // namespace Zorvan::Game
