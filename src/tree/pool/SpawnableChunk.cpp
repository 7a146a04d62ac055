#include "tree/pool/SpawnableChunk.h"

#include "engine/core/Assert.h"
#include "engine/core/Describe.h"
#include "engine/core/Log.h"
#include "tree/pool/ActorPool.h"

namespace Zorvan::Game {

ZORVAN_REGISTER(SpawnableChunk);

void SpawnableChunk::OnConstruction() {
    Chunk::OnConstruction();
    if (auto* entry = Get<ActorPoolEntry>()) actorPoolEntry = entry->GetLeaf();
}

void SpawnableChunk::Ruin(FProbe* probe) {
    if (isRuined) return;
    ZORVAN_ASSERT(!GetNode().IsTemplate()); // all later copies of the template would begin as ruined objects
    Chunk::Ruin(probe);
    // From here on the object counts as ruined, also for the code that runs while its life ends. The pool reuses the
    // object only after it is hidden.
    isRuined = true;
    if (actorPoolEntry) actorPoolEntry->Mark();
    if (holds == 0) return EndLife(probe);
    isEndDue = true;
    endProbe = probe;
}

void SpawnableChunk::Release() {
    ZORVAN_ASSERT(holds > 0);
    if (--holds > 0 || !std::exchange(isEndDue, false)) return;
    const Ref<FProbe> probe = std::move(endProbe);
    EndLife(probe);
}

void SpawnableChunk::EndLife(FProbe* probe) {
    const auto leave = [this] {
        if (actorPoolEntry)
            actorPoolEntry->Ruin();
        else
            GetNode().Destroy();
    };
    try {
        RuinCarried(probe);
        Clear(probe);
    } catch (...) {
        leave();
        throw;
    }
    leave();
}

void SpawnableChunk::RuinCarried(FProbe* probe) {
    // Ruining an object changes the tree, so the search starts again after each one.
    const auto ruinOne = [probe](SpawnableChunk& carried) {
        if (carried.isRuined || !carried.EndsWithCarrier()) return false;
        carried.Ruin(probe);
        return carried.isRuined;
    };
    while (GetNode().FindBelow<SpawnableChunk>(ruinOne)) {
    }
}

bool CheckAwake(SpawnableChunk& copy) {
    Node& node = copy.GetNode();
    if (node.IsActiveInHierarchy()) return true;
    Log::Error(node.GetPath() + ": cannot be constructed, since it or a node above it is switched off");
    node.Destroy();
    return false;
}

SpawnableChunk* SpawnFromPool(SpawnableChunk& original, const FTransform& transform, Node* attachSlot,
                              FProbe* creator) {
    ActorPool* pool = ActorPool::Get();
    Chunk* chunk = pool ? pool->PopInstance(original.GetSpawnedClass()) : nullptr;
    if (!chunk) return nullptr;
    auto& entity = static_cast<SpawnableChunk&>(*chunk);
    ZORVAN_ASSERT(entity.holds == 0); // its previous life is over
    entity.isRuined = false;
    Node& node = entity.GetNode();
    // Keeps the local scale, as for a new copy. Keeping the world scale would change the object's size a little in each
    // life.
    node.SetParent(attachSlot, false);
    node.SetPositionAndRotation(transform.position, transform.rotation);
    entity.Resume(creator);
    return &entity;
}

} // namespace Zorvan::Game
