#pragma once

#include <array>
#include <memory>
#include <optional>
#include <unordered_map>

#include "engine/audio/SoundReader.h"

namespace Zorvan {

class AudioClip;

/// The sound card, with a fixed number of voices that can be heard at a time.
class Speakers {
public:
    static constexpr int VoiceCount = 32;
    /// Clips of more seconds are read while they play.
    static constexpr float LongestBuffer = 10;

    /// Opens the sound card. Returns null if there is none.
    static std::unique_ptr<Speakers> Open();
    ~Speakers();

    /// Has a short clip read before it is needed.
    void Prepare(const AudioClip& clip);
    /// Lets go of a clip that is about to be freed.
    void Forget(const AudioClip& clip) { buffers.erase(&clip); }

    void Start(int voice, const AudioClip& clip, float from, bool isLooping);
    /// Sets how a voice is heard. The pan goes from -1, left, to 1, right; without one, a clip with two channels keeps
    /// its own sides.
    void Set(int voice, float loudness, float pitch, std::optional<float> pan);
    void Stop(int voice);
    /// Returns true until the end of the clip has been heard.
    bool IsSounding(int voice) const;

private:
    struct Voice {
        unsigned source = 0;
        std::shared_ptr<SoundBuffer> buffer;
        float from = 0;
        bool isLooping = false;
        /// True while the file is still being read.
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
