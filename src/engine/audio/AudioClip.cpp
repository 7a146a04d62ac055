/*
 * Makes .ogg and .wav files loadable as clips and tells Audio when a clip is created and
 * destroyed.
 */
#include "engine/audio/AudioClip.h"

#include "engine/audio/Audio.h"
#include "engine/audio/SoundFile.h"
#include "engine/core/Describe.h"

namespace Zorvan {

ZORVAN_REGISTER(AudioClip);

namespace {

const bool isLoaderAdded = [] {
    for (const char* ending : {".ogg", ".wav"})
        Assets::AddLoader(ending, [](const std::string& file) { return new AudioClip(file); });
    return true;
}();

} // namespace

// The length is read through the member, because the parameter has been moved from.
AudioClip::AudioClip(std::string file)
    : file(std::move(file)), length(static_cast<float>(SoundFile::ReadLength(this->file))) {
    Audio::Prepare(*this);
}

AudioClip::~AudioClip() { Audio::Forget(*this); }

} // namespace Zorvan
