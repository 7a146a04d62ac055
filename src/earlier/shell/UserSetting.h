#pragma once

#include "tree/base/Names.h"

namespace Zorvan {
template<class R> class RecordBuilder;
}

namespace Zorvan::Game {
class GraphicOptionLeaf;
}

namespace Zorvan::Game::Earlier {

// The setters below apply a setting at once but don't save it. Call Game_Deprecate::SaveUserSetting afterwards.

/// Applies the levels of GraphicSetting to the engine. The live game uses the same class.
using GraphicOption = GraphicOptionLeaf;

/// The player's settings for resolution and frame rate, as levels that GraphicOption applies.
class GraphicSetting {
public:
    static constexpr int defaultResolutionLevel = 2, defaultFrameRateLevel = 0;

    /// Saved and loaded, but nothing uses it.
    int qualityLevel = 2;

    int GetResolution() const { return _resolution; }
    void SetResolution(int value);
    int GetFrameRate() const { return _frameRate; }
    void SetFrameRate(int value);

    void Apply() const;
    static void Describe(RecordBuilder<GraphicSetting>& record);

private:
    int _resolution = defaultResolutionLevel, _frameRate = defaultFrameRateLevel;
};

/// The player's volume settings. Levels run from 0 to maxVolumeSize.
class AudioSetting {
public:
    static constexpr int maxVolumeSize = 10;

    int GetGlobalVolume() const { return _globalVolume; }
    void SetGlobalVolume(int value);
    int GetMusicVolume() const { return _musicVolume; }
    void SetMusicVolume(int value);
    int GetSoundVolume() const { return _soundVolume; }
    void SetSoundVolume(int value);

    /// Passes the music and sound levels to the CommonMelodyMixerLeaf, if the scene has one.
    void RefreshMusicMixer() const;
    /// Sets the volume of everything to the global level, if the scene has a CommonMelodyMixerLeaf.
    void RefreshMusicListener() const;
    /// Sets the volume of the music, and of the sounds that are played without a SoundPlayer, such as those of buttons.
    void Apply() const;
    /// Brings damaged levels from a file back into the valid range.
    void BringIntoRange();
    static void Describe(RecordBuilder<AudioSetting>& record);

private:
    int _globalVolume = maxVolumeSize, _musicVolume = maxVolumeSize, _soundVolume = maxVolumeSize;
};

/// The player's settings for the distance of the controls from the left and right edges of the screen. Each distance is
/// stored as a level.
class UILayoutSetting {
public:
    static constexpr int defaultMarginLevel = 2;

    int GetLeftMargin() const { return _leftMargin; }
    void SetLeftMargin(int value);
    int GetRightMargin() const { return _rightMargin; }
    void SetRightMargin(int value);

    /// Moves the controls of the home window or the battle window, if the scene has one.
    void Apply() const;
    /// Brings damaged levels from a file back into the valid range.
    void BringIntoRange();
    static void Describe(RecordBuilder<UILayoutSetting>& record);

private:
    int _leftMargin = defaultMarginLevel, _rightMargin = defaultMarginLevel;
};

/// The player's settings. They are stored for the device, not for an account.
struct UserSetting {
    GraphicSetting graphicSetting;
    AudioSetting audioSetting;
    UILayoutSetting uiLayoutSetting;

    static void Describe(RecordBuilder<UserSetting>& record);
};

} // namespace Zorvan::Game::Earlier
