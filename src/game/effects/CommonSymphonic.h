#pragma once

#include <optional>

#include "engine/audio/AudioSource.h"
#include "framework/timers/CoroutineTask.h"
#include "game/effects/SoundEffect.h"
#include "tree/emitter/Symphonic.h"

namespace Zorvan::Game {

/// The templates of the sources that play the sounds of a scene: one each for skills, hits, music and the user
/// interface.
class FAudioGroupDefine : public PlainObject {
    ZORVAN_CLASS(FAudioGroupDefine, PlainObject)
public:
    Ptr<AudioSource> skillAudioSource, hitAudioSource, musicAudioSource, canvasAudioSource;
};

/// Plays all sounds of the game: the sounds of skills and hits at the places where they happen, the sounds of the user
/// interface, and the music. Each player controller has one object of this class.
class CommonSymphonicLeaf : public SymphonicLeaf {
    ZORVAN_CLASS(CommonSymphonicLeaf, SymphonicLeaf)
public:
    /// Must be set before Construct is called.
    FAudioGroupDefine* audioGroupData = nullptr;

    void Construct() override;

    /// Plays the sound of a skill at the place that the probe names. Plays nothing if the probe names none.
    void PlaySkill(const FSoundEffectData* sound, FProbe* probe);
    /// Plays the sound of a hit at the place that the probe names. Plays nothing if the probe names none.
    void PlayHit(const FSoundEffectData* sound, FProbe* probe);
    /// Changes the music. The current piece fades out before the new piece begins. If both are the same piece, it
    /// continues. Pass null to stop the music. Both times are in seconds of real time.
    void PlayMusic(const FSoundEffectData* sound, float fadeOutDuration, float nextDelay);
    /// Fades the music out, and then plays the next clip if there is one. Both times are seconds of real time.
    void FadeOut(float duration, AudioClip* nextClip = nullptr, float nextDelay = 0);
    void PlayClick(const FSoundEffectData* sound);
    void PlayClick(AudioClip* clip);

    AudioSource* GetMusicAudio() const { return musicAudioComponent; }

private:
    Ptr<AudioSource> skillAudioComponent, hitAudioComponent, canvasAudioComponent, musicAudioComponent;
    std::optional<CoroutineTask> musicFadeOutFask;
    /// The volume of the current music when it is not fading.
    float fullVolume = 1;

    void PlaySound(const FSoundEffectData* sound, AudioSource* source, AudioSource* original, FProbe* probe);
    Routine Fade(float duration, Ptr<AudioClip> nextClip, float nextDelay);
};

} // namespace Zorvan::Game
