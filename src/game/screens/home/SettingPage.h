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

/// Sets a whole number with a slider, and shows it beside that.
class SettingHandleBar : public Runtime::Widget {
    ZORVAN_CLASS(SettingHandleBar, Runtime::Widget)
public:
    int _maxValue = 1;

    void Init();
    /// Does not raise the event.
    void SetValue(int value);
    void RefreshText(int value);
    Event<float>& GetOnValueChanged();

private:
    Ptr<Slider> _handleSlider;
    Ptr<AnyLabel> _textWidget;
};

/// Sets a level with a row of toggles of which one is on. The level is the toggle's place in the row.
class SettingToggleBar : public Runtime::Widget {
    ZORVAN_CLASS(SettingToggleBar, Runtime::Widget)
public:
    void Init();
    /// Does not raise the event. A level outside the row switches all toggles off.
    void SetValue(int value);
    void ToggleChanged(bool isOn);
    Runtime::IntegerEvent& GetOnValueChanged() { return _onValueChanged; }

private:
    Runtime::IntegerEvent _onValueChanged;
    std::vector<Ptr<Toggle>> toggleList;
};

/// Names the settings, each of which is stored as a level.
enum class SettingId { resolution, frameRate, globalVolume, musicVolume, soundVolume, leftMargin, rightMargin };

/// Shows one tab of the settings. It reads what is stored whenever it appears, and saves each change at once.
class SettingPanelBase : public Runtime::Widget {
    ZORVAN_CLASS(SettingPanelBase, Runtime::Widget)
public:
    virtual void Init() {}
    void OnEnable() override { Refresh(); }

protected:
    virtual int GetLevel(SettingId setting) const;
    /// Applies a level and saves the settings.
    virtual void StoreLevel(SettingId setting, int level);
    void Bind(SettingToggleBar& bar, SettingId setting);
    void Bind(SettingHandleBar& bar, SettingId setting);
};

/// Sets how sharp the picture is, and how often it is drawn.
class GraphicSettingPanel : public SettingPanelBase {
    ZORVAN_CLASS(GraphicSettingPanel, SettingPanelBase)
public:
    void Init() override;
    void Refresh() override;

private:
    Ptr<SettingToggleBar> _resolutionToggleBar, _frameRateToggleBar;
};

/// Sets the volume of everything, and within that the volumes of music and sounds.
class AudioSettingPanel : public SettingPanelBase {
    ZORVAN_CLASS(AudioSettingPanel, SettingPanelBase)
public:
    void Init() override;
    void Refresh() override;

private:
    Ptr<SettingHandleBar> _globalVolumeBar, _musicVolumeBar, _soundVolumeBar;
};

/// Sets how far the controls stand from the edges of the screen.
class SystemSettingPanel : public SettingPanelBase {
    ZORVAN_CLASS(SystemSettingPanel, SettingPanelBase)
public:
    void Init() override;
    void Refresh() override;

private:
    Ptr<SettingHandleBar> _leftMarginBar, _rightMarginBar;
};

/// Shows all settings. The title, the home and the pause menu have one each.
class SettingPage : public Runtime::Widget {
    ZORVAN_CLASS(SettingPage, Runtime::Widget)
public:
    /// The window that holds the page calls this once.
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
