#pragma once

#include "engine/scene/Routine.h"
#include "tree/pool/ActorPool.h"

namespace Zorvan::Game {

/// A sound that goes back to the pool when its clip has ended.
class AudioPoolEntryLeaf : public ActorPoolEntryBaseLeaf {
    ZORVAN_CLASS(AudioPoolEntryLeaf, ActorPoolEntryBaseLeaf)
public:
    AudioPoolEntryLeaf() = default;
    AudioPoolEntryLeaf(Branch* owner, AudioSource* source, AudioSource* live);

    void Play();
    void Ruin();
    void Resume();
    /// Returns the template that the sound was made from.
    AudioSource* GetSource() const;
    /// Returns the source that plays the sound.
    AudioSource* GetAudio() const;

private:
    Ptr<AudioSource> audioSource, audioComponent;
    RoutineHandle parking;

    Routine ParkAfter(float seconds);
};

} // namespace Zorvan::Game
