/*
 * Translates the two parameter names into groups and passes the volumes to Audio, so a mixer holds
 * no state.
 */
#include "engine/audio/AudioMixer.h"

#include "engine/audio/Audio.h"
#include "engine/core/Describe.h"

namespace Zorvan {

ZORVAN_REGISTER(AudioMixer);

bool AudioMixer::SetFloat(std::string_view parameter, float decibels) {
    const bool isMusic = parameter == "musicVolume";
    if (!isMusic && parameter != "sonicVolume") return false;
    Audio::SetVolume(isMusic ? AudioGroup::Music : AudioGroup::Sonic, decibels);
    return true;
}

// Any name but "musicVolume" yields the volume of the Sonic group.
float AudioMixer::GetFloat(std::string_view parameter) const {
    return Audio::GetVolume(parameter == "musicVolume" ? AudioGroup::Music : AudioGroup::Sonic);
}

} // namespace Zorvan
