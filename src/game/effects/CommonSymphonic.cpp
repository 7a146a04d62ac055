/*
 * Plays sounds through copies of template audio sources, made once in Construct. Skill and hit
 * sounds need a probe that names a place, and start there, possibly after a random delay. Clicks
 * play directly on their own source. Music has a single source: a change of piece runs as a fade
 * task that lowers the volume, stops the source and then starts the next clip. The field
 * fullVolume tells that task which volume to restore.
 */
#include "game/effects/CommonSymphonic.h"

#include "engine/core/Describe.h"
#include "engine/scene/Scenes.h"
#include "engine/scene/Time.h"
#include "game/player/CommonPlayerController.h"
#include "tree/audio/AudioLibrary.h"

namespace Zorvan::Game {

ZORVAN_DESCRIBE(FAudioGroupDefine) {
    ZORVAN_REQUIRED(skillAudioSource, hitAudioSource, musicAudioSource, canvasAudioSource);
}

void CommonSymphonicLeaf::Construct() {
    SymphonicLeaf::Construct();
    musicFadeOutFask.emplace(*GetObject());
    if (!audioGroupData) return;
    Node* own = &GetObject()->GetNode();
    const auto* controller = Cast<CommonPlayerControllerBranch>(GetObject());
    Node* view = controller && controller->GetViewTarget() ? controller->GetViewTarget() : own;
    auto copy = [](const AudioSource* original, Node* parent) {
        return original ? &Instantiate(*original, parent) : nullptr;
    };
    // These copies exist only if audioGroupData is set. The play methods therefore test a copy
    // before they read audioGroupData.
    skillAudioComponent = copy(audioGroupData->skillAudioSource, own);
    hitAudioComponent = copy(audioGroupData->hitAudioSource, own);
    musicAudioComponent = copy(audioGroupData->musicAudioSource, view);
    canvasAudioComponent = copy(audioGroupData->canvasAudioSource, view);
    if (musicAudioComponent) fullVolume = musicAudioComponent->volume;
}

void CommonSymphonicLeaf::PlaySkill(const FSoundEffectData* sound, FProbe* probe) {
    if (skillAudioComponent) PlaySound(sound, skillAudioComponent, audioGroupData->skillAudioSource, probe);
}

void CommonSymphonicLeaf::PlayHit(const FSoundEffectData* sound, FProbe* probe) {
    if (hitAudioComponent) PlaySound(sound, hitAudioComponent, audioGroupData->hitAudioSource, probe);
}

void CommonSymphonicLeaf::PlaySound(const FSoundEffectData* sound, AudioSource* source, AudioSource* original,
                                    FProbe* probe) {
    const Ref<FTransformProbeContext> place = Cast<FTransformProbeContext>(probe);
    AudioClip* clip = place && sound ? sound->RandSound() : nullptr;
    if (!clip) return;
    const Quat& upright = FTransform::GetIdentity().rotation;
    const float volume = sound->GetVolume();
    // A sound that begins in the middle of its clip needs a source of its own.
    if (sound->_startTime > 0.01f) {
        AudioLibrary::SpawnSoundAtLocation(*original, clip, place->GetWorldPosition(), upright, volume,
                                           sound->_startTime);
        return;
    }
    // The clip and the volume are chosen now, but the position is read when the sound starts. A
    // delayed sound thus begins where the place is by then.
    auto play = [source = Ptr(source), clip, place, volume, &upright] {
        AudioLibrary::PlaySoundAtLocation(*source, *clip, place->GetWorldPosition(), upright, volume);
    };
    ComponentExtension::Invoke(*GetObject(), play, sound->RandDelay());
}

void CommonSymphonicLeaf::PlayClick(const FSoundEffectData* sound) {
    if (AudioClip* clip = sound && canvasAudioComponent ? sound->RandSound() : nullptr)
        canvasAudioComponent->PlayOneShot(*clip, sound->GetVolume());
}

void CommonSymphonicLeaf::PlayClick(AudioClip* clip) {
    if (clip && canvasAudioComponent) canvasAudioComponent->PlayOneShot(*clip);
}

void CommonSymphonicLeaf::PlayMusic(const FSoundEffectData* sound, float fadeOutDuration, float nextDelay) {
    AudioSource* music = musicAudioComponent;
    if (!music) return;
    AudioClip* clip = sound ? sound->RandSound() : nullptr;
    // Uses the template's volume, because a fade changes the volume of the copy. A template at 0.8
    // and a sound at 0.5 give 0.4. This is set before the fade starts, so that the fade ends with
    // the volume of the new piece.
    if (clip) fullVolume = audioGroupData->musicAudioSource->volume * sound->GetVolume();
    const bool isPlaying = music->GetClip() && music->IsPlaying();
    // Fades if the music shall end or a different piece is playing. Otherwise the source is silent
    // or already plays this clip, and needs no fade.
    if (!clip || (isPlaying && music->GetClip() != clip)) return FadeOut(fadeOutDuration, clip, nextDelay);
    // A fade that is still running would go on to stop the piece that shall continue.
    musicFadeOutFask->Stop();
    music->volume = fullVolume;
    if (isPlaying) return;
    music->SetClip(clip);
    music->PlayDelayed(nextDelay);
}

void CommonSymphonicLeaf::FadeOut(float duration, AudioClip* nextClip, float nextDelay) {
    if (musicAudioComponent) musicFadeOutFask->Start(Fade(duration, nextClip, nextDelay));
}

Routine CommonSymphonicLeaf::Fade(float duration, Ptr<AudioClip> nextClip, float nextDelay) {
    const float volume = musicAudioComponent->volume;
    // Scales the volume found at the start: from 0.8 over 2 seconds, it is 0.4 after 1 second.
    // With a duration of 0 the loop is skipped, so nothing is divided by 0 and the music stops at
    // once.
    for (float elapsed = 0; elapsed < duration;) {
        elapsed += Time::GetUnscaledDelta();
        musicAudioComponent->volume = volume * (1 - std::min(elapsed / duration, 1.0f));
        co_await NextFrame();
    }
    musicAudioComponent->Stop();
    // The fade leaves the volume at 0, so the next piece would be silent without this. It comes
    // after Stop, so that the old piece is not heard again.
    musicAudioComponent->volume = fullVolume;
    if (!nextClip) co_return;
    musicAudioComponent->SetClip(nextClip);
    musicAudioComponent->PlayDelayed(nextDelay);
}

} // namespace Zorvan::Game
