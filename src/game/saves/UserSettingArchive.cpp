/*
 * Holds the settings of the device and passes them on to the systems that use them: graphics to
 * GraphicOptionLeaf, volumes to the mixer and the listener, margins to the HUD. A setter stores
 * the value and then calls the matching Refresh function, which reads the field. The setters store
 * values as given, and BringIntoRange applies the limits.
 */
#include "game/saves/UserSettingArchive.h"

#include <algorithm>

#include "engine/audio/AudioListener.h"
#include "engine/core/Describe.h"
#include "game/player/CommonMelodyMixer.h"
#include "game/screens/GameHUD.h"
#include "game/shell/CommonDirectorScriptLibrary.h"
#include "game/shell/GameOption.h"

namespace Zorvan::Game {

ZORVAN_RECORD(GraphicSettingDefine, qualityLevel, resolution, frameRate);
ZORVAN_RECORD(AudioSettingDefine, globalVolume, musicVolume, sonicVolume);
ZORVAN_RECORD(UILayoutSettingDefine, leftMargin, rightMargin);
ZORVAN_FIELDS(UserSettingArchiveContent, graphicSetting, audioSetting, uiLayoutSetting);

// The field must be set first, because RefreshResolution sends what is stored there.
void GraphicSettingDefine::SetResolutionValue(int value) {
    resolution = value;
    RefreshResolution();
}

void GraphicSettingDefine::SetFrameRateValue(int value) {
    frameRate = value;
    RefreshFrameRate();
}

void GraphicSettingDefine::Refresh() const {
    RefreshResolution();
    RefreshFrameRate();
}

void GraphicSettingDefine::RefreshResolution() const { GraphicOptionLeaf::Get()->SetResolutionLevel(resolution); }

void GraphicSettingDefine::RefreshFrameRate() const { GraphicOptionLeaf::Get()->SetFrameRateLevel(frameRate); }

// std::exchange stores the new value and returns the old one, so the listener is only updated on a
// change: 7 to 5 refreshes, 7 to 7 does nothing.
void AudioSettingDefine::SetGlobalVolumeValue(int value) {
    if (std::exchange(globalVolume, value) != value) RefreshMusicListener();
}

void AudioSettingDefine::SetMusicVolumeValue(int value) {
    if (std::exchange(musicVolume, value) != value) RefreshMusicMixer();
}

void AudioSettingDefine::SetSonicVolumeValue(int value) {
    if (std::exchange(sonicVolume, value) != value) RefreshMusicMixer();
}

void AudioSettingDefine::Refresh() const {
    RefreshMusicMixer();
    RefreshMusicListener();
}

// Sends both levels, even if only one has changed. Without a mixer the levels just stay in the
// fields, and a later refresh must deliver them.
void AudioSettingDefine::RefreshMusicMixer() const {
    CommonMelodyMixerLeaf* mixer = CommonMelodyMixerLeaf::Get();
    if (!mixer) return;
    mixer->SetMusicLevel(musicVolume);
    mixer->SetSonicLevel(sonicVolume);
}

// The global volume goes to the listener and not to the mixer, so it needs no mixer object.
// GetVolumeLevel converts the level to the listener's scale.
void AudioSettingDefine::RefreshMusicListener() const {
    AudioListener::SetVolume(CommonMelodyMixerLeaf::GetVolumeLevel(globalVolume));
}

// With maxVolumeSize 10, a level of 12 becomes 10 and -1 becomes 0.
void AudioSettingDefine::BringIntoRange() {
    for (int* level : {&globalVolume, &musicVolume, &sonicVolume}) *level = std::clamp(*level, 0, maxVolumeSize);
}

void UILayoutSettingDefine::SetLeftMarginValue(int value) {
    leftMargin = value;
    RefreshLeftMargin();
}

void UILayoutSettingDefine::SetRightMarginValue(int value) {
    rightMargin = value;
    RefreshRightMargin();
}

void UILayoutSettingDefine::Refresh() const {
    RefreshLeftMargin();
    RefreshRightMargin();
}

// Without a HUD the margin is only stored, so Refresh must be called once a HUD exists.
void UILayoutSettingDefine::RefreshLeftMargin() const {
    if (GameHUDLeaf* hud = CommonDirectorScriptLibrary::GetGameHUD()) hud->SetLeftMargin(leftMargin);
}

void UILayoutSettingDefine::RefreshRightMargin() const {
    if (GameHUDLeaf* hud = CommonDirectorScriptLibrary::GetGameHUD()) hud->SetRightMargin(rightMargin);
}

void UILayoutSettingDefine::BringIntoRange() {
    for (int* level : {&leftMargin, &rightMargin}) *level = std::clamp(*level, 0, maxMarginLevel);
}

// The graphics levels have no limits here and reach GraphicOptionLeaf as they are stored.
void UserSettingArchiveContent::BringIntoRange() {
    audioSetting.BringIntoRange();
    uiLayoutSetting.BringIntoRange();
}

// Needed when the fields have changed without their setters, as after loading, because nothing has
// been passed on then.
void UserSettingArchiveContent::Refresh() const {
    graphicSetting.Refresh();
    audioSetting.Refresh();
    uiLayoutSetting.Refresh();
}

} // namespace Zorvan::Game
