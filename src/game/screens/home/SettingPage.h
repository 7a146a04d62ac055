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

/// A slider over whole numbers, with its value beside it.
class SettingHandleBar : public Runtime::Widget {
    ZORVAN_CLASS(SettingHandleBar, Runtime::Widget)
public:
    void Init();
    /// Without the event.
    void SetValue(int value);
    void RefreshText(int value);
    Event<float>& GetOnValueChanged();

    int _maxValue = 1;

private:
    Ptr<Slider> _handleSlider;
    Ptr<AnyLabel> _textWidget;
};

/// A row of toggles of which one is on; its place in the row is the level of a setting.
class SettingToggleBar : public Runtime::Widget {
    ZORVAN_CLASS(SettingToggleBar, Runtime::Widget)
public:
    void Init();
    /// Without the event. A level outside the row switches all off.
    void SetValue(int value);
    void ToggleChanged(bool isOn);
    Runtime::IntegerEvent& GetOnValueChanged() { return _onValueChanged; }

private:
    Runtime::IntegerEvent _onValueChanged;
    std::vector<Ptr<Toggle>> toggleList;
};

/// The things that the player can set, each as a level.
enum class SettingId { resolution, frameRate, globalVolume, musicVolume, soundVolume, leftMargin, rightMargin };

/// A tab of the settings. It shows what is stored whenever it appears, and saves each change at once.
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

/// How sharp the picture is, and how often it is drawn.
class GraphicSettingPanel : public SettingPanelBase {
    ZORVAN_CLASS(GraphicSettingPanel, SettingPanelBase)
public:
    void Init() override;
    void Refresh() override;

private:
    Ptr<SettingToggleBar> _resolutionToggleBar, _frameRateToggleBar;
};

/// How loud all is, and the music and the sounds within that.
class AudioSettingPanel : public SettingPanelBase {
    ZORVAN_CLASS(AudioSettingPanel, SettingPanelBase)
public:
    void Init() override;
    void Refresh() override;

private:
    Ptr<SettingHandleBar> _globalVolumeBar, _musicVolumeBar, _soundVolumeBar;
};

/// How far the controls keep from the edges of the screen.
class SystemSettingPanel : public SettingPanelBase {
    ZORVAN_CLASS(SystemSettingPanel, SettingPanelBase)
public:
    void Init() override;
    void Refresh() override;

private:
    Ptr<SettingHandleBar> _leftMarginBar, _rightMarginBar;
};

/// The settings as the title, the home and the pause menu show them.
class SettingPage : public Runtime::Widget {
    ZORVAN_CLASS(SettingPage, Runtime::Widget)
public:
    /// Once, by the window that holds it.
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
