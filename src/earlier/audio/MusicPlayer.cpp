/*
 * Switches the background music, with a fade if something is playing and directly otherwise.
 * OnCreate must find the source before OnStart applies the music and global levels, and both do
 * nothing under the root framework. ChangeMusic either hands the next clip to the base class's
 * fade or sets and starts it here. On both ways the volume is computed again through GetClipVolume
 * once the new clip is set.
 */
#include "earlier/audio/MusicPlayer.h"

#include <algorithm>

#include "earlier/shell/Game_Deprecate.h"
#include "earlier/shell/ZorvanGameModeBase.h"
#include "engine/audio/AudioClip.h"
#include "engine/audio/AudioSource.h"
#include "engine/core/CheckedField.h"
#include "engine/core/Describe.h"
#include "framework/movement/CameraMovement.h"
#include "game/shell/GameConfig.h"

namespace Zorvan::Game::Earlier {

void MusicPiece::Describe(RecordBuilder<MusicPiece>& record) {
    record.Field("clip", &MusicPiece::clip).Field("volume", &MusicPiece::volume);
    SetLimits(record, "volume", 0, 1);
}
ZORVAN_FIELDS(MusicPlayer, fadeDuration, pieces);

MusicPlayer* MusicPlayer::GetInstance() {
    const GameMode* mode = ZorvanGameModeBase::GetInstance();
    const CameraMovement* camera = mode ? mode->GetMainCamera() : nullptr;
    return camera ? camera->GetNode().GetBelow<MusicPlayer>() : nullptr;
}

void MusicPlayer::OnCreate() {
    if (GameConfigAsset::IsRootFramework()) return;
    AudioPlayerBase::OnCreate();
    initMusicClip = GetMusic();
}

void MusicPlayer::OnStart() {
    if (GameConfigAsset::IsRootFramework()) return;
    const AudioSetting& levels = Game_Deprecate::GetUserSetting().audioSetting;
    SetVolume(levels.GetMusicVolume(), levels.GetGlobalVolume());
}

AudioClip* MusicPlayer::GetMusic() const { return _audio ? _audio->GetClip() : nullptr; }

void MusicPlayer::SetMusic(AudioClip* value) {
    if (value != GetMusic()) ChangeMusic(value, fadeDuration, 0);
}

void MusicPlayer::SetInitMusic(AudioClip* value) {
    if (initMusicClip == value) return;
    initMusicClip = value;
    SetMusic(value);
}

void MusicPlayer::ChangeMusic(AudioClip* music, float fadeOutDuration, float nextDelay) {
    if (!_audio) return;
    // The fade sets the new clip only at its end, so until then GetMusic still returns the old
    // one.
    if (GetMusic() && _audio->IsPlaying()) return FadeOut(fadeOutDuration, music, nextDelay);
    _audio->SetClip(music);
    ApplyVolume();
    Play(nextDelay);
}

float MusicPlayer::GetClipVolume() const {
    // If a clip is listed twice, the first piece counts.
    const auto piece = std::ranges::find(pieces, GetMusic(), [](const MusicPiece& each) { return each.clip.Get(); });
    return piece == pieces.end() ? 1 : piece->volume;
}

void MusicPlayer::Play(float delay) {
    // After ChangeMusic with null there is no clip, so nothing starts.
    if (GetMusic()) _audio->PlayDelayed(delay);
}

} // namespace Zorvan::Game::Earlier
