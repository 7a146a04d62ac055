/*
 * Plays sounds at the volume that the settings hold when the sound starts. Play with a position
 * goes straight to the source, while the guarded requests pass through PlayGuarded, which drops or
 * delays them. Whatever starts a clip there first stops a running fade, whose end would silence
 * it.
 */
#include "earlier/audio/SoundPlayer.h"

#include "earlier/shell/Game_Deprecate.h"
#include "engine/audio/AudioClip.h"
#include "engine/audio/AudioSource.h"
#include "engine/core/Describe.h"

namespace Zorvan::Game::Earlier {

ZORVAN_FIELDS(SoundPlayer, _delay, _startTime, _fadeOutDuration);

void SoundPlayer::RefreshVolume() {
    const AudioSetting& levels = Game_Deprecate::GetUserSetting().audioSetting;
    SetVolume(levels.GetSoundVolume(), levels.GetGlobalVolume());
}

void SoundPlayer::Play(Vec3 position, const Quat& rotation) {
    if (!_audio) return;
    StopFade();
    RefreshVolume();
    _audio->SetTime(_startTime);
    _audio->PlayDelayed(_delay.Get());
}

void SoundPlayer::Play(float delay, float guard) {
    const auto play = [this, delay] {
        StopFade();
        _audio->PlayDelayed(delay);
    };
    PlayGuarded(play, guard);
}

void SoundPlayer::PlaySound(AudioClip* clip, float guard) {
    const auto play = [this, played = Ptr(clip)] {
        if (!played) return;
        if (IsFading()) _audio->Stop(); // a clip that fades out would continue at full volume
        StopFade();
        _audio->PlayOneShot(*played);
    };
    if (clip) PlayGuarded(play, guard);
}

void SoundPlayer::PlayGuarded(Callback<> play, float guard) {
    // A dropped request is not kept for later.
    if (!_audio || playGuard || !GetNode().IsActiveInHierarchy()) return;
    const auto playAtVolume = [this, play] {
        RefreshVolume();
        play();
    };
    // The volume is read inside the delayed call, so a setting changed during the delay still
    // counts.
    playTask.Invoke(playAtVolume, _delay.Get());
    if (guard <= 0.01f) return;
    // The guard time starts with the request, not with the delayed sound.
    playGuard = true;
    guardTask.Invoke([this] { playGuard = false; }, guard);
}

void SoundPlayer::PlaySingleSound(AudioClip* clip) {
    if (!clip || !_audio || _audio->IsPlaying()) return;
    RefreshVolume();
    _audio->PlayOneShot(*clip);
}

void SoundPlayer::Stop() {
    AudioPlayerBase::Stop();
    // FadeOut without a next clip keeps the current clip and restores its volume, so it can be
    // played again.
    if (_fadeOutDuration > 0.01f)
        FadeOut(_fadeOutDuration);
    else if (_audio)
        _audio->Stop();
}

} // namespace Zorvan::Game::Earlier
