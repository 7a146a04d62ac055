#pragma once

#include "earlier/effects/EffectPlayer.h"
#include "framework/timers/CoroutineTask.h"

namespace Zorvan {
class AudioClip;
class AudioSource;
} // namespace Zorvan

namespace Zorvan::Game::Earlier {

/// Controls an audio source so that it follows the player's volume settings. It can also fade the source out.
class AudioPlayerBase : public EffectPlayer {
    ZORVAN_CLASS(AudioPlayerBase, EffectPlayer)
public:
    void OnCreate() override;

    /// Sets the volume from two levels of the settings: the one for music or sounds, and the global one. Both run from
    /// 0 to 10.
    void SetVolume(int value, int globalValue);
    /// Converts a level from 0 to 10 into a share of the full volume. For level 0 the share is slightly above 0, since
    /// a share of exactly 0 cannot be converted into decibels.
    static float GetVolumeLevel(int value);
    /// Fades out over "duration" seconds of real time. Then nextMusic, if any, starts after nextDelay seconds, at full
    /// volume.
    void FadeOut(float duration, AudioClip* nextMusic = nullptr, float nextDelay = 0);

protected:
    Ptr<AudioSource> _audio; ///< The audio source to control. If null, OnCreate looks for one on this node.

    /// Cancels a running fade-out. Call this before another clip starts, since the end of the fade-out would stop the
    /// new clip.
    void StopFade() { fadeOutFask.Stop(); }
    bool IsFading() const { return fadeOutFask.IsRunning(); }
    void ApplyVolume();
    /// Returns a factor for the volume of the current clip.
    virtual float GetClipVolume() const { return 1; }

private:
    /// Two factors of the volume: one that content sets, and the original volume of the source.
    float _volumeScale = 1, initVolume = 1;
    int currentLocalVolumeValue = 10, currentGlobalVolumeValue = 10;
    CoroutineTask fadeOutFask{*this};

    float GetFullVolume() const;
    Routine Fade(float duration, Ptr<AudioClip> nextMusic, float nextDelay);
};

} // namespace Zorvan::Game::Earlier
