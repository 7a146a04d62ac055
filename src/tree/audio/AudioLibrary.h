#pragma once

#include "engine/core/Math.h"
#include "tree/base/SkillBranch.h"
#include "tree/base/SkillLeaf.h"

namespace Zorvan {
class AudioClip;
class AudioSource;
class Node;
} // namespace Zorvan

namespace Zorvan::Game {

class AudioPoolEntryLeaf;

/// Plays sounds through sources that are copied from a template, parked when their clip has ended, and used again.
class AudioLibrary {
public:
    static void PlaySoundAtLocation(AudioClip& clip, Vec3 position, float volume);
    /// Moves a source and plays a clip on it once.
    static void PlaySoundAtLocation(AudioSource& source, AudioClip& clip, Vec3 position, const Quat& rotation,
                                    float volume);
    /// A source at the origin that does not play yet.
    static AudioPoolEntryLeaf* SpawnSound(AudioSource& templateSource);
    /// Without a clip the template's own is played.
    static AudioSource* SpawnSoundAttached(AudioSource& templateSource, AudioClip* clip, Node* slot, float volume,
                                           float startTime);
    static AudioSource* SpawnSoundAtLocation(AudioSource& templateSource, AudioClip* clip, Vec3 position,
                                             const Quat& rotation, float volume, float startTime);
};

/// Turns the levels of the settings into what the mixer understands.
class MelodyMixerLeaf : public SkillLeaf {
    ZORVAN_CLASS(MelodyMixerLeaf, SkillLeaf)
public:
    float GetListenerVolume() const;
    void SetListenerVolume(float value);
    /// Decibels for a share of the full volume.
    static float CalculateVolume(float scale) { return 20 * std::log10(scale); }
};

// Bases of the game's players of music and sounds.

class MelodyMixerBranch : public SkillRootBranch {
    ZORVAN_CLASS(MelodyMixerBranch, SkillRootBranch)
};
class MusicBranch : public SkillRootBranch {
    ZORVAN_CLASS(MusicBranch, SkillRootBranch)
};
class SonicSourceBranch : public SkillSourceBranch {
    ZORVAN_CLASS(SonicSourceBranch, SkillSourceBranch)
};

} // namespace Zorvan::Game
