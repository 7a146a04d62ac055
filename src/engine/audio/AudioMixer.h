#pragma once

#include <string_view>

#include "engine/content/Assets.h"

namespace Zorvan {

/// Sets how loud whole groups of sounds are, in decibels: 0 is full volume, -80 is silence. The parameters are
/// "musicVolume" and "sonicVolume". There is one mix for the whole game; content refers to it by an asset.
class AudioMixer final : public Asset {
    ZORVAN_CLASS(AudioMixer, Asset)
public:
    /// Sets the volume of a group. Returns false for an unknown parameter.
    bool SetFloat(std::string_view parameter, float decibels);
    float GetFloat(std::string_view parameter) const;
};

} // namespace Zorvan
