#pragma once

#include "tree/base/Names.h"

namespace Zorvan {
template<class R> class RecordBuilder;
}

namespace Zorvan::Game {
class GraphicOptionLeaf;
}

namespace Zorvan::Game::Earlier {

// Setting a level applies it at once. Whoever changes one calls Game_Deprecate::SaveUserSetting afterwards.

/// Hands the graphic levels to the engine, each only when it changes. The two games share it, as they do the engine.
using GraphicOption = GraphicOptionLeaf;

/// Says how finely and how often the scene is drawn, as levels that GraphicOption knows.
class GraphicSetting {
public:
    static constexpr int defaultResolutionLevel = 2, defaultFrameRateLevel = 0;

    /// It is only stored.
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

/// Says how loud the game is. Levels run from 0 to maxVolumeSize.
class AudioSetting {
public:
    static constexpr int maxVolumeSize = 10;

    int GetGlobalVolume() const { return _globalVolume; }
    void SetGlobalVolume(int value);
    int GetMusicVolume() const { return _musicVolume; }
    void SetMusicVolume(int value);
    int GetSoundVolume() const { return _soundVolume; }
    void SetSoundVolume(int value);

    /// These two reach the mixer of the live game's player, and do nothing in a scene without one.
    void RefreshMusicMixer() const;
    void RefreshMusicListener() const;
    /// Sets the volume of the music, and that of the sounds that no SoundPlayer plays, such as those of buttons.
    void Apply() const;
    void BringIntoRange();
    static void Describe(RecordBuilder<AudioSetting>& record);

private:
    int _globalVolume = maxVolumeSize, _musicVolume = maxVolumeSize, _soundVolume = maxVolumeSize;
};

/// Says how far the controls keep from the edges of the screen.
class UILayoutSetting {
public:
    static constexpr int defaultMarginLevel = 2;

    int GetLeftMargin() const { return _leftMargin; }
    void SetLeftMargin(int value);
    int GetRightMargin() const { return _rightMargin; }
    void SetRightMargin(int value);

    /// Moves the controls of the home or battle window, whichever the scene has.
    void Apply() const;
    void BringIntoRange();
    static void Describe(RecordBuilder<UILayoutSetting>& record);

private:
    int _leftMargin = defaultMarginLevel, _rightMargin = defaultMarginLevel;
};

/// Holds the player's settings, which belong to the device and not to an account.
struct UserSetting {
    GraphicSetting graphicSetting;
    AudioSetting audioSetting;
    UILayoutSetting uiLayoutSetting;

    static void Describe(RecordBuilder<UserSetting>& record);
};

} // namespace Zorvan::Game::Earlier
