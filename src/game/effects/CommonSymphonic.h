#pragma once

#include <optional>

#include "engine/audio/AudioSource.h"
#include "framework/timers/CoroutineTask.h"
#include "game/effects/SoundEffect.h"
#include "tree/emitter/Symphonic.h"

namespace Zorvan::Game {

/// The templates of the four sources through which a scene sounds.
class FAudioGroupDefine : public PlainObject {
    ZORVAN_CLASS(FAudioGroupDefine, PlainObject)
public:
    AudioSource* GetSkillAudioSource() const { return skillAudioSource; }
    AudioSource* GetHitAudioSource() const { return hitAudioSource; }
    AudioSource* GetMusicAudioSource() const { return musicAudioSource; }
    AudioSource* GetCanvasAudioSource() const { return canvasAudioSource; }

private:
    Ptr<AudioSource> skillAudioSource, hitAudioSource, musicAudioSource, canvasAudioSource;
};

/// The one place through which the game sounds: skills and hits where they happen, clicks, and the music. Each player
/// controller has one.
class CommonSymphonicLeaf : public SymphonicLeaf {
    ZORVAN_CLASS(CommonSymphonicLeaf, SymphonicLeaf)
public:
    void Construct() override;

    /// Silent unless the probe carries a place.
    void PlaySkill(const FSoundEffectData* sound, FProbe* probe);
    void PlayHit(const FSoundEffectData* sound, FProbe* probe);
    /// Other music fades out first, and none leaves silence; the music that plays already goes on. Each piece plays at
    /// the volume of its record. Both times are real seconds.
    void PlayMusic(const FSoundEffectData* sound, float fadeOutDuration, float nextDelay);
    void FadeOut(float duration, AudioClip* nextClip = nullptr, float nextDelay = 0);
    void PlayClick(const FSoundEffectData* sound);
    void PlayClick(AudioClip* clip);

    /// To be set before it is constructed.
    FAudioGroupDefine* audioGroupData = nullptr;
    AudioSource* GetMusicAudio() const { return musicAudioComponent; }

private:
    Ptr<AudioSource> skillAudioComponent, hitAudioComponent, canvasAudioComponent, musicAudioComponent;
    std::optional<CoroutineTask> musicFadeOutFask;
    /// The volume of the music that was asked for last, which a fade leaves behind.
    float fullVolume = 1;

    void PlaySound(const FSoundEffectData* sound, AudioSource* source, AudioSource* original, FProbe* probe);
    Routine Fade(float duration, Ptr<AudioClip> nextClip, float nextDelay);
};

} // namespace Zorvan::Game
