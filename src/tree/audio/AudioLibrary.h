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

/// Plays sounds on audio sources that are copied from a template. When the clip of a source has ended, the source is
/// parked and can be used again. Volumes run from 0 to 1, and start times are in seconds. Callers can pass null as
/// `clip`: a new source then plays the clip of its template, and a reused source plays its last clip again.
class AudioLibrary {
public:
    static void PlaySoundAtLocation(AudioClip& clip, Vec3 position, float volume);
    /// Moves `source` to the given place and plays `clip` on it once.
    static void PlaySoundAtLocation(AudioSource& source, AudioClip& clip, Vec3 position, const Quat& rotation,
                                    float volume);
    /// Returns a new or reused copy of the template, placed at the world's origin. The copy does not play yet.
    static AudioPoolEntryLeaf* SpawnSound(AudioSource& templateSource);
    static AudioSource* SpawnSoundAttached(AudioSource& templateSource, AudioClip* clip, Node* slot, float volume,
                                           float startTime);
    static AudioSource* SpawnSoundAtLocation(AudioSource& templateSource, AudioClip* clip, Vec3 position,
                                             const Quat& rotation, float volume, float startTime);
};

} // namespace Zorvan::Game
