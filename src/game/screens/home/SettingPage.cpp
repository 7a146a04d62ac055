/*
 * Connects the controls of the settings page to the user setting archive, with each setting
 * handled as an integer level. Init runs down from the page to its panels, where Bind ties each
 * bar to one SettingId. A change by the player then travels from the bar's event to StoreLevel,
 * which writes to the archive and saves it. In the other direction, Refresh reads the levels with
 * GetLevel and puts them into the bars without raising events. The panels keep no copy of the
 * levels.
 */
#include "game/screens/home/SettingPage.h"

#include <cmath>

#include "engine/core/Describe.h"
#include "engine/ui/AnyLabel.h"
#include "engine/ui/Slider.h"
#include "engine/ui/Toggle.h"
#include "framework/widgets/TabView.h"
#include "game/saves/GameArchiveSystem.h"
#include "game/saves/UserSettingArchive.h"
#include "game/screens/Screens.h"
#include "game/shell/GameOption.h"

namespace Zorvan::Game {

ZORVAN_DESCRIBE(SettingHandleBar) {
    ZORVAN_REQUIRED(_handleSlider, _textWidget);
    ZORVAN_OPTIONAL(_maxValue);
}
ZORVAN_REGISTER(SettingToggleBar, SettingPanelBase);
ZORVAN_DESCRIBE(GraphicSettingPanel) { ZORVAN_REQUIRED(_resolutionToggleBar, _frameRateToggleBar); }
ZORVAN_DESCRIBE(AudioSettingPanel) { ZORVAN_REQUIRED(_globalVolumeBar, _musicVolumeBar, _soundVolumeBar); }
ZORVAN_DESCRIBE(SystemSettingPanel) { ZORVAN_REQUIRED(_leftMarginBar, _rightMarginBar); }
ZORVAN_DESCRIBE(SettingPage) {
    ZORVAN_REQUIRED(_tabView, _graphicSettingPanel, _audioSettingPanel, _systemSettingPanel);
}

namespace {

// Returns a reference, so the setters in StoreLevel change the archive itself and the next
// GetLevel sees the new level.
UserSettingArchiveContent& GetUserSettings() { return *Ptr(GameOptionLeaf::Get())->GetUserSettingArchive(); }

} // namespace

void SettingHandleBar::Init() { _handleSlider->SetMaxValue(static_cast<float>(_maxValue)); }

void SettingHandleBar::SetValue(int value) {
    // A silent change does not reach the listener from Bind, which would store and save the value
    // again. That listener also updates the text, so the text must be set separately here.
    _handleSlider->SetValueSilently(static_cast<float>(value));
    RefreshText(value);
}

void SettingHandleBar::RefreshText(int value) { _textWidget->SetText(std::to_string(value)); }
Event<float>& SettingHandleBar::GetOnValueChanged() { return _handleSlider->onValueChanged; }

// The order in which GetAllBelow returns the toggles defines their levels. Init must run once: a
// second call would append them again, and with A, B, A, B in the list, SetValue(0) would switch A
// on at index 0 and off at index 2.
void SettingToggleBar::Init() {
    for (Toggle* toggle : GetNode().GetAllBelow<Toggle>()) {
        toggle->SetGroup(Get<ToggleGroup>());
        toggle->onValueChanged.AddListener(this, &SettingToggleBar::ToggleChanged);
        toggleList.push_back(toggle);
    }
}

void SettingToggleBar::SetValue(int value) {
    int level = 0;
    // With three toggles, the value 1 gives off, on, off.
    for (const auto& toggle : toggleList) toggle->SetOnSilently(level++ == value);
}

void SettingToggleBar::ToggleChanged(bool isOn) {
    // A toggle that is switched off must not store a level.
    if (!isOn) return;
    // The first toggle that is on gives the level, so the previous one must already be off here.
    // If none is on, at() throws instead of reading past the end of the list.
    int level = 0;
    while (!toggleList.at(static_cast<std::size_t>(level))->IsOn()) ++level;
    _onValueChanged.Invoke(level);
    Widgets::PlayClick();
}

int SettingPanelBase::GetLevel(SettingId setting) const {
    const UserSettingArchiveContent& settings = GetUserSettings();
    // A new SettingId needs a case here and in StoreLevel. Without them, reading gives 0, and
    // storing saves the archive unchanged.
    switch (setting) {
    case SettingId::resolution: return settings.graphicSetting.GetResolutionValue();
    case SettingId::frameRate: return settings.graphicSetting.GetFrameRateValue();
    case SettingId::globalVolume: return settings.audioSetting.GetGlobalVolumeValue();
    case SettingId::musicVolume: return settings.audioSetting.GetMusicVolumeValue();
    case SettingId::soundVolume: return settings.audioSetting.GetSonicVolumeValue();
    case SettingId::leftMargin: return settings.uiLayoutSetting.GetLeftMarginValue();
    case SettingId::rightMargin: return settings.uiLayoutSetting.GetRightMarginValue();
    }
    return 0;
}

void SettingPanelBase::StoreLevel(SettingId setting, int level) {
    UserSettingArchiveContent& settings = GetUserSettings();
    switch (setting) {
    case SettingId::resolution: settings.graphicSetting.SetResolutionValue(level); break;
    case SettingId::frameRate: settings.graphicSetting.SetFrameRateValue(level); break;
    case SettingId::globalVolume: settings.audioSetting.SetGlobalVolumeValue(level); break;
    case SettingId::musicVolume: settings.audioSetting.SetMusicVolumeValue(level); break;
    case SettingId::soundVolume: settings.audioSetting.SetSonicVolumeValue(level); break;
    case SettingId::leftMargin: settings.uiLayoutSetting.SetLeftMarginValue(level); break;
    case SettingId::rightMargin: settings.uiLayoutSetting.SetRightMarginValue(level); break;
    }
    GameArchiveSystemLeaf::Get()->SaveLocal();
}

void SettingPanelBase::Bind(SettingToggleBar& bar, SettingId setting) {
    bar.Init();
    bar.GetOnValueChanged().AddListener([this, setting](int level) { StoreLevel(setting, level); });
}

// The listener captures the bar by reference, so the bar must live as long as the listener can be
// called.
void SettingPanelBase::Bind(SettingHandleBar& bar, SettingId setting) {
    bar.Init();
    bar.GetOnValueChanged().AddListener([this, &bar, setting](float value) {
        // The level is rounded down, so 7.9 is stored as 7. The text is made from this level, so
        // that it shows what is stored.
        const auto level = static_cast<int>(std::floor(value));
        bar.RefreshText(level);
        StoreLevel(setting, level);
    });
}

void GraphicSettingPanel::Init() {
    Bind(*_resolutionToggleBar, SettingId::resolution);
    Bind(*_frameRateToggleBar, SettingId::frameRate);
}

void GraphicSettingPanel::Refresh() {
    _resolutionToggleBar->SetValue(GetLevel(SettingId::resolution));
    _frameRateToggleBar->SetValue(GetLevel(SettingId::frameRate));
}

void AudioSettingPanel::Init() {
    Bind(*_globalVolumeBar, SettingId::globalVolume);
    Bind(*_musicVolumeBar, SettingId::musicVolume);
    Bind(*_soundVolumeBar, SettingId::soundVolume);
}

void AudioSettingPanel::Refresh() {
    _globalVolumeBar->SetValue(GetLevel(SettingId::globalVolume));
    _musicVolumeBar->SetValue(GetLevel(SettingId::musicVolume));
    _soundVolumeBar->SetValue(GetLevel(SettingId::soundVolume));
}

void SystemSettingPanel::Init() {
    Bind(*_leftMarginBar, SettingId::leftMargin);
    Bind(*_rightMarginBar, SettingId::rightMargin);
}

void SystemSettingPanel::Refresh() {
    _leftMarginBar->SetValue(GetLevel(SettingId::leftMargin));
    _rightMarginBar->SetValue(GetLevel(SettingId::rightMargin));
}

void SettingPage::Init() {
    _tabView->Init();
    _graphicSettingPanel->Init();
    _audioSettingPanel->Init();
    _systemSettingPanel->Init();
    _tabView->onTabChanged.AddListener(this, &SettingPage::OnTabChanged);
}

// The event would play a click that the player did not cause.
void SettingPage::OnStart() { _tabView->ActiveWithoutEvent(0); }
void SettingPage::OnTabChanged() { Widgets::PlayClick(); }

} // namespace Zorvan::Game
