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
    /// All three are seconds. The start time is the place in the clip where a play at a place begins.
    RandFloat _delay;
    float _startTime = 0, _fadeOutDuration = 0;
    CoroutineTask playTask{*this}, guardTask{*this};
    bool playGuard = false;

    void PlayGuarded(Callback<> play, float guard);
};

} // namespace Zorvan::Game::Earlier
