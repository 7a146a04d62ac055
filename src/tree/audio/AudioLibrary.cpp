/*
 * Plays clips directly or on pooled copies of a template source. The spawn functions get their
 * copy from Obtain, which reuses a parked entry or builds a new one. Two of them pass it on to
 * Start, which applies the settings and plays it. SpawnSound skips that step, so its caller has to
 * play the entry.
 */
#include "tree/audio/AudioLibrary.h"

#include "engine/audio/AudioClip.h"
#include "engine/audio/AudioListener.h"
#include "engine/audio/AudioSource.h"
#include "engine/scene/Scenes.h"
#include "tree/pool/AudioPoolEntry.h"

namespace Zorvan::Game {

namespace {

AudioPoolEntryLeaf& Obtain(AudioSource& original, Node* slot, Vec3 position, const Quat& rotation) {
    ActorPool* pool = ActorPool::Get();
    AudioPoolEntryLeaf* entry = pool ? pool->PopAudio(&original) : nullptr;
    if (!entry) {
        AudioSource& source = Instantiate(original, position, rotation, slot);
        // The new entry belongs to the copied source. If there is no pool, the entry gets a null
        // pool and each call makes another copy.
        return *NewOwned<AudioPoolEntryLeaf>(&source, pool, &original, &source);
    }
    entry->Resume();
    Node& node = entry->GetAudio()->GetNode();
    // Instantiate places a new copy, but a reused one has to be moved to its new slot and position
    // here.
    node.SetParent(slot, false);
    node.SetPositionAndRotation(position, rotation);
    return *entry;
}

AudioSource* Start(AudioPoolEntryLeaf& entry, AudioClip* clip, float volume, float startTime) {
    AudioSource* source = entry.GetAudio();
    // The clip is set before the time, since startTime is a position within that clip.
    if (clip) source->SetClip(clip);
    source->volume = volume;
    source->SetTime(startTime);
    entry.Play();
    return source;
}

} // namespace

void AudioLibrary::PlaySoundAtLocation(AudioClip& clip, Vec3 position, float volume) {
    AudioSource::PlayAt(clip, position, volume);
}

void AudioLibrary::PlaySoundAtLocation(AudioSource& source, AudioClip& clip, Vec3 position, const Quat& rotation,
                                       float volume) {
    source.GetNode().SetPositionAndRotation(position, rotation);
    source.PlayOneShot(clip, volume);
}

AudioPoolEntryLeaf* AudioLibrary::SpawnSound(AudioSource& templateSource) {
    return &Obtain(templateSource, nullptr, Vec3(0), Quat(1, 0, 0, 0));
}

AudioSource* AudioLibrary::SpawnSoundAttached(AudioSource& templateSource, AudioClip* clip, Node* slot, float volume,
                                              float startTime) {
    return Start(Obtain(templateSource, slot, Vec3(0), Quat(1, 0, 0, 0)), clip, volume, startTime);
}

AudioSource* AudioLibrary::SpawnSoundAtLocation(AudioSource& templateSource, AudioClip* clip, Vec3 position,
                                                const Quat& rotation, float volume, float startTime) {
    return Start(Obtain(templateSource, nullptr, position, rotation), clip, volume, startTime);
}

} // namespace Zorvan::Game
