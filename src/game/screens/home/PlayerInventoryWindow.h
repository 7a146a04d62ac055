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

/// The window with all items that the player keeps between runs. It has a tab for each bag. The player can look at
/// items, lock them and dissolve them.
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
