#pragma once

#include "earlier/Forward.h"
#include "game/screens/home/SettingPage.h"

namespace Zorvan::Game::Earlier {

/// Returns the value of one setting of the earlier game, such as the volume of the music.
int GetEarlierSetting(SettingId setting);
/// Applies a new value of one setting of the earlier game, and saves the settings.
void StoreEarlierSetting(SettingId setting, int level);

/// The base of the tabs in the settings window. Reads and writes the settings of the earlier game.
template<class Panel> class EarlierSettingPanel : public Panel {
protected:
    int GetLevel(SettingId setting) const override { return GetEarlierSetting(setting); }
    void StoreLevel(SettingId setting, int level) override { StoreEarlierSetting(setting, level); }
};

/// Shows the graphics settings of the earlier game.
class EarlierGraphicSettingPanel : public EarlierSettingPanel<GraphicSettingPanel> {
    ZORVAN_CLASS(EarlierGraphicSettingPanel, GraphicSettingPanel)
};

/// Shows the audio settings of the earlier game.
class EarlierAudioSettingPanel : public EarlierSettingPanel<AudioSettingPanel> {
    ZORVAN_CLASS(EarlierAudioSettingPanel, AudioSettingPanel)
};

/// Shows the system settings of the earlier game.
class EarlierSystemSettingPanel : public EarlierSettingPanel<SystemSettingPanel> {
    ZORVAN_CLASS(EarlierSystemSettingPanel, SystemSettingPanel)
};

} // namespace Zorvan::Game::Earlier
