/*
 * Keeps parked objects and sounds in lists keyed by template, so that a spawn can reuse one. An
 * entry's actorPoolLeaf is set while it sits in a list and reset when it is taken out, which also
 * blocks a second push.
 */
#include "tree/pool/ActorPool.h"

#include "engine/core/Describe.h"
#include "tree/domain/GameModeRoot.h"
#include "tree/pool/AudioPoolEntry.h"

namespace Zorvan::Game {

ZORVAN_REGISTER(ActorPool);

void ActorPoolLeaf::PushInstance(ActorPoolEntryLeaf* entry) {
    if (entry->actorPoolLeaf) return;
    Chunk* owner = entry->GetActor();
    Chunk* original = owner ? owner->GetObjectClass() : nullptr;
    // Without a template there is no key to find the object by, so it is not stored.
    if (!original) return;
    actorDict[original].push_back(entry);
    entry->actorPoolLeaf = this;
}

Chunk* ActorPoolLeaf::PopInstance(Chunk* templateChunk) {
    const auto found = actorDict.find(templateChunk);
    if (found == actorDict.end()) return nullptr;
    std::vector<ActorPoolEntryLeaf*>& parked = found->second;
    // Searches from the newest entry. With A, B, C parked and C not yet hidden, B is returned and
    // A, C remain.
    for (std::size_t i = parked.size(); i-- > 0;) {
        ActorPoolEntryLeaf* entry = parked[i];
        if (!entry->IsHidden()) continue; // the object is still finishing its previous life
        parked.erase(parked.begin() + static_cast<std::ptrdiff_t>(i));
        entry->actorPoolLeaf = nullptr;
        return entry->GetActor();
    }
    return nullptr;
}

void ActorPoolLeaf::PushAudio(AudioPoolEntryLeaf* entry) {
    if (!entry->GetSource() || entry->actorPoolLeaf) return;
    audioDict[entry->GetSource()].push_back(entry);
    entry->actorPoolLeaf = this;
}

AudioPoolEntryLeaf* ActorPoolLeaf::PopAudio(AudioSource* templateSource) {
    const auto found = audioDict.find(templateSource);
    if (found == audioDict.end() || found->second.empty()) return nullptr;
    // No hidden check is needed here, because AudioPoolEntryLeaf::Ruin pushes and parks the sound
    // in one call.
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
