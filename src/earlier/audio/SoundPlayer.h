#pragma once

#include "earlier/audio/AudioPlayerBase.h"
#include "framework/basics/RandRange.h"

namespace Zorvan::Game::Earlier {

/// Plays a sound effect, after a delay that is picked at random.
class SoundPlayer : public AudioPlayerBase {
    ZORVAN_CLASS(SoundPlayer, AudioPlayerBase)
public:
    void RefreshVolume();

    using EffectPlayer::Play;
    void Play(Vec3 position, const Quat& rotation) override;
    /// Plays the source's clip after a further delay, and ignores requests for the seconds of the guard.
    void Play(float delay, float guard);
    /// Plays another clip beside whatever sounds, and ignores requests for the seconds of the guard.
    void PlaySound(AudioClip* clip, float guard = 0);
    /// Plays the clip at once, unless something sounds already.
    void PlaySingleSound(AudioClip* clip);
    void Stop() override;
    /// The timer of the guard ends with the node, and must not leave the player deaf.
    void OnDisable() override { playGuard = false; }

private:
    RandFloat _delay;           ///< Seconds.
    float _startTime = 0;       ///< Seconds of the clip that a play at a position leaves out.
    float _fadeOutDuration = 0; ///< Seconds that Stop takes; 0 is at once.
    CoroutineTask playTask{*this}, guardTask{*this};
    bool playGuard = false;

    void PlayGuarded(Callback<> play, float guard);
};

} // namespace Zorvan::Game::Earlier
