#pragma once

#include "engine/scene/Scenes.h"
#include "tree/base/Chunk.h"
#include "tree/base/Probe.h"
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
    /// Ends the life: the ammo that hangs below the object is ruined first, then the object is cleared, then parked,
    /// even when clearing throws. Does nothing for an object that is ruined already.
    void Ruin(FProbe* probe = nullptr) override;
    bool IsRuined() const override { return isRuined; }
    /// Does work that may ruin this very object, as a bullet's last hit does. From the ruin on the object counts as
    /// parked, but it keeps its state and its place, and is not handed out again, until the work is over.
    template<class Work> void WhileHeld(Work&& work) {
        const Ptr<SpawnableChunk> self = this;
        ++holds;
        try {
            work();
        } catch (...) {
            if (self) Release();
            throw;
        }
        if (self) Release();
    }
    /// Returns what the copies of this template report as their class, and under which they wait for their next life.
    virtual Chunk* GetSpawnedClass() const { return GetObjectClass(); }

    ActorPoolEntryLeaf* GetActorPoolEntry() const { return actorPoolEntry; }

protected:
    /// Copies a template to a place in the world, below a node if one is given, and lets the copy remember it.
    template<class T> static T* SpawnCopy(T& original, const FTransform& transform, Node* attachSlot) {
        T& copy = Instantiate(original, transform.position, transform.rotation, attachSlot);
        copy.SetObjectClass(&original);
        return &copy;
    }
    /// Makes the object reusable. Kinds without an ActorPoolEntry component make the entry in code.
    void SetActorPoolEntry(ActorPoolEntryLeaf* value) { actorPoolEntry = value; }
    /// Returns true if the object is ruined together with the one below which it hangs.
    virtual bool EndsWithCarrier() const { return false; }

private:
    friend SpawnableChunk* SpawnFromPool(SpawnableChunk&, const FTransform&, Node*, FProbe*);

    ActorPoolEntryLeaf* actorPoolEntry = nullptr;
    int holds = 0;
    bool isRuined = false;
    bool isEndDue = false; ///< The object was ruined while it was held.
    Ref<FProbe> endProbe;  ///< The probe of a ruin that came while the object was held.

    void Release();
    void EndLife(FProbe* probe);
    void RuinCarried(FProbe* probe);
};

/// Declares what a spawner asks of a template: SpawnBegin on the template makes the copy, SpawnEnd on the copy
/// constructs it. Init then begins its life, each time anew.
template<class T> class ISkillEmitterEntity {
public:
    virtual ~ISkillEmitterEntity() = default;
    virtual T* SpawnBegin(const FTransform& transform, Node* attachSlot, FProbe* probe) = 0;
    virtual void SpawnEnd(const FTransform& transform, FProbe* probe) = 0;
};

/// Takes a parked object of a template's class out of the pool, places and resumes it. Returns null if none is parked.
SpawnableChunk* SpawnFromPool(SpawnableChunk& original, const FTransform& transform, Node* attachSlot, FProbe* creator);

/// Returns true if a new copy is switched on. One that is not has not gathered its branches and cannot be constructed:
/// it is reported and destroyed.
bool CheckAwake(SpawnableChunk& copy);

/// Brings an object of a template's class to life: a parked one, or a new copy. Returns null if the template is null.
template<class T> T* SpawnEntity(T* original, const FTransform& transform, Node* attachSlot, FProbe* creator) {
    if (!original) return nullptr;
    SpawnableChunk* pooled = SpawnFromPool(*original, transform, attachSlot, creator);
    SpawnableChunk* made = pooled ? pooled : original->SpawnBegin(transform, attachSlot, creator);
    if (!made || (!pooled && !CheckAwake(*made))) return nullptr;
    T* entity = made->As<T>();
    if (!entity)
        throw std::logic_error("a " + std::string(TypeOf<T>.GetName()) + " has spawned a " +
                               std::string(made->GetType().GetName()));
    if (!pooled) entity->SpawnEnd(transform, creator);
    entity->Init(creator);
    return entity;
}
template<class T>
T* SpawnEntity(const Ptr<T>& original, const FTransform& transform, Node* attachSlot, FProbe* creator) {
    return SpawnEntity(original.Get(), transform, attachSlot, creator);
}

} // namespace Zorvan::Game
