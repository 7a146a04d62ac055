#pragma once

#include <string>

#include "engine/content/Assets.h"

namespace Zorvan {

/// A sound or a piece of music, from an .ogg or .wav file.
class AudioClip final : public Asset {
    ZORVAN_CLASS(AudioClip, Asset)
public:
    /// Throws an error that names the file when it holds no sound.
    explicit AudioClip(std::string file);
    ~AudioClip() override;

    /// In seconds.
    float GetLength() const { return length; }
    const std::string& GetFile() const { return file; }

private:
    std::string file;
    float length;
};

} // namespace Zorvan
