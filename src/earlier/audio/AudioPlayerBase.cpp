/*
 * Computes a source's volume as a product of factors and writes it on each change of level.
 * OnCreate finds the source and must run before SetVolume, which stores the levels and calls
 * ApplyVolume. A fade lowers the source's volume directly, then ApplyVolume restores it from the
 * stored factors.
 */
#include "earlier/audio/AudioPlayerBase.h"

#include "engine/audio/AudioClip.h"
#include "engine/audio/AudioSource.h"
#include "engine/core/CheckedField.h"
#include "engine/scene/Time.h"
#include "game/player/CommonMelodyMixer.h"

namespace Zorvan::Game::Earlier {

ZORVAN_DESCRIBE(AudioPlayerBase) {
    ZORVAN_OPTIONAL(_audio, _volumeScale);
    SetLimits(type, "_volumeScale", 0, 1);
}

void AudioPlayerBase::OnCreate() {
    if (!_audio) _audio = Get<AudioSource>();
    if (!_audio) return;
    // Must be read before the first ApplyVolume, which overwrites the source's volume with a
    // product that contains initVolume.
    initVolume = _audio->volume;
    // The volume setting also lowers the group Sonic, which would turn this source down twice.
    if (_audio->group == AudioGroup::Sonic) _audio->group = AudioGroup::Direct;
}

void AudioPlayerBase::SetVolume(int value, int globalValue) {
    currentLocalVolumeValue = value;
    currentGlobalVolumeValue = globalValue;
    ApplyVolume();
}

void AudioPlayerBase::ApplyVolume() {
    if (_audio) _audio->volume = GetFullVolume();
}

float AudioPlayerBase::GetVolumeLevel(int value) { return CommonMelodyMixerLeaf::GetVolumeLevel(value); }

float AudioPlayerBase::GetFullVolume() const {
    // Levels 5 and 8 give 40 / 100 = 0.4 of the volume that the other factors allow.
    return static_cast<float>(currentLocalVolumeValue * currentGlobalVolumeValue) / 100 * _volumeScale * initVolume *
           GetClipVolume();
}

void AudioPlayerBase::FadeOut(float duration, AudioClip* nextMusic, float nextDelay) {
    if (_audio) fadeOutFask.Start(Fade(duration, nextMusic, nextDelay));
}

Routine AudioPlayerBase::Fade(float duration, Ptr<AudioClip> nextMusic, float nextDelay) {
    const float startVolume = _audio->volume;
    // A duration of 0 skips the loop, so the division by duration is never reached.
    for (float time = 0; time < duration;) {
        time += Time::GetUnscaledDelta();
        _audio->volume = startVolume * (1 - Clamp01(time / duration));
        co_await NextFrame();
    }
    _audio->Stop();
    if (nextMusic) _audio->SetClip(nextMusic);
    // Runs after SetClip because GetClipVolume may depend on the current clip.
    ApplyVolume();
    if (nextMusic) _audio->PlayDelayed(nextDelay);
}

} // namespace Zorvan::Game::Earlier
