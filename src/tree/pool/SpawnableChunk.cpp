#include "tree/pool/SpawnableChunk.h"

#include "engine/core/Describe.h"
#include "tree/pool/ActorPool.h"

namespace Zorvan::Game {

ZORVAN_DESCRIBE(SpawnableChunk) {}

void SpawnableChunk::OnConstruction() {
    Chunk::OnConstruction();
    if (auto* entry = Get<ActorPoolEntry>()) actorPoolEntry = entry->GetLeaf();
}

bool SpawnableChunk::IsRuined() const { return actorPoolEntry && actorPoolEntry->IsRuined(); }

void SpawnableChunk::Ruin(FProbe* probe) {
    Chunk::Ruin(probe);
    if (!actorPoolEntry) {
        Clear(probe);
        GetNode().Destroy();
        return;
    }
    if (actorPoolEntry->IsRuined()) return;
    // Marked first, so that whatever Clear sets off finds the object gone; it is handed out again only once it is
    // hidden.
    actorPoolEntry->Mark();
    Clear(probe);
    actorPoolEntry->Ruin();
}

SpawnableChunk* SpawnFromPool(SpawnableChunk& original, const FTransform& transform, Node* attachSlot,
                              FProbe* creator) {
    ActorPool* pool = ActorPool::Get();
    Chunk* chunk = pool ? pool->PopInstance(original.GetSpawnedClass()) : nullptr;
    if (!chunk) return nullptr;
    auto& entity = static_cast<SpawnableChunk&>(*chunk);
    Node& node = entity.GetNode();
    // Below a slot it is scaled as a new copy would be; keeping its size in the world would shrink or grow it a little
    // more in each life.
    node.SetParent(attachSlot, false);
    node.SetPositionAndRotation(transform.position, transform.rotation);
    entity.Resume(creator);
    return &entity;
}

} // namespace Zorvan::Game
