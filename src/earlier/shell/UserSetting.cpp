/*
 * Holds the user's graphic, audio and layout settings and pushes them to the parts of the game
 * that use them. Setters store a value and apply it at once, but don't save it. Apply can run in
 * any scene, because it skips targets that don't exist. After loading, BringIntoRange limits the
 * audio and margin levels, and Apply is run for all three groups.
 */
#include "earlier/shell/UserSetting.h"

#include <algorithm>
#include <cmath>

#include "earlier/audio/MusicPlayer.h"
#include "earlier/dungeon/BattleGameMode.h"
#include "earlier/screens/battle/EarlierBattleWindow.h"
#include "earlier/screens/menus/EarlierHomeWindow.h"
#include "earlier/screens/menus/HomeCanvas.h"
#include "earlier/shell/Game_Deprecate.h"
#include "earlier/shell/HomeGameMode.h"
#include "engine/audio/Audio.h"
#include "engine/audio/AudioListener.h"
#include "engine/core/Describe.h"
#include "game/player/CommonMelodyMixer.h"
#include "game/shell/GameOption.h"

namespace Zorvan::Game::Earlier {

ZORVAN_RECORD(AudioSetting, _globalVolume, _musicVolume, _soundVolume);
ZORVAN_RECORD(UILayoutSetting, _leftMargin, _rightMargin);
ZORVAN_RECORD(UserSetting, graphicSetting, audioSetting, uiLayoutSetting);

void GraphicSetting::Describe(RecordBuilder<GraphicSetting>& record) {
    // The saved name differs from the member's name, so the fields are listed by hand here.
    record.Field("_qualityLevel", &GraphicSetting::qualityLevel);
    record.Field("_resolution", &GraphicSetting::_resolution);
    record.Field("_frameRate", &GraphicSetting::_frameRate);
}

void GraphicSetting::SetResolution(int value) {
    _resolution = value;
    Apply();
}

void GraphicSetting::SetFrameRate(int value) {
    _frameRate = value;
    Apply();
}

void GraphicSetting::Apply() const {
    GraphicOption* option = Game_Deprecate::GetGraphicOption();
    // There is no option object without a GameSystem. The values stay stored and take effect at a
    // later Apply.
    if (!option) return;
    option->SetResolutionLevel(_resolution);
    option->SetFrameRateLevel(_frameRate);
}

void AudioSetting::SetGlobalVolume(int value) {
    // The exchange stores the new value and returns the old one. If both are equal, nothing is
    // applied.
    if (std::exchange(_globalVolume, value) == value) return;
    Apply();
    // The global volume acts on the listener, while the music and sound volumes act on the mixer.
    // Each setter refreshes only the one it affects.
    RefreshMusicListener();
}

void AudioSetting::SetMusicVolume(int value) {
    if (std::exchange(_musicVolume, value) == value) return;
    Apply();
    RefreshMusicMixer();
}

void AudioSetting::SetSoundVolume(int value) {
    if (std::exchange(_soundVolume, value) == value) return;
    Apply();
    RefreshMusicMixer();
}

void AudioSetting::RefreshMusicMixer() const {
    CommonMelodyMixerLeaf* mixer = CommonMelodyMixerLeaf::Get();
    if (!mixer) return;
    mixer->SetMusicLevel(_musicVolume);
    mixer->SetSonicLevel(_soundVolume);
}

void AudioSetting::RefreshMusicListener() const {
    // The listener is changed only if the mixer exists.
    if (CommonMelodyMixerLeaf::Get()) AudioListener::SetVolume(AudioPlayerBase::GetVolumeLevel(_globalVolume));
}

void AudioSetting::Apply() const {
    if (MusicPlayer* music = MusicPlayer::GetInstance()) music->SetVolume(_musicVolume, _globalVolume);
    // Both levels are turned into factors and multiplied, so lowering either one makes sounds
    // quieter.
    const float share = AudioPlayerBase::GetVolumeLevel(_soundVolume) * AudioPlayerBase::GetVolumeLevel(_globalVolume);
    // Converts the factor to decibels: 1 gives 0, 0.5 gives about -6, and 0.1 gives -20.
    Audio::SetVolume(AudioGroup::Sonic, 20 * std::log10(share));
}

void AudioSetting::BringIntoRange() {
    // Loops over pointers, so that the clamped values are written back to the fields. A stored -3
    // becomes 0, and anything above maxVolumeSize becomes maxVolumeSize.
    for (int* level : {&_globalVolume, &_musicVolume, &_soundVolume}) *level = std::clamp(*level, 0, maxVolumeSize);
}

void UILayoutSetting::SetLeftMargin(int value) {
    _leftMargin = value;
    Apply();
}

void UILayoutSetting::SetRightMargin(int value) {
    _rightMargin = value;
    Apply();
}

void UILayoutSetting::Apply() const {
    // A generic lambda, because the home window and the battle window are passed as different
    // types. A window that is null is skipped.
    const auto setMargins = [this](const auto& window) {
        if (!window) return;
        window->SetLeftMargin(_leftMargin);
        window->SetRightMargin(_rightMargin);
    };
    // Reaches only the window of the present scene, so a scene that creates its window later must
    // call Apply again, as HomeGameMode::GameStart does.
    if (const HomeGameMode* home = HomeGameMode::GetMain()) setMargins(home->canvas->homeWindow);
    if (const BattleGameMode* battle = BattleGameMode::GetMain()) setMargins(battle->battleWindow);
}

// The setters store margins unchecked, so this limit matters for values that come from a file.
void UILayoutSetting::BringIntoRange() {
    for (int* level : {&_leftMargin, &_rightMargin})
        *level = std::clamp(*level, 0, UILayoutSettingDefine::maxMarginLevel);
}

} // namespace Zorvan::Game::Earlier
