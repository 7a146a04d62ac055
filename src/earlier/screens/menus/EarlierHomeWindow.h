#pragma once

#include <vector>

#include "earlier/Forward.h"
#include "game/screens/home/HomeWindow.h"

namespace Zorvan::Game::Earlier {

class CultivationTrigger;
class EarlierBagView;
struct WareSourceCounter;

/// Lies over the home. It shows the role's state, the buttons that open the windows of the canvas, and the button that
/// uses a station.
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
    /// Lets the role use the station before it.
    void Interactive();
    /// Shows the interact button for a station. Pass null to hide it.
    void SetCultivationTrigger(CultivationTrigger* trigger);
    /// Opens the dialog of things that the player has just received.
    void DisplayWareSources(const std::vector<WareSourceCounter>& sources);

private:
    Ptr<EarlierBagView> _displayWareBag;
};

} // namespace Zorvan::Game::Earlier
