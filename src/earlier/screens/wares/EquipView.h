#pragma once

#include <array>

#include "earlier/Forward.h"
#include "framework/widgets/Widget.h"

namespace Zorvan::Game::Earlier {

class EarlierWarePropertyView;
class EarlierWareSlot;

/// Shows five pieces of equipment in a row of tiles. A click on a tile opens propertyView. If the tile is empty, the
/// click opens selectView.
class EquipView : public Widget {
    ZORVAN_CLASS(EquipView, Widget)
public:
    /// Panels that open when the player clicks on a tile: propertyView for a tile with a ware, and selectView for an
    /// empty tile. Each may be null.
    Ptr<EarlierWarePropertyView> propertyView, selectView;

    void OnStart() override;
    /// Connects the tiles: a click on a tile then opens propertyView or selectView. The game never calls this function.
    void Init();
    void SelectSlot(EarlierWareSlot& slot);

private:
    Ptr<EarlierWareSlot> _weaponSlot, _armorSlot, _amuletSlot, _ringSlot, _treasureSlot;

    std::array<EarlierWareSlot*, 5> GetSlots() const;
};

} // namespace Zorvan::Game::Earlier
