#pragma once

#include "earlier/Forward.h"
#include "game/screens/home/SettingPage.h"

namespace Zorvan::Game::Earlier {

/// Returns a level of the earlier game's settings.
int GetEarlierSetting(SettingId setting);
/// Applies a level, and saves those settings.
void StoreEarlierSetting(SettingId setting, int level);

/// Makes a tab of the settings read and write those of the earlier game.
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
