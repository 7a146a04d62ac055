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

UserSettingArchiveContent& GetUserSettings() { return *Ptr(GameOptionLeaf::Get())->GetUserSettingArchive(); }

/// Gives a level to one setting, which applies it, and saves the file.
template<class Group> auto StoreSetting(Group UserSettingArchiveContent::*group, void (Group::*set)(int)) {
    return [=](int level) {
        (GetUserSettings().*group.*set)(level);
        GameArchiveSystemLeaf::Get()->SaveLocal();
    };
}

void BindSetting(SettingToggleBar& bar, auto store) {
    bar.Init();
    bar.GetOnValueChanged().AddListener(store);
}

void BindSetting(SettingHandleBar& bar, auto store) {
    bar.Init();
    bar.GetOnValueChanged().AddListener([&bar, store](float value) {
        const auto level = static_cast<int>(std::floor(value));
        bar.RefreshText(level);
        store(level);
    });
}

} // namespace

void SettingHandleBar::Init() { _handleSlider->SetMaxValue(static_cast<float>(_maxValue)); }

void SettingHandleBar::SetValue(int value) {
    _handleSlider->SetValueSilently(static_cast<float>(value));
    RefreshText(value);
}

void SettingHandleBar::RefreshText(int value) { _textWidget->SetText(std::to_string(value)); }
Event<float>& SettingHandleBar::GetOnValueChanged() { return _handleSlider->onValueChanged; }

void SettingToggleBar::Init() {
    for (Toggle* toggle : GetNode().GetAllBelow<Toggle>()) {
        toggle->SetGroup(Get<ToggleGroup>());
        toggle->onValueChanged.AddListener(this, &SettingToggleBar::ToggleChanged);
        toggleList.push_back(toggle);
    }
}

void SettingToggleBar::SetValue(int value) {
    int level = 0;
    for (const auto& toggle : toggleList) toggle->SetOnSilently(level++ == value);
}

void SettingToggleBar::ToggleChanged(bool isOn) {
    if (!isOn) return;
    int level = 0;
    while (!toggleList.at(static_cast<std::size_t>(level))->IsOn()) ++level;
    _onValueChanged.Invoke(level);
    Widgets::PlayClick();
}

void GraphicSettingPanel::Init() {
    constexpr auto group = &UserSettingArchiveContent::graphicSetting;
    BindSetting(*_resolutionToggleBar, StoreSetting(group, &GraphicSettingDefine::SetResolutionValue));
    BindSetting(*_frameRateToggleBar, StoreSetting(group, &GraphicSettingDefine::SetFrameRateValue));
}

void GraphicSettingPanel::Refresh() {
    const GraphicSettingDefine& settings = GetUserSettings().graphicSetting;
    _resolutionToggleBar->SetValue(settings.GetResolutionValue());
    _frameRateToggleBar->SetValue(settings.GetFrameRateValue());
}

void AudioSettingPanel::Init() {
    constexpr auto group = &UserSettingArchiveContent::audioSetting;
    BindSetting(*_globalVolumeBar, StoreSetting(group, &AudioSettingDefine::SetGlobalVolumeValue));
    BindSetting(*_musicVolumeBar, StoreSetting(group, &AudioSettingDefine::SetMusicVolumeValue));
    BindSetting(*_soundVolumeBar, StoreSetting(group, &AudioSettingDefine::SetSonicVolumeValue));
}

void AudioSettingPanel::Refresh() {
    const AudioSettingDefine& settings = GetUserSettings().audioSetting;
    _globalVolumeBar->SetValue(settings.GetGlobalVolumeValue());
    _musicVolumeBar->SetValue(settings.GetMusicVolumeValue());
    _soundVolumeBar->SetValue(settings.GetSonicVolumeValue());
}

void SystemSettingPanel::Init() {
    constexpr auto group = &UserSettingArchiveContent::uiLayoutSetting;
    BindSetting(*_leftMarginBar, StoreSetting(group, &UILayoutSettingDefine::SetLeftMarginValue));
    BindSetting(*_rightMarginBar, StoreSetting(group, &UILayoutSettingDefine::SetRightMarginValue));
}

void SystemSettingPanel::Refresh() {
    const UILayoutSettingDefine& settings = GetUserSettings().uiLayoutSetting;
    _leftMarginBar->SetValue(settings.GetLeftMarginValue());
    _rightMarginBar->SetValue(settings.GetRightMarginValue());
}

void SettingPage::Init() {
    _tabView->Init();
    _graphicSettingPanel->Init();
    _audioSettingPanel->Init();
    _systemSettingPanel->Init();
    _tabView->onTabChanged.AddListener(this, &SettingPage::OnTabChanged);
}

void SettingPage::OnStart() { _tabView->ActiveWithoutEvent(0); }
void SettingPage::OnTabChanged() { Widgets::PlayClick(); }

} // namespace Zorvan::Game
