#pragma once

#include "game/screens/home/RoleCultivateView.h"

namespace Zorvan::Game::Earlier {

/// Turns experience into levels of the role that is looked at, on a page of the hero screen.
class EarlierRoleCultivateView : public RoleCultivateView {
    ZORVAN_CLASS(EarlierRoleCultivateView, RoleCultivateView)
protected:
    std::optional<CultivationStanding> GetStanding() const override;
    std::int64_t GetExp() const override;
    void Take(CultivationStep step) override;
    void RefreshStatePanel() override;
};

} // namespace Zorvan::Game::Earlier
