#pragma once

#include "earlier/Forward.h"
#include "game/screens/battle/HeroStatePanel.h"

namespace Zorvan::Game::Earlier {

/// Shows the hero's portrait, health, mana, stones and buffs.
class EarlierHeroStatePanel : public HeroStatePanel {
    ZORVAN_CLASS(EarlierHeroStatePanel, HeroStatePanel)
public:
    /// Sets the hero that the panel shows, and redraws the panel.
    void SetHero(Hero* value);
    void Refresh() override;

private:
    Ptr<Hero> _hero;
};

} // namespace Zorvan::Game::Earlier
