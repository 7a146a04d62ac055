#pragma once

#include "earlier/Forward.h"
#include "game/screens/home/SelectDungeonWindow.h"

namespace Zorvan::Game::Earlier {

class CultivationTrigger;

/// Lets the player choose the next run among the levels that the role's cultivation allows.
class EarlierSelectDungeonWindow : public SelectDungeonWindow {
    ZORVAN_CLASS(EarlierSelectDungeonWindow, SelectDungeonWindow)
public:
    Ptr<CultivationTrigger> cultivationTrigger; ///< The station that opens the window. May be null.

    /// Constructs the window.
    void Init(HomeGameMode* gameMode);
    void Open() override;
    void CloseFinished() override;
    void OnDialTurned() override;

protected:
    void EnterDungeon(int mainLevel, int subLevel) override;

private:
    Ptr<HomeGameMode> _gameMode;
    Ptr<Role> _role;
};

} // namespace Zorvan::Game::Earlier
