#include "engine/audio/SoundFile.h"

#include <algorithm>
#include <cmath>
#include <stdexcept>

#include <sndfile.h>

namespace Zorvan {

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
    // Read as real numbers, since packed files may go a little over full volume.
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
