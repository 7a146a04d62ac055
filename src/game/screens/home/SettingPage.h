#pragma once

#include <vector>

#include "framework/basics/TypeEvent.h"
#include "framework/widgets/Widget.h"

namespace Zorvan {
class AnyLabel;
class Slider;
class Toggle;
} // namespace Zorvan

namespace Zorvan::Runtime {
class TabView;
} // namespace Zorvan::Runtime

namespace Zorvan::Game {

/// A slider for an integer setting. Also shows the number.
class SettingHandleBar : public Runtime::Widget {
    ZORVAN_CLASS(SettingHandleBar, Runtime::Widget)
public:
    int _maxValue = 1;

    void Init();
    /// Sets the value without raising the event.
    void SetValue(int value);
    void RefreshText(int value);
    Event<float>& GetOnValueChanged();

private:
    Ptr<Slider> _handleSlider;
    Ptr<AnyLabel> _textWidget;
};

/// A row of toggles for a setting. One of them is on, and its index is the level of the setting.
class SettingToggleBar : public Runtime::Widget {
    ZORVAN_CLASS(SettingToggleBar, Runtime::Widget)
public:
    void Init();
    /// Sets the level without raising the event. If the level is invalid, all toggles are switched off.
    void SetValue(int value);
    void ToggleChanged(bool isOn);
    Runtime::IntegerEvent& GetOnValueChanged() { return _onValueChanged; }

private:
    Runtime::IntegerEvent _onValueChanged;
    std::vector<Ptr<Toggle>> toggleList;
};

/// The settings. Each of them is stored as a level, which is an integer.
enum class SettingId { resolution, frameRate, globalVolume, musicVolume, soundVolume, leftMargin, rightMargin };

/// Base class for the tabs of the settings. A tab reads the stored settings each time it becomes visible, and saves
/// each change at once.
class SettingPanelBase : public Runtime::Widget {
    ZORVAN_CLASS(SettingPanelBase, Runtime::Widget)
public:
    virtual void Init() {}
    void OnEnable() override { Refresh(); }

protected:
    virtual int GetLevel(SettingId setting) const;
    /// Applies the new level of a setting, such as a volume, and saves the settings.
    virtual void StoreLevel(SettingId setting, int level);
    void Bind(SettingToggleBar& bar, SettingId setting);
    void Bind(SettingHandleBar& bar, SettingId setting);
};

/// The tab for the resolution and the frame rate.
class GraphicSettingPanel : public SettingPanelBase {
    ZORVAN_CLASS(GraphicSettingPanel, SettingPanelBase)
public:
    void Init() override;
    void Refresh() override;

private:
    Ptr<SettingToggleBar> _resolutionToggleBar, _frameRateToggleBar;
};

/// The tab for the overall volume and the volumes of music and sounds.
class AudioSettingPanel : public SettingPanelBase {
    ZORVAN_CLASS(AudioSettingPanel, SettingPanelBase)
public:
    void Init() override;
    void Refresh() override;

private:
    Ptr<SettingHandleBar> _globalVolumeBar, _musicVolumeBar, _soundVolumeBar;
};

/// The tab for the distance of the controls from the edges of the screen.
class SystemSettingPanel : public SettingPanelBase {
    ZORVAN_CLASS(SystemSettingPanel, SettingPanelBase)
public:
    void Init() override;
    void Refresh() override;

private:
    Ptr<SettingHandleBar> _leftMarginBar, _rightMarginBar;
};

/// Shows all settings. It is used on the title screen, at home and in the pause menu.
class SettingPage : public Runtime::Widget {
    ZORVAN_CLASS(SettingPage, Runtime::Widget)
public:
    /// Must be called once by the window that contains the page.
    void Init();
    void OnStart() override;
    void OnTabChanged();

private:
    Ptr<Runtime::TabView> _tabView;
    Ptr<GraphicSettingPanel> _graphicSettingPanel;
    Ptr<AudioSettingPanel> _audioSettingPanel;
    Ptr<SystemSettingPanel> _systemSettingPanel;
};

} // namespace Zorvan::Game
