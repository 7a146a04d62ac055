#pragma once

#include "engine/core/Math.h"
#include "engine/scene/Component.h"

namespace Zorvan {

class AudioClip;

/// Tells which of the player's volume settings applies to a sound. Direct means that none applies.
enum class AudioGroup { Sonic, Music, Direct };

/// Plays its clip from the position of its node, and any number of other clips at the same time. Sounds continue while
/// the game is paused. They stop when the source is disabled, except those of PlayAlone.
class AudioSource final : public Component {
    ZORVAN_CLASS(AudioSource, Component)
public:
    float volume = 1;
    /// A factor for the speed. 2 plays a clip twice as fast and one octave higher.
    float pitch = 1;
    bool isLooping = false;
    AudioGroup group = AudioGroup::Sonic;

    AudioClip* GetClip() const;
    /// Sets the clip. If the previous one is playing, stops it.
    void SetClip(AudioClip* value);

    /// Returns the position in the clip in seconds.
    float GetTime() const;
    /// Sets the position in the clip in seconds, for the present playback and for the next Play.
    void SetTime(float value);

    /// Plays the clip. If it is playing already, starts it again.
    void Play() { PlayDelayed(0); }
    void PlayDelayed(float seconds);
    /// Plays the clip once. The sound continues to its end even if the source is disabled or destroyed, for example by
    /// a button that closes its own window.
    void PlayAlone();
    void Stop();
    /// Returns true while the source plays any clip or waits for the delay of PlayDelayed.
    bool IsPlaying() const;

    /// Plays another clip once, without stopping other sounds. The sound stays where the source is at the time of the
    /// call.
    void PlayOneShot(AudioClip& clip, float volumeScale = 1);
    /// Plays a clip once at a position in the world, without a source.
    static void PlayAt(AudioClip& clip, Vec3 position, float volume = 1);

    void OnEnable() override;
    void OnDisable() override { Stop(); }

private:
    Ptr<AudioClip> clip;
    /// If true, the clip is played each time the source is enabled.
    bool playsOnEnable = false;
    float startTime = 0;

    /// Returns false if the source is in the user interface or moves with the listener. The position of its sounds is
    /// then ignored.
    bool HasPlace() const;
};

} // namespace Zorvan
