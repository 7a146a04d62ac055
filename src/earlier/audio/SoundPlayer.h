#pragma once

#include "earlier/audio/AudioPlayerBase.h"
#include "framework/basics/RandRange.h"

namespace Zorvan::Game::Earlier {

/// Plays a sound effect after a random delay.
class SoundPlayer : public AudioPlayerBase {
    ZORVAN_CLASS(SoundPlayer, AudioPlayerBase)
public:
    void RefreshVolume();

    using EffectPlayer::Play;
    void Play(Vec3 position, const Quat& rotation) override;
    /// Plays the audio source's clip after _delay plus "delay" seconds. Further requests are ignored for "guard"
    /// seconds.
    void Play(float delay, float guard);
    /// Plays another clip without stopping the current one. Further requests are ignored for "guard" seconds.
    void PlaySound(AudioClip* clip, float guard = 0);
    /// Plays the clip, unless the source is already playing something.
    void PlaySingleSound(AudioClip* clip);
    void Stop() override;
    /// Disabling the node stops the timer that resets playGuard. Resets playGuard here, since later sounds would be
    /// ignored otherwise.
    void OnDisable() override { playGuard = false; }

private:
    RandFloat _delay;           ///< Seconds before each sound.
    float _startTime = 0;       ///< Seconds to skip at the start of the clip. Only used by Play with a position.
    float _fadeOutDuration = 0; ///< Seconds that Stop takes to fade the sound out. 0 means that it stops at once.
    CoroutineTask playTask{*this}, guardTask{*this};
    bool playGuard = false; ///< True while requests to play a sound are ignored.

    void PlayGuarded(Callback<> play, float guard);
};

} // namespace Zorvan::Game::Earlier
