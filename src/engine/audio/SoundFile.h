#pragma once

#include <cstdint>
#include <string>
#include <vector>

struct sf_private_tag;

namespace Zorvan {

/// Reads a sound file from any place on, piece by piece.
class SoundFile {
public:
    /// Opens a file. Throws an error that names it if it holds no sound.
    explicit SoundFile(const std::string& file);
    ~SoundFile();
    SoundFile(const SoundFile&) = delete;

    /// Returns the length in seconds.
    double GetLength() const { return length; }
    /// Returns the samples a second for each channel.
    int GetRate() const { return rate; }
    /// Returns 1 or 2.
    int GetChannels() const { return channels; }

    void Seek(double seconds);
    /// Returns the next samples of so many seconds, those of both channels side by side. They are fewer at the end of
    /// the file.
    std::vector<std::int16_t> Read(double seconds);

    /// Returns the length of a file in seconds, where possible without the cost of setting up its decoder.
    static double ReadLength(const std::string& file);

private:
    sf_private_tag* handle;
    double length = 0;
    int rate = 0, channels = 0;
};

} // namespace Zorvan
