#pragma once

#include <optional>

#include "engine/audio/AudioSource.h"

namespace Zorvan {

/// A clip that plays. Its time runs by the real clock of the frames, heard or not, so that a game without a sound card
/// behaves the same.
struct Sound {
    Ptr<AudioClip> clip;
    /// Null for a sound that stands alone.
    Ptr<AudioSource> source = nullptr;
    /// True for the clip of the source, which follows its settings; false for one that it plays beside that.
    bool isOwnClip = false;
    float volume = 1;
    Vec3 position = Vec3(0);
    /// False if the sound comes from the user interface or from the listener itself. It is then heard as it was
    /// recorded, wherever that is.
    bool isPlaced = true;

    /// Where in the clip it is, in seconds, at a moment of the real clock. A moment to come is when it begins.
    double time = 0, since = 0;
    float pitch = 1;
    bool isLooping = false;

    int voice = -1;          ///< The voice of the speakers, or -1.
    double heardSince = 0;   ///< When it got that voice, by the real clock.
    bool wasRefused = false; ///< True if the speakers had no voice for it.
    float loudness = 0;
    std::optional<float> pan = std::nullopt; ///< From -1, left, to 1, right. Has no value for a sound without a place.

    double GetTime() const;
    bool HasEnded() const;
};

/// All that sounds in the game. At most 32 sounds are heard at a time, few of the same clip, and one of those that
/// begin together: hundreds of hits would only be a roar. A loud sound takes the voice of a quiet one, so what matters
/// comes through. Until the speakers are opened everything plays in silence.
class Audio {
public:
    /// Lets the game be heard. Without a sound card the silence goes on, after one line in the log.
    static void OpenSpeakers();
    static void CloseSpeakers();
    /// Makes silence until the next frame, however often the present one is drawn again. Music is then heard again,
    /// short sounds that have begun are not. Call it again from time to time while no frame comes.
    static void Hush();

    static void Play(Sound sound);
    /// Returns the sound of the source's own clip, or null.
    static Sound* FindOwn(const AudioSource& source);
    static bool IsPlaying(const AudioSource& source);
    /// Ends the source's own clip, or all that the source plays.
    static void Stop(const AudioSource& source, bool onlyOwnClip);

    /// Is called when a clip has been loaded.
    static void Prepare(const AudioClip& clip);
    /// Is called before a clip is freed.
    static void Forget(const AudioClip& clip);

    /// Returns the volume in decibels. -80 and below is silence.
    static float GetVolume(AudioGroup group);
    static void SetVolume(AudioGroup group, float decibels);

private:
    static void Update();
    static void Follow(Sound& sound);
    static void GiveVoice(Sound& sound);
    static const bool isHooked;
};

} // namespace Zorvan
