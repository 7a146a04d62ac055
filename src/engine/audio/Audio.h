#pragma once

#include <optional>

#include "engine/audio/AudioSource.h"

namespace Zorvan {

/// A clip that is being played. The playback time advances even while the sound is silent, so that the game behaves the
/// same without a sound card.
struct Sound {
    Ptr<AudioClip> clip;
    /// The source that plays the clip, or null if it is played without a source.
    Ptr<AudioSource> source = nullptr;
    /// True if this is the source's own clip, which AudioSource::Play starts. The sound then moves with the source.
    /// False for PlayOneShot and for sounds without a source.
    bool isOwnClip = false;
    float volume = 1;
    Vec3 position = Vec3(0);
    /// If false, the position is ignored. Set to false for sounds of the user interface and of nodes that move with the
    /// listener.
    bool isPlaced = true;

    /// `since` is a moment in real time, and `time` is the position in the clip at that moment. Both are in seconds. If
    /// `since` is in the future, the sound begins then.
    double time = 0, since = 0;
    float pitch = 1;
    bool isLooping = false;

    /// The index of the voice in Speakers that plays this sound, or -1 if none does.
    int voice = -1;
    double heardSince = 0; ///< When a voice of Speakers began to play the sound, in seconds of real time.
    /// True if the sound stays silent from now on, because other sounds were preferred or Hush was called.
    bool wasRefused = false;
    float loudness = 0;
    /// From -1 (left) to 1 (right). Has no value for sounds without a direction, such as music.
    std::optional<float> pan = std::nullopt;

    double GetTime() const;
    bool HasEnded() const;
};

/// Plays all sounds of the game. At most 32 sounds are audible at a time, at most 4 of them with the same clip. If the
/// same clip is played several times at the same moment, only one of these sounds is audible. If no voice is free, a
/// new sound can take the voice of a short one that is not louder. Before OpenSpeakers is called, all sounds are
/// silent.
class Audio {
public:
    /// Opens the sound card, so that sounds become audible. Without a sound card, all sounds stay silent, and one line
    /// is logged.
    static void OpenSpeakers();
    static void CloseSpeakers();
    /// Silences everything until the next frame. Music and looping sounds then continue, but short sounds that had
    /// begun do not. To keep everything silent, call this in each frame.
    static void Hush();

    static void Play(Sound sound);
    /// Returns the sound that is playing the source's own clip, or null if there is none.
    static Sound* FindOwn(const AudioSource& source);
    static bool IsPlaying(const AudioSource& source);
    /// Stops all sounds of the source. If `onlyOwnClip` is true, stops only the source's own clip.
    static void Stop(const AudioSource& source, bool onlyOwnClip);

    /// Called when a clip has been loaded. If the clip is short, starts to read its sound file, so that the clip can
    /// later play without delay.
    static void Prepare(const AudioClip& clip);
    /// Called before a clip is freed. Stops all sounds with this clip.
    static void Forget(const AudioClip& clip);

    /// Returns the volume of a group in decibels. 0 is full volume, and -80 or less is silent.
    static float GetVolume(AudioGroup group);
    static void SetVolume(AudioGroup group, float decibels);

private:
    static void Update();
    static void Follow(Sound& sound);
    static void GiveVoice(Sound& sound);
    static const bool isHooked;
};

} // namespace Zorvan
