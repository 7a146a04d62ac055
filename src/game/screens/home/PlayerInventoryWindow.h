#pragma once

#include "game/screens/AnimateWindow.h"

namespace Zorvan::Runtime {
class TabView;
} // namespace Zorvan::Runtime

namespace Zorvan::Game {

class BagView;
class FProbe;
class SuiteFilter;
class SuiteFilterBar;
class SuiteFilterView;
class WarePropertyView;

/// Shows all items that the player owns between runs, with a tab for each bag. Here they are looked at, locked and
/// dissolved.
class PlayerInventoryWindow : public AnimateWindow {
    ZORVAN_CLASS(PlayerInventoryWindow, AnimateWindow)
public:
    PlayerInventoryWindow();

    void Construct() override;
    void Init(FProbe* probe);
    void Open() override;
    void Close() override;
    void OnStart() override;
    void OnDisable() override;

    /// Fills the bags and resets the filter of the armor.
    void RefreshRoot();
    void Refresh() override { RefreshRoot(); }
    /// Fills the bags, resets the filter of the armor and closes the details.
    void ResetView();
    void OnTabChangedRoot();

    SuiteFilter* GetSuiteFilter() const { return _suiteFilter; }

protected:
    SuiteFilter* _suiteFilter;
    Ptr<Runtime::TabView> _bagTabView;
    Ptr<BagView> _weaponView, _suiteView, _elixirView, _stuffView;
    Ptr<WarePropertyView> _warePropertyView;
    Ptr<SuiteFilterBar> _suiteFilterBar;
    Ptr<SuiteFilterView> _suiteFilterView;
};

} // namespace Zorvan::Game
