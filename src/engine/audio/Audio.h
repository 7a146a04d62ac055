#pragma once

#include "engine/audio/AudioSource.h"

namespace Zorvan {

/// A clip that plays. Its time runs by the real clock of the frames, heard or not, so that a game without a sound card
/// behaves the same.
struct Sound {
    Ptr<AudioClip> clip;
    /// None for a sound that stands alone.
    Ptr<AudioSource> source = nullptr;
    /// The source's own clip, which follows its settings, or one that it plays beside.
    bool isOwnClip = false;
    float volume = 1;
    Vec3 position = Vec3(0);
    /// It comes from the user interface, and is heard the same wherever the listener is.
    bool isOnScreen = false;

    /// Where in the clip it is, in seconds, at a moment of the real clock. A moment to come is when it begins.
    double time = 0, since = 0;
    float pitch = 1;
    bool isLooping = false;

    /// Its voice of the speakers, or -1; whether it was denied one; and how it is heard, from left, -1, to right, 1.
    int voice = -1;
    bool wasRefused = false;
    float loudness = 0, pan = 0;

    double GetTime() const;
    bool HasEnded() const;
};

/// All that sounds in the game. At most 32 sounds are heard at a time, few of the same clip, and one of those that
/// begin together: hundreds of hits would only be a roar. A loud sound takes the voice of a quiet one, so what matters
/// comes through. Until the speakers are opened everything plays in silence.
class Audio {
public:
    /// Without a sound card the silence goes on, after one line in the log.
    static void OpenSpeakers();
    static void CloseSpeakers();
    /// Silence until the next frame, for when none will come for a while. Music is then heard again; short sounds are
    /// not.
    static void Hush();

    static void Play(Sound sound);
    /// The sound of a source's own clip, or none.
    static Sound* FindOwn(const AudioSource& source);
    static bool IsPlaying(const AudioSource& source);
    /// Ends the source's own clip, or all that it plays.
    static void Stop(const AudioSource& source, bool onlyOwnClip);

    /// A clip has been loaded, and is going away.
    static void Prepare(const AudioClip& clip);
    static void Forget(const AudioClip& clip);

    /// In decibels; -80 and below is silence.
    static float GetVolume(AudioGroup group);
    static void SetVolume(AudioGroup group, float decibels);

private:
    static void Update();
    static void Follow(Sound& sound);
    static void GiveVoice(Sound& sound);
    static const bool isHooked;
};

} // namespace Zorvan
