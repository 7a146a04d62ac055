#pragma once

#include "engine/scene/Scenes.h"
#include "tree/base/Chunk.h"
#include "tree/base/Probe.h"
#include "tree/base/Transform.h"

namespace Zorvan::Game {

class ActorPoolEntryLeaf;

/// An object that is spawned from a template: a bullet, an item, a role or a gadget. If it has a pool entry, it is
/// parked instead of destroyed. The next life of a parked object begins with Resume and Init. It is never constructed
/// twice.
class SpawnableChunk : public Chunk {
    ZORVAN_CLASS(SpawnableChunk, Chunk)
public:
    void OnConstruction() override;
    virtual void Init(FProbe* probe = nullptr) {}
    virtual void Resume(FProbe* probe = nullptr) { SetActive(true); }
    virtual void Clear(FProbe* probe = nullptr) { ClearBranches(probe); }
    /// Ends the object's life. First ruins the ammo attached to the object, then clears the object. Finally parks or
    /// destroys the object, even if clearing throws. Does nothing if the object is already ruined.
    void Ruin(FProbe* probe = nullptr) override;
    bool IsRuined() const override { return isRuined; }
    /// Runs `work`. If `work` ruins this object, as a bullet's last hit does, the object counts as ruined immediately.
    /// But it is cleared, and can be reused, only after `work` has returned.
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
    /// Returns the chunk that the pool uses as the key for the parked copies of this template. GetObjectClass of each
    /// copy returns the same chunk.
    virtual Chunk* GetSpawnedClass() const { return GetObjectClass(); }

    ActorPoolEntryLeaf* GetActorPoolEntry() const { return actorPoolEntry; }

protected:
    /// Copies `original` to a place in the world, as a child of `attachSlot` if that is not null. The copy stores
    /// `original` as its class.
    template<class T> static T* SpawnCopy(T& original, const FTransform& transform, Node* attachSlot) {
        T& copy = Instantiate(original, transform.position, transform.rotation, attachSlot);
        copy.SetObjectClass(&original);
        return &copy;
    }
    /// Makes the object reusable. Classes without an ActorPoolEntry component create the entry in code and set it here.
    void SetActorPoolEntry(ActorPoolEntryLeaf* value) { actorPoolEntry = value; }
    /// Returns true if this object is ruined together with the object to which it is attached.
    virtual bool EndsWithCarrier() const { return false; }

private:
    friend SpawnableChunk* SpawnFromPool(SpawnableChunk&, const FTransform&, Node*, FProbe*);

    ActorPoolEntryLeaf* actorPoolEntry = nullptr;
    int holds = 0;
    bool isRuined = false;
    bool isEndDue = false; ///< True if Ruin was called while WhileHeld was running.
    Ref<FProbe> endProbe;  ///< The probe of a Ruin call that came while WhileHeld was running.

    void Release();
    void EndLife(FProbe* probe);
    void RuinCarried(FProbe* probe);
};

/// Interface of templates that an emitter can spawn. SpawnBegin is called on the template and creates a copy. SpawnEnd
/// is called on the copy and constructs it. Init then begins each of the copy's lives.
template<class T> class ISkillEmitterEntity {
public:
    virtual ~ISkillEmitterEntity() = default;
    virtual T* SpawnBegin(const FTransform& transform, Node* attachSlot, FProbe* probe) = 0;
    virtual void SpawnEnd(const FTransform& transform, FProbe* probe) = 0;
};

/// Takes a parked copy of the template `original` out of the pool, moves the copy to `transform` and calls Resume.
/// Returns null if no copy is parked.
SpawnableChunk* SpawnFromPool(SpawnableChunk& original, const FTransform& transform, Node* attachSlot, FProbe* creator);

/// Returns true if a new copy is active. An inactive copy cannot be constructed: the function logs an error, destroys
/// the copy and returns false.
bool CheckAwake(SpawnableChunk& copy);

/// Spawns a copy of the template `original` and begins the copy's life. Takes a parked copy from the pool, or makes a
/// new one if none is parked. Returns null if `original` is null or inactive.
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
