#pragma once

#include "tree/audio/MelodyMixer.h"

namespace Zorvan {
class AudioMixer;
}

namespace Zorvan::Game {

/// Sets the volumes of music and sounds from the levels in the player's settings.
class CommonMelodyMixerLeaf : public MelodyMixerLeaf {
    ZORVAN_CLASS(CommonMelodyMixerLeaf, MelodyMixerLeaf)
public:
    Ptr<AudioMixer> sourceMixerAsset;

    /// Returns the mixer of the present scene, or null.
    static CommonMelodyMixerLeaf* Get();

    void SetMusicLevel(int level) { SetLevel("musicVolume", level); }
    void SetSonicLevel(int level) { SetLevel("sonicVolume", level); }
    /// Converts a level to a volume from 0.0001 to 1. The volume is never 0, because 0 cannot be converted to decibels.
    static float GetVolumeLevel(int level);

private:
    void SetLevel(std::string_view parameter, int level);
};

} // namespace Zorvan::Game
