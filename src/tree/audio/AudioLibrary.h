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
/// Volumes run from 0 to 1. The start time counts in seconds of the clip; if the clip is null, the template's own is
/// played.
class AudioLibrary {
public:
    static void PlaySoundAtLocation(AudioClip& clip, Vec3 position, float volume);
    /// Moves a source and plays a clip on it once.
    static void PlaySoundAtLocation(AudioSource& source, AudioClip& clip, Vec3 position, const Quat& rotation,
                                    float volume);
    /// Returns a source at the origin that does not play yet.
    static AudioPoolEntryLeaf* SpawnSound(AudioSource& templateSource);
    static AudioSource* SpawnSoundAttached(AudioSource& templateSource, AudioClip* clip, Node* slot, float volume,
                                           float startTime);
    static AudioSource* SpawnSoundAtLocation(AudioSource& templateSource, AudioClip* clip, Vec3 position,
                                             const Quat& rotation, float volume, float startTime);
};

} // namespace Zorvan::Game
