#pragma once

#include <cstdint>
#include <string>
#include <vector>

struct sf_private_tag;

namespace Zorvan {

/// Reads a sound file from any place on, piece by piece.
class SoundFile {
public:
    /// Throws an error that names the file.
    explicit SoundFile(const std::string& file);
    ~SoundFile();
    SoundFile(const SoundFile&) = delete;

    /// In seconds.
    double GetLength() const { return length; }
    /// Samples a second for each channel, and 1 or 2 channels.
    int GetRate() const { return rate; }
    int GetChannels() const { return channels; }

    void Seek(double seconds);
    /// The next samples of so many seconds, those of both channels side by side; fewer at the end of the file.
    std::vector<std::int16_t> Read(double seconds);

    /// The length of a file in seconds, where possible without the cost of setting up its decoder.
    static double ReadLength(const std::string& file);

private:
    sf_private_tag* handle;
    double length = 0;
    int rate = 0, channels = 0;
};

} // namespace Zorvan
