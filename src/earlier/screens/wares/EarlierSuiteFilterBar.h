#pragma once

#include "earlier/Forward.h"
#include "game/screens/wares/SuiteFilterBar.h"

namespace Zorvan::Game::Earlier {

class EarlierSuiteFilter;

/// A bar of buttons with which the player filters and sorts the armor in an EarlierBagView.
class EarlierSuiteFilterBar : public SuiteFilterBar {
    ZORVAN_CLASS(EarlierSuiteFilterBar, SuiteFilterBar)
public:
    /// Sets the filter that the bar changes. Also resets this filter, so that it lets the armor of all sets pass.
    void SetSuiteFilter(EarlierSuiteFilter& filter);
    void Refresh() override;
};

} // namespace Zorvan::Game::Earlier
