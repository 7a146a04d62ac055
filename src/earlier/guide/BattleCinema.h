#pragma once

#include "earlier/guide/Cinema.h"

namespace Zorvan::Game {
class UserGuideMaskPanel;
}

namespace Zorvan::Game::Earlier {

class CinemaWindow;
class GateTrigger;

/// The tutorial of the first battle: an opening scene, then lessons on the controls, the gate and the first chest. A
/// lesson blocks the mouse, but not the keys. If the player does the task with the keys, the lesson ends too.
class BattleCinema : public Cinema {
    ZORVAN_CLASS(BattleCinema, Cinema)
public:
    void PlayFirstBattleCinema();
    void Continue() override;
    /// Starts the lesson on chests. Does nothing if the room has no chest.
    void PlaySelectItemGuide();

private:
    Ptr<CinemaWindow> _firstBattleCinemaWindow;
    Ptr<UserGuideMaskPanel> _firstBattleUserGuidePanel, _enterGateUserGuidePanel, _selectItemUserGuidePanel;

    Ptr<CinemaWindow> firstBattleCinemaWindow;
    Ptr<GateTrigger> gateTrigger;
    Ptr<UserGuideMaskPanel> enterGateMaskPanel, selectItemMaskPanel;

    void PlayFirstBattleGuide();
    void FirstBattleGuideFinished();
    void PlayEnterGateGuide();
    void PlayEnterGateInteractiveGuide();
    void EnterGateFinished();
    /// Ends the lesson on gates. Called whenever the hero has entered a gate.
    void GateEntered();
    void OpenPickup();
    void SelectItem();
    void SelectItemFinished();
    /// Ends the lesson on chests. Called whenever the offer of a chest was closed.
    void OfferClosed();
};

} // namespace Zorvan::Game::Earlier
