#pragma once

#include <string_view>

#include "engine/content/Assets.h"

namespace Zorvan {

/// Sets the volume of groups of sounds in decibels, from -80 (silent) to 0 (full volume). The parameters are
/// "musicVolume" and "sonicVolume". All mixers set the same two volumes. The class is an asset so that content can
/// refer to a mixer.
class AudioMixer final : public Asset {
    ZORVAN_CLASS(AudioMixer, Asset)
public:
    /// Sets the volume of a group of sounds. `parameter` names the group: "musicVolume" or "sonicVolume". Returns false
    /// for any other name.
    bool SetFloat(std::string_view parameter, float decibels);
    float GetFloat(std::string_view parameter) const;
};

} // namespace Zorvan
