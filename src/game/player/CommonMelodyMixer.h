#pragma once

#include "tree/audio/Melody.h"

namespace Zorvan {
class AudioMixer;
}

namespace Zorvan::Game {

/// Sets how loud music and sounds are, from the levels of the settings.
class CommonMelodyMixerLeaf : public MelodyMixerLeaf {
    ZORVAN_CLASS(CommonMelodyMixerLeaf, MelodyMixerLeaf)
public:
    /// That of the scene's player controller, if there is one.
    static CommonMelodyMixerLeaf* Get();

    void SetMusicLevel(int level) { SetLevel("musicVolume", level); }
    void SetSonicLevel(int level) { SetLevel("sonicVolume", level); }
    /// The share of the full volume; never quite 0, which has no value in decibels.
    static float GetVolumeLevel(int level);

    AudioMixer* GetSource() const { return sourceMixerAsset; }
    void SetSource(AudioMixer* value) { sourceMixerAsset = value; }

private:
    Ptr<AudioMixer> sourceMixerAsset;

    void SetLevel(std::string_view parameter, int level);
};

} // namespace Zorvan::Game
