#pragma once

#include <vector>

#include "earlier/Forward.h"
#include "game/screens/home/HomeWindow.h"

namespace Zorvan::Game::Earlier {

class CultivationTrigger;
class EarlierBagView;
struct WareSourceCounter;

/// The main screen at home. Shows the state of the player's role, the buttons that open other windows, and the button
/// with which the role uses a station.
class EarlierHomeWindow : public HomeWindow {
    ZORVAN_CLASS(EarlierHomeWindow, HomeWindow)
public:
    void Construct() override;

    void OpenRole();
    void OpenPlayerInventory();
    void OpenSkillInventory();
    void OpenSetting();
    void OpenStore();
    void OpenAnnouncementDialog();
    /// Makes the player's role use the station that it stands at.
    void Interactive();
    /// Shows the button with which the role uses the given station. Pass null to hide the button.
    void SetCultivationTrigger(CultivationTrigger* trigger);
    /// Opens a dialog with the wares that the player has just received.
    void DisplayWareSources(const std::vector<WareSourceCounter>& sources);

private:
    Ptr<EarlierBagView> _displayWareBag;
};

} // namespace Zorvan::Game::Earlier
