#pragma once

#include "engine/core/Math.h"
#include "engine/scene/Component.h"

namespace Zorvan {

class AudioClip;

/// The slider of the settings that a sound follows. A direct sound follows none: its owner works out its volume.
enum class AudioGroup { Sonic, Music, Direct };

/// Plays a clip of its own from the place of its node, and any number of others beside it. Sound follows real time: it
/// goes on while the game is paused. It ends when the source is switched off.
class AudioSource final : public Component {
    ZORVAN_CLASS(AudioSource, Component)
public:
    float volume = 1;
    /// At 2 a clip plays twice as fast and an octave higher.
    float pitch = 1;
    bool isLooping = false;
    AudioGroup group = AudioGroup::Sonic;

    AudioClip* GetClip() const;
    /// Sets the clip. If another one plays, that ends.
    void SetClip(AudioClip* value);

    /// Returns the place in the clip, in seconds. The next Play begins where it was set.
    float GetTime() const;
    void SetTime(float value);

    /// Plays the clip. If it plays already, it begins anew.
    void Play() { PlayDelayed(0); }
    void PlayDelayed(float seconds);
    /// Plays the clip once and to its end, whatever becomes of the source. So the click of a button is heard that
    /// closes its own window.
    void PlayAlone();
    void Stop();
    /// Returns true while the clip or another one plays here, or waits for its delay to end.
    bool IsPlaying() const;

    /// Plays a clip once, beside whatever else plays here. It stays where the source is now.
    void PlayOneShot(AudioClip& clip, float volumeScale = 1);
    /// Plays a clip once at a place in the world, without a source.
    static void PlayAt(AudioClip& clip, Vec3 position, float volume = 1);

    void OnEnable() override;
    void OnDisable() override { Stop(); }

private:
    Ptr<AudioClip> clip;
    /// Plays its clip each time that it is switched on.
    bool playsOnEnable = false;
    float startTime = 0;

    /// Returns false on the screen, and where the listener carries the source with it.
    bool HasPlace() const;
};

} // namespace Zorvan
