#pragma once

#include "game/saves/GameArchiveStream.h"

namespace Zorvan::Game {

// Each setting takes effect as soon as it is set, but is only saved by GameArchiveSystemLeaf::SaveLocal.

/// The graphics settings. The resolution and the frame rate are stored as levels. GraphicOptionLeaf defines what each
/// level means.
class GraphicSettingDefine {
public:
    static constexpr int defaultResolutionLevel = 2, defaultFrameRateLevel = 0;

    /// A quality level that is saved but has no effect.
    int qualityLevel = 2;

    int GetResolutionValue() const { return resolution; }
    void SetResolutionValue(int value);
    int GetFrameRateValue() const { return frameRate; }
    void SetFrameRateValue(int value);

    void Refresh() const;
    void RefreshResolution() const;
    void RefreshFrameRate() const;
    static void Describe(RecordBuilder<GraphicSettingDefine>& record);

private:
    int resolution = defaultResolutionLevel, frameRate = defaultFrameRateLevel;
};

/// The settings of the sound. All volumes are levels from 0 to maxVolumeSize.
class AudioSettingDefine {
public:
    static constexpr int maxVolumeSize = 10;

    int GetGlobalVolumeValue() const { return globalVolume; }
    void SetGlobalVolumeValue(int value);
    int GetMusicVolumeValue() const { return musicVolume; }
    void SetMusicVolumeValue(int value);
    int GetSonicVolumeValue() const { return sonicVolume; }
    void SetSonicVolumeValue(int value);

    void Refresh() const;
    void RefreshMusicMixer() const;
    void RefreshMusicListener() const;
    void BringIntoRange();
    static void Describe(RecordBuilder<AudioSettingDefine>& record);

private:
    int globalVolume = maxVolumeSize, musicVolume = maxVolumeSize, sonicVolume = maxVolumeSize;
};

/// The settings of the touch controls: their distance from the left and the right edge of the screen, as levels.
class UILayoutSettingDefine {
public:
    static constexpr int defaultMarginLevel = 2, maxMarginLevel = 10;

    int GetLeftMarginValue() const { return leftMargin; }
    void SetLeftMarginValue(int value);
    int GetRightMarginValue() const { return rightMargin; }
    void SetRightMarginValue(int value);

    void Refresh() const;
    void RefreshLeftMargin() const;
    void RefreshRightMargin() const;
    void BringIntoRange();
    static void Describe(RecordBuilder<UILayoutSettingDefine>& record);

private:
    int leftMargin = defaultMarginLevel, rightMargin = defaultMarginLevel;
};

/// The file "UserSetting", which holds the settings of the device.
class UserSettingArchiveContent : public GameArchiveStreamLeaf {
    ZORVAN_CLASS(UserSettingArchiveContent, GameArchiveStreamLeaf)
public:
    GraphicSettingDefine graphicSetting;
    AudioSettingDefine audioSetting;
    UILayoutSettingDefine uiLayoutSetting;

    void BringIntoRange() override;
    /// Applies all settings.
    void Refresh() const;
};

} // namespace Zorvan::Game
