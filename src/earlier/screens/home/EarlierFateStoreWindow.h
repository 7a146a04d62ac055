#pragma once

#include "game/screens/home/FateStoreWindow.h"

namespace Zorvan::Game::Earlier {

/// Sells goods for fate, at home and after a defeat.
class EarlierFateStoreWindow : public FateStoreWindow {
    ZORVAN_CLASS(EarlierFateStoreWindow, FateStoreWindow)
public:
    /// Constructs the window and fills its shelves.
    void Init();
    /// Fills the shelves.
    void InitFateItems();

protected:
    void RefreshOtherFate() override;

private:
    Ptr<FateStore> _fateStore;
};

} // namespace Zorvan::Game::Earlier
