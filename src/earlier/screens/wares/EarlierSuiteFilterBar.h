#pragma once

#include "earlier/Forward.h"
#include "game/screens/wares/SuiteFilterBar.h"

namespace Zorvan::Game::Earlier {

class EarlierSuiteFilter;

/// Narrows and sorts an EarlierBagView of armor as an EarlierSuiteFilter says.
class EarlierSuiteFilterBar : public SuiteFilterBar {
    ZORVAN_CLASS(EarlierSuiteFilterBar, SuiteFilterBar)
public:
    /// Goes back to all sets, and redraws. The filter is the inventory's.
    void SetSuiteFilter(EarlierSuiteFilter& filter);
    void Refresh() override;
};

} // namespace Zorvan::Game::Earlier
