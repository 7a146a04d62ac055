/*
 * Retires an object in two steps: Mark lists it in the pool, and Ruin later moves it under the
 * pool's node and deactivates it. Between the two, isHidden is false and PopInstance skips the
 * object.
 */
#include "tree/pool/ActorPoolEntry.h"

#include "engine/core/Assert.h"
#include "engine/core/Describe.h"
#include "engine/core/Log.h"
#include "tree/pool/ActorPool.h"

namespace Zorvan::Game {

ZORVAN_REGISTER(ActorPoolEntry);

void ActorPoolEntryBaseLeaf::Park(Node& node) {
    ZORVAN_ASSERT(ActorPool::Get());
    node.SetParent(&ActorPool::Get()->GetNode(), false);
    node.SetPosition(actorHideLocation);
    node.SetActive(false);
}

void ActorPoolEntryLeaf::Mark() {
    ActorPool* pool = ActorPool::Get();
    if (!pool) return Log::Warning("ActorPool is null.");
    // Must be set before the push, or the pool could hand out an object whose life is still
    // ending.
    isHidden = false;
    if (GetActor()) pool->PushInstance(this);
}

void ActorPoolEntryLeaf::Ruin() {
    Chunk* actor = GetActor();
    if (!actor || !ActorPool::Get()) return;
    Park(actor->GetNode());
    isHidden = true;
}

void ActorPoolEntryLeaf::Resume() {
    if (Chunk* actor = GetActor()) actor->SetActive(true);
}

ActorPoolEntry::ActorPoolEntry() : actorPoolEntryLeaf(New<ActorPoolEntryLeaf>()) {
    actorPoolEntryLeaf->SetObject(this);
}
Chunk* ActorPoolEntry::GetOwner() const { return Get<Chunk>(); }

} // namespace Zorvan::Game
