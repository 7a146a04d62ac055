#pragma once

#include <string>

#include "engine/content/Assets.h"

namespace Zorvan {

/// A sound or a piece of music, from an .ogg or .wav file.
class AudioClip final : public Asset {
    ZORVAN_CLASS(AudioClip, Asset)
public:
    /// Loads a sound file. Throws if it is missing or contains no sound.
    explicit AudioClip(std::string file);
    ~AudioClip() override;

    /// Returns the length in seconds.
    float GetLength() const { return length; }
    const std::string& GetFile() const { return file; }

private:
    std::string file;
    float length;
};

} // namespace Zorvan
