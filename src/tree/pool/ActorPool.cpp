#include "tree/pool/ActorPool.h"

#include "engine/core/Describe.h"
#include "engine/core/Log.h"
#include "tree/domain/GameModeRoot.h"
#include "tree/pool/AudioPoolEntry.h"

namespace Zorvan::Game {

ZORVAN_REGISTER(ActorPoolEntry, ActorPool);

void ActorPoolEntryBaseLeaf::Park(Node& node) {
    node.SetParent(&ActorPool::Get()->GetNode(), false);
    node.SetPosition(actorHideLocation);
    node.SetActive(false);
}

void ActorPoolEntryLeaf::Mark() {
    ActorPool* pool = ActorPool::Get();
    if (!pool) return Log::Warning("ActorPool is null.");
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

void ActorPoolLeaf::PushInstance(ActorPoolEntryLeaf* entry) {
    Chunk* owner = entry->GetActor();
    Chunk* original = owner ? owner->GetObjectClass() : nullptr;
    if (!original) return;
    actorDict[original].push_back(entry);
    entry->actorPoolLeaf = this;
}

Chunk* ActorPoolLeaf::PopInstance(Chunk* templateChunk) {
    const auto found = actorDict.find(templateChunk);
    if (found == actorDict.end()) return nullptr;
    std::vector<ActorPoolEntryLeaf*>& parked = found->second;
    for (std::size_t i = parked.size(); i-- > 0;) {
        ActorPoolEntryLeaf* entry = parked[i];
        if (!entry->IsHidden()) continue; // still busy with its last life
        parked.erase(parked.begin() + static_cast<std::ptrdiff_t>(i));
        entry->actorPoolLeaf = nullptr;
        return entry->GetActor();
    }
    return nullptr;
}

void ActorPoolLeaf::PushAudio(AudioPoolEntryLeaf* entry) {
    if (!entry->GetSource()) return;
    audioDict[entry->GetSource()].push_back(entry);
    entry->actorPoolLeaf = this;
}

AudioPoolEntryLeaf* ActorPoolLeaf::PopAudio(AudioSource* templateSource) {
    const auto found = audioDict.find(templateSource);
    if (found == audioDict.end() || found->second.empty()) return nullptr;
    AudioPoolEntryLeaf* entry = found->second.back();
    found->second.pop_back();
    entry->actorPoolLeaf = nullptr;
    return entry;
}

void ActorPool::Edit() {
    MazeBranch::Edit();
    actorPoolLeaf->SetObject(this);
}

ActorPool* ActorPool::Get() {
    GameModeRootBranch* gameMode = GameModeRootBranch::Get();
    return gameMode ? gameMode->GetActorPoolSource() : nullptr;
}

} // namespace Zorvan::Game
