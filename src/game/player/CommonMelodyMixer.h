#pragma once

#include "tree/audio/MelodyMixer.h"

namespace Zorvan {
class AudioMixer;
}

namespace Zorvan::Game {

/// Sets how loud music and sounds are, from the levels in the player's settings.
class CommonMelodyMixerLeaf : public MelodyMixerLeaf {
    ZORVAN_CLASS(CommonMelodyMixerLeaf, MelodyMixerLeaf)
public:
    Ptr<AudioMixer> sourceMixerAsset;

    /// Returns the mixer of the present scene, or null.
    static CommonMelodyMixerLeaf* Get();

    void SetMusicLevel(int level) { SetLevel("musicVolume", level); }
    void SetSonicLevel(int level) { SetLevel("sonicVolume", level); }
    /// Returns the volume for a level, as a fraction of the full one. It is never quite 0, which has no value in
    /// decibels.
    static float GetVolumeLevel(int level);

private:
    void SetLevel(std::string_view parameter, int level);
};

} // namespace Zorvan::Game
