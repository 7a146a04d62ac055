#include "engine/audio/SoundFile.h"

#include <algorithm>
#include <cmath>
#include <fstream>
#include <optional>
#include <stdexcept>
#include <string_view>

#include <sndfile.h>

namespace Zorvan {

namespace {

/// Reads a little-endian number.
std::uint64_t ReadLowFirst(std::string_view bytes) {
    std::uint64_t number = 0;
    for (std::size_t i = bytes.size(); i-- > 0;) number = number << 8 | static_cast<std::uint8_t>(bytes[i]);
    return number;
}

/// Returns the length of an Ogg Vorbis file in seconds, calculated from the rate in its first page and the number of
/// samples in its last page. Returns no value if the file has another format or is incomplete.
std::optional<double> ReadVorbisLength(const std::string& file) {
    constexpr std::streamoff PageHeadSize = 27, HeadSize = 44, TailSize = 8192;
    constexpr char EndsStream = 4;
    std::ifstream stream(file, std::ios::binary | std::ios::ate);
    const std::streamoff size = stream.tellg();
    const auto read = [&](std::streamoff from, std::streamoff count) {
        std::string bytes(static_cast<std::size_t>(count), '\0');
        stream.seekg(from).read(bytes.data(), count);
        return bytes;
    };
    if (size < HeadSize) return std::nullopt;
    const std::string head = read(0, HeadSize);
    if (!head.starts_with("OggS") || head.substr(28, 7) != "\1vorbis") return std::nullopt;
    const std::uint64_t channels = ReadLowFirst(head.substr(39, 1)), rate = ReadLowFirst(head.substr(40, 4));

    const std::string tail = read(size - std::min(size, TailSize), std::min(size, TailSize));
    const std::size_t page = tail.rfind("OggS", tail.size() - PageHeadSize);
    if (page == std::string::npos || !(tail[page + 5] & EndsStream)) return std::nullopt;
    const std::uint64_t samples = ReadLowFirst(tail.substr(page + 6, 8));
    if (channels > 2 || rate == 0 || samples == 0) return std::nullopt;
    return static_cast<double>(samples) / static_cast<double>(rate);
}

} // namespace

double SoundFile::ReadLength(const std::string& file) {
    const std::optional<double> seconds = ReadVorbisLength(file);
    return seconds ? *seconds : SoundFile(file).GetLength();
}

SoundFile::SoundFile(const std::string& file) {
    SF_INFO info{};
    handle = sf_open(file.c_str(), SFM_READ, &info);
    if (!handle) throw std::runtime_error(file + ": " + sf_strerror(nullptr));
    rate = info.samplerate;
    channels = info.channels;
    length = static_cast<double>(info.frames) / rate;
    if (channels <= 2 && info.frames > 0) return;
    sf_close(handle);
    throw std::runtime_error(file + ": expected a sound with one or two channels");
}

SoundFile::~SoundFile() { sf_close(handle); }

void SoundFile::Seek(double seconds) {
    sf_seek(handle, std::llround(std::clamp(seconds, 0.0, length) * rate), SEEK_SET);
}

std::vector<std::int16_t> SoundFile::Read(double seconds) {
    // Decoded samples may slightly exceed full volume. Only floats can hold such samples until they are limited below.
    std::vector<float> samples(static_cast<std::size_t>(std::llround(seconds * rate) * channels));
    const sf_count_t count = sf_readf_float(handle, samples.data(), static_cast<sf_count_t>(samples.size()) / channels);
    samples.resize(static_cast<std::size_t>(count * channels));
    std::vector<std::int16_t> rounded(samples.size());
    std::transform(samples.begin(), samples.end(), rounded.begin(), [](float sample) {
        return static_cast<std::int16_t>(std::lround(std::clamp(sample, -1.0f, 1.0f) * 32767));
    });
    return rounded;
}

} // namespace Zorvan
