/*
 * Translates a SettingId into the matching getter or setter of the graphics, audio or layout
 * settings. The panels share both functions through their template base, which forwards GetLevel
 * and StoreLevel to them.
 */
#include "earlier/screens/menus/EarlierSettingPanel.h"

#include "earlier/shell/Game_Deprecate.h"
#include "engine/core/Describe.h"

namespace Zorvan::Game::Earlier {

ZORVAN_REGISTER(EarlierGraphicSettingPanel, EarlierAudioSettingPanel, EarlierSystemSettingPanel);

int GetEarlierSetting(SettingId setting) {
    // These names bind by position, so a new order of the parts in the user setting would mix them
    // up here.
    const auto& [graphics, audio, layout] = Game_Deprecate::GetUserSetting();
    switch (setting) {
    case SettingId::resolution: return graphics.GetResolution();
    case SettingId::frameRate: return graphics.GetFrameRate();
    case SettingId::globalVolume: return audio.GetGlobalVolume();
    case SettingId::musicVolume: return audio.GetMusicVolume();
    case SettingId::soundVolume: return audio.GetSoundVolume();
    case SettingId::leftMargin: return layout.GetLeftMargin();
    case SettingId::rightMargin: return layout.GetRightMargin();
    }
    return 0;
}

void StoreEarlierSetting(SettingId setting, int level) {
    // The reference matters: plain auto would bind to a copy, and the setters would change only
    // that copy.
    auto& [graphics, audio, layout] = Game_Deprecate::GetUserSetting();
    switch (setting) {
    case SettingId::resolution: graphics.SetResolution(level); break;
    case SettingId::frameRate: graphics.SetFrameRate(level); break;
    case SettingId::globalVolume: audio.SetGlobalVolume(level); break;
    case SettingId::musicVolume: audio.SetMusicVolume(level); break;
    case SettingId::soundVolume: audio.SetSoundVolume(level); break;
    case SettingId::leftMargin: layout.SetLeftMargin(level); break;
    case SettingId::rightMargin: layout.SetRightMargin(level); break;
    }
    // Runs after every call, even for an id that has no case above.
    Game_Deprecate::SaveUserSetting();
}

} // namespace Zorvan::Game::Earlier
