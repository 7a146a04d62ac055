#pragma once

#include <array>
#include <memory>
#include <optional>
#include <unordered_map>

#include "engine/audio/SoundReader.h"

namespace Zorvan {

class AudioClip;

/// The sound card. It has a fixed number of voices, each of which plays one sound at a time.
class Speakers {
public:
    static constexpr int VoiceCount = 32;
    /// The length in seconds up to which clips are kept in memory. Longer clips are read while they play.
    static constexpr float LongestBuffer = 10;

    /// Opens the sound card. Returns null if there is none.
    static std::unique_ptr<Speakers> Open();
    ~Speakers();

    /// Starts to read a short clip, so that it is in memory when it is needed. Ignores long clips.
    void Prepare(const AudioClip& clip);
    /// Releases the memory of a short clip. Must be called before the clip is freed.
    void Forget(const AudioClip& clip) { buffers.erase(&clip); }

    /// Plays a clip with the given voice. `from` is the position in the clip at which playback begins, in seconds.
    void Start(int voice, const AudioClip& clip, float from, bool isLooping);
    /// Sets how a voice sounds. The pan goes from -1 (left) to 1 (right). Without a pan, a stereo clip is heard as
    /// recorded.
    void Set(int voice, float loudness, float pitch, std::optional<float> pan);
    void Stop(int voice);
    /// Returns true while the voice plays a clip or is waiting for its clip to load.
    bool IsSounding(int voice) const;

private:
    struct Voice {
        unsigned source = 0;
        std::shared_ptr<SoundBuffer> buffer;
        float from = 0;
        bool isLooping = false;
        /// True while the voice waits for its clip to be loaded.
        bool isWaiting = false;
        bool isStream = false;
    };

    void* device;
    void* context;
    std::array<Voice, VoiceCount> voices;
    std::unordered_map<const AudioClip*, std::shared_ptr<SoundBuffer>> buffers;
    std::unique_ptr<SoundReader> reader;

    Speakers(void* device, void* context);
    void PlayIfRead(Voice& voice);
};

} // namespace Zorvan
