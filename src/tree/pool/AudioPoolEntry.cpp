#include "tree/pool/AudioPoolEntry.h"

#include "engine/audio/AudioClip.h"
#include "engine/audio/AudioSource.h"
#include "engine/core/Log.h"

namespace Zorvan::Game {

AudioPoolEntryLeaf::AudioPoolEntryLeaf(Branch* owner, AudioSource* source, AudioSource* live)
    : audioSource(source), audioComponent(live) {
    SetObject(owner);
}

AudioSource* AudioPoolEntryLeaf::GetSource() const { return audioSource; }
AudioSource* AudioPoolEntryLeaf::GetAudio() const { return audioComponent; }

void AudioPoolEntryLeaf::Play() {
    if (IsRuined()) return; // the pool may give a parked sound to another owner at any time
    audioComponent->Play();
    const float length = audioComponent->GetClip() ? audioComponent->GetClip()->GetLength() : 0;
    parking.Stop();
    // Only an owner can run the routine that parks the sound. Without an owner, the sound is destroyed after its clip.
    if (ObjectBase* owner = GetObject())
        parking = owner->StartRoutine(ParkAfter(length));
    else
        audioComponent->GetNode().DestroyAfter(length);
}

Routine AudioPoolEntryLeaf::ParkAfter(float seconds) {
    co_await Seconds(seconds);
    Ruin();
}

void AudioPoolEntryLeaf::Ruin() {
    ActorPool* pool = ActorPool::Get();
    if (!pool) {
        if (audioComponent) audioComponent->GetNode().Destroy();
        return Log::Warning("ActorPool is null.");
    }
    // The timer parks the sound after its clip. If the sound is parked earlier, the timer must stop. Otherwise it could
    // interrupt the next use of the sound.
    parking.Stop();
    if (!audioComponent || IsRuined()) return;
    pool->PushAudio(this);
    audioComponent->Stop();
    Park(audioComponent->GetNode());
}

void AudioPoolEntryLeaf::Resume() {
    if (audioComponent) audioComponent->GetNode().SetActive(true);
}

} // namespace Zorvan::Game
