#pragma once

#include "game/screens/home/FateStoreWindow.h"

namespace Zorvan::Game::Earlier {

/// The window of the fate store, where the player buys goods with fate. It can be opened at home and after a defeat.
class EarlierFateStoreWindow : public FateStoreWindow {
    ZORVAN_CLASS(EarlierFateStoreWindow, FateStoreWindow)
public:
    /// Constructs the window, and lists the goods that the store sells.
    void Init();
    /// Lists the goods that the store sells.
    void InitFateItems();

protected:
    void RefreshOtherFate() override;

private:
    Ptr<FateStore> _fateStore;
};

} // namespace Zorvan::Game::Earlier
