#pragma once

#include "earlier/screens/battle/EarlierSkillButton.h"

namespace Zorvan::Game::Earlier {

/// A button with which the player uses one of the hero's treasures. Also shows how much energy the treasure still
/// needs.
class TreasureButton : public EarlierSkillButton {
    ZORVAN_CLASS(TreasureButton, EarlierSkillButton)
public:
    void Refresh() override;

private:
    Ptr<Slider> energy;
};

} // namespace Zorvan::Game::Earlier
