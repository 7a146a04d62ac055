#pragma once

#include "earlier/screens/battle/EarlierSkillButton.h"

namespace Zorvan::Game::Earlier {

/// A skill button that also shows how much energy the skill still lacks.
class TreasureButton : public EarlierSkillButton {
    ZORVAN_CLASS(TreasureButton, EarlierSkillButton)
public:
    void Refresh() override;

private:
    Ptr<Slider> energy;
};

} // namespace Zorvan::Game::Earlier
