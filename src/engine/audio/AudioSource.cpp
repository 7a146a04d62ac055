/*
 * Translates calls on a component into sounds handed to Audio, which does the playing and is asked
 * for the state again. The source's own clip can be restarted, moved in time and stopped by
 * itself, while other sounds are only added. Between plays, the source remembers the position at
 * which its clip is to begin, and PlayDelayed uses it up.
 */
#include "engine/audio/AudioSource.h"

#include "engine/audio/Audio.h"
#include "engine/audio/AudioClip.h"
#include "engine/audio/AudioListener.h"
#include "engine/core/CheckedField.h"
#include "engine/scene/ScreenRoot.h"
#include "engine/scene/Time.h"

namespace Zorvan {

ZORVAN_DESCRIBE(AudioSource) {
    ZORVAN_OPTIONAL(clip, volume, pitch);
    SetLimits(type, "volume", 0, 1);
    type.Field("loop", &AudioSource::isLooping);
    ZORVAN_OPTIONAL(playsOnEnable, group);
    ZORVAN_METHODS(Play, PlayAlone, Stop);
}

void AudioSource::OnEnable() {
    if (playsOnEnable) Play();
}

AudioClip* AudioSource::GetClip() const { return clip; }

void AudioSource::SetClip(AudioClip* value) {
    if (clip.Get() == value) return;
    Audio::Stop(*this, true);
    clip = value;
}

float AudioSource::GetTime() const {
    const Sound* sound = Audio::FindOwn(*this);
    return sound ? static_cast<float>(sound->GetTime()) : startTime;
}

// A playing clip is started again at the new position, and what remains of its delay is kept: with
// `since` at 10 and the present moment at 9.5, it begins in 0.5 seconds.
void AudioSource::SetTime(float value) {
    startTime = value;
    const Sound* sound = Audio::FindOwn(*this);
    if (!sound) return;
    PlayDelayed(static_cast<float>(std::max(0.0, sound->since - Time::GetRealNow())));
    startTime = value; // the next Play begins there, too
}

void AudioSource::PlayDelayed(float seconds) {
    Audio::Stop(*this, true);
    // Cleared even if nothing can play, so a position set earlier serves one call.
    const float from = std::exchange(startTime, 0.0f);
    if (!clip || !IsActiveAndEnabled()) return;
    Audio::Play({.clip = clip,
                 .source = this,
                 .isOwnClip = true,
                 .isPlaced = HasPlace(),
                 .time = from,
                 .since = Time::GetRealNow() + seconds});
}

// The sound names no source, so the Stop in OnDisable does not reach it. Volume, position and
// pitch are therefore fixed at the moment of the call.
void AudioSource::PlayAlone() {
    if (!clip || !IsActiveAndEnabled()) return;
    Audio::Play({.clip = clip,
                 .volume = volume,
                 .position = GetNode().GetPosition(),
                 .isPlaced = HasPlace(),
                 .since = Time::GetRealNow(),
                 .pitch = pitch});
}

void AudioSource::Stop() {
    startTime = 0;
    Audio::Stop(*this, false);
}

bool AudioSource::IsPlaying() const { return Audio::IsPlaying(*this); }

void AudioSource::PlayOneShot(AudioClip& other, float volumeScale) {
    if (!IsActiveAndEnabled()) return;
    Audio::Play({.clip = &other,
                 .source = this,
                 .volume = volumeScale,
                 .position = GetNode().GetPosition(),
                 .isPlaced = HasPlace(),
                 .since = Time::GetRealNow()});
}

bool AudioSource::HasPlace() const { return !GetNode().GetAbove<ScreenRoot>() && !GetNode().GetAbove<AudioListener>(); }

void AudioSource::PlayAt(AudioClip& clip, Vec3 position, float volume) {
    Audio::Play({.clip = &clip, .volume = volume, .position = position, .since = Time::GetRealNow()});
}

} // namespace Zorvan
