#pragma once

#include "earlier/guide/Cinema.h"

namespace Zorvan::Game {
class UserGuideMaskPanel;
}

namespace Zorvan::Game::Earlier {

class CinemaWindow;
class GateTrigger;

/// Leads a new player through the first battle: an opening scene, then lessons on the controls, the gate and the first
/// chest. The lessons block the pointer but not the keys, so each also ends when the player does its deed by key.
class BattleCinema : public Cinema {
    ZORVAN_CLASS(BattleCinema, Cinema)
public:
    void PlayFirstBattleCinema();
    void Continue() override;
    /// Does nothing in a room without a chest.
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
    /// Ends the lesson on the gate, however the hero has entered it.
    void GateEntered();
    void OpenPickup();
    void SelectItem();
    void SelectItemFinished();
    /// Ends the lesson on the chest, however its offer was closed.
    void OfferClosed();
};

} // namespace Zorvan::Game::Earlier
