#pragma once

#include "earlier/effects/EffectPlayer.h"
#include "framework/timers/CoroutineTask.h"

namespace Zorvan {
class AudioClip;
class AudioSource;
} // namespace Zorvan

namespace Zorvan::Game::Earlier {

/// Drives one audio source at the volume that the player's settings give, and can fade it out.
class AudioPlayerBase : public EffectPlayer {
    ZORVAN_CLASS(AudioPlayerBase, EffectPlayer)
public:
    void OnCreate() override;

    /// Both levels run from 0 to 10.
    void SetVolume(int value, int globalValue);
    /// Returns a level's share of the full volume. It is never quite 0, which has no value in decibels.
    static float GetVolumeLevel(int value);
    /// Fades out in seconds of real time. The next clip, if any, begins after the delay, at the full volume.
    void FadeOut(float duration, AudioClip* nextMusic = nullptr, float nextDelay = 0);

protected:
    Ptr<AudioSource> _audio; ///< Null stands for the source on its node, if any.

    /// Breaks off a fade, whose end would also end a clip that has begun meanwhile.
    void StopFade() { fadeOutFask.Stop(); }
    bool IsFading() const { return fadeOutFask.IsRunning(); }
    void ApplyVolume();
    /// Returns the share of the volume that the source's clip gets.
    virtual float GetClipVolume() const { return 1; }

private:
    /// The levels of the settings are multiplied by this scale, and by the volume that content gave the source.
    float _volumeScale = 1, initVolume = 1;
    int currentLocalVolumeValue = 10, currentGlobalVolumeValue = 10;
    CoroutineTask fadeOutFask{*this};

    float GetFullVolume() const;
    Routine Fade(float duration, Ptr<AudioClip> nextMusic, float nextDelay);
};

} // namespace Zorvan::Game::Earlier
