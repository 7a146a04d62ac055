#pragma once

#include "earlier/Forward.h"
#include "game/screens/wares/SuiteFilterBar.h"

namespace Zorvan::Game::Earlier {

class EarlierSuiteFilter;

/// The strip above an EarlierBagView of armor, which narrows and sorts it as an EarlierSuiteFilter says.
class EarlierSuiteFilterBar : public SuiteFilterBar {
    ZORVAN_CLASS(EarlierSuiteFilterBar, SuiteFilterBar)
public:
    /// Goes back to all sets, and redraws. The filter is the inventory's.
    void SetSuiteFilter(EarlierSuiteFilter& filter);
    void Refresh() override;
};

} // namespace Zorvan::Game::Earlier
