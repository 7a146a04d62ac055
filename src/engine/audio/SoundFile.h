#pragma once

#include <cstdint>
#include <string>
#include <vector>

struct sf_private_tag;

namespace Zorvan {

/// Reads a sound file in pieces, from any position on.
class SoundFile {
public:
    /// Opens a file. Throws if it is not a sound with one or two channels.
    explicit SoundFile(const std::string& file);
    ~SoundFile();
    SoundFile(const SoundFile&) = delete;

    /// Returns the length in seconds.
    double GetLength() const { return length; }
    /// Returns the number of samples per second in each channel.
    int GetRate() const { return rate; }
    /// Returns the number of channels, 1 or 2.
    int GetChannels() const { return channels; }

    void Seek(double seconds);
    /// Reads the given number of seconds from the present position on, or less at the end of the file. Returns the
    /// samples. With two channels, left and right samples alternate.
    std::vector<std::int16_t> Read(double seconds);

    /// Returns the length of a file in seconds. Most files need not be decoded for this.
    static double ReadLength(const std::string& file);

private:
    sf_private_tag* handle;
    double length = 0;
    int rate = 0, channels = 0;
};

} // namespace Zorvan
