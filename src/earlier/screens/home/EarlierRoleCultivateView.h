#pragma once

#include "game/screens/home/RoleCultivateView.h"

namespace Zorvan::Game::Earlier {

/// The page of the hero screen on which the player spends experience to raise the level of a role.
class EarlierRoleCultivateView : public RoleCultivateView {
    ZORVAN_CLASS(EarlierRoleCultivateView, RoleCultivateView)
protected:
    CultivationLadder* GetLadder() const override;
    std::int64_t GetExp() const override;
    void RefreshStatePanel() override;
};

} // namespace Zorvan::Game::Earlier
